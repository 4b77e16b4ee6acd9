/*
 * Moves values over game time. Start puts a tween in the list, and Run lets each living one write
 * its value, worked out afresh from the time since `began`, so uneven frames add up no error. A
 * tween that reaches its end, loses its receiver or throws is ended, and leaves the list after the
 * loop.
 */
#include "engine/time/Tween.h"

#include "engine/object/Objects.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
// In the order of their start.
std::vector<std::unique_ptr<Tween>>& AllTweens() {
    static auto* all = new std::vector<std::unique_ptr<Tween>>;
    return *all;
}
} // namespace

float Eased(Ease ease, float part) {
    // The second half of a curve is the first one mirrored, with `left` for `part`: CubicOut at
    // 0.5 gives 1 - 0.125 = 0.875.
    const float left = 1 - part;
    switch (ease) {
    case Ease::Linear:
        return part;
    case Ease::SineIn:
        return 1 - std::cos(part * Pi / 2);
    case Ease::SineInOut:
        return (1 - std::cos(part * Pi)) / 2;
    case Ease::CubicIn:
        return part * part * part;
    case Ease::CubicOut:
        return 1 - left * left * left;
    case Ease::ExponentialInOut:
        // The curve only comes close to its ends.
        if (part <= 0 || part >= 1) return part;
        // Both halves meet at 0.5; at 0.25 the first gives 2^-5 / 2, about 0.016.
        return part < 0.5f ? std::exp2(20 * part - 10) / 2 : 1 - std::exp2(20 * left - 10) / 2;
    }
    return part;
}

// The lower bound keeps Write from dividing by 0. Without a delay, a tween of 0 s reaches `to` at
// its first write.
Tween::Tween(float from, float to, float seconds, Callback<float> set, TweenAs as)
    : from(from), to(to), seconds(std::max(Time::Slack, seconds)), set(std::move(set)), as(std::move(as)) {
    Restart();
}

Ref<Tween> Tween::Start(float from, float to, float seconds, Callback<float> set, TweenAs as) {
    return AllTweens().emplace_back(new Tween(from, to, seconds, std::move(set), std::move(as))).get();
}

Ref<Tween> Tween::Move(GameObject& object, Vec3 to, float seconds, TweenAs as) {
    auto move = [&object, to, from = std::optional<Vec3>()](float part) mutable {
        // The start is read at the first write, not when the tween is made, so whatever moves the
        // object during a delay still counts.
        if (!from) from = object.Position();
        object.SetPosition(Lerp(*from, to, part));
    };
    return Start(0, 1, seconds, {&object, move}, std::move(as));
}

Ref<Tween> Tween::Turn(GameObject& object, Quat to, float seconds, TweenAs as) {
    auto turn = [&object, to, from = std::optional<Quat>()](float part) mutable {
        if (!from) from = object.Rotation();
        object.SetRotation(Slerp(*from, to, part));
    };
    return Start(0, 1, seconds, {&object, turn}, std::move(as));
}

void Tween::Restart() {
    began = Time::ExactNow() + as.delay;
    playing = true;
}

void Tween::Write() {
    const double passed = Time::ExactNow() - began;
    // Writes nothing during the delay, when `began` still lies ahead.
    if (!playing || passed + Time::Slack < 0) return;
    if (as.backAndForth) {
        // One leg there and one back, without end: with 2 s a leg, 3 s gives 1.5, which is 0.5 on
        // the way back.
        const double leg = std::fmod(passed / seconds, 2);
        set(Lerp(from, to, Eased(as.ease, static_cast<float>(leg < 1 ? leg : 2 - leg))));
    } else if (passed + Time::Slack < seconds) {
        set(Lerp(from, to, Eased(as.ease, static_cast<float>(passed / seconds))));
    } else {
        // Over before the calls, which may start the next one in its place.
        End();
        set(to);
        as.then();
    }
}

void Tween::Run() {
    // Those that start meanwhile begin with the next frame.
    const size_t count = AllTweens().size();
    // Goes by index, as the calls may start tweens and so move the list's elements; the tweens
    // themselves stay where they are.
    for (size_t i = 0; i < count; ++i) {
        Tween& tween = *AllTweens()[i];
        // Checked before Write, since the functions made by Move and Turn hold a plain reference
        // to their object.
        if (tween.set.ReceiverGone()) tween.End();
        if (tween.LifeEnded()) continue;
        try {
            tween.Write();
        } catch (...) {
            Objects::LogFailure(nullptr, "a tween");
            tween.End();
        }
    }
    std::erase_if(AllTweens(), [](const auto& each) { return each->LifeEnded(); });
}

} // namespace engine
