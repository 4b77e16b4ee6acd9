/*
 * Reads a clip from its written form and tells how an object is turned or moved at a given time.
 * The keys are sorted into one track per object, and the time of the last key becomes the length,
 * against which events and loops are then checked. TurnAt and MoveAt blend the two keys around a
 * time.
 */
#include "engine/animation/Clip.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

const Value& Required(const Value& map, const std::string& key) {
    const Value* found = map.Find(key);
    if (!found) map.Fail("'" + key + "' is missing");
    return *found;
}

// NaN and infinity are refused as well, so the comparisons of times below can be relied on.
float ReadMeasure(const Value& written) {
    const float value = written.AsFloat();
    if (!std::isfinite(value) || value < 0) written.Fail("this must be 0 or more");
    return value;
}

template<class T> T ReadPlain(const Value& written) {
    T value{};
    References none;
    FieldValue<T>::Read(written, value, none);
    return value;
}

// Needs at least one key, in order of time. Before the first key its value holds, after the last
// one that of the last.
template<class T> T Between(const std::vector<Clip::Key<T>>& keys, float time, bool smooth) {
    const auto next = std::ranges::find_if(keys, [&](const Clip::Key<T>& key) { return key.at > time; });
    if (next == keys.begin()) return next->value;
    const Clip::Key<T>& last = *std::prev(next);
    if (next == keys.end()) return last.value;
    // Never divides by 0: `next` is strictly later than `time` and `last` is not, so two keys at
    // the same time make a jump. With keys at 0 and 0.5, a time of 0.125 gives 0.25, or 0.15625
    // when smooth.
    const float part = (time - last.at) / (next->at - last.at);
    return Lerp(last.value, next->value, smooth ? part * part * (3 - 2 * part) : part);
}

} // namespace

Clip Clip::Read(const Value& written) {
    Clip clip;
    // Keys go first, wherever they stand in the map, because ReadEvent compares with the final
    // length.
    for (const Value& key : Required(written, "keys").AsList()) clip.ReadKey(key);
    for (const auto& [name, value] : written.AsMap()) {
        if (name == "loop")
            clip.loop = value.AsBool();
        else if (name == "smooth")
            clip.smooth = value.AsBool();
        else if (name == "stride")
            clip.stride = ReadMeasure(value);
        else if (name == "events")
            for (const Value& event : value.AsList()) clip.ReadEvent(event);
        else if (name != "keys")
            value.Fail("a clip has no '" + name + "'");
    }
    // These checks wait until the whole map is read, as its entries may come in any order.
    if (clip.loop && clip.length == 0) written.Fail("a loop must take some time");
    if (!clip.events.empty() && clip.length == 0) written.Fail("a clip with events must take some time");
    if (clip.stride > 0 && !clip.loop) written.Fail("only a loop has a stride");
    return clip;
}

void Clip::ReadKey(const Value& written) {
    const float at = ReadMeasure(Required(written, "at"));
    // Equal times are allowed.
    if (at < length) written.Fail("keys must stand in the order of their times");
    length = at;
    constexpr std::string_view move = ".move";
    for (const auto& [name, value] : written.AsMap()) {
        // "Hips.move" adds to the moves of "Hips"; a name without the ending adds a turn.
        if (name.ends_with(move))
            TrackOf(name.substr(0, name.size() - move.size())).moves.push_back({at, ReadPlain<Vec3>(value)});
        else if (name != "at")
            TrackOf(name).turns.push_back({at, ReadPlain<Quat>(value)});
    }
}

void Clip::ReadEvent(const Value& written) {
    Event event{ReadMeasure(Required(written, "at")), Required(written, "call").AsText(), {}};
    if (event.at > length) written.Fail("this event comes after the last key");
    if (const Value* with = written.Find("with")) event.with = with->AsText();
    events.push_back(std::move(event));
}

// The reference holds only until the next call, since a new track may make the vector move its
// elements.
Clip::Track& Clip::TrackOf(std::string_view object) {
    const auto found = std::ranges::find(tracks, object, &Track::object);
    return found != tracks.end() ? *found : tracks.emplace_back(Track{std::string(object), {}, {}});
}

Quat Clip::TurnAt(const Track& track, float time) const { return Between(track.turns, time, smooth); }

Vec3 Clip::MoveAt(const Track& track, float time) const { return Between(track.moves, time, smooth); }

} // namespace engine
