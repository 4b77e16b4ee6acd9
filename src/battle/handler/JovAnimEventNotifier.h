#pragma once

// Stands on a figure, where its clips call it by name, and tells the bus what the animation has come to.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

enum class EAnimEventID : int32_t { None, Land, AimFinished, Equip, UnEquip };

class JovAnimEventNotifier final : public Component {
public:
    void Init(int32_t uid) { playerId = uid; }

    void ExecuteEvent(const std::string& name);
    void StartAim() { Tell(EAnimEventID::AimFinished); }
    void EquipWeapon() { Tell(EAnimEventID::Equip); }
    void UnEquipWeapon() { Tell(EAnimEventID::UnEquip); }

private:
    void Tell(EAnimEventID id) const;

    int32_t playerId = 0;
};

} // namespace varno
