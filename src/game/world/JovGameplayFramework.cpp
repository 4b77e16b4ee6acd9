/*
 * Runs a battle from its start to its end: it spawns fighters and vehicles, chooses how the host
 * begins, drives the bullets and removes the dead and the departed after a delay. Events enter
 * through ProcessEvent and are handled before it returns. The host must be spawned before the
 * event that starts the game, or his start is left out. From then on OnStep ticks the bullets, and
 * OnFrame looks for the dead and works off the queue of removals. Uninit clears what the battle
 * has built, so that the next one can begin afresh.
 */
#include "game/world/JovGameplayFramework.h"

#include "battle/airdrop/JovAirdropSmoke.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/flow/ZevavFlowManager.h"
#include "battle/item/ItemDataManager.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/player/PlayerMirror.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "battle/projectile/JovBulletSystem.h"
#include "battle/stronghold/JovStrongholdManager.h"
#include "battle/titan/JovSequence.h"
#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "engine/base/Log.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/world/JovAirPlane.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(JovGameplayFramework, Component) {}

// Both are defined here because the header only declares JovBulletSystem, and a unique_ptr needs
// the complete type to destroy it.
JovGameplayFramework::JovGameplayFramework() = default;
JovGameplayFramework::~JovGameplayFramework() = default;

// The telemetry listens in the lobby too.
void JovGameplayFramework::Init() { JovStatisticUtil::CreateInstance(); }

void JovGameplayFramework::ProcessEvent(const JovClientEvent& e) {
    switch (e.eventID) {
    case e_ClientGameplayEvt_SpawnPlayers:
        for (const SpawnContext& player : e.Get(SpawnPlayersArgs::players)) Spawn(player);
        break;
    case e_ClientGameplayEvt_SpawnVehicles:
        // Vehicles go straight to the player manager; unlike in Spawn, a waiting removal is not
        // called off for them.
        for (const SpawnContext& vehicle : e.Get(SpawnVehiclesArgs::vehicles)) {
            JovPlayerManager::instance().SpawnVehicle(vehicle);
        }
        break;
    case e_ClientGameplayEvt_InitalGame:
        InitalGame();
        break;
    case e_ClientGameplayEvt_PlayerEnterRoom:
        if (const Ref<JovPlayerHandle> player = Spawn(e.Get(PlayerEnterRoomArgs::player))) {
            // Somebody who enters by himself gets his weapons set up here. Those who come with
            // SpawnPlayers get no such call from this switch.
            player->playerEntity()->WeaponModule().InitOnBattleStart();
        }
        break;
    case e_ClientGameplayEvt_PlayerLeaveRoom:
        RemoveLater(e.Get(PlayerLeaveRoomArgs::playerUid));
        break;
    case e_ClientGameplayEvt_SyncReconnectionData:
        SyncReconnectionData();
        break;
    case e_ClientGameplayEvt_AddBullet:
        // A bullet comes either from a weapon slot or from a node; -1 fills the place of the
        // other.
        AddBullet(e, e.Get(AddBulletArgs::weaponSlot), -1);
        break;
    case e_ClientGameplayEvt_AddZevavBullet:
        AddBullet(e, -1, e.Get(AddBulletArgs::zevavNodeRId));
        break;
    default:
        break;
    }
}

// The event lives until the end of this statement. That is enough as long as the handlers keep no
// reference to it.
void JovGameplayFramework::ProcessEvent(EClientGameplayEvent eventID) { ProcessEvent(*JovClientEvent::New(eventID)); }

Ref<GameObject> JovGameplayFramework::AirplaneObject() const { return m_airplane ? &m_airplane->Object() : nullptr; }

// ---- From the start of a battle to its end

Ref<JovPlayerHandle> JovGameplayFramework::Spawn(const SpawnContext& ctx) {
    // A removal that is still waiting was meant for who had this uid before.
    std::erase_if(m_playerRemovalList, [&](const auto& removal) { return removal.playerUid == ctx.uid; });
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().SpawnPlayer(ctx);
    // Lets CheckDead queue him again at his next death. With the flag left set, it would pass him
    // over.
    if (player) player->pendingRemove = false;
    return player;
}

