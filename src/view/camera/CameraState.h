#pragma once

// How the camera behaves in each situation, and how far it may turn. The records are in the templates "CameraStates"
// and "CameraLimits", in the order of their enumerations. Angles are degrees.

#include "core/objects/Inventory.h"

namespace varno {

enum class ECameraStateType {
    Begin,
    HumanNormal,
    HumanAim,
    HumanScope,
    HumanDead,
    Parachuting,
    ParachutingAuto,
    Plane,
    TitanNormal,
    Vehicle,
    Watch,
    TitanWatch,
    TitanNormal2,
    Count
};

enum class ECameraLimitType {
    HumanNormalStand,
    HumanNormalGrovel,
    HumanAimStand,
    HumanAimGrovel,
    HumanScopeStand,
    HumanScopeGrovel,
    Parachuting,
    Plane,
    TitanNormal,
    Vehicle,
    Watch,
    Count
};

enum class ECameraControlMode { Free, FollowTarget };
// The angles stay, count from those of what the camera follows, or from north.
enum class ECameraInitType { None, Ref, Abs };

// A positive pitch looks down. A whole turn is no limit.
struct CameraLimitRange {
    float minPitchLimit = -80, maxPitchLimit = 80;
    float minYawLimit = -180, maxYawLimit = 180;

    static void Describe(Fields<CameraLimitRange>& fields);
};

// The way into another state.
struct TransitionInfo {
    ECameraStateType stateType = ECameraStateType::Count;
    float transitionTime = 0;
    ECameraInitType initType = ECameraInitType::None;
    Vec3 initEuler{0};
    // Meanwhile the view rises or sinks to the pitch of initEuler, unless the player turns it.
    bool levelsOut = false;

    static void Describe(Fields<TransitionInfo>& fields);
};

struct CameraState {
    // To the right, straight up, and along the view.
    Vec3 m_CameraOffset{0};
    float m_FieldOfView = 60;
    uint32_t m_CullingMask = ~0u;
    float m_TurnSpeed = 1.5f;
    // The player's body and the server are told where it looks.
    bool m_SendPacket = true;
    // The aim is helped.
    bool m_LockTarget = false;

    ECameraLimitType m_LimitRange = ECameraLimitType::Count;
    bool m_LimitedByAttachObj = true;
    // The player's posture does not change the limits of these axes.
    bool constLimit = false, isPitchLimitConst = true, isYawLimitConst = true;

    ECameraControlMode m_CameraControlMode = ECameraControlMode::Free;
    // In about so many seconds it has turned as its target has, about these axes.
    float m_FollowSpeed = 1;
    bool m_X = true, m_Y = true, m_Z = true;

    std::vector<TransitionInfo> transitions;

    static void Describe(Fields<CameraState>& fields);
};

class CameraStateInventory final : public Inventory<CameraState> {};
class CameraLimitInventory final : public Inventory<CameraLimitRange> {};

} // namespace varno
