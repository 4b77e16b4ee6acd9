/*
 * Switches the camera from one living team mate to another. Watch does the switch itself; the
 * buttons and the events reach it mostly through Step, which goes round the list of mates. Until
 * the first Watch_Next_Teammate has set isStartWatch, deaths and changes of driving are ignored.
 * When that event or a death finds nobody left to watch, SettlementPanel_Opened is broadcast.
 */
#include "hud/team/BattleWatchConsoleWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/EHideFlagType.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "game/commands/BattleRequests.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "view/camera/CameraSystem.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattleWatchConsoleWidget, UIComponent) {}

namespace {

bool CanBeWatched(const Ref<JovPlayerHandle>& player) {
    return player && player->playerEntity() && player->playerEntity()->playerState() != E_PLAYER_ST_DEAD;
}

Ref<JovPlayerHandle> TeamMateAt(int32_t index) {
    const auto& mates = JovPlayerManager::instance().TeamMemberList();
    return index >= 0 && index < std::ssize(mates) ? mates.at(index) : nullptr;
}

} // namespace

bool BattleWatchConsoleWidget::Init() {
    OnClick(EWidget::PreBtn, [this] { Step(-1); });
    OnClick(EWidget::NextBtn, [this] { Step(1); });
    OnClick(EWidget::QuitBtn, EventID::Settlement_Quit);
    return true;
}

void BattleWatchConsoleWidget::RegisterListener() {
    Listen(EventID::Watch_Next_Teammate, &BattleWatchConsoleWidget::OnWatchNextTeammate);
    Listen(EventID::Actor_Dead, &BattleWatchConsoleWidget::OnActorDead);
    Listen(EventID::Actor_Titan_DriveState_Update, &BattleWatchConsoleWidget::OnDriveStateUpdate);
}

bool BattleWatchConsoleWidget::Watch(int32_t index) {
    const Ref<JovPlayerHandle> mate = TeamMateAt(index);
    if (!CanBeWatched(mate)) return false;
    watchIndex = index;
    watchPlayer = mate;

    // The camera follows what the mate controls at this moment, or else his own entity. The
    // broadcast carries the uid of that target, while WatchFight takes the player's.
    const Ref<JovAbstractPlayer> titan = JovUtility::GetPlayerControlEntity(mate->uid());
    JovAbstractPlayer& target = titan ? *titan : *mate->playerEntity();
    CameraSystem::instance().Attach(target, titan ? ECameraStateType::TitanWatch : ECameraStateType::Watch);
    WatchFight(mate->uid());
    EventManager::instance().BroadCast(EventID::Battle_SetHostPlayer, target.entityUid);
    return true;
}

// The dead are taken off the list after a while, and the others move up.
void BattleWatchConsoleWidget::FindWatchIndex() {
    const auto& mates = JovPlayerManager::instance().TeamMemberList();
    const auto found = std::ranges::find(mates, watchPlayer);
    // If he is no longer in the list, the old index stays, and Step's remainder brings it back
    // into range.
    if (found != mates.end()) watchIndex = static_cast<int32_t>(found - mates.begin());
}

bool BattleWatchConsoleWidget::Step(int32_t direction) {
    FindWatchIndex();
    const auto count = static_cast<int32_t>(JovPlayerManager::instance().TeamMemberList().size());
    // Adding count keeps the sum from going below zero, since steps never exceeds count: with four
    // mates and index 0, the first step back gives (0 + 4 - 1) % 4 = 3. The last step comes back
    // to the starting index, so a mate who is the only one alive is found again. An empty list
    // skips the loop and with it the division by zero.
    for (int32_t steps = 1; steps <= count; ++steps) {
        if (Watch((watchIndex + count + steps * direction) % count)) return true;
    }
    return false;
}

void BattleWatchConsoleWidget::OnWatchNextTeammate() {
    EventManager& events = EventManager::instance();
    const bool found = Step(1);
    SetActive(true);
    isStartWatch = true;
    events.BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::HostActor_Watching, true);
    if (!found) events.BroadCast(EventID::SettlementPanel_Opened);
}

void BattleWatchConsoleWidget::OnActorDead(int32_t uid) {
    if (!isStartWatch || !JovUtility::IsHostTeam(uid)) return;
    // While the watched mate can still be watched, the death of another changes nothing. With
    // nobody watched yet, the first place is tried before the search.
    if (watchPlayer ? CanBeWatched(watchPlayer) : Watch(0)) return;
    if (!Step(1)) EventManager::instance().BroadCast(EventID::SettlementPanel_Opened);
}

void BattleWatchConsoleWidget::OnDriveStateUpdate(int32_t playerUid, int32_t, bool) {
    if (!isStartWatch || !CanBeWatched(watchPlayer) || watchPlayer->uid() != playerUid) return;
    // Watching the same mate again attaches the camera anew, to his titan or back to him. The
    // index is looked up first, because the list may have moved since.
    FindWatchIndex();
    Watch(watchIndex);
}

} // namespace varno
