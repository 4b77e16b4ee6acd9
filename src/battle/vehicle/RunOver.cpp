/*
 * Gathers the uids of bodies that a vehicle touches and submits them as one event. FindBody picks
 * the body behind a collider, Add notes it, and Tell sends the list and empties it.
 */
#include "battle/vehicle/RunOver.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovLocalEventService.h"

#include <algorithm>

namespace varno {

Ref<JovEntityWrapper> RunOver::FindBody(const Collider& touched) {
    static const uint32_t bodies = Layers::Mask({"Vehicle", "RemoteBody", "Player"});
    // The shift binds tighter than the &, so one bit is tested: layer 3 tests the value 8.
    if (!(bodies & 1u << touched.Object().Layer())) return {};
    const Ref<JovEntityWrapper> body = touched.Object().GetAbove<JovEntityWrapper>();
    return body && !body->actionPointer ? body : nullptr;
}

void RunOver::Add(const JovEntityWrapper& hit) {
    const int32_t uid = hit.MasterID();
    if (uid != own.MasterID() && std::ranges::count(hitUids, uid) == 0) hitUids.push_back(uid);
}

void RunOver::Tell(float harmlessSpeed) {
    // Measured now, not at the touch, and one speed stands for all targets. Exactly at
    // harmlessSpeed nothing is sent.
    const float speed = glm::length(own.localVelocity());
    if (!hitUids.empty() && speed > harmlessSpeed) {
        Lent<JovClientEvent> e = JovClientEvent::New(e_event_vehicle_hit);
        e->Set(VehicleHitArgs::uid, own.MasterID());
        e->Set(VehicleHitArgs::impactVel, speed);
        e->Set(VehicleHitArgs::targets, hitUids);
        JovLocalEventService::SubmitLocalEvent(*own.master(), std::move(e));
    }
    Forget();
}

} // namespace varno
