#pragma once

// A movement, as a few keys of how named objects are turned and moved. Between keys everything changes evenly, or with
// `smooth` from rest to rest. A key names only what it has something to say about.
//
//     smooth: true
//     loop: true       # its last key is its first one again
//     stride: 1.6      # metres a round: it advances by the way covered, not by time
//     keys:
//       - { at: 0, Hips.move: [0, -0.1, 0], ThighL: [-30, 0, 0] }
//       - { at: 0.5, Hips.move: [0, 0, 0], ThighL: [20, 0, 0] }
//     events:
//       - { at: 0.2, call: ExecuteEvent, with: OnAnimatorLand }

#include "engine/object/Fields.h"

namespace engine {

class Clip {
public:
    template<class T> struct Key {
        float at = 0;
        T value{};
    };
    // What happens to one object.
    struct Track {
        std::string object;
        std::vector<Key<Quat>> turns;
        std::vector<Key<Vec3>> moves; // from where its template has it
    };
    // Calls a method by name on the animated object (see GameObject::Send).
    struct Event {
        float at = 0;
        std::string call;
        Argument with;
    };

    // Throws a ContentError.
    static Clip Read(const Value& written);

    // Of a track that has such keys.
    Quat TurnAt(const Track& track, float time) const;
    Vec3 MoveAt(const Track& track, float time) const;

    // Those from one time on and before another, which may lie in the next round; at the end, those at the end too.
    template<class Tell> void EventsBetween(float from, float to, const Tell& tell) const {
        if (from >= length) return;
        for (const Event& event : events) {
            const bool ahead = event.at >= from && (event.at < to || to >= length);
            if (ahead || (loop && event.at + length < to)) tell(event);
        }
    }

    float length = 0;
    bool loop = false;
    bool smooth = false;
    float stride = 0;
    std::vector<Track> tracks;
    std::vector<Event> events;

private:
    void ReadKey(const Value& written);
    void ReadEvent(const Value& written);
    Track& TrackOf(std::string_view object);
};

template<> struct FieldValue<Clip> : PlainValue<Clip> {
    static void Read(const Value& from, Clip& to, References&) { to = Clip::Read(from); }
};

} // namespace engine
