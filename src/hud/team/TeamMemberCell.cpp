/*
 * Binds a cell to one player in SetPlayer, which fills in everything once. After that the health
 * is refreshed by events and by the followed player state, the signal by
 * BattleMap_ClickableSignal_Draw, and the state is worked out anew each frame. HasSignaled is kept
 * on the player's handle, not in the cell, so a cell that is bound later still shows the mark.
 */
#include "hud/team/TeamMemberCell.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/status/HealthBar.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(TeamMemberCell, UIComponent) {}

bool TeamMemberCell::Init() {
    hpBar = AddWidget<HealthBar>(EWidget::HpBarImage);
    // curState is still empty here, so this call does reach the children and leaves only the first
    // one active.
    ChangeState(EStateWidget::None);
    return true;
}

void TeamMemberCell::RegisterListener() {
    Listen(EventID::BattleMap_ClickableSignal_Draw, &TeamMemberCell::OnSignalDraw);
    for (const auto id : {EventID::Actor_Hp_Update, EventID::Actor_MaxHp_Update}) {
        Listen(id, [this](int32_t uid, int32_t) {
            if (uid == playerId) RefreshHp();
        });
    }
    Follow(ProxyModelIndex::FightScenePM_remotePlayers_playerState, &TeamMemberCell::RefreshHp);
}

void TeamMemberCell::SetPlayer(int32_t uid) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(uid);
    // Without an entity the cell is hidden and keeps its former playerId, and nothing below is
    // run.
    SetActive(player && player->playerEntity());
    if (!IsActive()) return;
    playerId = uid;
    Widget<Text>(EWidget::NameText)->SetString(player->name);
    RefreshHp();
    ChangeState(StateOfPlayer());

    const int32_t place = JovUtility::GetPlaceInTeam(uid);
    // The number shown is one more than the place, so place 0 reads as 1. A place without a colour
    // leaves the image as it is.
    Widget<Text>(EWidget::NumText)->SetString(NumericStringManager::GetNumber(place + 1));
    Image& signal = *Widget<Image>(EWidget::SignalImage);
    if (const auto color = JovUtility::GetColorOfPlace(place)) signal.SetColor(*color);
    signal.Object().SetActive(player->HasSignaled);
}

void TeamMemberCell::RefreshHp() {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(playerId);
    if (player && player->playerEntity()) hpBar->Show(*player->playerEntity());
}

TeamMemberCell::EStateWidget TeamMemberCell::StateOfPlayer() const {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(playerId);
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId);
    // This comes first because the lines below read both the entity and the record. A mate who
    // lacks either counts as dead.
    if (!JovUtility::IsPlayerValid(player) || !record || record->playerState == E_PLAYER_ST_DEAD)
        return EStateWidget::Dead;
    // Comes before the switch, so somebody who has not spawned shows as Plane whatever his
    // playerState says.
    if (player->playerEntity()->gameState == E_PLAYER_GS_NOT_SPAWNED) return EStateWidget::Plane;
    switch (record->playerState) {
    case E_PLAYER_ST_DYING:
        return EStateWidget::Aid;
    case E_PLAYER_ST_DRIVING:
    case E_PLAYER_ST_PASSENGER:
        return EStateWidget::Driving;
    default:
        return EStateWidget::None;
    }
}

void TeamMemberCell::ChangeState(EStateWidget widget) {
    // OnFrame calls this each frame, so an unchanged state has to end here without touching the
    // children.
    if (std::exchange(curState, widget) == widget) return;
    const GameObject& root = *Widget(EWidget::StateRoot);
    // The values of EStateWidget must keep the order of StateRoot's children: Aid is 2, so child 2
    // is shown and the others are hidden.
    for (int32_t i = 0; i < root.ChildCount(); ++i) root.ChildAt(i).SetActive(i == static_cast<int32_t>(widget));
}

void TeamMemberCell::OnSignalDraw(int32_t uid, Vec2 posScale) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(playerId);
    if (uid != playerId || !player) return;
    // A negative coordinate takes the mark away, so (-1, 5) clears it, while (0, 0) is still a
    // place on the map.
    player->HasSignaled = posScale.x >= 0 && posScale.y >= 0;
    Widget(EWidget::SignalImage)->SetActive(player->HasSignaled);
}

} // namespace varno
