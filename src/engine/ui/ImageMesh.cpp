// How an Image turns its part of a sprite into triangles.
#include "engine/base/Numbers.h"
#include "engine/ui/Image.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// Along one axis. Whoever has more of them shows larger ones.
constexpr float mostTiles = 250;

// Borders that are wider than the rectangle share what there is.
Vec4 FittedBorders(Vec4 borders, const Area& area) {
    for (const int axis : {0, 1}) {
        const float both = borders[axis] + borders[axis + 2];
        const float room = axis == 0 ? area.width : area.height;
        // Borders of 30 and 10 in a width of 20 become 15 and 5, keeping their proportion. Borders
        // of 0 are passed over even if the room is negative, as they can't be divided by.
        if (both <= room || both == 0) continue;
        borders[axis] *= room / both;
        borders[axis + 2] *= room / both;
    }
    return borders;
}

// The places between tiles along one axis, the last one cut where the room ends.
struct Tiles {
    Tiles(float from, float to, float size) : from(from), to(to), size(size) {}
    int32_t Count() const {
        // The small allowance keeps a rounding error from adding a sliver: a ratio of 4.00005
        // gives 4 tiles, not 5. Where there is any room there is at least one tile, and without
        // room there is none.
        return to > from ? ToInteger(std::clamp(std::ceil((to - from) / size - 1e-4f), 1.0f, mostTiles)) : 0;
    }
    float Begin(int32_t i) const { return from + static_cast<float>(i) * size; }
    // With room for 100 and tiles of 40, the third tile begins at 80 and ends at 100, so Part
    // gives 0.5 for it.
    float End(int32_t i) const { return std::min(to, Begin(i + 1)); }
    // How much of the tile is there.
    float Part(int32_t i) const { return Clamp01((End(i) - Begin(i)) / size); }
    float from, to, size;
};

struct Corner {
    Vec2 position;
    Vec2 uv;
};
// Lower left, upper left, upper right, lower right.
using Corners = std::array<Corner, 4>;

// The part of a quad between two fractions of its width and height.
Corners Section(const Corners& whole, Vec2 from, Vec2 to) {
    // Needs an upright quad: only the two opposite corners 0 and 2 are read, and x and y are
    // blended apart, for position and texture alike.
    const auto at = [&](float x, float y) {
        const auto blend = [&](Vec2 low, Vec2 high) { return low + (high - low) * Vec2(x, y); };
        return Corner{blend(whole[0].position, whole[2].position), blend(whole[0].uv, whole[2].uv)};
    };
    return {at(from.x, from.y), at(from.x, to.y), at(to.x, to.y), at(to.x, from.y)};
}

// Leaves the part of a quad that a hand sweeps over which turns around one of its corners. The whole quad is a quarter
// of a turn, however wide it is. False when nothing is left.
bool Sweep(Corners& corners, float amount, bool clockwise, int32_t around) {
    if (amount < 0.001f) return false;
    // The angle grows from the center corner's horizontal side to its vertical one. Clockwise
    // around an even corner, or the other way around an odd one, the hand starts at the vertical
    // side, so the amount is counted back from the quarter turn.
    const bool fromSide = (around % 2 == 1) != clockwise;
    if (!fromSide && amount > 0.999f) return true;
    const float angle = (fromSide ? 1 - amount : amount) * Pi / 2;
    const Vec2 hand = Vec2(std::cos(angle), std::sin(angle));
    // Where the hand leaves the quad.
    const Vec2 end = hand / std::max(hand.x, hand.y);
    const auto index = [&](int32_t i) { return static_cast<size_t>((around + i) % 4); };
    // The center and the corner where the sweep starts stay. The other two follow the hand: up to
    // half the sweep they fall together and leave a triangle, after that the opposite corner is
    // back in its place.
    const size_t center = index(0), opposite = index(2), moved = index(clockwise ? 3 : 1);
    const int across = fromSide ? 0 : 1, along = 1 - across;
    // Texture coordinates are cut by the same fractions as positions, so the picture is uncovered
    // and not squeezed. Begin and way must be read before the opposite corner is overwritten.
    for (Vec2 Corner::* part : {&Corner::position, &Corner::uv}) {
        const Vec2 begin = corners[center].*part, way = corners[opposite].*part - begin;
        (corners[moved].*part)[along] = begin[along] + way[along] * end[along];
        (corners[moved].*part)[across] = (corners[opposite].*part)[across] = begin[across] + way[across] * end[across];
    }
    return true;
}

} // namespace

