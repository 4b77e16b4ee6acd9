/*
 * Plays a clip on its object and the children that the clip names. Play puts Advance on the loop's
 * list; each call then moves the time on, poses the objects through Sample and sends the events
 * that were passed. After a stop Advance stays listed for a while, so `isCalled`, not `playing`,
 * tells whether it is on the list.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/base/Faults.h"
#include "engine/loop/Loop.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace engine {

DESCRIBE(ClipPlayer, Component) {
    fields("clip", &ClipPlayer::clip);
    fields("clips", &ClipPlayer::clips);
    fields("speed", &ClipPlayer::speed);
    fields("playsAtOnce", &ClipPlayer::playsAtOnce);
}

void ClipPlayer::Named::Describe(Fields<Named>& fields) {
    fields("name", &Named::name);
    fields("clip", &Named::clip);
}

void ClipPlayer::OnCreated() { Bind(); }

void ClipPlayer::OnShown() {
    if (playsAtOnce) Play();
}

void ClipPlayer::OnHidden() { Stop(); }

bool ClipPlayer::Choose(std::string_view name) {
    const auto index = static_cast<size_t>(std::ranges::find(clips, name, &Named::name) - clips.begin());
    if (index == clips.size()) return false;
    if (index == chosen) return true;
    // Puts the old clip back to its start first, because Bind takes the places it finds as the new
    // homes.
    Stop();
    Sample();
    chosen = index;
    // Bind compares only the number of tracks, so a clip with equally many would keep the old
    // objects.
    moved.clear();
    Bind();
    return true;
}

void ClipPlayer::Play() {
    // Played from its end, a clip starts over; stopped short of it by SetTime, it goes on from
    // there.
    if (speed >= 0 && time >= Length()) time = 0;
    if (speed < 0 && time <= 0) time = Length();
    // A town has hundreds of doors, and those at rest cost nothing.
    playing = true;
    secondsAtRest = 0;
    if (!std::exchange(isCalled, true)) Loop::At().animators.Add({this, &ClipPlayer::Advance});
}

void ClipPlayer::Stop() {
    playing = false;
    time = 0;
}

void ClipPlayer::SetTime(float seconds) { time = std::clamp(seconds, 0.0f, Length()); }

void ClipPlayer::Sample() {
    Bind();
    const Clip& shown = Chosen();
    for (size_t i = 0; i < moved.size(); ++i) {
        const Clip::Track& track = shown.tracks[i];
        const auto& [object, home] = moved[i];
        if (!object) continue;
        if (!track.turns.empty()) object->SetLocalRotation(shown.TurnAt(track, time));
        if (!track.moves.empty()) object->SetLocalPosition(home + shown.MoveAt(track, time));
    }
}

void ClipPlayer::Bind() {
    if (moved.size() == Chosen().tracks.size()) return;
    moved.clear();
    for (const Clip::Track& track : Chosen().tracks) {
        const Ref<GameObject> object = track.object == "self" ? &Object() : Object().Child(track.object);
        if (!object) Faults::Report("the clip of '{}' moves '{}', which is not there", Object().Name(), track.object);
        // Added even when the object is missing, so that moved[i] still belongs to tracks[i].
        moved.push_back({object, object ? object->LocalPosition() : Vec3()});
    }
}

// To leave the loop from within costs a copy of its list, and a gun's kick is played again in a moment.
void ClipPlayer::Rest() {
    constexpr float patience = 5;
    if ((secondsAtRest += engine::Time::Delta()) < patience) return;
    isCalled = false;
    Loop::At().animators.Remove({this, &ClipPlayer::Advance});
}

void ClipPlayer::Advance() {
    if (Doomed()) return;
    if (!playing) return Rest();
    const float from = time, to = time + engine::Time::Delta() * speed;
    const bool over = !Chosen().loop && (speed < 0 ? to <= 0 : to >= Length());
    const float reached = Chosen().loop ? Repeat(to, Length()) : to;
    // Stop sets the time to 0, so it must come before SetTime, which then holds the final pose.
    if (over) Stop();
    SetTime(reached);
    Sample();
    // `to` is not wrapped: in a loop of 1 second, going from 0.9 to 1.1 also finds an event at
    // 0.05. Played backwards, a clip sends none.
    if (speed > 0)
        Chosen().EventsBetween(from, to, [&](const Clip::Event& event) { Object().Send(event.call, event.with); });
}

} // namespace engine
