/*
 * Turns a figure's movement into footstep and landing sounds. OnFrame looks at the ground every so
 * often through CheckGround, and while there is ground it feeds AdvanceStepCycle, which calls
 * PlayFootstep after each full step length. Steps and landings both end in PlayOnGround, which
 * gets a clip for the surface from SurfaceManager and broadcasts the noise only if it was really
 * played. SetPlayer must come first, for without a player nothing is heard.
 */
#include "view/sound/footsteps/CharacterFootsteps.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManager.h"
#include "view/sound/footsteps/SurfaceManager.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(CharacterFootsteps, Component) {
    fields("minVolume", &CharacterFootsteps::minVolume);
    fields("maxVolume", &CharacterFootsteps::maxVolume);
    fields("groundCheckDistance", &CharacterFootsteps::groundCheckDistance);
}

void CharacterFootsteps::SetPlayer(JovAbstractPlayer& player) { mPlayerHandle = &player; }

void CharacterFootsteps::OnFirstFrame() {
    const auto info = BattleSoundClipPreload::GetSoundInfo(BattleSoundClipPreload::E_FOOTSTEP, {});
    volume = info.volume;
    maxDistance = info.maxDistance;
    distanceBetweenSteps = StaticDataManager::instance().GetFightSceneConfig()->FootSpeed();
    // A random start spreads the ray casts of many figures over different frames.
    fCheckTimer = Random::Shared().Float(0, fCheckTick);
}

bool CharacterFootsteps::IsHeard() const {
    return mPlayerHandle && mPlayerHandle->InAOI() && mPlayerHandle->gameState == E_PLAYER_GS_IN_GAME;
}

void CharacterFootsteps::OnFrame() {
    if (!IsHeard()) return;
    fCheckTimer += Time::Delta();
    // The player would notice if his own landing were late.
    if (fCheckTimer > fCheckTick || (!currentGroundInfo && mPlayerHandle->IsLocalPlayer())) CheckGround();
    if (currentGroundInfo) AdvanceStepCycle(Time::Delta());
}

void CharacterFootsteps::CheckGround() {
    static const uint32_t groundLayers = Layers::Mask({"Default", "DefaultMiddle", "DefaultNear", "Terrain"});
    fCheckTimer = 0;
    const bool previouslyGrounded = currentGroundInfo.has_value();
    // Starts 0.1 above the feet, so that a foot slightly sunk into the floor still finds it. With
    // a length of 0.3 the ray reaches 0.2 below.
    currentGroundInfo =
        Physics::CastRay(Object().Position() + Up * 0.1f, -Up, groundCheckDistance, groundLayers, false);
    // Going from no ground to ground is a landing. The first look after spawning on the ground
    // counts as one too, since currentGroundInfo starts empty.
    if (currentGroundInfo && !previouslyGrounded) PlayOnGround(volume * mPlayerHandle->actionVolume, volume);
}

// Adds the smaller of what the speed promises and what was really covered. With a step length of
// 1.8, a speed of 5 and frames of 0.1 seconds, each frame adds 0.5 and the fourth, at 2.0, makes
// the step; the 0.2 left over is dropped. The speed also limits the jump after a teleport or a
// fall, when lastPlace is far away.
void CharacterFootsteps::AdvanceStepCycle(float deltaTime) {
    constexpr float fastest = 10;
    const Vec3 place = Object().Position();
    const float speed = glm::length(ProjectOnPlane(mPlayerHandle->entityActivity().currentVelocity(), Up));
    // Who runs against a wall takes no steps.
    const float covered = glm::distance(place, std::exchange(lastPlace, place));
    stepCycleProgress += std::min(std::min(speed, fastest) * deltaTime, covered);
    if (stepCycleProgress <= distanceBetweenSteps) return;
    stepCycleProgress = 0;
    PlayFootstep();
}

void CharacterFootsteps::PlayFootstep() {
    const float loudness = Random::Shared().Float(minVolume, maxVolume) * mPlayerHandle->actionVolume * volume;
    PlayOnGround(loudness, loudness);
}

// Needs currentGroundInfo to be set. CheckGround and OnFrame see to that; a subclass that calls
// AdvanceStepCycle without looking at the ground must override PlayFootstep. The loudness is what
// is played, told is what the event reports.
void CharacterFootsteps::PlayOnGround(float loudness, float told) {
    if (!currentGroundInfo->collider || !SurfaceManager::HasInstance()) return;
    if (!Play(SurfaceManager::instance().GetFootstep(*currentGroundInfo->collider, currentGroundInfo->point), loudness))
        return;
    EventManager::instance().BroadCast(EventID::BattleSoundSource_Foot, mPlayerHandle->entityUid, maxDistance, told);
}

bool CharacterFootsteps::Play(const Shared<AudioClip>& clip, float loudness) {
    if (!clip) return false;
    const Ref<AudioComponent> channel = SoundManager::instance().PlaySoundEx(clip, loudness, false, false, &Object());
    if (channel) channel->Set3DMaxDistance(maxDistance);
    return static_cast<bool>(channel);
}

} // namespace varno
