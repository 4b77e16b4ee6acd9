/*
 * Turns the server's seat records into riders on the model's seats. A single change looks for the
 * seat whose action type equals the changed key and enters its owner there, or null if it is
 * empty; SeatPassengers does the same for all seats at once. Titans go to functions of their own.
 */
#include "battle/vehicle/Passengers.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/titan/TitanReactions.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/JovVehicle.h"
#include "battle/vehicle/JovVehicleActivity.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelUpdateEvent.h"

namespace varno {

namespace {

// A seat that the model does not have is empty.
Ref<JovEntityWrapper> RiderOf(const FightVehiclePM& record, const ActionPoint& seat) {
    // An owner for whom this device has no player gives null too, so his seat looks empty.
    const Shared<FightVehicleSeatPM> told = record.passengers.Get(seat.m_ActionType);
    const Ref<JovPlayerHandle> rider = told ? JovPlayerManager::instance().GetPlayer(told->ownerUId) : nullptr;
    return rider ? rider->entityWrapper() : nullptr;
}

} // namespace

void OnRecvVehiclePassengers(const ProxyModelUpdateEvent& change) {
    // curs[0] is the vehicle's uid, curs[1] the key of the seat.
    if (change.curs.size() < 2) return;
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(change.curs[0]);
    JovVehicle* vehicle = JovVehicle::Of(JovPlayerManager::instance().GetPlayer(change.curs[0]));
    if (!record || !vehicle || !vehicle->playerController()) return;

    for (const Ref<ActionPoint>& seat : vehicle->playerController()->LinkPoints()) {
        if (seat->m_ActionType != change.curs[1]) continue;
        const Ref<JovEntityWrapper> rider = RiderOf(*record, *seat);
        if (seat->IsOfTitan())
            return TitanVehiclePassengers(*vehicle, *record, rider ? rider->master().Get() : nullptr);
        // The host's own passenger seat is not emptied here; OnRecvVehicleLocalPassengers calls
        // its OnExit later. A steering seat is emptied at once, even if it is his.
        const bool hostGetsOutLater = !rider && !seat->Steers() && seat == JovUtility::GetHostActionPointer();
        if (!hostGetsOutLater) seat->OnEnter(rider);
        return;
    }
}

void OnRecvVehicleLocalPassengers(JovVehicle& vehicle, const FightVehiclePM&) {
    const Ref<ActionPoint> seat = JovUtility::GetHostActionPointer();
    if (!seat || seat->Owner != vehicle.playerController()) return;
    // Done before OnExit, so that he leaves a vehicle whose position is already refreshed.
    if (vehicle.syncState() != e_Local_Entity) vehicle.activity().RefreshPos();
    seat->OnExit();
}

void SeatPassengers(JovVehicle& vehicle, const FightVehiclePM& record) {
    if (!vehicle.playerController()) return;
    if (vehicle.entityType() == E_ENT_TYPE_TITAN) return CatchUpWithTitan(vehicle, record);
    // Empty seats are entered with null, which clears out riders whose leaving was not heard.
    for (const Ref<ActionPoint>& seat : vehicle.playerController()->LinkPoints()) seat->OnEnter(RiderOf(record, *seat));
}

} // namespace varno
