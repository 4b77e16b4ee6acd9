#include "practice/match/Trails.h"

#include "protocol/Quantisers.h"

#include <algorithm>

namespace practice {

namespace {

Vec3 PlaceOf(const z_ServerSnapShot& motion) { return compressed_64bit_postion().FromI64ToVector(motion.Pos); }

} // namespace

float Lag::TimeToTell(float clientTime, float now) {
    // Whoever tells nothing for longer has been away.
    constexpr float longestPause = 0.15f;
    const float pause = std::clamp(clientTime - std::exchange(lastUpload, clientTime), 0.0f, longestPause);
    // A phone that draws more than some 30 pictures a second uploads only every second or third, but again and again
    // two in a row. That gives it away, unless its uploads are so rare that it is a slow one with uneven pictures.
    constexpr float ofTwoInARow = 0.0295f, longestUsual = 0.035f, longestCounted = 0.05f, weight = 0.03f;
    constexpr int32_t mostBetween = 16;
    sinceTwoInARow = pause < ofTwoInARow ? 0 : sinceTwoInARow + 1;
    usualPause = Lerp(usualPause, std::min(pause, longestCounted), weight);
    const bool isQuick = sinceTwoInARow < mostBetween && usualPause < longestUsual;
    // An upload is written before its picture is played, and has everybody where the picture before has left him.
    const float before = std::exchange(picture, isQuick ? ofTwoInARow : pause);

    // Until this place came, there was nowhere to go on to from the last one.
    const float taken = now - clientTime + pause + before;
    const float tooLong = longest.value_or(taken) - taken;
    // So slowly that nobody sees it; but one stall of the link must not hold everything back for minutes. Whose program
    // has stood still, or his link for longer, is seen where he is at once.
    constexpr float stall = 0.25f, absence = 0.5f;
    const float recovery = tooLong > absence ? tooLong : tooLong > stall ? 0.02f : 0.0001f;
    longest = std::max(taken, taken + tooLong - recovery);
    return clientTime - picture + *longest;
}

void Trails::Hear(int32_t uid, float time) { all[uid].heard = time; }

z_ServerSnapShot Trails::At(float now, const z_ServerSnapShot& newest) {
    constexpr size_t most = 16;
    // Nobody moves that fast: he was put there.
    constexpr float fastest = 100;
    Trail* trail = all.Find(newest.Uid);
    if (!trail) return newest;
    std::deque<Point>& points = trail->points;
    if (trail->heard) {
        while (!points.empty() && points.back().time >= *trail->heard) points.pop_back();
        points.push_back({*std::exchange(trail->heard, {}), newest});
        if (points.size() > most) points.pop_front();
    } else if (!points.empty() && PlaceOf(points.back().motion) != PlaceOf(newest)) {
        points.clear();
    }

    const auto next = std::ranges::find_if(points, [now](const Point& point) { return point.time >= now; });
    if (next == points.begin() || next == points.end()) return newest;
    const Point& last = *std::prev(next);
    const Vec3 from = PlaceOf(last.motion), to = PlaceOf(next->motion);
    const float seconds = next->time - last.time;
    if (glm::distance(from, to) > fastest * seconds) return newest;

    compressed_64bit_postion place;
    place.FromI64ToVector(newest.Pos);
    z_ServerSnapShot told = next->motion;
    told.velocityMod = newest.velocityMod;
    told.Pos = place.VectorToI64(Lerp(from, to, (now - last.time) / seconds), place.integer_data);
    return told;
}

} // namespace practice
