/*
 * Reads what a script points at, finds it among the sights and works out where a finger gets at
 * it. A Thing holds a place, a text with or without a path, or a path alone, and each method
 * chooses its way by which of these is set. Texts are compared with a pattern, as they are written
 * and, if they have mark-up, as they are read.
 */
#include "engine/play/Thing.h"

#include "engine/base/Utf8.h"
#include "engine/play/Play.h"
#include "engine/play/Words.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TextLines.h"
#include "engine/ui/control/Control.h"

#include <fmt/core.h>

#include <algorithm>
#include <iterator>

namespace engine {

namespace {

std::u32string Characters(std::string_view text) {
    std::u32string characters;
    while (!text.empty()) characters += TakeCharacter(text);
    return characters;
}

// Matches the part before the first star at the start, each middle part at its earliest place, and
// the last part at the end. For "a*b*c" and "aXbYc", `at` goes from 1 to 3, and the rest "Yc" ends
// with "c". Since only the rest is looked at, no character counts twice: "ab*b" doesn't fit "ab".
bool FitsCharacters(std::u32string text, std::u32string_view pattern) {
    std::ranges::replace(text, U'\n', U' ');
    size_t star = pattern.find('*');
    if (star == pattern.npos) return text == pattern;
    if (!text.starts_with(pattern.substr(0, star))) return false;
    for (size_t at = star;;) {
        pattern.remove_prefix(star + 1);
        star = pattern.find('*');
        if (star == pattern.npos) return std::u32string_view(text).substr(at).ends_with(pattern);
        at = text.find(pattern.substr(0, star), at);
        if (at == text.npos) return false;
        at += star;
    }
}

// As it is printed, or as it is read: without its mark-up.
bool Says(const Graphic* graphic, std::string_view pattern) {
    const auto* label = dynamic_cast<const Text*>(graphic);
    if (!label) return false;
    if (FitsPattern(label->String(), pattern)) return true;
    // Without a '<' there is no mark-up, and laying out the letters would only give the same text
    // again.
    if (label->String().find('<') == std::string::npos) return false;
    std::u32string read;
    for (const TextLines::Letter& letter : TextLines::Of(*label, 1e9f).letters) read += letter.character;
    return FitsCharacters(read, Characters(pattern));
}

// Counts the object itself too, so a text may be sought in the very label that bears it.
bool LiesIn(const GameObject& object, std::string_view path) {
    return Play::IsCalled(object, path) || (object.Parent() && LiesIn(*object.Parent(), path));
}

// Few labels take a touch themselves: the control that they name does, or what they are written on.
bool BelongsTo(const GameObject& label, const GameObject& touched) {
    // Label and touched graphic may also be siblings, such as a caption beside a box, as long as
    // the nearest control above both is the same.
    const Ref<Control> control = label.GetAbove<Control>();
    return label.IsBelow(touched) || (control && touched.GetAbove<Control>() == control);
}

} // namespace

bool FitsPattern(std::string_view text, std::string_view pattern) {
    return FitsCharacters(Characters(text), Characters(pattern));
}

// The order matters: a quoted text comes first, and only after one is "in" looked for. Without a
// text, what isn't in pixels is read as a path.
Thing Thing::Read(Words& words) {
    Thing thing;
    if (words.AtText()) thing.text = words.Text();
    if (!thing.text && words.AtPixels()) {
        thing.place = words.Pixels();
    } else if (!thing.text || words.Take("in")) {
        thing.path = words.Name();
    }
    return thing;
}

Thing::Found Thing::Find() const {
    if (place) throw GameError("a place can be touched, but not looked for");
    Found found;
    const std::vector<Sight> all = Sight::All();
    auto front = found.seen.begin();
    for (size_t i = 0; i < all.size(); ++i) {
        const Sight& sight = all[i];
        // Depth 0 begins a new canvas, which lies in front of those before it, so its finds go to
        // the beginning. With A and B found behind, then C and D, the list grows to C A B and then
        // C D A B.
        if (sight.depth == 0) front = found.seen.begin();
        const bool fits = text ? Says(sight.drawn, *text) && (path.empty() || LiesIn(*sight.object, path))
                               : Play::IsCalled(*sight.object, path);
        if (!fits) continue;
        if (Sight::IsCovered(all, i))
            found.covered.push_back(sight);
        else
            front = found.seen.insert(front, sight) + 1;
    }
    return found;
}

std::vector<Sight> Thing::FindOrComplain() const {
    Found found = Find();
    // Covered ones come last, so they are chosen only when nothing better is there.
    std::ranges::copy(found.covered, std::back_inserter(found.seen));
    if (found.seen.empty()) throw GameError(fmt::format("there is no '{}' on the screen", text.value_or(path)));
    return found.seen;
}

Vec2 Thing::Place() const { return place ? *place : text ? PlaceOfText() : Play::PlaceOf(path); }

Vec2 Thing::Middle() const { return place ? *place : FindOrComplain()[0].area.Center(); }

// Takes the first find whose middle is touched by way of itself or its control. If none is, the
// error speaks of the first find, which exists because FindOrComplain throws on an empty list.
Vec2 Thing::PlaceOfText() const {
    const std::vector<Sight> found = FindOrComplain();
    std::optional<Vec2> plain;
    for (const Sight& sight : found) {
        const Ref<Graphic> touched = Canvas::TouchedAt(sight.area.Center());
        if (!touched || !BelongsTo(*sight.object, touched->Object())) continue;
        // A button comes before a title that says the same.
        if (sight.object->GetAbove<Control>()) return sight.area.Center();
        if (!plain) plain = sight.area.Center();
    }
    if (plain) return *plain;
    const Ref<Graphic> touched = Canvas::TouchedAt(found[0].area.Center());
    if (!touched) throw GameError(fmt::format("'{}' takes no touch", *text));
    throw GameError(fmt::format("a finger on '{}' touches '{}'", *text, touched->Object().Name()));
}

} // namespace engine
