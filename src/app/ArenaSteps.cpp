/*
 * Adds the words with which scripts set up and question an arena match. Most steps reach straight
 * into the practice server's match, while those that place the player move the client's own
 * entity. The facts read the server's scores and strongholds. Each handler takes its words in the
 * order in which the script has them, so the order of the calls on Words is part of the grammar.
 */
#include "app/MatchSteps.h"

#include "app/Practice.h"
#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/play/Script.h"
#include "hud/panel/BattleTopPanel.h"
#include "practice/match/Stage.h"
#include "practice/match/arena/ArenaDrops.h"
#include "practice/match/arena/Scores.h"
#include "practice/match/arena/Substitutes.h"
#include "view/camera/CameraSystem.h"

#include "varno_pb.pb.h"

#include <fmt/core.h>

namespace varno {

namespace {

practice::Arena& ScriptsArena() { return ScriptsMatch().The<practice::Arena>(); }

// 0 is A.
int32_t StrongholdIn(engine::Words& words) { return words.Take("A") ? 0 : words.Take("B") ? 1 : (words.Take("C"), 2); }

// Goes through all accounts of the server, and passes over those whose active titan is not among
// their titans. The same number serves as the chip's key and as both of its arguments.
void FitTaskChip(engine::Words& words) {
    const int32_t rid = WholeNumber(words);
    for (const auto& [userId, account] : Practice::Server().Accounts()) {
        const auto titan = account->pilot->titans.Get(account->pilot->activeTitan);
        if (!titan) continue;
        account->pilot->titanChips.Add(rid, MakeShared<PilotTitanChipPM>(rid, rid));
        // Replaces the whole list, so this is the only task chip left on the active mainboard.
        titan->mainboards.Get(titan->activeMainboard)->taskChips = std::vector{rid};
    }
}

} // namespace

void AddArenaSteps() {
    using engine::Script, engine::Words;
    Script::AddStep("let the next titan match be", [](Words& words) {
        // The words are tried in turn, and whatever is neither of the first two means a team
        // match. That is why "of teams" is taken only afterwards, and may be left out.
        Practice::Server().matches.terms.titanMode = words.Take("solo")              ? pb::TITAN_SOLO
                                                     : words.Take("for strongholds") ? pb::TITAN_STRONGHOLD
                                                                                     : pb::TITAN_TEAM;
        words.Take("of teams");
    });
    Script::AddStep("let the queue find nobody", [](Words&) { Practice::Server().matches.terms.findsNobody = true; });
    Script::AddStep("let the player's titan have the task chip", FitTaskChip);
    Script::AddStep("let the time left be",
                    [](Words& words) { ScriptsArena().scene.fightCountdown = WholeNumber(words); });
    Script::AddStep("let the player score", [](Words& words) {
        ScriptsMatch().The<practice::Scores>().Add(ScriptsFighter(), WholeNumber(words));
    });
    // Replaces the enemy that the stage finds for the script's fighter, so the script need not
    // name one.
    Script::AddStep("let an enemy be replaced", [](Words&) {
        practice::Match& match = ScriptsMatch();
        match.The<practice::Substitutes>().Replace(ScriptsStage().EnemyOf(ScriptsFighter()));
    });
    Script::AddStep("let the player be a substitute",
                    [](Words&) { ScriptsMatch().The<practice::Substitutes>().LetPersonComeLate(); });
    Script::AddStep("let a crate fall", [](Words& words) {
        const practice::Fighter& person = ScriptsFighter();
        // Only the yaw counts, so the distance stays level. The number has to be read here, before
        // "ahead" is taken below.
        const Vec3 ahead = FromEuler(0, person.Yaw(), 0) * Forward * static_cast<float>(WholeNumber(words));
        const Vec3 place = person.Position() + ahead;
        words.Take("ahead");
        // Only x and z are handed on; the height of the person is dropped.
        ScriptsMatch().The<practice::ArenaDrops>().Drop({place.x, place.z}, 3);
    });
    Script::AddStep("show the attribute log", [](Words&) { BattleTopPanel::ShowAttrLog(); });
    Script::AddStep("put an enemy into stronghold", [](Words& words) {
        practice::Match& match = ScriptsMatch();
        const Vec3 middle = match.ground.strongholds.at(StrongholdIn(words)).position;
        // Three metres from the middle along Forward, and turned by 180 to face back to it.
        ScriptsStage().EnemyOf(ScriptsFighter()).Put(middle + Forward * 3.0f, 180);
    });
    // A client never hears of a new place for its own player, but by a rebirth.
    Script::AddStep("put the player into stronghold", [](Words& words) {
        const Vec3 middle = ScriptsMatch().ground.strongholds.at(StrongholdIn(words)).position;
        JovAbstractPlayer& host = *JovPlayerManager::instance().HostPlayer()->playerEntity();
        // One metre up and five metres to the other side. An enemy put into the same stronghold
        // then stands eight metres away along Forward.
        host.entityActivity().SetEntityPosition(middle + Up - Forward * 5.0f);
    });
    Script::AddStep("put the player into base", [](Words& words) {
        // The letters of the strongholds serve for the teams here: A is team 0, B is 1, C is 2.
        const auto& spots = ScriptsMatch().ground.teams.at(static_cast<size_t>(StrongholdIn(words)));
        // Scripts count the spots from 1, so "A 1" is the first spot of team 0. A number of 0 or
        // beyond the last makes at() throw.
        const practice::Ground::Spot& spot = spots.at(static_cast<size_t>(WholeNumber(words) - 1));
        JovAbstractPlayer& host = *JovPlayerManager::instance().HostPlayer()->playerEntity();
        host.entityActivity().SetEntityPosition(spot.position);
        CameraSystem& camera = CameraSystem::instance();
        // Hands over the difference, not the angles: with the spot at yaw 90 and the camera at
        // (10, 30, 0) it is (-10, 60, 0).
        camera.InputCamera(Vec3(0, spot.yaw, 0) - camera.EulerAngles(), false);
    });

    Script::AddFact("the player's score is",
                    [](Words& words) { return Compare(ScriptsFighter().record->score, words); });
    // Team 0 is the player's and team 1 the enemy's, as with the holders of the strongholds below.
    Script::AddFact("the team's score is",
                    [](Words& words) { return Compare(ScriptsMatch().The<practice::Scores>().OfTeam(0), words); });
    Script::AddFact("the enemy's score is",
                    [](Words& words) { return Compare(ScriptsMatch().The<practice::Scores>().OfTeam(1), words); });
    Script::AddFact("stronghold", [](Words& words) {
        // The place in the list leads to the uid, and the uid to the state in the running scene.
        const int32_t uid = ScriptsMatch().ground.strongholds.at(StrongholdIn(words)).uid;
        const int32_t holder = ScriptsArena().scene.strongHolds.Get(uid)->status;
        // Ours is 0, theirs 1 and free -1. Words that match neither of the first two are treated
        // as free.
        const int32_t named = words.Take("is ours") ? 0 : words.Take("is theirs") ? 1 : (words.Take("is free"), -1);
        return Script::Finding(holder == named, fmt::format("it is with team {}", holder));
    });
}

} // namespace varno
