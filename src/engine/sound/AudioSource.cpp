/*
 * Keeps a list of the playing sources and goes through it once a frame in UpdateAll. That moves
 * each source's own clock on, drops those that have ended, and gives Speakers the list of what can
 * be heard now. Play and Stop put a source on the list and take it off.
 */
#include "engine/sound/AudioSource.h"

#include "engine/sound/AudioListener.h"
#include "engine/sound/Speakers.h"
#include "engine/time/Time.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

namespace {
// A source stands here while its `playing` is set, and once at most. The pointers own nothing;
// OnHidden calls Stop, which takes the source out.
std::vector<AudioSource*>& PlayingSources() {
    static auto* sources = new std::vector<AudioSource*>;
    return *sources;
}
} // namespace

DESCRIBE(AudioSource, Component) {
    fields("clip", &AudioSource::clip);
    fields("loop", &AudioSource::loop);
    fields("volume", &AudioSource::volume);
    fields("pitch", &AudioSource::pitch);
    fields("playsWhenShown", &AudioSource::playsWhenShown);
    fields("spatial", &AudioSource::spatial);
    fields("minDistance", &AudioSource::minDistance);
    fields("maxDistance", &AudioSource::maxDistance);
    fields("rollOff", &AudioSource::rollOff);
    fields("curve", &AudioSource::curve);
}

void FieldValue<Shared<AudioClip>>::Read(const Value& from, Shared<AudioClip>& to, References&) {
    to = AudioClip::Find(from.AsText());
    if (!to) from.Fail(fmt::format("there is no sound '{}'", from.text));
}

Delegate<const AudioClip*>& AudioSource::Heard() {
    static auto* listeners = new Delegate<const AudioClip*>;
    return *listeners;
}

void AudioSource::OnShown() {
    if (playsWhenShown) Play();
}

void AudioSource::Play() {
    static uint64_t played = 0;
    Stop();
    // Comes after Stop, so a Play that can't begin still ends the old sound. A clip without
    // samples has length 0, and fmod by that would make the time NaN.
    if (!clip || clip->samples.empty() || !Shown()) return;
    playing = clip;
    number = ++played;
    seconds = 0;
    justBegun = true;
    heard = false;
    PlayingSources().push_back(this);
}

void AudioSource::Stop() {
    if (playing) std::erase(PlayingSources(), this);
    playing = nullptr;
    paused = false;
}

void AudioSource::Advance() {
    // The time of the frame in which it began had passed before.
    if (std::exchange(justBegun, false) || paused) return;
    // Time within the clip: at pitch 2, a frame of 0.1 seconds moves it by 0.2. At 0 or below it
    // stands still.
    if (pitch > 0) seconds += Time::RealDelta() * pitch;
    if (loop) {
        // Keeps what went beyond the end: 2.3 in a clip of 2 seconds becomes 0.3.
        seconds = std::fmod(seconds, playing->Length());
    } else if (seconds >= playing->Length() - Time::Slack) {
        Speakers::PlayOut(number);
        // Stop would erase from the list while UpdateAll goes through it, so the source is just
        // marked here and erased after that loop.
        playing = nullptr;
    }
}

float AudioSource::FallingOff(float distance) const {
    // Being within minDistance comes first, even if maxDistance is smaller. So InverseLerp below
    // is reached only between two different distances.
    if (distance > minDistance && distance >= maxDistance) return 0;
    const float way = distance <= minDistance ? 0 : InverseLerp(minDistance, maxDistance, distance);
    if (rollOff == RollOff::Linear || curve.empty()) return 1 - way;
    // The points must be sorted by x. With [0, 1], [0.5, 0.2] and [1, 0], a way of 0.25 lies
    // halfway between the first two and gives 0.6. Before the first point and behind the last, the
    // loudness of that point holds.
    const auto next = std::ranges::find_if(curve, [way](Vec2 point) { return point.x > way; });
    if (next == curve.begin()) return next->y;
    if (next == curve.end()) return curve.back().y;
    return Lerp(next[-1].y, next->y, InverseLerp(next[-1].x, next->x, way));
}

float AudioSource::Loudness() const {
    if (!playing || paused) return 0;
    if (!spatial) return Clamp01(volume);
    const AudioListener* listener = AudioListener::Active();
    if (!listener) return 0;
    return Clamp01(volume) * Clamp01(FallingOff(glm::distance(Object().Position(), listener->Object().Position())));
}

void AudioSource::UpdateAll() {
    for (AudioSource* source : PlayingSources()) source->Advance();
    std::erase_if(PlayingSources(), [](const AudioSource* source) { return !source->playing; });

    static auto& sounds = *new std::vector<Speakers::Sound>;
    sounds.clear();
    for (AudioSource* source : PlayingSources()) {
        const float loudness = source->Loudness();
        // A silent source is not sent, but its clock goes on, so it comes back at the right moment
        // of the sound. Without a listener a spatial source has loudness 0, so Active is not null
        // below.
        if (!(loudness > 0)) continue;
        Vec3 from(0);
        if (source->spatial) {
            const GameObject& ears = AudioListener::Active()->Object();
            from = ears.DirectionToLocal(source->Object().Position() - ears.Position());
        }
        sounds.push_back({source->number, source->playing, static_cast<float>(source->seconds), source->loop, loudness,
                          source->pitch, from});
        // `heard` is set back by Play alone, so each playing is told once, even if it fades out
        // and returns.
        if (!std::exchange(source->heard, true)) Heard()(static_cast<const AudioClip*>(source->playing.get()));
    }
    Speakers::Play(sounds);
}

} // namespace engine
