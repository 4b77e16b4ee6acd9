/*
 * Runs a titan's show as a small state machine: the Play methods set a state and a time, and
 * OnFrame counts it down and returns to Normal. A shot goes through two steps, as the arm is
 * raised first and Shoot() starts the particles once the animator has reached the aim.
 */
#include "economy/showroom/TitanShowComponent.h"

#include "battle/actor/TFTitanShowReplaceMaterials.h"
#include "core/objects/Inventory.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(TitanShowComponent, Component) {}

namespace {

// A model on show has no motions that would tell its animator this (see content/animation/Titan.yaml).
constexpr int32_t armsLayer = 1, armsPhase = AnimatorHash("L1MotionPhase");
enum ArmsPhase { Resting, Aiming = 2, Firing };

} // namespace

void TitanShowComponent::OnCreated() {
    mAnimator = Object().Get<Animator>();
    const Ref<GameObjectInventory> inventory = Object().Get<GameObjectInventory>();
    if (!inventory) return;
    mreplaceMats = inventory->GetComponent<TFTitanShowReplaceMaterials>(EObj::WeaknessRoot);
    // Kept so that SetJovMaterial can undo the weakness look.
    if (mreplaceMats && mreplaceMats->mMeshRenderer) mats = mreplaceMats->mMeshRenderer->SharedMaterial();
    particle = inventory->GetComponent<ParticleSystem>(EObj::EffectPoint);
    if (particle) particle->Object().SetActive(false);
}

void TitanShowComponent::SetJovMaterial(EState state) {
    if (!mreplaceMats || !mreplaceMats->mMeshRenderer) return;
    mreplaceMats->mMeshRenderer->SetMaterial(state == EState::Weakness ? mreplaceMats->replaceMat : mats);
}

void TitanShowComponent::PlayShootAnima() {
    // A shot lasts 2 seconds and the pause is 0.4, so calls are refused while more than 1.6 are
    // left. After that a new shot may cut the old one short.
    const bool hasJustShot = aniamState == EState_Anima::Shoot && timeLeft > ATTACK_ANIMA_TIME - CD_TIME;
    if (IsCanotPlayShoot() || hasJustShot || !mAnimator || !particle) return;
    aniamState = EState_Anima::Shoot;
    timeLeft = ATTACK_ANIMA_TIME;
    mAnimator->SetInt(armsPhase, Aiming);
    particle->Object().SetActive(true);
    // Active but silent until the arm is up. Shoot() takes playing particles to mean that it has
    // fired already.
    particle->Stop();
}

void TitanShowComponent::PlaySelectAnima() {
    if (aniamState == EState_Anima::Shoot) EndShoot();
    aniamState = EState_Anima::ShowPose;
    timeLeft = Pose_ANIMA_TIME;
    // OnFrame sends the trigger once, on the next frame, and sets this flag.
    isPlayingPose = false;
}

void TitanShowComponent::OnFrame() {
    if (aniamState == EState_Anima::Normal) return;
    timeLeft -= Time::Delta();
    if (aniamState == EState_Anima::Shoot) return timeLeft < 0 ? EndShoot() : Shoot();
    if (!std::exchange(isPlayingPose, true) && mAnimator) mAnimator->SetTrigger(AnimatorHash("Summon"));
    if (timeLeft < 0) aniamState = EState_Anima::Normal;
}

// As soon as the arm is up.
void TitanShowComponent::Shoot() {
    const Animator::Playing arms = mAnimator->PlayingOn(armsLayer);
    if (particle->Playing() || arms.leaving || arms.state != AnimatorHash("UpperBody.Aim")) return;
    mAnimator->SetInt(armsPhase, Firing);
    particle->Play();
}

void TitanShowComponent::EndShoot() {
    aniamState = EState_Anima::Normal;
    // No checks are needed here: the Shoot state is entered only with both an animator and
    // particles.
    mAnimator->SetInt(armsPhase, Resting);
    particle->Stop();
    particle->Object().SetActive(false);
}

} // namespace varno
