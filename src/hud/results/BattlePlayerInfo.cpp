/*
 * Keeps one player's result data in step with the match, for a view to show. The constructor
 * subscribes once, and the handlers compare the event's player with playerId, so Adapt can point
 * the object at somebody else without subscribing again. Adapt then reloads everything through
 * ForceUpdate, and later events run just the refresh they concern.
 */
#include "hud/results/BattlePlayerInfo.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "protocol/models/SNSDataPM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

BattlePlayerInfo::BattlePlayerInfo() {
    // This event is taken without a player id, so it refreshes the state whoever playerId is.
    subscriptions.Listen(EventID::Battle_Start, this, &BattlePlayerInfo::RefreshState);
    subscriptions.Listen(EventID::Actor_PlayerState_Changed, this, [this](int32_t uid, EPlayerState) {
        if (uid == playerId) RefreshState();
    });
    subscriptions.Listen(EventID::Actor_Titan_DriveState_Update, this, [this](int32_t uid, int32_t, bool) {
        if (uid == playerId) RefreshState();
    });
    subscriptions.Listen(EventID::SettlementPanel_AddFriend_Successfully, this, [this](int32_t uid) {
        if (uid == playerId) canAddFriend.SetValue(false);
    });
    subscriptions.Listen(EventID::SettlementPanel_Complain_Successfully, this, [this](int32_t uid) {
        if (uid == playerId) canComplain.SetValue(false);
    });

    // Binds a model field to one of the refresh methods. The id is compared when the change
    // arrives, not when the listener is made, so it follows Adapt. Both kill fields share
    // RefreshKills, which writes the two counts together.
    const auto follow = [this](ProxyModelIndex::Id field, void (BattlePlayerInfo::*refresh)()) {
        subscriptions.Listen(field, this, [this, refresh](const ProxyModelUpdateEvent& change) {
            if (change.IsOf(playerId)) (this->*refresh)();
        });
    };
    follow(ProxyModelIndex::FightScenePM_remotePlayers_playerState, &BattlePlayerInfo::RefreshState);
    follow(ProxyModelIndex::FightScenePM_remotePlayers_score, &BattlePlayerInfo::RefreshScore);
    follow(ProxyModelIndex::FightScenePM_remotePlayers_killCount, &BattlePlayerInfo::RefreshKills);
    follow(ProxyModelIndex::FightScenePM_remotePlayers_killTitanCount, &BattlePlayerInfo::RefreshKills);
}

void BattlePlayerInfo::Adapt(int32_t uid) {
    playerId = uid;
    ForceUpdate();
}

void BattlePlayerInfo::ForceUpdate() {
    // Without a record the name, nation and team index keep their former values, and score and
    // kills stay too; the state alone is still set, to Alive.
    if (const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId)) {
        nationId = record->nation;
        teamIndex = record->myTeamIndex;
        nameStr = record->nickname;
    }
    RefreshScore();
    RefreshKills();
    RefreshState();
    const bool isHost = playerId == JovUtility::GetHostPlayerId();
    // The host can neither befriend nor report himself, and an existing friend is not offered
    // again.
    canAddFriend.SetValue(!isHost && !Models().SNSDataPM()->friends.Contains(playerId));
    canComplain.SetValue(!isHost);
    // Comes last, when the fields above are filled in.
    UpdateTrigger();
}

void BattlePlayerInfo::RefreshScore() {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId);
    if (!record) return;
    // Takes a new number at each refresh, even where the score is unchanged.
    scoreRecordFrame = ++recordFrame;
    score.SetValue(record->score);
    // Sent after the value is set, so a listener that reads score finds the new one.
    EventManager::instance().BroadCast(EventID::Actor_Score_Update, playerId, record->score);
}

void BattlePlayerInfo::RefreshKills() {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId);
    if (!record) return;
    killPlayerCount.SetValue(record->killCount);
    killTitanCount.SetValue(record->killTitanCount);
}

void BattlePlayerInfo::RefreshState() {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(playerId);
    // An active titan outranks death: the player's entity is not even asked then.
    if (record && record->spawnTitan->isActive) return state.SetValue(EState::Titan);
    const Ref<JovPlayerHandle> player = record ? JovPlayerManager::instance().GetPlayer(playerId) : nullptr;
    // A player without a handle or an entity counts as alive.
    const bool isDead = player && player->playerEntity() && player->playerEntity()->playerState() == E_PLAYER_ST_DEAD;
    state.SetValue(isDead ? EState::Dead : EState::Alive);
}

// Gives the present state and those after it in the chain: Titan yields Titan, Alive, Dead, and
// Alive yields Alive, Dead. The array is static because the span only points into it and outlives
// the call.
std::span<const BattlePlayerInfo::EState> BattlePlayerInfo::StateEnumerator() const {
    static constexpr EState chain[] = {EState::Titan, EState::Alive, EState::Dead};
    return {std::ranges::find(chain, state.Value()), std::end(chain)};
}

} // namespace varno
