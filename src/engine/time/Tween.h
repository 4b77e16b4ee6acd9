#pragma once

// Moves a value from here to there in scaled time, and hands it to a setter every frame.
//
//     fade = Tween::Start(1, 0, 0.5f, {this, &HitMark::SetAlpha}, {.ease = Ease::SineIn, .then = {this,
//     &HitMark::Hide}});
//
// It belongs to the engine. The Ref is false once the tween is over, be it that it arrived, was ended, or that the
// setter's receiver is gone.

#include "engine/base/Delegate.h"
#include "engine/math/Math.h"

#include <memory>
#include <vector>

namespace engine {

class GameObject;

enum class Ease { Linear, SineIn, SineInOut, CubicIn, CubicOut, ExponentialInOut };
// Of the way that has passed after so much of the time, both from 0 to 1.
float Eased(Ease ease, float part);

struct TweenAs {
    Ease ease = Ease::Linear;
    float delay = 0;
    // To the other end and back without end.
    bool backAndForth = false;
    // Once it has arrived.
    Callback<> then;
};

class Tween final : public Trackable {
public:
    // For a colour or anything else that is no number: from 0 to 1, with a setter that blends.
    static Ref<Tween> Start(float from, float to, float seconds, Callback<float> set, TweenAs as = {});
    // From where the object is when it begins to move, in the world; turning takes the shortest way.
    static Ref<Tween> Move(GameObject& object, Vec3 to, float seconds, TweenAs as = {});
    static Ref<Tween> Turn(GameObject& object, Quat to, float seconds, TweenAs as = {});

    // Stands still until it is restarted.
    void Pause() { playing = false; }
    // From the beginning, delay included.
    void Restart();
    bool Playing() const { return playing; }
    // Where it is. `then` is not called.
    void End() { EndLife(); }

    // Each writes its value, in the order in which they were started.
    static void Run();

private:
    Tween(float from, float to, float seconds, Callback<float> set, TweenAs as);
    void Write();

    float from, to, seconds;
    Callback<float> set;
    TweenAs as;
    double began = 0;
    bool playing = true;
};

} // namespace engine
