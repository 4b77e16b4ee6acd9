/*
 * Makes a titan for each drop trigger at the start, and later lets them fall, lets fighters in and
 * burns fuel. A titan goes from not spawned through the air drop to not driven, and only in that
 * last state can Use start the boarding timer. Advance runs both the falls and these timers, while
 * the passing seconds decide when a drop is due. Motion changes throughout a fall, the record's
 * place just at its start and end.
 */
#include "practice/match/titan/TitanDrops.h"

#include "practice/Refuse.h"
#include "practice/match/Commands.h"
#include "practice/match/rules/island/AirDrops.h"

#include "data/StaticDataManager.h"
#include "protocol/EntityStates.h"
#include "protocol/Quantisers.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

constexpr float heightOfTitanDrop = 200;

const auto& TitanDropTriggers() {
    return Each(StaticDataManager::instance().GetFightSceneConfig()->AirDropVehiclesTrigger());
}

} // namespace

TitanDrops::TitanDrops(Match& match, bool peace) : match(match), titans(match.The<Titans>()) {
    Random random = match.RandomOfItsOwn("titans");
    for (size_t i = 0; i < TitanDropTriggers().size(); ++i) {
        Account& chooser = match.people.front()->account;
        titans.Add(i == 0 || peace ? TitanKit::Of(chooser) : TitanKit::OfAirDrop(random));
    }
    match.scene.dropTitanToggle = titans.all.Count() > 0;

    auto& answer = match.answers[static_cast<int32_t>(fb::CMDType::USE_VEHICLE)];
    // The former answer is copied in before its place is overwritten, and gets the commands whose
    // uid is no titan's. So the one for cars has to be set before this is made.
    answer = [this, ofCars = answer](Fighter& sender, std::span<const uint8_t> bytes) {
        const FlatMessage<fb::CMD_USE_VEHICLE> command(bytes);
        Titan* titan = command ? titans.all.Find(command->Uid()) : nullptr;
        titan ? Use(sender, *titan, command->UseAction()) : ofCars(sender, bytes);
    };
    OnCommand(match, fb::CMDType::DRIVE_TITAN_CANCEL,
              [](Match& match, Fighter& sender) { match.The<TitanDrops>().StopBoarding(sender); });
    match.ticked.Add(this, &TitanDrops::Advance);
    match.secondPassed.Add(this, &TitanDrops::DropWhatIsDue);
    match.secondPassed.Add(this, &TitanDrops::BurnFuel);
}

// ---- From the sky

void TitanDrops::DropWhatIsDue() {
    AirDrops& parcels = match.The<AirDrops>();
    // While parcels are held the count stands still, so a drop is put off by it and not missed.
    if (parcels.held) return;
    ++secondsCounted;
    for (const fbs::AirDropVehicleTrigger* trigger : TitanDropTriggers()) {
        if (trigger->GameStartTime() == secondsCounted) Drop(parcels.ChoosePlace());
    }
}

Titan* TitanDrops::Drop(Vec2 place, float secondsOfFall, float yaw) {
    for (auto& [uid, titan] : titans.all) {
        if (titan.record->vehicleState != E_VEHICLE_ST_NOT_SPAWNED) continue;
        const Vec3 ground(place.x, match.ground.HeightAt(place.x, place.y), place.y);
        // Without a time of fall it begins on the ground and lands at the next Advance.
        const Vec3 start = secondsOfFall > 0 ? ground + Up * heightOfTitanDrop : ground;
        falling[uid] = {ground, secondsOfFall, secondsOfFall};
        titan.Put(start, compressed_quaternion().QuaternionToI32(FromEuler(0, yaw, 0)));
        titan.RecordPlace();
        titans.Show(titan, true);
        titan.record->vehicleState = E_VEHICLE_ST_AIRDROP;
        titans.Tell(titan);

        pb::AirDropVehicleEventDTO drop;
        drop.set_vehicleuid(uid);
        drop.set_x(start.x);
        drop.set_y(start.y);
        drop.set_z(start.z);
        drop.set_landed_y(ground.y);
        match.scene.airDropVehicleEvent = drop;
        match.news.OfScene(match.scene.airDropVehicleEvent);
        return &titan;
    }
    return nullptr;
}

