/*
 * Keeps the fighters in the world in step with the server's records of them: who enters, leaves,
 * is replaced, falls or comes back to life. Single changes arrive at the handlers, while in titan
 * mode a whole scene is compared with the spawned players to make up for changes that went
 * unheard. New people enter through an event to JovGameplayFramework, which also delays the
 * removal of those who leave; the replaced are removed at once. The ways back to life end in
 * RiseAgain, which places a person before reviving him.
 */
#include "game/world/PlayerReactions.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/player/SpawnContext.h"
#include "core/events/EventManager.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/Physics.h"
#include "game/commands/JovClientEvent.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "game/world/JovGameplayFramework.h"
#include "game/world/PlayerSpawning.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

// None for a uid that is unknown, or a vehicle's.
JovBasePlayerActivity* ActivityOfPerson(int32_t uid) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(uid);
    return player ? dynamic_cast<JovBasePlayerActivity*>(player->entityActivity().Get()) : nullptr;
}

// The server knows no heights.
Vec3 AboveTheGround(Vec3 position) {
    // The ray starts at height 100 and reaches down to -900, whatever height the record holds. A
    // hit at 12 puts him at 13, so that he does not stick in the ground; without a hit he gets the
    // recorded position.
    const std::optional<Hit> ground = Physics::CastRay(Vec3(position.x, 100, position.z), -Up, 1000,
                                                       LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit));
    return ground ? ground->point + Up : position;
}

void RiseAgain(JovBasePlayerActivity& activity, const RemoteFightPlayerPM& record) {
    // Without a recorded position he rises where he lies, but is still turned and revived.
    if (record.pos) activity.SetEntityPosition(AboveTheGround(*record.pos));
    activity.SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(record.quat));
    activity.Reborn();
}

void AddPlayer(uint8_t objID, int32_t uid) {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(uid);
    if (!record) return;
    SpawnContext ctx = SpawnContextOf(*record);
    ctx.objID = objID;
    ctx.resPath = "remoteplayer";
    PlaceAsRecorded(ctx, *record);
    // Goes by way of the framework and not straight to the player manager, because there a waiting
    // removal of this uid is called off and the weapons are set up.
    const Lent<JovClientEvent> e = JovClientEvent::New(e_ClientGameplayEvt_PlayerEnterRoom);
    e->Set(PlayerEnterRoomArgs::player, std::move(ctx));
    JovGameplayFramework::instance().ProcessEvent(*e);
}

void AddTitan(int32_t playerId) {
    const Shared<RemoteFightPlayerPM> pilot = JovUtility::GetPlayerPm(playerId);
    if (!pilot) return;
    // A pilot for whom no titan context can be made simply gets none.
    if (const auto titan = SpawnContextOfOwnTitan(*pilot)) JovPlayerManager::instance().SpawnVehicle(*titan);
}

void RemovePlayerAndTitan(int32_t uid) {
    JovPlayerManager& players = JovPlayerManager::instance();
    // Without the five seconds of RemoveLater, since a substitute takes over at once.
    players.RemovePlayer(uid);
    players.RemovePlayer(JovUtility::GetPlayerTitanUid(uid));
}

// The word who has taken whose place is lost with a link.
void SyncSubstitutes() {
    for (const auto& [uid, record] : Models().FightScenePM()->remotePlayers) {
        const bool isKnown = static_cast<bool>(JovPlayerManager::instance().GetPlayer(uid));
        // Goes on only where the world and the record disagree: somebody is spawned who is no
        // longer in the game, or is in the game and not spawned. The host is left alone in either
        // case.
        if (isKnown == JovUtility::IsPlayerInGame(uid) || uid == JovUtility::GetHostPlayerId()) continue;
        if (isKnown) {
            RemovePlayerAndTitan(uid);
        } else {
            // No message gives the object id here, so it is looked up in the scene.
            AddPlayer(ObjIDInScene(uid), uid);
            AddTitan(uid);
        }
    }
}

