#include "practice/match/rules/vehicles/Seats.h"

#include "practice/Refuse.h"
#include "practice/match/Commands.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/belongings/Supplies.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/fighting/Damage.h"

#include "protocol/EntityStates.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

Seats::Seats(Match& match) : match(match), vehicles(match.The<Vehicles>()) {
    OnCommand(
        match, fb::CMDType::USE_VEHICLE, +[](Match& match, Fighter& sender, const fb::CMD_USE_VEHICLE& command) {
            match.The<Seats>().Use(sender, command);
        });
    match.ticked.Add(this, [this](float) { Carry(); });
    match.secondPassed.Add(this, &Seats::CallMates);
    match.died.Add(this, [this](Fighter& dead, const Blow&) { Unseat(dead); });
    vehicles.lost.Add(this, [this](Vehicle& vehicle) {
        for (const auto& [number, seat] : vehicle.record->passengers) {
            if (Fighter* rider = this->match.fighters.Find(seat->ownerUId)) Unseat(*rider);
        }
    });
}

Vehicle* Seats::VehicleOf(const Fighter& fighter) const { return vehicles.all.Find(fighter.record->vehicleUId); }

void Seats::Use(Fighter& fighter, const fb::CMD_USE_VEHICLE& command) {
    using enum fb::VehicleUseType;
    constexpr float reach = 8;
    Vehicle* vehicle = vehicles.all.Find(command.Uid());
    if (!vehicle) return;
    const auto action = static_cast<fb::VehicleUseType>(command.UseAction());
    const auto driversSeat =
        vehicle->RiderIn(Vehicle::driversSeat) == 0 ? std::optional(Vehicle::driversSeat) : std::nullopt;

    if (const std::optional<int32_t> own = vehicle->SeatOf(fighter.Uid())) {
        if (action == Leave) JumpOut(fighter, *vehicle);
        // A free wheel is what he is after.
        if (action == ChangeSeat) {
            MoveOver(fighter, *vehicle, driversSeat ? driversSeat : vehicle->FreeSeatAfter(*own));
        }
        if (action == ChangeToDriverSeat) MoveOver(fighter, *vehicle, driversSeat);
    } else if (action == Leave) {
        // His client found no room outside when he was let out before.
        if (fighter.person) LetOut(*fighter.person, *vehicle);
    } else if (action == Drive || action == Sit) {
        const std::optional<int32_t> seat =
            action == Drive ? driversSeat : vehicle->FreeSeatAfter(Vehicle::driversSeat);
        const bool isNear = glm::distance(fighter.Position(), vehicle->Position()) < reach;
        if (!isNear) return;
        if (seat && !HasEnemiesOf(fighter, *vehicle)) return Board(fighter, *vehicle, *seat);
        if (fighter.person) Refuse(fighter.person->account, &fbs::ErrorMapping::UnableToAct);
    }
}

// ---- In

// Other bots than mates never ride. The clients offer the cars of enemies too.
bool Seats::HasEnemiesOf(const Fighter& fighter, const Vehicle& vehicle) const {
    for (const auto& [number, seat] : vehicle.record->passengers) {
        const Fighter* rider = match.fighters.Find(seat->ownerUId);
        if (rider && rider->person && rider->IsEnemyOf(fighter)) return true;
    }
    return false;
}

void Seats::Board(Fighter& fighter, Vehicle& vehicle, int32_t seat) {
    if (!vehicle.Works() || !fighter.CanAct() || fighter.IsInTheAir() || fighter.IsSeated()) return;
    StopUsingSupply(match, fighter);
    heldOnFoot[fighter.Uid()] = fighter.record->activeWeaponSlot;
    Hold(match, fighter, 0);
    fighter.record->vehicleUId = vehicle.Uid();
    fighter.record->vehicleState = 1;
    match.news.OfPlayer(fighter.Uid());
    Fill(vehicle, seat, fighter.Uid());
}

void Seats::Fill(Vehicle& vehicle, int32_t seat, int32_t uid) {
    FightVehiclePM& record = *vehicle.record;
    record.passengers.Get(seat)->ownerUId = uid;
    if (seat == Vehicle::driversSeat) {
        record.driverUId = uid;
        record.vehicleState = uid ? E_VEHICLE_ST_IN_DRIVEN : E_VEHICLE_ST_NOT_DRIVEN;
        record.driveAmount += uid != 0;
        if (uid) vehicles.TakeOver(vehicle, uid);
    }
    vehicles.Tell(vehicle);
}

