#include "practice/match/rules/vehicles/Vehicles.h"

#include "practice/match/Commands.h"
#include "practice/match/rules/fighting/Blast.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"
#include "protocol/EntityStates.h"
#include "protocol/Upload.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

void DriveInto(Match& match, Fighter& driver, const fb::CMD_VEHICLE_HIT_Data& command) {
    // So that 15 metres a second kill. The victim was reached some frames ago.
    constexpr float damagePerSpeed = 10, reach = 15;
    Vehicles& vehicles = match.The<Vehicles>();
    const Vehicle* vehicle = vehicles.all.Find(driver.record->vehicleUId);
    if (!vehicle || vehicle->record->driverUId != driver.Uid()) return;

    const float speed = std::min(command.ImpactVel(), 2 * vehicle->row->MaxVelocity());
    const Blow blow{.damage =
                        (speed - vehicle->row->MinDamageVelocity()) * damagePerSpeed * vehicle->row->HitDamageFactor(),
                    .attacker = &driver,
                    .weaponRid = vehicle->record->rid,
                    .cause = pb::KILL_BY_VEHICLE_HIT};
    for (const int32_t uid : Each(command.TargetList())) {
        RunOver(match, uid, vehicle->Position(), reach, blow);
        Vehicle* other = vehicles.all.Find(uid);
        if (!other || other == vehicle || glm::distance(other->Position(), vehicle->Position()) >= reach) continue;
        vehicles.Harm(*other, blow);
    }
}

} // namespace

Vehicles::Vehicles(Match& match) : match(match) {
    OnCommand(match, fb::CMDType::VEHICLE_HIT, DriveInto);
    match.vehicleMoved.Add(this, &Vehicles::TakeMotion);
    match.secondPassed.Add(this, &Vehicles::BurnFuel);
    match.listing.Add(this, [this](z_SyncSnapShot& snapshot) {
        for (const auto& [uid, vehicle] : all) snapshot.Snapshots.push_back(vehicle.motion);
    });
    match.showing.Add(this, [this](Person& person) {
        for (auto& [uid, vehicle] : all) {
            // To have stopped while the link was away is no crash.
            if (OwnerOf(vehicle) == &person) vehicle.Put(vehicle.Position(), vehicle.Rotation());
            vehicle.RecordPlace();
        }
    });
    match.secondPassed.Add(this, &Vehicles::FindNewOwners);
    match.secondPassed.Add(this, &Vehicles::StopTheForsaken);
}

void Vehicles::Tell(const Vehicle& vehicle, const void* last) { match.news.OfVehicle(vehicle.Uid(), last); }

// ---- Where they stand

void Vehicles::Scatter() {
    const StaticDataManager& data = StaticDataManager::instance();
    std::vector<Row<fbs::VehicleInfo>> kinds;
    for (const auto& [rid, row] : data.GetVehicleInfoMap()) kinds.emplace_back(row);

    Random dice = match.random;
    std::vector<int32_t> shown = *match.scene.aoi;
    for (const Ground::Spot& road : match.ground.vehicles) {
        if (kinds.empty() || dice.Float(0, 1) >= data.GetFightSceneConfig()->VehicleSpawnRate()) continue;
        Vehicle& vehicle = Add(kinds.at(all.Count() % kinds.size()));
        ParkBeside(vehicle, road);
        shown.push_back(vehicle.Uid());
    }
    match.scene.aoi = shown;
}

Vehicle& Vehicles::Add(Row<fbs::VehicleInfo> row) {
    constexpr int16_t fullSpeed = 1000;
    const auto record = MakeShared<FightVehiclePM>(FightVehiclePM{.uid = match.NewUid(),
                                                                  .rid = row->Rid(),
                                                                  .hp = row->Hp(),
                                                                  .max_hp = row->Hp(),
                                                                  .gasAmount = ToInteger(row->InitialGasonline())});
    for (int32_t seat = 0; seat < std::max(row->SeatCount(), 1); ++seat) {
        record->passengers.Add(seat, MakeShared<FightVehicleSeatPM>(FightVehicleSeatPM{.uid = seat}));
    }
    match.scene.vehicles.Add(record->uid, record);
    return all[record->uid] = {record, row, {.Uid = record->uid, .velocityMod = fullSpeed}, row->InitialGasonline()};
}

void Vehicles::Park(Vehicle& vehicle, Vec3 position, float yaw) const {
    const auto onLand = [&](Vec3 offset) {
        const Vec3 place = position + FromEuler(0, yaw, 0) * offset;
        return Vec3(place.x, match.ground.HeightAt(place.x, place.z), place.z);
    };
    const Vec3 front = onLand({0, 0, 1.3f}), rear = onLand({0, 0, -1.3f});
    const Vec3 across = onLand({0.9f, 0, 0}) - onLand({-0.9f, 0, 0});
    vehicle.Put((front + rear) / 2.0f, LookRotation(front - rear, glm::cross(front - rear, across)));
    vehicle.RecordPlace();
}

// Those who stroll keep to its middle.
void Vehicles::ParkBeside(Vehicle& vehicle, const Ground::Spot& road) const {
    constexpr float toTheVerge = 2.4f;
    Park(vehicle, road.position + FromEuler(0, road.yaw, 0) * Vec3(toTheVerge, 0, 0), road.yaw);
}

// ---- Under way

Person* Vehicles::OwnerOf(const Vehicle& vehicle) const {
    const Fighter* owner = match.fighters.Find(vehicle.record->recentOwnerUId);
    return owner ? match.MoverOf(*owner) : nullptr;
}

