/*
 * Turns values from content into fields of C++ objects. FieldList finds a field by its name and
 * lets it read; references to objects wait in References until Resolve looks up their paths below
 * the given tops. Whatever doesn't fit ends in Value::Fail, and the lines after such a call count
 * on it not coming back.
 */
#include "engine/object/Fields.h"

#include "engine/object/GameObject.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

const Field* FieldList::Find(std::string_view name) const {
    auto found = std::ranges::find(fields, name, [](const auto& field) { return field->name; });
    return found == fields.end() ? nullptr : found->get();
}

// Knows nothing of bases, unlike Class::Read. `owner` has to point to the type for which this list
// was described.
void FieldList::Read(const Value& map, void* owner, References& references) const {
    for (const auto& [key, value] : map.AsMap()) {
        const Field* field = Find(key);
        if (!field) value.Fail(fmt::format("there is no field '{}'", key));
        field->Read(value, owner, references);
    }
}

namespace {
// All that fit the path and are equally near to the top.
std::vector<GameObject*> FindNearestToTop(std::span<GameObject* const> tops, std::string_view path) {
    // With several tops "." has no single meaning and is searched for like a name.
    if (path == "." && tops.size() == 1) return {tops.front()};
    const std::string_view first = path.substr(0, path.find('/'));
    std::vector<GameObject*> level(tops.begin(), tops.end()), found;
    // Goes down level by level and stops after the first one with a hit. For "Arm/Hand", an Arm
    // without a Hand doesn't count and the search goes deeper; two on the same level are both
    // returned, so that Resolve can object.
    while (found.empty() && !level.empty()) {
        // Taken out first, because the loop fills `level` with the children for the next round.
        for (GameObject* object : std::exchange(level, {})) {
            level.insert(level.end(), object->Children().begin(), object->Children().end());
            if (object->Name() != first) continue;
            GameObject* end = first == path ? object : object->Child(path.substr(first.size() + 1)).Get();
            if (end) found.push_back(end);
        }
    }
    return found;
}
} // namespace

void References::Resolve(std::span<GameObject* const> tops) {
    // The list is emptied before the work, so no entry is finished twice, and one added meanwhile
    // waits for the next call.
    for (const Waiting& each : std::exchange(waiting, {})) {
        // Written as `~`: nothing, on purpose.
        if (each.path->kind == Value::Kind::None) continue;
        const std::vector<GameObject*> found = FindNearestToTop(tops, each.path->AsText());
        if (found.size() > 1) each.path->Fail(fmt::format("there are several objects '{}' here", each.path->text));
        if (found.empty()) each.path->Fail(fmt::format("there is no object '{}' here", each.path->text));
        each.finish(*found[0]);
    }
}

namespace {
// Writes `count` floats in a row from `to` on, so the members of the target must lie side by side
// in the order of the list. A wrong count fails before anything is written.
template<int count> void ReadNumbers(const Value& from, float* to) {
    const std::vector<Value>& items = from.AsList();
    if (items.size() != count) from.Fail(fmt::format("{} numbers were expected", count));
    for (int i = 0; i < count; ++i) to[i] = items[static_cast<size_t>(i)].AsFloat();
}
} // namespace

void FieldValue<Vec2>::Read(const Value& from, Vec2& to, References&) { ReadNumbers<2>(from, &to.x); }
void FieldValue<Vec3>::Read(const Value& from, Vec3& to, References&) { ReadNumbers<3>(from, &to.x); }
void FieldValue<Vec4>::Read(const Value& from, Vec4& to, References&) { ReadNumbers<4>(from, &to.x); }

// Content gives three angles here, not the four parts of a quaternion.
void FieldValue<Quat>::Read(const Value& from, Quat& to, References&) {
    Vec3 degrees;
    ReadNumbers<3>(from, &degrees.x);
    to = FromEuler(degrees);
}

void FieldValue<Color>::Read(const Value& from, Color& to, References&) {
    // A list needs all four numbers, so [1, 0, 0] fails, while the text form may leave out the
    // last part.
    if (from.kind == Value::Kind::List) return ReadNumbers<4>(from, &to.r);
    const std::optional<Color> color = ColorFromHex(from.AsText());
    if (!color) from.Fail("a colour is written as \"#RRGGBB\" or \"#RRGGBBAA\"");
    to = *color;
}

void FieldValue<const Class*>::Read(const Value& from, const Class*& to, References&) {
    // Finds abstract classes too, so whoever wants to make one from this value has to ask Abstract
    // first.
    to = Class::Find(from.AsText());
    if (!to) from.Fail(fmt::format("there is no component '{}'", from.text));
}

} // namespace engine
