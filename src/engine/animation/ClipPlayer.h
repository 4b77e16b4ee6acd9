#pragma once

// Plays one clip that is written in its template: a door, a camera's flight. The clip names objects by their path from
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
    // Below 0 it runs backwards.
    float speed = 1;
    bool playsAtOnce = false;

    // Goes on from Time(); from the other end when there is no way left to go.
    void Play();
    // Rewinds, and leaves the objects where they are.
    void Stop();
    bool Playing() const { return playing; }

    float Length() const { return clip.length; }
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
    void Bind();
    void Advance();

    std::vector<Moved> moved; // one for each track
    float time = 0;
    bool playing = false;
};

} // namespace engine
