#pragma once

// Which clip a figure plays when: a file of content/animation/, shared by all who use it. Each layer is a list of
// states, of which the first that fits is played. A later layer takes its bones away from the earlier ones.
//
//     clips: PilotClips                  # a file beside it: a map of clips by name (see Clip.h)
//     bones: [Hips, Chest, ArmR]         # parents first; only the first one is moved, all are turned
//     floats: { Pitch: 0, ReloadSpeed: 1 }   # with what they begin; likewise `ints` and `bools`
//     triggers: [Reload, EndReload]
//     turns:                             # on top of a clip: by so many degrees as a parameter says, times a share
//       look: { by: Pitch, axis: [1, 0, 0], most: 70, shares: { Chest: 0.3, ArmR: 1 } }
//     layers:
//       - name: UpperBody
//         bones: [ArmR]
//         states:
//           - { name: Reload, on: Reload, until: EndReload, clip: reload, speed: ReloadSpeed }
//           - { name: Close, after: [Reload], clip: close }
//           - { name: Hold, when: [WeaponState > 0, not IsSprint], clip: hold, turns: [look] }
//           - { name: Free }             # no clip: as the layers below have it
//
// A state with `on` or `after` begins only by that trigger or out of those states, and lasts until its clip is over.
// Every controller has the floats "Speed" and "Heading", which the animator measures. Angles in its clips are those
// against the figure, not against the parent bone: arms that aim do so whether the body stands, leans or lies.
// A file may also be `use: AnotherController` with `seconds: { Close: 2 }` for states that take another time.

#include "engine/animation/Clip.h"
#include "engine/base/Shared.h"

namespace engine {

// Parameters go by the hash of their name, states by that of "Layer.State".
constexpr int32_t AnimatorHash(std::string_view name) {
    uint32_t hash = 2166136261u;
    for (const char letter : name) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619u;
    return static_cast<int32_t>(hash);
}

class AnimatorController {
public:
    // None, and a log line, when it is missing or it or its clips have a mistake.
    static Shared<const AnimatorController> Find(std::string_view name);

    // Parameters, bones and states refer to each other by their places in these lists.
    static constexpr size_t none = SIZE_MAX, speedParameter = 0, headingParameter = 1;

    struct Parameter {
        int32_t hash = 0;
        double first = 0;
        bool trigger = false;
    };
    struct Condition {
        size_t parameter = 0;
        double value = 0;
        bool ifBelow = false, ifEqual = false, ifAbove = false;
    };
    struct Turn {
        size_t by = 0;
        Vec3 axis{};
        float most = 180;
        std::vector<std::pair<size_t, float>> shares;
    };
    struct State {
        std::string name;
        int32_t hash = 0;
        std::vector<Condition> when;
        size_t on = none, until = none, speed = none;
        std::vector<int32_t> after;
        float rate = 1;
        float fade = 0.15f;
        Clip clip;
        std::vector<size_t> boneOfTrack;
        std::vector<Turn> turns;
    };
    struct Layer {
        std::vector<size_t> bones;
        std::vector<State> states;
    };

    size_t ParameterOf(int32_t hash) const;

    std::vector<std::string> bones;
    std::vector<Parameter> parameters;
    std::vector<Layer> layers;
};

} // namespace engine
