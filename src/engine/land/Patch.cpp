/*
 * Turns outlines into convex patches that all run the same way round, and tells how a point or a
 * box lies to them. The constructor settles direction and bounds, and the tests rely on both.
 * ReadAll returns a whole file of them or none.
 */
#include "engine/land/Patch.h"

#include "engine/platform/BinaryFile.h"

#include <algorithm>

namespace engine {

// An empty outline makes at(0) throw.
Patch::Patch(std::vector<Vec2> outline, Vec3 color, float seenTo)
    : corners(std::move(outline)), lowest(corners.at(0)), highest(lowest), color(color), seenTo(seenTo) {
    float area = 0;
    for (size_t i = 0; i < corners.size(); ++i) {
        lowest = glm::min(lowest, corners[i]);
        highest = glm::max(highest, corners[i]);
        area += Inside(i, corners[0]);
    }
    // Each term is twice the signed area of a triangle at corner 0, so a negative sum means that
    // Inside would be negative within.
    if (area < 0) std::ranges::reverse(corners);
}

std::vector<Patch> Patch::ReadAll(const std::string& file) {
    std::vector<Patch> patches;
    const bool read = ReadBinaryFile(file, [&](ByteReader& bytes) {
        for (auto left = bytes.Read<uint32_t>(); left > 0 && !bytes.Failed(); --left) {
            const auto [red, green, blue, count] = bytes.Read<std::array<uint8_t, 4>>();
            const float seenTo = ReadMetres(bytes);
            if (count < 3) return bytes.Fail();
            std::vector<Vec2> outline(count);
            for (Vec2& corner : outline) corner = {ReadMetres(bytes), ReadMetres(bytes)};
            patches.emplace_back(std::move(outline), Vec3(red, green, blue) / 255.0f, seenTo);
        }
    });
    if (!read) patches.clear();
    return patches;
}

float Patch::Inside(size_t edge, Vec2 point) const {
    const Vec2 along = corners[(edge + 1) % corners.size()] - corners[edge], to = point - corners[edge];
    return along.x * to.y - along.y * to.x;
}

bool Patch::Contains(Vec2 point) const {
    if (!Touches(point, point)) return false;
    for (size_t edge = 0; edge < corners.size(); ++edge) {
        // A point on an edge gives 0 and still counts as inside.
        if (Inside(edge, point) < 0) return false;
    }
    return true;
}

bool Patch::Touches(Vec2 low, Vec2 high) const {
    return lowest.x <= high.x && highest.x >= low.x && lowest.y <= high.y && highest.y >= low.y;
}

} // namespace engine