Area Image::DrawnArea(const Part& part, bool keepsAspect) const {
    Area area = Rect().Local();
    if (keepsAspect && part.size.x > 0 && part.size.y > 0) {
        const float aspect = part.size.x / part.size.y;
        const Vec2 before = area.Size();
        // A picture of 200 by 100 in a square of 100 has an aspect of 2 and becomes 100 by 50.
        if (area.width < area.height * aspect)
            area.height = area.width / aspect;
        else
            area.width = area.height * aspect;
        // The room left over is shared out by the pivot, so the pivot point stays where it was: 50
        // spare units with a pivot of 0.5 move the picture by 25.
        area.x += (before.x - area.width) * Rect().Pivot().x;
        area.y += (before.y - area.height) * Rect().Pivot().y;
    }
    // Trimmed edges are left free, as fractions of the whole picture. Of 100 pixels with 10 cut
    // off at the left and 20 at the right, the quad covers 0.1 to 0.8 of the width. The lower
    // limit of 1 avoids dividing by zero.
    const Vec2 size = glm::max(Vec2(RoundHalfEven(part.size.x), RoundHalfEven(part.size.y)), 1.0f);
    const Vec2 low = Vec2(part.trim.x, part.trim.y) / size, high = 1.0f - Vec2(part.trim.z, part.trim.w) / size;
    return {area.x + area.width * low.x, area.y + area.height * low.y, area.width * (high.x - low.x),
            area.height * (high.y - low.y)};
}

void Image::AddSimple(engine::Mesh& to, const Part& part, bool keepsAspect) const {
    to.AddQuad(DrawnArea(part, keepsAspect), part.outer, ToBytes(Color()), part.secondUv);
}

void Image::AddSliced(engine::Mesh& to, const Part& part) const {
    if (part.border == Vec4(0)) return AddSimple(to, part, false);
    const Area area = Rect().Local();
    const Vec4 border = FittedBorders(part.border / PixelsPerUnit(), area);
    const Vec4 trim = part.trim / PixelsPerUnit();
    // Each stop holds an x and a y that are used apart. Borders and trims both count from the
    // rectangle's edge: in a width of 100, borders of 20 and trims of 5 put the stops at 5, 20, 80
    // and 95.
    const std::array<Vec2, 4> stops{Vec2(area.x + trim.x, area.y + trim.y), Vec2(area.x + border.x, area.y + border.y),
                                    Vec2(area.Right() - border.z, area.Top() - border.w),
                                    Vec2(area.Right() - trim.z, area.Top() - trim.w)};
    const std::array<Vec2, 4> uvs{Vec2(part.outer.x, part.outer.y), Vec2(part.inner.x, part.inner.y),
                                  Vec2(part.inner.z, part.inner.w), Vec2(part.outer.z, part.outer.w)};
    for (size_t x = 0; x < 3; ++x) {
        for (size_t y = 0; y < 3; ++y) {
            if (x == 1 && y == 1 && !fillCenter) continue;
            to.AddQuad({stops[x].x, stops[y].y, stops[x + 1].x - stops[x].x, stops[y + 1].y - stops[y].y},
                       {uvs[x].x, uvs[y].y, uvs[x + 1].x, uvs[y + 1].y}, ToBytes(Color()), part.secondUv);
        }
    }
}

void Image::AddTiled(engine::Mesh& to, const Part& part) const {
    const Area area = Rect().Local();
    const Vec4 border = FittedBorders(part.border / PixelsPerUnit(), area);
    const Vec2 room{area.width - border.x - border.z, area.height - border.y - border.w};
    // What repeats is the part between the borders: at one pixel per unit, a 64 pixel sprite with
    // borders of 16 repeats after 32 units.
    Vec2 size = (part.size - Vec2(part.border.x + part.border.z, part.border.y + part.border.w)) / PixelsPerUnit();
    for (const int axis : {0, 1}) {
        // A sprite that is all border has nothing to repeat: what there is covers the room once.
        if (!(size[axis] > 0)) size[axis] = room[axis];
        // Keeps the mesh bounded and still covers the room: 10000 units with tiles of 20 would
        // need 500 of them, so each grows to 40.
        size[axis] = std::max(size[axis], room[axis] / mostTiles);
    }

    const Tiles columns(area.x + border.x, area.Right() - border.z, size.x);
    const Tiles rows(area.y + border.y, area.Top() - border.w, size.y);
    const Vec4 &inner = part.inner, &outer = part.outer;
    const auto add = [&](float left, float bottom, float right, float top, Vec4 uv) {
        to.AddQuad({left, bottom, right - left, top - bottom}, uv, ToBytes(Color()), part.secondUv);
    };
    // A cut tile ends earlier in the texture too; for a whole one this is simply the inner edge.
    const auto cutU = [&](int32_t column) { return Lerp(inner.x, inner.z, columns.Part(column)); };
    const auto cutV = [&](int32_t row) { return Lerp(inner.y, inner.w, rows.Part(row)); };

    for (int32_t row = 0; fillCenter && row < rows.Count(); ++row) {
        for (int32_t column = 0; column < columns.Count(); ++column) {
            add(columns.Begin(column), rows.Begin(row), columns.End(column), rows.End(row),
                {inner.x, inner.y, cutU(column), cutV(row)});
        }
    }
    if (part.border == Vec4(0)) return;
    // The side borders repeat with the rows and are cut with them, so they line up with the tiles
    // in the middle. They are drawn even when the center is left out.
    for (int32_t row = 0; row < rows.Count(); ++row) {
        const float bottom = rows.Begin(row), top = rows.End(row);
        add(area.x, bottom, columns.from, top, {outer.x, inner.y, inner.x, cutV(row)});
        add(columns.to, bottom, area.Right(), top, {inner.z, inner.y, outer.z, cutV(row)});
    }
    for (int32_t column = 0; column < columns.Count(); ++column) {
        const float left = columns.Begin(column), right = columns.End(column);
        add(left, area.y, right, rows.from, {inner.x, outer.y, cutU(column), inner.y});
        add(left, rows.to, right, area.Top(), {inner.x, inner.w, cutU(column), outer.w});
    }
    // Corners don't repeat; each is drawn once, at its fitted size.
    add(area.x, area.y, columns.from, rows.from, {outer.x, outer.y, inner.x, inner.y});
    add(columns.to, area.y, area.Right(), rows.from, {inner.z, outer.y, outer.z, inner.y});
    add(area.x, rows.to, columns.from, area.Top(), {outer.x, inner.w, inner.x, outer.w});
    add(columns.to, rows.to, area.Right(), area.Top(), {inner.z, inner.w, outer.z, outer.w});
}