// The host, or a bot that he runs, may have died and been given a new life without a word of it.
void SyncRebirths() {
    for (const auto& [uid, record] : Models().FightScenePM()->remotePlayers) {
        // Judged by the record and not by the entity, which may still show the state from before
        // the link was lost.
        if (record->playerState != E_PLAYER_ST_REBORN || !JovUtility::IsUnderHostSupervisiorByUId(uid)) continue;
        if (JovBasePlayerActivity* activity = ActivityOfPerson(uid)) RiseAgain(*activity, *record);
    }
}

} // namespace

void PlayerReactions::Register() {
    Release();
    subscriptions.Listen(ProxyModelIndex::FightScenePM_remotePlayers, this, &PlayerReactions::OnPlayerEnterOrLeaveRoom);
    subscriptions.Listen(ProxyModelIndex::TitanScenePM_substituteTrigger, this,
                         &PlayerReactions::OnSubStituteDtoUpdate);
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, &PlayerReactions::OnWholeScene);
    // The scene may have come before anybody listened, so it is gone through once right away.
    OnWholeScene();
}

void PlayerReactions::OnWholeScene() {
    if (!JovUtility::IsTitanMode()) return;
    // Comes first, so that those who are spawned here can already be found by SyncRebirths.
    SyncSubstitutes();
    SyncRebirths();
}

void PlayerReactions::OnPlayerEnterOrLeaveRoom(const ProxyModelUpdateEvent& e) {
    if (e.updateWay == CollectionUpdateWayENUM::Update) return;
    // Without a key the uid comes from the attached record. If that is missing too, nobody can be
    // named and the event is dropped.
    const auto record = e.curs.empty() ? e.attachData.Get<RemoteFightPlayerPM>() : nullptr;
    if (e.curs.empty() && !record) return;
    const int32_t uid = record ? record->uid : e.curs[0];

    // The host is not taken away by this, even when his record goes.
    if (e.updateWay == CollectionUpdateWayENUM::Remove && uid != JovPlayerManager::instance().HostPlayerID()) {
        JovGameplayFramework::instance().RemoveLater(uid);
    } else if (e.updateWay == CollectionUpdateWayENUM::Add && JovUtility::IsNewbieGuid()) {
        // In all other modes everybody is there from the start.
        AddPlayer(e.curs.size() > 2 ? static_cast<uint8_t>(e.curs[2]) : ObjIDInScene(uid), uid);
    }
}

void PlayerReactions::OnSubStituteDtoUpdate() {
    const Shared<const pb::FightSubstituteDTO> trigger = Models().TitanScenePM()->substituteTrigger;
    for (const pb::SubstituteData& substitute : trigger->substitutes()) {
        // The old one goes before the new one comes, and the titan follows its pilot. The message
        // brings the object id with it.
        RemovePlayerAndTitan(substitute.playertoreplace());
        AddPlayer(static_cast<uint8_t>(substitute.playerobjidtoadd()), substitute.playertoadd());
        AddTitan(substitute.playertoadd());
    }
}

void PlayerReactions::OnPlayerStateChanged(JovAbstractPlayer& person, const RemoteFightPlayerPM& record) {
    auto& activity = static_cast<JovBasePlayerActivity&>(person.entityActivity());
    // The entity still holds the old state, the record the new one, and the order of the tests
    // matters. From DYING to DEAD he dies, because DEAD is asked first; from DYING to standing he
    // reaches the last branch and is revived. One who was DEAD can only rise again, even if the
    // record says DYING.
    const EPlayerState was = person.playerState();
    if (record.playerState == E_PLAYER_ST_DEAD) {
        activity.Suicide();
    } else if (was == E_PLAYER_ST_DEAD) {
        // Everybody else comes back with his snapshots.
        if (JovUtility::IsUnderHostSupervisiorByUId(record.uid)) RiseAgain(activity, record);
    } else if (record.playerState == E_PLAYER_ST_DYING) {
        activity.Dying();
    } else if (was == E_PLAYER_ST_DYING) {
        activity.Revive();
    }
}

void PlayerReactions::PlayerReborn(int32_t uid) {
    JovBasePlayerActivity* activity = ActivityOfPerson(uid);
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(uid);
    // Here the entity itself must already be in the state REBORN, whereas SyncRebirths goes by the
    // record.
    if (activity && record && activity->master().playerState() == E_PLAYER_ST_REBORN) RiseAgain(*activity, *record);
}

} // namespace varno
