#include "battle/player/HostEventListener.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "game/JovUtility.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

namespace {

void RaiseHideFlag(EHideFlagType type, bool value) {
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, type, value);
}

// Count for what passes too quickly to change the controls, such as a jump.
EHideFlagType PostureFlagOf(EPlayerState state) {
    using enum EHideFlagType;
    switch (state) {
    case E_PLAYER_ST_STAND:
        return HostActor_Stand;
    case E_PLAYER_ST_CROUCH:
        return HostActor_Crouch;
    case E_PLAYER_ST_GROVEL:
        return HostActor_Grovel;
    case E_PLAYER_ST_SWIM:
        return HostActor_Swim;
    case E_PLAYER_ST_PARACHUTING:
        return HostActor_Parachuting;
    case E_PLAYER_ST_DYING:
        return HostActor_Dying;
    case E_PLAYER_ST_DEAD:
    case E_PLAYER_ST_REBORN:
        return HostActor_Dead;
    default:
        return Count;
    }
}

} // namespace

void HostEventListener::Init() {
    subscriptions.Listen(EventID::Battle_Start, this, &HostEventListener::OnBattleStart);
    subscriptions.Listen(EventID::Actor_PlayerState_Changed, this, [this](int32_t uid, int32_t) {
        if (uid == JovUtility::GetHostPlayerId()) BroadCastHostPlayerState();
    });
    for (const auto field : {ProxyModelIndex::FightScenePM_remotePlayers_gameStatus,
                             ProxyModelIndex::FightScenePM_remotePlayers_playerState}) {
        subscriptions.Listen(field, this, [this](const ProxyModelUpdateEvent& change) {
            if (!change.curs.empty() && change.curs.front() == JovUtility::GetHostPlayerId())
                BroadCastHostPlayerState();
        });
    }
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_allowParachute, this, [] { BroadCastCanParachute(); });
}

void HostEventListener::OnBattleStart() {
    if (JovUtility::IsTeamMode()) RaiseHideFlag(EHideFlagType::IsTeamMode, true);
    BroadCastFightMode();
    BroadCastHostPlayerState();
    BroadCastCanParachute();
}

void HostEventListener::BroadCastHostPlayerState() {
    const Ref<JovPlayerHandle> host = JovPlayerManager::instance().HostPlayer();
    if (!JovUtility::IsPlayerValid(host)) return;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(host->uid());
    if (!record) return;

    const bool flies = record->gameStatus == E_PLAYER_GS_NOT_SPAWNED && !JovUtility::IsTitanMode();
    const EHideFlagType posture =
        flies ? EHideFlagType::HostActor_InPlane : PostureFlagOf(host->playerEntity()->playerState());
    if (posture == EHideFlagType::Count) return;
    // Lowering and raising the same flag would hide a stick for an instant, and take it from under the thumb.
    if (preHideFlag != EHideFlagType::Count && preHideFlag != posture) RaiseHideFlag(preHideFlag, false);
    preHideFlag = posture;
    RaiseHideFlag(posture, true);
}

void HostEventListener::BroadCastFightMode() {
    using enum EHideFlagType;
    const bool guide = JovUtility::IsNewbieGuid();
    const bool solo = !guide && JovUtility::IsTitanSoloMode();
    const bool team = !guide && !solo && JovUtility::IsTitanTeamMode();
    RaiseHideFlag(IsNewbeeMode, guide && !JovUtility::IsTitanMode());
    RaiseHideFlag(IsTitanNewbeeMode, guide && JovUtility::IsTitanMode());
    RaiseHideFlag(IsTitanSoloMode, solo);
    RaiseHideFlag(IsTitanTeamMode, team);
    RaiseHideFlag(IsTitanStrongholdMode, !guide && !solo && !team && JovUtility::IsTitanStrongholdMode());
}

void HostEventListener::BroadCastCanParachute() {
    const auto& scene = Models().VarnoScenePM();
    RaiseHideFlag(EHideFlagType::HostActor_CanParachute, scene && scene->allowParachute);
}

} // namespace varno
