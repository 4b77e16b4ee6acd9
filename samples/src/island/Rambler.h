#pragma once

// A pilot on foot, whom the keys move as the camera sees it. While it is switched off, somebody else has the figure.

#include "core/Engine.h"
#include "engine/actor/ActorController.h"
#include "engine/animation/Animator.h"
#include "engine/sound/AudioSource.h"
#include "samples/src/island/FollowCamera.h"

namespace varno {

class Rambler final : public Component {
public:
    Ref<FollowCamera> camera;

    // "Walking", "Lying" and so on.
    std::string_view Doing() const;

    void OnCreated() override;
    void OnShown() override;
    void OnFrame() override;

private:
    // As the animator counts them.
    enum class Posture { Standing, Crouching, Lying, Swimming };

    void ChoosePosture();
    void Take(Posture wanted);
    std::optional<float> FloatingHeight() const;
    void Go();
    void Show();
    void Tread();

    Ref<ActorController> actor;
    Ref<Animator> animator;
    Ref<AudioSource> feet;
    Posture posture = Posture::Standing;
    Vec3 velocity{};
    bool runs = false;
    float sinceStep = 0; // metres
    float inTheAir = 0;  // seconds
};

} // namespace varno
