#pragma once

// The vehicles of a match: where they stand, their fuel, the harm that they take and do. The client of whoever drove
// one last simulates it, and is believed. Who sits in them is the business of Seats.h.

#include "practice/match/Match.h"
#include "practice/match/rules/vehicles/Vehicle.h"

namespace practice {

class Vehicles final : public Trackable {
public:
    explicit Vehicles(Match& match);

    // Along the roads, before the client is shown the match: it spawns none later.
    void Scatter();
    // With all wheels on the land.
    void Park(Vehicle& vehicle, Vec3 position, float yaw) const;
    void ParkBeside(Vehicle& vehicle, const Ground::Spot& road) const;

    // The client of that fighter simulates it from now on.
    void TakeOver(Vehicle& vehicle, int32_t uid);

    void Harm(Vehicle& vehicle, const Blow& blow);
    void Tell(const Vehicle& vehicle, const void* last = nullptr);

    OrderedMap<int32_t, Vehicle> all;
    // Its riders have to get out.
    Delegate<Vehicle&> lost;

private:
    Vehicle& Add(Row<fbs::VehicleInfo> row);
    Person* OwnerOf(const Vehicle& vehicle) const;
    void FindNewOwners();
    void StopTheForsaken();
    void TakeMotion(Person& driver, const z_VehicleData& told);
    void Crash(Vehicle& vehicle, float speedLost);
    void Explode(Vehicle& vehicle, Fighter* attacker);
    void Lose(Vehicle& vehicle, int32_t state);
    void BurnFuel();

    Match& match;
};

} // namespace practice
