#pragma once

// Plays without any sense, but with the habits of players: it taps, holds, drags and flicks whatever takes a touch,
// touches twice, does two things at once, types nonsense and leans on keys, often sooner than the game is ready for it.
// It is drawn to what it has touched least, and so gets into every corner. The same seed makes the same moves, and the
// log tells each.

#include "engine/time/Random.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Thumb {
public:
    explicit Thumb(int64_t seed) : random(seed) {}

    // A gesture and the pause after it, or a few while another finger holds something. No finger and no key stays down.
    void Move();
    // It no longer touches what is called so (see Play.h). With an empty path it spares nothing.
    void Spare(std::string path) { spared = std::move(path); }
    // From now on it is drawn most to what has one of these in its name.
    void Favour(std::vector<std::string> parts) { favoured = std::move(parts); }

private:
    struct Target {
        std::string path;
        Vec2 place;
    };
    std::optional<Target> Choose();
    Vec2 Anywhere();
    bool IsSpared(Vec2 place) const;

    void Gesture();
    void WhileOtherHolds(const Target& target);
    void Tap(const Target& target, double seconds);
    void TapTwice(const Target& target);
    void TapTogether(const Target& target);
    void Drag(const Target& target, int32_t frames);
    void Type();
    void LeanOnKey();

    Random random;
    std::map<std::string, int32_t> touchesOf;
    std::string spared;
    std::vector<std::string> favoured;
};

} // namespace engine
