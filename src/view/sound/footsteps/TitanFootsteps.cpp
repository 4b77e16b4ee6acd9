/*
 * Gives a titan its steps by reusing the step counting of the base class, without its ground
 * checks. SetPlayer loads step length, volume and range; OnFrame then counts the way, and
 * PlayFootstep raises dust, shakes the camera, and plays and reports the sound. As no ground is
 * looked for, PlayFootstep must not use the base version, which needs it.
 */
#include "view/sound/footsteps/TitanFootsteps.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/pool/ObjectPool.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"
#include "view/camera/CameraSystem.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(TitanFootsteps, CharacterFootsteps) {
    fields("leftFoot", &TitanFootsteps::leftFoot);
    fields("rightFoot", &TitanFootsteps::rightFoot);
}

void TitanFootsteps::SetPlayer(JovAbstractPlayer& titan) {
    CharacterFootsteps::SetPlayer(titan);
    // Without this row the step length of the base class stays. The values are set here for good,
    // as OnFirstFrame is empty and the base version, which would load those of ordinary footsteps,
    // does not run.
    if (const Row res = StaticDataManager::instance().getTitanInfo(titan.entityRid)->Res()) {
        distanceBetweenSteps = res->SoundMiles();
    }
    const auto info = BattleSoundClipPreload::GetSoundInfo(BattleSoundClipPreload::E_TITAN_WALK, {});
    volume = info.volume;
    maxDistance = info.maxDistance;
}

void TitanFootsteps::OnFrame() {
    if (IsHeard()) AdvanceStepCycle(Time::Delta());
}

// Not for its own pilot, or he could not aim.
void TitanFootsteps::SendCameraShake() const {
    constexpr float feltTo = 20;
    if (JovUtility::IsHostPlayer(mPlayerHandle)) return;
    // Falls evenly from 1 at the titan to 0 at 20: at a distance of 5 it is 0.75, which gives a
    // strength of 1.125. Farther away it is negative and nothing shakes.
    const float nearness = 1 - JovUtility::GetDistanceFromLocalPlayer(Object().Position()) / feltTo;
    if (nearness > 0) CameraSystem::instance().ShakeCamera(1.5f * nearness, 0.5f, 0.2f);
}

void TitanFootsteps::RaiseDust() const {
    const auto dust = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_TITAN_STEP);
    if (!dust || !leftFoot || !rightFoot) return;
    const Vec3 left = leftFoot->Position(), right = rightFoot->Position();
    // The lower foot is taken as the one that has just come down. Only its place on the plane is
    // used; the height is that of the titan itself.
    const Vec3 lower = left.y < right.y ? left : right;
    ObjectPool::Instantiate(*dust, {lower.x, Object().Position().y, lower.z}, Quat(1, 0, 0, 0));
}

void TitanFootsteps::PlayFootstep() {
    // Dust and shaking come before the sound, so that a missing clip does not suppress them.
    RaiseDust();
    SendCameraShake();
    if (!Play(BattleSoundClipPreload::instance().GetAudioClip(BattleSoundClipPreload::E_TITAN_WALK), volume)) return;
    EventManager::instance().BroadCast(EventID::BattleSoundSource_TitanFoot, mPlayerHandle->entityUid, maxDistance,
                                       volume);
}

} // namespace varno
