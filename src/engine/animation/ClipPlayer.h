#pragma once

// Plays a clip that is written in its template: a door, a camera's flight. The clip names objects by their path from
// here, and "self" for this one. Angles are those against the parent.
//
//     - ClipPlayer:
//         clip: { smooth: true, keys: [{ at: 0, Leaf: [0, 0, 0] }, { at: 0.5, Leaf: [0, 95, 0] }] }

#include "engine/animation/Clip.h"
#include "engine/object/GameObject.h"

namespace engine {

class ClipPlayer final : public Component {
public:
    Clip clip;
    // Others, for Choose: `clips: [{ name: open, clip: ... }]`.
    struct Named {
        std::string name;
        Clip clip;

        static void Describe(Fields<Named>& fields);
    };
    std::vector<Named> clips;
    // Below 0 it runs backwards.
    float speed = 1;
    bool playsAtOnce = false;

    // From now on this one is meant. Another than before stands at its beginning, and what the last one has moved goes
    // back. False, and no change, when there is none of that name.
    bool Choose(std::string_view name);

    // Goes on from Time(); from the other end when there is no way left to go.
    void Play();
    // Rewinds, and leaves the objects where they are.
    void Stop();
    bool Playing() const { return playing; }

    float Length() const { return Chosen().length; }
    float Time() const { return time; }
    void SetTime(float seconds);
    // Puts the objects where they are at Time(), at once.
    void Sample();

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

private:
    struct Moved {
        Ref<GameObject> object;
        Vec3 home{};
    };
    const Clip& Chosen() const { return chosen < clips.size() ? clips[chosen].clip : clip; }
    void Bind();
    void Advance();
    void Rest();

    std::vector<Moved> moved; // one for each track
    size_t chosen = SIZE_MAX;
    float time = 0;
    bool playing = false;
    bool isCalled = false;
    float secondsAtRest = 0;
};

} // namespace engine
