#pragma once

// Makes motion even again that was told unevenly. Each client counts its own frames, and the way to the server takes
// now more and now less; so of two snapshots one would have somebody where he is, and the next where he has been for a
// while. Here everybody is followed a moment behind, by the times that his client gives, and that moment is always as
// long.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/Snapshot.h"

#include <deque>
#include <optional>

namespace practice {

using namespace varno;

// How long after his client has been somewhere the others may be told: as long as the slowest upload has taken lately,
// and the next one after it, so that he is always on his way between two places.
class Lag {
public:
    // Seconds by the client's clock and by the server's. Answers when it is time to tell of the place that has come
    // with it, by the server's.
    float TimeToTell(float clientTime, float now);

private:
    std::optional<float> longest;
    float lastUpload = 0, picture = 0, usualPause = 1.0f / 30;
    int32_t sinceTwoInARow = 100;
};

class Trails {
public:
    // Its client has told where it is, and others are to hear of that at this time.
    void Hear(int32_t uid, float time);
    // What to tell of it now. What the server has put somewhere itself is there at once.
    z_ServerSnapShot At(float now, const z_ServerSnapShot& newest);

private:
    struct Point {
        float time;
        z_ServerSnapShot motion;
    };
    struct Trail {
        std::optional<float> heard;
        std::deque<Point> points;
    };
    OrderedMap<int32_t, Trail> all;
};

} // namespace practice
