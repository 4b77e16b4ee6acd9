/*
 * Passes each trigger contact that begins on to its owner, if it has one.
 */
#include "battle/spare/JovEntityHitCollect.h"

#include "battle/actor/JovEntityWrapper.h"
#include "engine/physics/BoxCollider.h"

namespace varno {

DESCRIBE(JovEntityHitCollect, Component) { fields("owner", &JovEntityHitCollect::Owner); }

void JovEntityHitCollect::OnCreated() {
    // A collider that is already there stays as it was set up.
    if (!Object().Get<Collider>()) Object().Add<BoxCollider>().SetTrigger(true);
}

void JovEntityHitCollect::OnTriggerBegin(Collider& other) {
    if (Owner) Owner->HitOnOwnerOf(other);
}

} // namespace varno
