/*
 * Registers the script's steps and facts about the zone, the bombs and the air drops of the
 * running match, and the step that sets how many players matches invent. Places are read by
 * PlaceIn, which takes its words from the same sentence as the step, so numbers that stand before
 * the place must be read first.
 */
#include "app/MatchSteps.h"

#include "app/Practice.h"
#include "engine/play/Script.h"
#include "practice/match/rules/island/AirDrops.h"
#include "practice/match/rules/island/Bombs.h"
#include "practice/match/rules/island/Zone.h"

#include <fmt/core.h>

namespace varno {

namespace {

// "1560 1310" on the map, or "20 ahead" of the player.
Vec2 PlaceIn(engine::Words& words) {
    // Read before the form is known: in "1560 1310" it is x and the next number z, while in "20
    // ahead" it is a distance.
    const float first = words.SignedNumber();
    if (!words.Take("ahead")) return {first, words.SignedNumber()};
    const practice::Fighter& person = ScriptsFighter();
    // Turned by his yaw alone, so the distance is measured level whatever his pitch.
    const Vec3 place = person.Position() + FromEuler(0, person.Yaw(), 0) * Forward * first;
    return {place.x, place.z};
}

} // namespace

void AddZoneSteps() {
    using engine::Script, engine::Words;
    using practice::AirDrops, practice::Bombs, practice::Zone;
    Script::AddStep("let the match take its course", [](Words&) {
        practice::Match& match = ScriptsMatch();
        // All three are released together, so none stays held while the others go on.
        match.The<Zone>().held = match.The<Bombs>().held = match.The<AirDrops>().held = false;
    });
    Script::AddStep("let the zone reach stage", [](Words& words) {
        const auto stage = ToInteger<int32_t>(words.Number());
        // Without "around" no place is passed, which leaves the centre to Begin. The stage is read
        // in a statement of its own so that it comes before the place.
        ScriptsMatch().The<Zone>().Begin(stage, words.Take("around") ? std::optional(PlaceIn(words)) : std::nullopt);
    });
    Script::AddStep("let the zone shrink", [](Words&) { ScriptsMatch().The<Zone>().Shrink(); });
    Script::AddStep("let a bomb area be", [](Words& words) { ScriptsMatch().The<Bombs>().Announce(PlaceIn(words)); });
    Script::AddStep("let a bomb fall", [](Words& words) { ScriptsMatch().The<Bombs>().Drop(PlaceIn(words)); });
    Script::AddStep("let an air drop fall", [](Words& words) {
        // The fall takes 30 seconds unless "over" gives another time.
        const auto seconds = static_cast<float>(words.Option("over", 30));
        ScriptsMatch().The<AirDrops>().Drop(PlaceIn(words), seconds);
    });
    Script::AddStep("let matches invent", [](Words& words) {
        // Written to the server's terms and not to the running match.
        Practice::Server().matches.terms.invented = ToInteger<int32_t>(words.Number());
        words.Take("players");
    });

    Script::AddFact("the zone is at stage", [](Words& words) {
        const int32_t stage = ScriptsMatch().The<Zone>().Stage();
        return Script::Finding(stage == words.Number(), fmt::format("it is at {}", stage));
    });
    Script::AddFact("the player is in the poison", [](Words&) {
        practice::Match& match = ScriptsMatch();
        // The poison is whatever lies outside the zone's edge, hence the negation.
        return Script::Finding(!match.The<Zone>().Edge().Contains(ScriptsFighter().Position()), "he is not");
    });
}

} // namespace varno
