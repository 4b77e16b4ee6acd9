#pragma once

// Lets a figure be heard where it walks and lands, and tells the bus, so that the map can mark the noise.

#include "core/Engine.h"
#include "engine/physics/Physics.h"
#include "engine/sound/AudioClip.h"

namespace varno {

class JovAbstractPlayer;

class CharacterFootsteps : public Component {
public:
    // Seconds between two looks at the ground.
    static constexpr float fCheckTick = 0.2f;

    // Each step is so much of the whole volume, by chance.
    float minVolume = 0.3f;
    float maxVolume = 0.5f;
    float groundCheckDistance = 0.3f;

    virtual void SetPlayer(JovAbstractPlayer& player);

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    // Its owner is near enough to matter.
    bool IsHeard() const;
    void AdvanceStepCycle(float deltaTime);
    virtual void PlayFootstep();
    // False when nothing is heard.
    bool Play(const Shared<AudioClip>& clip, float loudness);

    Ref<JovAbstractPlayer> mPlayerHandle;
    float distanceBetweenSteps = 1.8f;
    float volume = 1;
    float maxDistance = 50;

private:
    void CheckGround();
    void PlayOnGround(float loudness, float told);

    std::optional<Hit> currentGroundInfo;
    float fCheckTimer = 0;
    float stepCycleProgress = 0;
    Vec3 lastPlace{0};
};

} // namespace varno