void TitanDrops::Advance(float seconds) {
    for (auto& [uid, timer] : boarding) timer.Advance(seconds);
    for (auto& [uid, fall] : falling) {
        Titan& titan = titans.all.At(uid);
        // Subtracted first, so a fall of 0 seconds has landed already and is not divided by.
        const bool hasLanded = (fall.secondsLeft -= seconds) <= 0;
        if (!titan.pilot) {
            // Ever faster, like something heavy.
            const float gone = hasLanded ? 1 : 1 - fall.secondsLeft / fall.seconds;
            // Halfway through 12 seconds, gone is 0.5 and the titan still 150 of the 200 up.
            titan.Put(fall.ground + Up * heightOfTitanDrop * (1 - gone * gone), titan.motion.quat);
        }
        if (!hasLanded) continue;
        falling.Remove(uid);
        // With a pilot in it, it must not be marked as free.
        if (titan.pilot) continue;
        titan.RecordPlace();
        titans.Tell(titan);
        titan.record->vehicleState = E_VEHICLE_ST_NOT_DRIVEN;
        titans.Tell(titan);
    }
}

void TitanDrops::BurnFuel() {
    for (auto& [uid, titan] : titans.all) {
        const bool walks = glm::length(compressed_linear_velocity().FromI32ToVector(titan.motion.Velocity)) > 1;
        if (!titan.pilot || !walks) continue;
        // Rounded up, so even a consumption of 0.2 takes 1 each second.
        const int32_t burnt = ToInteger(std::ceil(Row(titan.row->VarnoAttr())->FuelConsume()));
        titan.record->gasAmount = std::max(0, titan.record->gasAmount - burnt);
        titans.Tell(titan);
    }
}

// ---- In and out

bool TitanDrops::IsFreeFor(const Fighter& fighter, const Titan& titan) const {
    constexpr float reach = 8;
    return titan.record->vehicleState == E_VEHICLE_ST_NOT_DRIVEN && Titans::CanBoard(fighter) &&
           glm::distance(fighter.Position(), titan.Position()) < reach;
}

void TitanDrops::Use(Fighter& fighter, Titan& titan, int32_t action) {
    const auto use = static_cast<fb::VehicleUseType>(action);
    if (use == fb::VehicleUseType::Leave && titan.pilot == &fighter) return titans.Unseat(titan);
    // Asking again while the timer runs does not start it anew.
    if (use != fb::VehicleUseType::Drive || !IsFreeFor(fighter, titan) || boarding[fighter.Uid()].Runs()) return;

    fighter.record->driveTitanAck = 1;
    match.news.OfPlayer(fighter.Uid());
    const float seconds = static_cast<float>(Row(titan.row->VarnoAttr())->DrivePrepareTime()) / 1000;
    // The timer holds references, so both have to outlive it. All is checked again when it ends,
    // as he may have walked off or another may have got in meanwhile.
    boarding[fighter.Uid()].Start(seconds, [this, &fighter, &titan] {
        StopBoarding(fighter);
        if (IsFreeFor(fighter, titan)) return titans.Board(fighter, titan);
        // Only one who finds a pilot in it is refused aloud; who just went too far away gets no
        // refusal.
        if (titan.pilot && fighter.person) Refuse(fighter.person->account, &fbs::ErrorMapping::UnableToAct);
    });
}

void TitanDrops::StopBoarding(Fighter& fighter) {
    boarding[fighter.Uid()].Stop();
    fighter.record->driveTitanAck = 0;
    match.news.OfPlayer(fighter.Uid(), fighter.record->driveTitanAck);
}

} // namespace practice
