#pragma once

// Dresses a person's figure in the armour that the server says he wears.

#include "battle/module/JovBaseModule.h"
#include "protocol/Messages.h"

namespace varno {

class JovCharacterEquipmentWrapper;

class JovEquipmentModule final : public JovBaseModule {
public:
    void Init(JovAbstractPlayer& owner) override;

    // All four slots anew.
    void InitEquipmenets();
    // What is no armour is passed over.
    void Equip(int32_t rid);
    void UnEquip(int32_t rid);
    void UnEquip(fb::EquipmentType slot);

private:
    void UpdateSlot(fb::EquipmentType slot);

    Ref<JovCharacterEquipmentWrapper> mEquipmentWrapper;
};

} // namespace varno
