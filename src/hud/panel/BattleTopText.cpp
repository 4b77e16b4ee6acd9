/*
 * Writes a debugging text of the players in the match, the titan teams and the latest
 * substitutions. UpdateText rebuilds the whole string from the models, while the substitutions
 * come from replaceList, which OnSubstitute fills. Changes of the teams and substitutions redraw
 * it at once; the rest is caught by a routine that redraws every five seconds.
 */
#include "hud/panel/BattleTopText.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/time/Routine.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <fmt/ranges.h>

namespace varno {

DESCRIBE(BattleTopText, UIComponent) {}

bool BattleTopText::Init() {
    logText = Widget<Text>(Object());
    // Has to come before the routine starts, because KeepUpToDate runs only while the object is
    // active.
    SetActive(true);
    UpdateText();
    StartRoutine(KeepUpToDate());
    return true;
}

void BattleTopText::RegisterListener() {
    Listen(ProxyModelIndex::TitanScenePM_substituteTrigger, &BattleTopText::OnSubstitute);
    Listen(ProxyModelIndex::TitanScenePM_teamData, &BattleTopText::UpdateText);
}

// Once it finds the object inactive the loop ends, and Init is the one place that starts it.
Routine BattleTopText::KeepUpToDate() {
    while (Object().Active()) {
        UpdateText();
        co_await Seconds(5);
    }
}

void BattleTopText::OnSubstitute() {
    constexpr size_t longestList = 20;
    for (const pb::SubstituteData& entry : Models().TitanScenePM()->substituteTrigger->substitutes()) {
        // The names are turned into text now, so a line keeps what was known at the moment of the
        // substitution. The oldest line leaves when a twenty-first is added.
        replaceList.push_back(ShowActor(entry.playertoreplace()) + ", " + ShowActor(entry.playertoadd()));
        if (replaceList.size() > longestList) replaceList.pop_front();
    }
    UpdateText();
}

std::string BattleTopText::ShowActor(int32_t playerId) {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId);
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(playerId);
    const Ref<JovEntityWrapper> body = player ? player->entityWrapper() : nullptr;
    // Name and entity need both the record and the body; with either absent the bare id is shown.
    if (!record || !body) return std::to_string(playerId);
    // A bot moved here is tested first. With nickname "Fox" and entity 31 it gives "Fox@LAI:31",
    // and for a player who is no bot "Fox:31".
    const char* mover = body->IsAIController() ? "@LAI" : body->isAIplayer() ? "@RAI" : "";
    return fmt::format("{}{}:{}", record->nickname, mover, player->playerEntity()->entityOid);
}

void BattleTopText::UpdateText() {
    std::string inGame;
    for (const auto& [uid, record] : Models().FightScenePM()->remotePlayers) {
        if (JovUtility::IsPlayerInGame(uid)) inGame += ShowActor(uid) + "  ";
    }
    std::vector<std::string> teams;
    for (const pb::TitanTeamDTO& team : Models().TitanScenePM()->teamData->teams()) {
        std::vector<std::string> members;
        for (const int32_t uid : team.member()) members.push_back(ShowActor(uid));
        // Doubled braces print as single ones, so members A and B appear as {A, B}.
        teams.push_back(fmt::format("{{{}}}", fmt::join(members, ", ")));
    }
    logText->SetString(fmt::format("{}\n{}\n{}", inGame, fmt::join(teams, ", "), fmt::join(replaceList, "\n")));
}

} // namespace varno
