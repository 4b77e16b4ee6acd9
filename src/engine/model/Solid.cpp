/*
 * Reads one solid from content and works out its corners and faces. All five forms come down to a
 * stack of rings with equally many corners: two for most, more for a ball. Faces closes the stack
 * at both ends and joins neighbouring rings, while Corners only gathers the distinct points.
 * Corners that fall together are merged on the way, which is how a wedge or the tip of a ball
 * needs no code of its own.
 */
#include "engine/model/Solid.h"

#include "engine/model/Facets.h"

#include <algorithm>
#include <cctype>

namespace engine {

namespace {

// In the order of Form, as Read casts the position of a name in this list to it.
constexpr std::array<std::string_view, 5> formNames{"box", "taper", "wedge", "cylinder", "ball"};

// Swaps the first side found in a name: "LeftArm" becomes "RightArm", "LArm" becomes "RArm" and
// "Leg_L" becomes "Leg_R". A leading letter counts only if no small letter follows, so the L of
// "Leg" stays. Names without a side come back unchanged.
std::string OtherSide(std::string name) {
    for (const auto& [one, other] :
         {std::pair<std::string_view, std::string_view>{"Left", "Right"}, {"Right", "Left"}}) {
        if (const size_t at = name.find(one); at != name.npos) return name.replace(at, one.size(), other);
    }
    if (name.size() < 2) return name;
    const auto isSide = [](char letter) { return letter == 'L' || letter == 'R'; };
    const bool leads = isSide(name[0]) && !std::islower(static_cast<unsigned char>(name[1]));
    char& side = leads ? name.front() : name.back();
    if (isSide(side)) side = side == 'L' ? 'R' : 'L';
    return name;
}

// Where a ring has shrunk to a line or a point, corners fall together.
void AddOnce(std::vector<Vec3>& corners, Vec3 corner) {
    const auto same = [&](Vec3 other) { return glm::distance(corner, other) < 1e-5f; };
    if (std::ranges::none_of(corners, same)) corners.push_back(corner);
}

} // namespace

void Solid::Describe(Fields<Solid>& fields) {
    // The word for the form is also the key of the size, so all five lead to the same field.
    for (const std::string_view name : formNames) fields(name, &Solid::size);
    fields("at", &Solid::at);
    fields("turn", &Solid::turn);
    fields("top", &Solid::top);
    fields("shift", &Solid::shift);
    fields("sides", &Solid::sides);
    fields("color", &Solid::color);
    fields("bone", &Solid::bone);
    fields("mirror", &Solid::mirror);
    fields("glow", &Solid::glow);
    fields("tinted", &Solid::tinted);
    fields("solid", &Solid::solid);
    fields("unseen", &Solid::unseen);
}

Solid Solid::Read(const Value& written) {
    const auto isWritten = [&](std::string_view name) { return written.Find(name) != nullptr; };
    if (std::ranges::count_if(formNames, isWritten) != 1)
        written.Fail("a solid is a box, taper, wedge, cylinder or ball");
    Solid solid;
    solid.form = static_cast<Form>(std::ranges::find_if(formNames, isWritten) - formNames.begin());
    // Set before the fields are read, so that a written `top` replaces it.
    if (solid.form == Form::Taper) solid.top = Vec2(0.5f);
    References none;
    FieldValue<Solid>::Read(written, solid, none);
    if (solid.sides < 3 || solid.sides > 64) written.Fail("a solid has from 3 to 64 sides");
    if (!(std::min({solid.size.x, solid.size.y, solid.size.z}) > 0)) written.Fail("a solid's size is above 0");
    if (solid.form == Form::Wedge) {
        // The top narrows to a line and moves to the far edge. With a depth of 2 the base runs
        // from -1 to 1 and the line lies at 1, which leaves an upright back and one slope.
        solid.top.y = 0;
        solid.shift.y += solid.size.z / 2;
    }
    return solid;
}

Solid Solid::Mirrored() const {
    Solid other = *this;
    other.at.x = -at.x;
    other.shift.x = -shift.x;
    // Mirrored across x, a turn about x stays as it is while turns about y and z run the other
    // way.
    other.turn = Quat(turn.w, turn.x, -turn.y, -turn.z);
    other.bone = OtherSide(bone);
    return other;
}

std::vector<Solid::Face> Solid::Rings() const {
    std::vector<Vec2> outline{{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};
    if (form == Form::Cylinder || form == Form::Ball) {
        outline.clear();
        for (int32_t i = 0; i < sides; ++i) {
            // The half step turns a flat side, not a corner, towards z. Like the square above, the
            // ring runs clockwise seen from above, and Faces relies on that.
            const float angle = (static_cast<float>(i) + 0.5f) / static_cast<float>(sides) * 2 * Pi;
            outline.emplace_back(std::sin(angle), std::cos(angle));
        }
    }
    std::vector<Face> rings;
    const auto add = [&](float height, Vec2 width, Vec2 moved) {
        Face& ring = rings.emplace_back();
        for (const Vec2& corner : outline) {
            const Vec2 flat = corner * width * Vec2(size.x, size.z) / 2.0f + moved;
            ring.push_back(at + turn * Vec3(flat.x, height * size.y / 2, flat.y));
        }
    };
    if (form == Form::Ball) {
        const int32_t bands = std::max(3, sides / 2);
        for (int32_t i = 0; i <= bands; ++i) {
            // The last width is a plain 0, since the sine of a rounded Pi is not quite that. With
            // 8 sides there are 4 bands, so 5 rings, the middle one at full width.
            const float angle = static_cast<float>(i) / static_cast<float>(bands) * Pi;
            add(-std::cos(angle), Vec2(i == bands ? 0 : std::sin(angle)), {});
        }
    } else {
        add(-1, Vec2(1), {});
        add(1, top, shift);
    }
    return rings;
}

std::vector<Solid::Face> Solid::Faces() const {
    std::vector<Face> faces;
    const auto add = [&](const auto& corners) {
        Face face;
        for (const Vec3& corner : corners) AddOnce(face, corner);
        // A ring that shrank to a line or point leaves fewer than three corners and is dropped, as
        // is a face whose first three corners give no normal.
        if (face.size() > 2 && facets::NormalOf(face) != Vec3(0)) faces.push_back(std::move(face));
    };
    const std::vector<Face> rings = Rings();
    // The lowest ring is reversed so that its corners run clockwise when seen from below.
    add(Face(rings.front().rbegin(), rings.front().rend()));
    add(rings.back());
    for (size_t ring = 1; ring < rings.size(); ++ring) {
        const Face &lower = rings[ring - 1], &upper = rings[ring];
        for (size_t i = 0; i < lower.size(); ++i) {
            const size_t next = (i + 1) % lower.size();
            add(std::array{lower[i], lower[next], upper[next], upper[i]});
        }
    }
    return faces;
}

std::vector<Vec3> Solid::Corners() const {
    std::vector<Vec3> corners;
    for (const Face& ring : Rings()) {
        // Compared across all rings, so a box has 8 corners and a wedge 6.
        for (const Vec3& corner : ring) AddOnce(corners, corner);
    }
    return corners;
}

} // namespace engine
