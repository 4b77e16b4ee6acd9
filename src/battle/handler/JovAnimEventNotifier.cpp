/*
 * Turns methods that are called by name into broadcasts of Actor_AnimEvent_Notified, which carry
 * the player id that Init has set.
 */
#include "battle/handler/JovAnimEventNotifier.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(JovAnimEventNotifier, Component) {
    fields.Call("ExecuteEvent", &JovAnimEventNotifier::ExecuteEvent);
    fields.Call("StartAim", &JovAnimEventNotifier::StartAim);
    fields.Call("EquipWeapon", &JovAnimEventNotifier::EquipWeapon);
    fields.Call("UnEquipWeapon", &JovAnimEventNotifier::UnEquipWeapon);
}

void JovAnimEventNotifier::ExecuteEvent(const std::string& name) {
    // The comparison is exact, and a name other than this one is dropped without a log entry.
    if (name == "OnAnimatorLand") Tell(EAnimEventID::Land);
}

void JovAnimEventNotifier::Tell(EAnimEventID id) const {
    EventManager::instance().BroadCast(EventID::Actor_AnimEvent_Notified, playerId, id);
}

} // namespace varno
