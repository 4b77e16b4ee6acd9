// A person as a snapshot, and anybody put at once where a snapshot has him. In a match people are uploaded with their
// commands, and the activities follow the snapshots bit by bit.

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovRemotePlayerActivity.h"
#include "battle/movement/JovTPCPlayerActivity.h"
#include "battle/vehicle/JovVehicleActivity.h"
#include "protocol/Quantisers.h"
#include "protocol/Snapshot.h"

namespace varno {

namespace {

// Each value must be packed by the same quantiser that the LoadSnapshot methods below unpack it
// with. Only these three fields are written, so param0 and param1 keep what the caller had in
// them.
void Write(const JovAbstractActivity& person, JovSnapShotData& args) {
    args.rotation = compressed_quaternion().QuaternionToI32(person.entityRotation());
    args.position = compressed_64bit_postion().VectorToI64(person.entityPosition(), 0);
    args.LinearVel = compressed_linear_velocity().VectorToI32(person.currentVelocity());
}

} // namespace

void JovTPCPlayerActivity::SaveSnapshot(JovSnapShotData& args) { Write(*this, args); }
void JovRemotePlayerActivity::SaveSnapshot(JovSnapShotData& args) { Write(*this, args); }

// The dead stay where they are, whatever a late snapshot says.
void JovAbstractPlayer::LoadSnapshot(const JovSnapShotData& args) {
    if (playerState() != E_PLAYER_ST_DEAD) entityActivity().LoadSnapshot(args);
}

void JovTPCPlayerActivity::LoadSnapshot(const JovSnapShotData& args) {
    SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(args.rotation));
    const Vec3 position = compressed_64bit_postion().FromI64ToVector(args.position);
    // A position that unpacks to exactly zero counts as none given: he keeps his place, while the
    // rotation above is applied all the same.
    if (position != Vec3(0)) Place(position);
    ApplyMotion();
    if (m_master.entityHandler()) m_master.entityHandler()->SetMotionState(motionState());
}

// Unlike the method above, this one takes the velocity from the snapshot too and passes it on to
// the figure. It also accepts any position, zero included.
void JovRemotePlayerActivity::LoadSnapshot(const JovSnapShotData& args) {
    m_currentVelocity = compressed_linear_velocity().FromI32ToVector(args.LinearVel);
    SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(args.rotation));
    SetEntityPosition(compressed_64bit_postion().FromI64ToVector(args.position));
    ApplyMotion();
    if (const Ref<JovEntityHandler>& figure = m_master.entityHandler()) {
        figure->SetMotionState(motionState());
        figure->SetCurrentVelocity(m_currentVelocity);
    }
}

void JovVehicleActivity::LoadSnapshot(const JovSnapShotData& args) {
    m_currentVelocity = compressed_linear_velocity().FromI32ToVector(args.LinearVel);
    SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(args.rotation));
    SetEntityPosition(compressed_64bit_postion().FromI64ToVector(args.position));
    // The two parameters mean what the wrapper makes of them; a titan, for one, reads its view
    // from the first and its pose from the second.
    if (entityWrapper()) entityWrapper()->loadMiscData(args.param0, args.param1);
}

} // namespace varno
