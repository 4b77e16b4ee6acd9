#pragma once

// Who sits where. Riders have no weapon in their hands, and are wherever their vehicle is. Team mates who are near
// get in with a person, and out with him.

#include "practice/match/rules/vehicles/Vehicles.h"

namespace practice {

class Seats final : public Trackable {
public:
    explicit Seats(Match& match);

    void Use(Fighter& fighter, const fb::CMD_USE_VEHICLE& command);
    void Board(Fighter& fighter, Vehicle& vehicle, int32_t seat);

private:
    bool HasEnemiesOf(const Fighter& fighter, const Vehicle& vehicle) const;
    Vehicle* VehicleOf(const Fighter& fighter) const;
    void Fill(Vehicle& vehicle, int32_t seat, int32_t uid);
    void MoveOver(Fighter& fighter, Vehicle& vehicle, std::optional<int32_t> seat);
    void JumpOut(Fighter& fighter, Vehicle& vehicle);
    void Unseat(Fighter& fighter);
    void LetOut(Person& person, Vehicle& vehicle);
    // Of people he knows, in whose car a bot may sit.
    Vehicle* CarOfMates(const Fighter& bot) const;
    void Carry();
    void CallMates();

    Match& match;
    Vehicles& vehicles;
    // By uid, the weapon slot that a rider had in his hands.
    OrderedMap<int32_t, int32_t> heldOnFoot;
};

} // namespace practice
