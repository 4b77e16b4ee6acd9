/*
 * Builds the chart as one mesh: a fan of triangles around the middle for the fill and two
 * triangles per edge for the frame. BuildMesh places the corners first, because ToFrame reads the
 * neighbours of a corner from the same member.
 */
#include "ui/widget/RadarChartGraphic.h"

#include "core/Engine.h"

#include <cmath>

namespace varno {

DESCRIBE(RadarChartGraphic, Graphic) {
    fields("values", &RadarChartGraphic::values);
    fields("framType", &RadarChartGraphic::framType);
    fields("frameColor", &RadarChartGraphic::frameColor);
    fields("frameThickness", &RadarChartGraphic::frameThickness);
}

namespace {

// A corner in the very middle would have no direction.
constexpr float lowestValue = 0.01f;

// Across the edge, away from the middle. None for an edge without length.
Vec2 Outwards(Vec2 from, Vec2 to) {
    // The sign of the dot product makes the order of the points irrelevant: (0, 1) to (1, 0) gives
    // (1, 1), shortened to about (0.71, 0.71), and so does the way back.
    const Vec2 across(from.y - to.y, to.x - from.x);
    const float length = glm::length(across);
    // Negated so that a NaN length ends here too.
    if (!(length > 0)) return {};
    return across / (glm::dot(across, from) < 0 ? -length : length);
}

} // namespace

void RadarChartGraphic::OnShown() {
    Graphic::OnShown();
    MarkAll();
}

Vec2 RadarChartGraphic::ToFrame(size_t corner) const {
    const size_t count = corners.size();
    const Vec2 before = Outwards(corners[corner], corners[(corner + count - 1) % count]);
    const Vec2 after = Outwards(corners[corner], corners[(corner + 1) % count]);
    // At a very sharp corner the edges of the frame meet far off the chart. There it gets thinner instead.
    constexpr float sharpest = 0.125f;
    // With edges facing (1, 0) and (0, 1) and a thickness of 2 this is 2 / 1 * (1, 1) = (2, 2),
    // which lies 2 away from both edges.
    return std::max(0.0f, frameThickness) / std::max(1 + glm::dot(before, after), sharpest) * (before + after);
}

void RadarChartGraphic::BuildMesh(engine::Mesh& to) {
    const auto count = static_cast<uint32_t>(values.size());
    if (count < 3) return;
    const float radius = Rect().Height() / 2;
    corners.clear();
    for (uint32_t i = 0; i < count; ++i) {
        const float angle = static_cast<float>(i) * 2 * Pi / static_cast<float>(count);
        // NaN and infinity count as the lowest value. There is no upper limit: a value above 1
        // reaches past half the height.
        const float value = std::isfinite(values[i]) ? std::max(values[i], lowestValue) : lowestValue;
        corners.push_back(Vec2(std::sin(angle), std::cos(angle)) * radius * value);
    }
    innerPointList.clear();
    outerPointList.clear();
    for (uint32_t i = 0; i < count; ++i) {
        const Vec2 toFrame = ToFrame(i);
        // innerPointList is the edge farther from the middle, and the fill reaches up to it. With
        // Both the frame is twice frameThickness wide.
        innerPointList.push_back(framType == EFrameType::Inner ? corners[i] : corners[i] + toFrame);
        outerPointList.push_back(framType == EFrameType::Outer ? corners[i] : corners[i] - toFrame);
    }

    const auto add = [&](Vec2 point, engine::Color color) {
        to.vertices.push_back({.position = {point, 0}, .color = ToBytes(color)});
    };
    // The triangles below count on this order: the middle is 0, the fill's corners are 1 to count,
    // then comes a pair for each corner of the frame. With five values the pair of corner 2 is 10
    // and 11.
    add({}, Color());
    for (const Vec2& point : innerPointList) add(point, Color());
    for (uint32_t i = 0; i < count; ++i) {
        add(innerPointList[i], frameColor);
        add(outerPointList[i], frameColor);
        // The remainder closes the ring: the last of five triangles is 0, 5, 1.
        to.triangles.insert(to.triangles.end(), {0, i + 1, (i + 1) % count + 1});
    }
    if (!(frameThickness > 0)) return;
    for (uint32_t i = 0; i < count; ++i) {
        const uint32_t here = count + 1 + 2 * i, next = count + 1 + 2 * ((i + 1) % count);
        to.triangles.insert(to.triangles.end(), {here, here + 1, next, here + 1, next + 1, next});
    }
}

} // namespace varno
