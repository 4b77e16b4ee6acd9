#pragma once

// A seat of a vehicle or titan. Who sits there hangs under its object. The server decides who that is; the seat asks
// his activity to get in or out, and the activity asks the seat to make room for his body or to put it down.
//
//     vehicleBody.SteerPoint()->OnEnter(riderBody);

#include "battle/vehicle/ActionID.h"
#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace engine {
class ActorController;
}

namespace varno {

class ActorEntityWrapper;
class JovEntityWrapper;

class ActionPoint final : public Component {
public:
    // Also the keys of the server's list of passengers.
    enum Action_Type : int32_t {
        E_Vehicle_Steer,
        E_Vehicle_Seat_0,
        E_Vehicle_Seat_1,
        E_Vehicle_Seat_2,
        E_Vehicle_Seat_3,
        E_Vehicle_Seat_4
    };

    Action_Type m_ActionType = E_Vehicle_Steer;
    // Where one may get out, seen from the seat, the best place first.
    std::vector<Vec3> points;

    // The body that it is part of, and the one that sits in it.
    Ref<JovEntityWrapper> Owner;
    Ref<JovEntityWrapper> _linkEntity;

    bool Steers() const { return m_ActionType == E_Vehicle_Steer; }
    bool IsOfTitan() const;

    // Whoever sat there gets out. Nobody leaves it empty.
    void OnEnter(const Ref<JovEntityWrapper>& linkEntity);
    void OnExit();

    // ---- For the rider's activity
    // He and the vehicle pass through each other from now on.
    ActionID ActorControllerEnter(ActorEntityWrapper& actor);
    // None when there is no room outside: then all stays as it is.
    ActionID ActorControllerExit(ActorEntityWrapper& actor);
    // What that would answer.
    ActionID CheckActorControllerExit(const Ref<JovEntityWrapper>& entity) const;

    void OnCreated() override;

private:
    std::optional<Vec3> FindExit(const ActorController& actor) const;
    bool IsBehindAWall(Vec3 place) const;
    void IgnoreOwner(const ActorEntityWrapper& actor, bool ignored) const;

    Vec3 _localPos{0};
    Quat _localQuaterion{1, 0, 0, 0};
};

} // namespace varno
