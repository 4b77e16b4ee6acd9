/*
 * Reports contacts with the object's collider as events. With triggerOnce the first entry is the
 * only report: it sets isTrigered, which silences further entries and the leaving as well.
 */
#include "view/spare/JovAreaTrigger.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Collider.h"

namespace varno {

DESCRIBE(JovAreaTrigger, Component) {
    fields("triggerID", &JovAreaTrigger::triggerID);
    fields("triggerOnce", &JovAreaTrigger::triggerOnce);
}

void JovAreaTrigger::OnCreated() {
    // Without a collider no contact could ever come, so the object is removed.
    if (const Ref<Collider> collider = Object().Get<Collider>())
        collider->SetTrigger(true);
    else
        Object().Destroy();
}

void JovAreaTrigger::OnTriggerBegin(Collider&) {
    if (isTrigered) return;
    // Set before the broadcast, so a second entry during it, or before the object is gone, is
    // ignored.
    isTrigered = triggerOnce;
    EventManager::instance().BroadCast(EventID::Enter_AreaTrigger);
    if (triggerOnce) Object().Destroy();
}

void JovAreaTrigger::OnTriggerEnd(Collider&) {
    if (!isTrigered) EventManager::instance().BroadCast(EventID::Leave_AreaTrigger, triggerID);
}

} // namespace varno
