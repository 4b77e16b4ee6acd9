#pragma once

// Keeps the armour on a figure in line with what the server says that a player wears.

#include "core/events/Subscriptions.h"

namespace engine {
class GameObject;
}

namespace varno {

class JovCharacterEquipmentWrapper;
class ProxyModelUpdateEvent;

class JovPlayerEquipment : public Trackable {
public:
    void Init();
    void Release() { subscriptions.Clear(); }
    void SetCharacter(GameObject& obj, int32_t uid);

    // By the rid of the piece.
    void Equip(int32_t rid);
    void UnEquip(int32_t rid);

private:
    void OnEquipmentChange(const ProxyModelUpdateEvent& e);

    Ref<JovCharacterEquipmentWrapper> mEquipmentWrapper;
    int32_t miPlayerID = 0;
    Subscriptions subscriptions;
};

} // namespace varno
