#pragma once

// What a titan can do when it is only on show: point out its weak spot, arrive, and fire.

#include "core/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/particles/ParticleSystem.h"

namespace varno {

class TFTitanShowReplaceMaterials;

class TitanShowComponent final : public Component {
public:
    enum class EState { Normal, Weakness };
    // Of the model's slots.
    enum class EObj { WeaponHand, WeaponLink, WeaknessRoot = 6, EffectPoint };

    void SetJovMaterial(EState state);
    // Not during its arrival, and not right after the last one.
    void PlayShootAnima();
    // The arrival.
    void PlaySelectAnima();
    bool IsCanotPlayShoot() const { return aniamState == EState_Anima::ShowPose; }

    void OnCreated() override;
    void OnFrame() override;

private:
    enum class EState_Anima { Normal, Shoot, ShowPose };
    // Seconds.
    static constexpr float ATTACK_ANIMA_TIME = 2, Pose_ANIMA_TIME = 2, CD_TIME = 0.4f;

    void Shoot();
    void EndShoot();

    Ref<Animator> mAnimator;
    Ref<TFTitanShowReplaceMaterials> mreplaceMats;
    Shared<Material> mats;
    Ref<ParticleSystem> particle;
    EState_Anima aniamState = EState_Anima::Normal;
    // Of the shot or the arrival.
    float timeLeft = 0;
    bool isPlayingPose = false;
};

} // namespace varno