void JovGameplayFramework::InitalGame() {
    // Must exist before CatchUpWithCrates below, because MarkCrate lights the smoke only if it
    // finds one here.
    m_airdropSmoke = JovAirdropSmoke::Create();
    playerReactions.Register();
    JovPlayerManager& players = JovPlayerManager::instance();
    players.Register();
    // Without a scene or a valid host the start of the host is skipped, but the bullet system is
    // still made and the event still sent.
    if (JovUtility::s_cur_fight_scene_uid > 0 && players.HostPlayer() && players.HostPlayer()->isValid()) {
        JovStatisticUtil::instance().BeginFight(Models().FightScenePM()->sceneUUId);
        JovAsyncClient::instance().GameInit();
        // Three ways to begin: on the ground; in the plane, also after a reconnection if the host
        // had not jumped yet; or, if he had, wherever he is, and then the plane is no longer
        // needed.
        if (JovUtility::IsTitanMode() || JovUtility::IsNewbieGuid()) {
            SpawnPlayer();
        } else if (!JovUtility::s_is_reconnect_to_battle || !Models().FightScenePM()->isHostPlayerSpawned) {
            SpawnAirPlane();
        } else if (m_airplane) {
            m_airplane->Object().Destroy();
        }
        PlayerMirror::ShowEverybody();
        itemReactions.CatchUpWithCrates();
    }
    // An empty pointer means that no battle runs. Starting twice keeps the first system and the
    // bullets in it.
    if (!m_bulletSystem) {
        m_bulletSystem = std::make_unique<JovBulletSystem>();
        m_bulletSystem->Initialize();
    }
    EventManager::instance().BroadCast(EventID::Battle_PreUnload);
}

// One that is under way already flies what is left, at the speed of the whole route.
void JovGameplayFramework::SpawnAirPlane() {
    if (!m_airplane) return;
    const VarnoScenePM& scene = *Models().VarnoScenePM();
    if (!scene.planeStartPos || !scene.planeEndPos || !scene.planeCurrentPos || !scene.forceParachutePos) {
        return Log::Error("the plane has no route");
    }
    const float total = glm::distance(*scene.planeStartPos, *scene.planeEndPos);
    // A route without length would mean a division by zero below. The plane then does not take
    // off.
    if (total < JovUtility::kEpsilon) return;
    const float left = glm::distance(*scene.planeCurrentPos, *scene.planeEndPos);
    // With 2000 of 8000 units left, the flight takes a quarter of the travel time, and so the
    // speed is the same as on the whole route.
    m_airplane->Fly(*scene.planeCurrentPos, *scene.planeEndPos, *scene.forceParachutePos,
                    left * JovUtility::c_plane_travel_time / total);
}

// Titan matches and the tutorial begin on the ground.
void JovGameplayFramework::SpawnPlayer() {
    // Takes the host for granted: InitalGame has just checked that he is there and valid.
    JovAbstractPlayer& host = *JovPlayerManager::instance().HostPlayer()->playerEntity();
    host.SetPlayerState(E_PLAYER_ST_STAND);
    host.gameState = E_PLAYER_GS_IN_GAME;
    // After a reconnection only his state is set; the camera is not attached here and no commands
    // are sent.
    if (!JovUtility::s_is_reconnect_to_battle) {
        CameraSystem::instance().Attach(host, ECameraStateType::HumanNormal);
        JovCommoncmdExtend::SendStand(host);
        JovCommoncmdExtend::SendMove(host, Vec2(0, 0.1f));
    }
    CameraSystem::instance().SetCameraFarNear(false);
}

// After a lost link everybody already shows what the models say. These wait for that:
void JovGameplayFramework::SyncReconnectionData() {
    // The flag is also set before the first battle and again by Uninit, so a request outside a
    // battle does nothing.
    if (isDecided) return;
    // the weapons, since riders have none in their hands;
    EventManager::instance().BroadCast(EventID::Weapon_Init);
    // the ground, where some of what was dropped lies now;
    ItemDataManager::instance().SyncItemEnitiy();
    itemReactions.CatchUpWithCrates();
    // and the host himself, whose place comes with the next snapshot.
    JovAsyncClient::instance().ReconnectSync();
}