// In the other order the client would put him out in between.
void Seats::MoveOver(Fighter& fighter, Vehicle& vehicle, std::optional<int32_t> seat) {
    if (!seat) return;
    const int32_t old = *vehicle.SeatOf(fighter.Uid());
    Fill(vehicle, *seat, fighter.Uid());
    Fill(vehicle, old, 0);
}

// ---- Out

void Seats::JumpOut(Fighter& fighter, Vehicle& vehicle) {
    constexpr float damagePerSpeed = 2.5f;
    Unseat(fighter);
    const float tooFast = vehicle.Speed() - vehicle.row->MinDamageVelocity();
    Hurt(match, fighter,
         {.damage = tooFast * damagePerSpeed * vehicle.row->LeaveDamageFactor(),
          .weaponRid = vehicle.record->rid,
          .cause = pb::KILL_BY_VEHICLE_LEAVE});
}

void Seats::Unseat(Fighter& fighter) {
    Vehicle* vehicle = VehicleOf(fighter);
    if (!vehicle) return;
    const int32_t seat = *vehicle->SeatOf(fighter.Uid());
    if (fighter.person) LetOut(*fighter.person, *vehicle);
    // A person is where his client says again with its next upload.
    const Vec3 here = vehicle->Position();
    const bool isOnABridge = here.y > match.ground.FootingAt(here.x, here.z) + 1;
    // There he gets out behind it, for beside it may be the railing.
    const Vec3 way = isOnABridge ? Vec3(0.5f, 0, -3.5f) : Vec3(2, 0, 0);
    Vec3 beside = here + vehicle->Rotation() * Vec3(seat % 2 ? way.x : -way.x, 0, way.z - (seat < 2 ? 0 : 1.2f));
    beside.y = isOnABridge ? here.y : match.ground.FootingAt(beside.x, beside.z);
    fighter.Put(beside, fighter.Yaw());
    Fill(*vehicle, seat, 0);
    fighter.record->vehicleUId = fighter.record->vehicleState = 0;
    match.news.OfPlayer(fighter.Uid());

    // He may have dropped on the way what he held before.
    for (const int32_t slot : {heldOnFoot[fighter.Uid()], firearmSlots[0], firearmSlots[1], grenadeSlot}) {
        if (fighter.IsAlive() && !fighter.WeaponInHand() && fighter.WeaponIn(slot)) Hold(match, fighter, slot);
    }
    // The server has stopped moving him.
    Bots& bots = match.The<Bots>();
    if (fighter.CanAct() && !match.IsMovedByClient(fighter) && !bots.peace) bots.HandOver(fighter);
}

// To hear of the vehicle's direction is what makes a client get out, and it takes the place from the record then. That
// counts as told to all once the first of them has heard it.
void Seats::LetOut(Person& person, Vehicle& vehicle) {
    vehicle.record->pos = vehicle.Position();
    match.news.OfVehicleTo(person, vehicle.Uid(), &vehicle.record->pos);
    vehicle.RecordPlace();
    match.news.OfVehicleTo(person, vehicle.Uid(), &vehicle.record->dir);
}

// ---- Under way

void Seats::Carry() {
    for (auto& [uid, fighter] : match.fighters) {
        const Vehicle* vehicle = fighter.IsSeated() ? VehicleOf(fighter) : nullptr;
        if (!vehicle) continue;
        fighter.stroller.reset();
        if (!fighter.person) fighter.Put(vehicle->Position(), fighter.Yaw());
        if (!fighter.CanAct()) Unseat(fighter);
    }
}

Vehicle* Seats::CarOfMates(const Fighter& bot) const {
    for (const auto& person : match.people) {
        Vehicle* car = person->fighter.IsEnemyOf(bot) ? nullptr : VehicleOf(person->fighter);
        if (car) return car;
    }
    return nullptr;
}

void Seats::CallMates() {
    constexpr float withinCall = 25, slow = 8;
    for (auto& [uid, mate] : match.fighters) {
        if (mate.person || match.IsEnemyOfAll(mate)) continue;
        Vehicle* ours = CarOfMates(mate);
        if (const Vehicle* theirs = VehicleOf(mate)) {
            if (theirs != ours && theirs->Speed() < slow) Unseat(mate);
        } else if (ours && ours->Speed() < slow && glm::distance(mate.Position(), ours->Position()) < withinCall) {
            if (const auto seat = ours->FreeSeatAfter(Vehicle::driversSeat)) Board(mate, *ours, *seat);
        }
    }
}

} // namespace practice
