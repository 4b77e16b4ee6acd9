#pragma once

// Poses the bones below its object, every frame, as its controller says (see AnimatorController.h). It watches how its
// object moves, so feet keep step with the ground whoever moves it. Events of clips call methods on the same object.
//
//     constexpr int32_t isAim = AnimatorHash("IsAim");
//     animator.SetController("AnimatorControllerMan");
//     animator.SetBool(isAim, true);

#include "engine/animation/AnimatorController.h"
#include "engine/object/GameObject.h"

namespace engine {

class Animator final : public Component {
public:
    // Only kept: hit parts hang on the bones, so those who are not seen move all the same.
    enum class Culling { Always, WhenSeen };
    Culling culling = Culling::WhenSeen;

    // What parameters begin with here, other than in the controller: `presets: [{ name: WeaponType, value: 1 }]`.
    struct Preset {
        std::string name;
        float value = 0;

        static void Describe(Fields<Preset>& fields);
    };
    std::vector<Preset> presets;

    const std::string& Controller() const { return controllerName; }
    void SetController(std::string name);
    // From when it is first shown with a sound controller. It begins anew whenever it is shown.
    bool Ready() const { return bool(controller); }

    // To name one that the controller lacks is a fault. It is 0 and stays so.
    float Float(int32_t name) const { return static_cast<float>(Read(name)); }
    int32_t Int(int32_t name) const;
    bool Bool(int32_t name) const { return Read(name) != 0; }
    void SetFloat(int32_t name, float value) { Write(name, value); }
    // One frame's part of the way, of which about a third is left after `dampTime`.
    void SetFloat(int32_t name, float value, float dampTime, float frameTime);
    void SetInt(int32_t name, int32_t value) { Write(name, value); }
    void SetBool(int32_t name, bool value) { Write(name, value); }
    // Counts for the next pose only.
    void SetTrigger(int32_t name) { Write(name, 1); }

    struct Playing {
        int32_t state = 0;    // AnimatorHash("Base.Walk")
        float time = 0;       // of its clip, from 0 to 1
        int32_t leaving = 0;  // the state that it is faded in over; 0 when there is no transition
        float transition = 0; // from 0 to 1
    };
    Playing PlayingOn(int32_t layer) const;

    // What each frame does.
    void Advance(float seconds);

    void OnShown() override;
    void OnHidden() override;

private:
    using State = AnimatorController::State;

    struct Pose {
        std::vector<Quat> turns; // against the figure
        Vec3 move{};
    };
    struct Bone {
        Ref<GameObject> object;
        size_t parent = AnimatorController::none;
    };
    struct Layer {
        const State* state = nullptr;
        float time = 0;
        int32_t leaving = 0;
        float faded = 1;
        Pose last, left; // what it gave a frame ago, and when the state changed
    };

    size_t IndexOf(int32_t name) const;
    double Read(int32_t name) const;
    void Write(int32_t name, double value);

    void Begin();
    void Bind();
    void OnStage();
    void Measure(float seconds);
    bool Fits(const State& state, const Layer& layer) const;
    bool Fired(size_t trigger) const;
    void Choose(Layer& layer, const AnimatorController::Layer& written) const;
    void Run(Layer& layer, float seconds);
    void Sample(const Layer& layer);
    void Blend(Layer& layer, const std::vector<size_t>& owned);
    void Apply() const;
    void TellEvents();

    std::string controllerName;
    Shared<const AnimatorController> controller;
    std::vector<double> values;
    std::vector<Bone> bones;
    std::vector<Layer> layers;
    Pose pose, sampled;
    std::vector<const Clip::Event*> due;
    Vec3 home{}; // of the first bone
    std::optional<Vec3> lastPlace;
    Vec3 velocity{};
    bool backwards = false;
};

} // namespace engine