// Reached both directly and through UnInit, so each step has to bear being run when there is
// nothing left to undo. The player reactions stop listening before the player manager is released,
// and so no late change can reach it through them.
void JovGameplayFramework::Uninit() {
    if (JovSequence::HasInstance()) JovSequence::instance().SequenceStopCorountine();
    JovSequence::DestroyInstance();
    playerReactions.Release();
    if (m_bulletSystem) m_bulletSystem->Release();
    Retire(std::move(m_bulletSystem));
    ZevavFlowManager::DestroyInstance();
    itemReactions.Release();
    JovStrongholdManager::DestroyInstance();
    if (JovPlayerManager::HasInstance()) JovPlayerManager::instance().Release();
    // A removal left over would strike whoever has the same uid in the next battle.
    m_playerRemovalList.clear();
    m_airplane = nullptr;
    isGameEnd = isDecided = true;
}

// ---- Projectiles

void JovGameplayFramework::AddBullet(const JovClientEvent& e, int32_t weaponSlot, int32_t zevavNodeRId) {
    JovBulletPrototype* bullet = e.Get(AddBulletArgs::bullet);
    if (!bullet) return;
    if (m_bulletSystem) {
        // The system gets a share in the bullet, which therefore outlives the event that brought
        // it.
        m_bulletSystem->AddTask(weaponSlot, zevavNodeRId, e.Get(AddBulletArgs::actionId), bullet->shared_from_this(),
                                e.Get(AddBulletArgs::bulletType));
    } else {
        // Nobody will take it over, for instance when a shot arrives after Uninit, so it is given
        // back at once.
        bullet->Release();
    }
}

void JovGameplayFramework::OnStep() {
    if (m_bulletSystem) m_bulletSystem->Tick(Time::Step());
}

// ---- Those who go

void JovGameplayFramework::OnFrame() {
    JovStatisticUtil::instance().Update();
    if (m_bulletSystem && ZevavFlowManager::HasInstance()) ZevavFlowManager::instance().Update();
    if (!JovPlayerManager::HasInstance()) return;
    // In titan matches the dead come back.
    if (!JovUtility::IsTitanMode()) {
        // CheckDead only puts names on the list. Nobody is removed while the players are being
        // walked through; that happens in RemoveThoseDue, after the loop.
        JovPlayerManager::instance().Foreach([this](JovPlayerHandle& player) { CheckDead(player); });
    }
    RemoveThoseDue();
}

void JovGameplayFramework::CheckDead(JovPlayerHandle& player) {
    if (player.pendingRemove || !player.isValid() || player.playerEntity()->playerState() != E_PLAYER_ST_DEAD) return;
    // The host stays after his death, however long the battle lasts.
    if (player.uid() == JovPlayerManager::instance().HostPlayerID()) return;
    player.pendingRemove = true;
    RemoveLater(player.uid());
}

void JovGameplayFramework::RemoveLater(int32_t playerUid) {
    // A second request does not start the wait again: one who dies and leaves three seconds later
    // is gone five seconds after his death.
    if (std::ranges::count(m_playerRemovalList, playerUid, &PlayerDelayRemovalContext::playerUid) > 0) return;
    m_playerRemovalList.push_back({.playerUid = playerUid});
    m_playerRemovalList.back().m_watch.Start();
}

// All wait equally long, so the first is always the next.
void JovGameplayFramework::RemoveThoseDue() {
    constexpr int32_t timeOutMs = 5000;
    // Two who are queued at 0 and 2 seconds go at 5 and 7. The loop ends at the first who is not
    // due yet, and takes several in one frame if they are.
    while (!m_playerRemovalList.empty() && m_playerRemovalList.front().m_watch.ElapsedTime() >= timeOutMs) {
        const int32_t playerUid = m_playerRemovalList.front().playerUid;
        // The uid has been copied, since erasing destroys the entry. The list is in order again
        // before the removal begins.
        m_playerRemovalList.erase(m_playerRemovalList.begin());
        JovPlayerManager::instance().RemovePlayer(playerUid);
    }
}

} // namespace varno
