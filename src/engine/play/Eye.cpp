// The facts that a script can read off the screen and the log.
#include "engine/base/LogRecord.h"
#include "engine/play/Script.h"
#include "engine/play/Steps.h"
#include "engine/play/Thing.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Control.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

namespace {

Script::Finding HasLook(const std::vector<Sight>& seen, const std::string& look) {
    const Ref<Control> control = seen[0].object->GetAbove<Control>();
    if (!control) return {false, "it is no control"};
    if (look == "enabled" || look == "disabled") return control->Interactable() == (look == "enabled");
    return {control->Look() == look, fmt::format("it is '{}'", control->Look())};
}

Script::Finding IsSeen(Words& words) {
    const std::optional<double> times = words.AtNumber() ? std::optional(words.Number()) : std::nullopt;
    if (times && !words.Take("times")) throw GameError("'times' is missing");
    const auto [seen, covered] = Thing::Read(words).Find();
    if (times) return {double(seen.size()) == *times, fmt::format("it is there {} times", seen.size())};
    const std::string look = words.Take("is") ? words.Name() : "";
    if (seen.empty()) return {false, covered.empty() ? "it is not on the screen" : "something lies over it"};
    return look.empty() ? true : HasLook(seen, look);
}

Script::Finding IsAt(Words& words) {
    const Vec2 place = words.Pixels();
    return std::ranges::any_of(Thing::Read(words).Seen(), [&](const Sight& each) { return each.area.Contains(place); });
}

Script::Finding IsTouchable(Words& words) {
    const Thing thing = Thing::Read(words);
    try {
        const Ref<Graphic> touched = Canvas::TouchedAt(thing.Place());
        if (!touched) return {false, "nothing takes a touch there"};
        const Ref<Control> control = touched->Object().GetAbove<Control>();
        return {!control || control->Interactable(), "it is disabled"};
    } catch (const GameError& error) {
        return {false, error.what()};
    }
}

// A line that was found is used up, with all before it: so a script can ask for the same thing to happen again.
Script::Finding IsLogged(Words& words) {
    const std::string pattern = "*" + words.Text() + "*";
    return LogRecord::TakeUpTo([&](std::string_view line) { return FitsPattern(line, pattern); });
}

} // namespace

void AddFactsOfTheEye() {
    Script::AddFact("", IsSeen);
    Script::AddFact("at", IsAt);
    Script::AddFact("touchable", IsTouchable);
    Script::AddFact("log", IsLogged);
}

} // namespace engine
