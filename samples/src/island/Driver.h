#pragma once

// Takes the figure from its Rambler while it sits in a vehicle, and hands the keys on to that.

#include "engine/wheels/Chassis.h"
#include "samples/src/island/Rambler.h"

namespace varno {

class Driver final : public Component {
public:
    // None on foot.
    Ref<Chassis> Vehicle() const { return vehicle; }

    void OnCreated() override;
    void OnFrame() override;

private:
    void Interact();
    void GetIn(Chassis& chassis);
    void GetOut();
    void SetSeated(bool seated);
    void Drive();

    Ref<Rambler> rambler;
    Ref<ActorController> actor;
    Ref<Chassis> vehicle;
};

} // namespace varno