void Image::AddFilled(engine::Mesh& to, const Part& part) const {
    if (fillAmount < 0.001f) return;
    const Area area = DrawnArea(part, keepAspect);
    const Vec4& uv = part.outer;
    const Corners whole{Corner{{area.x, area.y}, {uv.x, uv.y}}, Corner{{area.x, area.Top()}, {uv.x, uv.w}},
                        Corner{{area.Right(), area.Top()}, {uv.z, uv.w}}, Corner{{area.Right(), area.y}, {uv.z, uv.y}}};
    const auto add = [&](const Corners& corners) {
        std::array<Vertex, 4> vertices;
        for (size_t i = 0; i < 4; ++i) {
            const Corner& corner = corners[i];
            // The shift is added after cutting, so the second coordinates are cut exactly like the
            // first.
            vertices[i] = {{corner.position, 0}, ToBytes(Color()), corner.uv, corner.uv + part.secondUv};
        }
        to.AddQuad(vertices);
    };
    // Draws what is left of a section after a hand has swept so far around one of its corners.
    const auto sweep = [&](Vec2 from, Vec2 upTo, float amount, int32_t around) {
        Corners section = Section(whole, from, upTo);
        if (Sweep(section, Clamp01(amount), fillClockwise, around)) add(section);
    };

    const bool fromEnd = fillOrigin == 1;
    // Keeps the sums below from going negative, where the remainder would no longer be a corner.
    const int32_t origin = std::clamp(fillOrigin, 0, 3);
    if (fillMethod == FillMethod::Horizontal) {
        add(fromEnd ? Section(whole, {1 - fillAmount, 0}, {1, 1}) : Section(whole, {0, 0}, {fillAmount, 1}));
    } else if (fillMethod == FillMethod::Vertical) {
        add(fromEnd ? Section(whole, {0, 1 - fillAmount}, {1, 1}) : Section(whole, {0, 0}, {1, fillAmount}));
    } else if (fillAmount >= 1) {
        add(whole);
    } else if (fillMethod == FillMethod::Radial90) {
        sweep({0, 0}, {1, 1}, fillAmount, origin);
    } else if (fillMethod == FillMethod::Radial180) {
        // Two halves, left and right for an even origin, lower and upper for an odd one, both
        // turning around the middle of the edge of origin. From the bottom, clockwise at 0.75, the
        // left half gets 1.5 and is whole, and the right half gets 0.5.
        for (const int32_t side : {0, 1}) {
            const bool upright = origin % 2 == 0;
            const bool lower = (side == (origin > 1 ? 1 : 0)) == upright;
            const float from = lower ? 0 : 0.5f;
            const Vec2 low = upright ? Vec2(from, 0) : Vec2(0, from);
            const Vec2 high = upright ? Vec2(from + 0.5f, 1) : Vec2(1, from + 0.5f);
            const int32_t turn = fillClockwise ? side : 1 - side;
            sweep(low, high, 2 * fillAmount - static_cast<float>(turn), (side + origin + 3) % 4);
        }
    } else {
        // Quarters count clockwise from the lower left, and each turns around its corner at the
        // middle of the picture. With origin 0, clockwise at 0.6, the first two are whole, the
        // third gets 0.4 and the last is below 0 and left out.
        for (int32_t quarter = 0; quarter < 4; ++quarter) {
            const Vec2 low{quarter < 2 ? 0 : 0.5f, quarter == 0 || quarter == 3 ? 0 : 0.5f};
            const int32_t turn = fillClockwise ? (quarter + origin) % 4 : 3 - (quarter + origin) % 4;
            sweep(low, low + 0.5f, 4 * fillAmount - static_cast<float>(turn), (quarter + 2) % 4);
        }
    }
}

} // namespace engine