void Vehicles::TakeOver(Vehicle& vehicle, int32_t uid) {
    constexpr float secondsOfTheChange = 1;
    const int32_t before = std::exchange(vehicle.record->recentOwnerUId, uid);
    if (before && before != uid) vehicle.takenOverUntil = match.SecondsRun() + secondsOfTheChange;
}

// One whose driver is dead or away belongs to another rider, so that it does not stand in the air, until the driver is
// heard again.
void Vehicles::FindNewOwners() {
    constexpr float silence = 1;
    for (auto& [uid, vehicle] : all) {
        if (vehicle.record->recentOwnerUId == 0) continue;
        const Fighter* last = match.fighters.Find(vehicle.record->recentOwnerUId);
        const Person* owner = OwnerOf(vehicle);
        // Whom no client moves, the server does, and he stays at the wheel.
        const bool isLookedAfter = owner ? owner->link && owner->fighter.IsAlive() : last && last->IsAlive();
        for (const auto& [number, seat] : vehicle.record->passengers) {
            if (isLookedAfter && number != Vehicle::driversSeat) break;
            const Fighter* rider = match.fighters.Find(seat->ownerUId);
            const Person* next = rider && rider->IsAlive() ? match.MoverOf(*rider) : nullptr;
            if (!next || !next->link || next->secondsUnheard > silence || next == owner) continue;
            TakeOver(vehicle, rider->Uid());
            Tell(vehicle, &vehicle.record->recentOwnerUId);
            break;
        }
    }
}

// The client of a dead driver tells no more of his car, and his mates would never dare to get out.
void Vehicles::StopTheForsaken() {
    for (auto& [uid, vehicle] : all) {
        if (vehicle.Speed() > 0 && match.SecondsRun() - vehicle.heardOfAt > 1) {
            vehicle.Put(vehicle.Position(), vehicle.Rotation());
        }
    }
}

void Vehicles::TakeMotion(Person& driver, const z_VehicleData& told) {
    Vehicle* vehicle = all.Find(told.uid);
    if (!vehicle || OwnerOf(*vehicle) != &driver) return;

    vehicle->heardOfAt = match.SecondsRun();
    const float before = vehicle->Speed();
    vehicle->motion = {told.uid, told.velocity, vehicle->motion.velocityMod, told.quat, told.param0,
                       told.pos, told.param1};
    if (match.SecondsRun() >= vehicle->takenOverUntil) Crash(*vehicle, before - vehicle->Speed());
    const float tooDeep = static_cast<float>(match.scene.battleConf->c_swim_height()) / 1000;
    if (vehicle->Works() && vehicle->Position().y < tooDeep) Lose(*vehicle, E_VEHICLE_ST_BROKEN);
}

void Vehicles::BurnFuel() {
    for (auto& [uid, vehicle] : all) {
        if (vehicle.record->driverUId == 0 || vehicle.Speed() < 1) continue;
        vehicle.fuel = std::max(0.0f, vehicle.fuel - vehicle.row->GasolineConsume());
        vehicle.record->gasAmount = ToInteger(std::ceil(vehicle.fuel));
        Tell(vehicle);
    }
}

// ---- Harm

// No brake takes so much speed between two uploads.
void Vehicles::Crash(Vehicle& vehicle, float speedLost) {
    const Row row = vehicle.row;
    if (speedLost <= row->CrashMinVelocity()) return;
    const float share =
        InverseLerp(row->CrashMinVelocity(), row->CrashDeadlyVelocity(), speedLost) * row->CrashDamageFactor();
    for (const auto& [number, seat] : vehicle.record->passengers) {
        Fighter* rider = match.fighters.Find(seat->ownerUId);
        if (!rider) continue;
        Hurt(match, *rider,
             {.damage = share * static_cast<float>(rider->record->maxHp),
              .weaponRid = vehicle.record->rid,
              .cause = pb::KILL_BY_VEHICLE_CRASH});
    }
    Harm(vehicle, {.damage = share * static_cast<float>(vehicle.record->max_hp)});
}

void Vehicles::Harm(Vehicle& vehicle, const Blow& blow) {
    if (vehicle.IsWreck() || !(blow.damage > 0)) return;
    const int32_t damage = std::max(1, ToInteger(std::round(blow.damage)));
    vehicle.record->hp -= std::min(damage, vehicle.record->hp);
    Tell(vehicle);
    ShowHit(match, vehicle.Uid(), damage, {.attacker = blow.attacker});
    if (vehicle.record->hp == 0) Explode(vehicle, blow.attacker);
}

void Vehicles::Explode(Vehicle& vehicle, Fighter* attacker) {
    Lose(vehicle, E_VEHICLE_ST_DSTROYED);
    const float radius = vehicle.row->ExplodeRadius();
    const Blast blast{vehicle.Position(), static_cast<float>(vehicle.row->ExplodeDamage()), radius / 2, radius, 1};
    for (auto& [uid, fighter] : match.fighters) {
        if (!FindVictim(match, attacker ? *attacker : fighter, uid)) continue;
        Hurt(match, fighter,
             {.damage = blast.DamageAt(fighter.Position(), false),
              .attacker = attacker,
              .weaponRid = vehicle.record->rid,
              .cause = pb::KILL_BY_VEHICLE_EXPLOSION});
    }
}

void Vehicles::Lose(Vehicle& vehicle, int32_t state) {
    lost(vehicle);
    vehicle.record->vehicleState = state;
    Tell(vehicle);
}

} // namespace practice
