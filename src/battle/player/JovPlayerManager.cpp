/*
 * Keeps the table of handles and the lookups that lead to them. Short ids and colliders are first
 * turned into a uid, and the uid into a handle, so the table is the one owner and the other lists
 * hold mere Refs. Register starts the mirror and listens to the link and the result screen;
 * Release undoes both. Whoever adds a lookup must clear it in RemovePlayer and in ForgetHandles.
 */
#include "battle/player/JovPlayerManager.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/player/PlayerMirror.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/values/CommonExtension.h"
#include "engine/physics/Collider.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovClientEvent.h"
#include "game/utility/Fighters.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

namespace {

// Rejects only when exactly the opposite bit of the pair is set. With the filter e_IF_OnlyAlive
// (16) a dead person is compared as 16 != 16 and fails, a living one as 16 != 32 and passes. With
// none or both bits, 0 or 48, neither comparison can match, so everybody passes.
bool PassesPair(uint32_t filter, uint32_t ifSo, uint32_t ifNot, bool isSo) {
    return (filter & (ifSo | ifNot)) != (isSo ? ifNot : ifSo);
}

void SwitchBots(const JovPlayerManager& players, bool on) {
    players.Foreach([on](JovPlayerHandle& player) {
        const Ref<JovEntityWrapper> body = player.entityWrapper();
        if (body && (body->IsAIController() || body->IsAISteer())) body->EnableAI(on);
    });
}

} // namespace

JovPlayerManager::JovPlayerManager() = default;
JovPlayerManager::~JovPlayerManager() = default;

// ---- One battle

void JovPlayerManager::Register() {
    // The mirror doubles as the mark of being registered; without this check a second call would
    // add the delegates twice.
    if (mirror) return;
    mirror = std::make_unique<PlayerMirror>();
    subscriptions.Listen(EventID::Settlement_Ready, this, &JovPlayerManager::OnSettlementReady);
    JovAsyncClient::instance().AddDelegateOnConnected({this, &JovPlayerManager::OnConnented});
    JovAsyncClient::instance().AddDelegateOnClosed({this, &JovPlayerManager::OnClose});
}

void JovPlayerManager::Release() {
    // A client that no longer exists has no delegates left to remove.
    if (JovAsyncClient::HasInstance()) {
        JovAsyncClient::instance().RemoveDelegateOnConnected({this, &JovPlayerManager::OnConnented});
        JovAsyncClient::instance().RemoveDelegateOnClosed({this, &JovPlayerManager::OnClose});
    }
    Retire(std::move(mirror));
    subscriptions.Clear();
    ForgetHandles();
}

void JovPlayerManager::RemovePlayer(int32_t playerUid) {
    const Ref<JovPlayerHandle> handle = GetPlayer(playerUid);
    if (!handle) return;
    JovEntityManager::instance().RemoveEntity(playerUid);
    // The table owns the handle, so the team list is searched while the handle still lives, and
    // the table lets go of it afterwards.
    std::erase(m_teamPlayerList, handle);
    m_entityTable.Remove(playerUid);

    // Whoever takes his place may get his ids.
    RemoveValue(m_objID2UId, playerUid);
    m_collidersOfUid.Remove(playerUid);
    for (const auto& [collider, uid] : m_uidOfCollider) {
        if (uid == playerUid) m_uidOfCollider.Remove(collider);
    }
}

void JovPlayerManager::RemoveAllPlayers() {
    if (JovEntityManager::HasInstance()) {
        // The registry gives up the entities by uid, so this has to run before ForgetHandles
        // empties the table.
        for (const auto& [uid, handle] : m_entityTable) JovEntityManager::instance().RemoveEntity(uid);
    }
    ForgetHandles();
}

void JovPlayerManager::ForgetHandles() {
    m_hostPlayer = nullptr;
    m_teamPlayerList.clear();
    bots.clear();
    m_entityTable.Clear();
    m_objID2UId.Clear();
    m_uidOfCollider.Clear();
    m_collidersOfUid.Clear();
}

void JovPlayerManager::UpdatePlayersAoi() {
    const IntList aoi = Models().FightScenePM()->aoi;
    for (const auto& [uid, handle] : m_entityTable) {
        // Team mates count as inside without being listed. Vehicles and titans are never
        // IsHostTeam, so even the team's own must be in the list.
        const bool inside = handle->IsHostTeam() || std::ranges::find(*aoi, uid) != aoi->end();
        if (handle->isValid()) handle->playerEntity()->SetInAOI(inside);
    }
}

void JovPlayerManager::SyncRemotePlayers() {
    for (const auto& [uid, handle] : m_entityTable) {
        if (handle->isValid() && !handle->isVehicle()) PlayerMirror::Show(*handle->playerEntity());
    }
}

void JovPlayerManager::ForceSyncVehicle() {
    for (const auto& [uid, handle] : m_entityTable) {
        if (handle->isValid() && handle->isVehicle()) PlayerMirror::Show(*handle->playerEntity());
    }
}

// The event is lent for the length of this call, so the caller must not touch it afterwards.
void JovPlayerManager::ProcessEvent(JovClientEvent* e) {
    const Lent<JovClientEvent> event(e);
    for (const auto& [uid, handle] : m_entityTable) {
        if (handle->isValid()) handle->playerEntity()->ProcessEvent(*event);
    }
}

void JovPlayerManager::OnConnented() {
    // A link that comes back after the end must not wake the bots again.
    if (!JovGameplayFramework::instance().isGameEnd) SwitchBots(*this, true);
}
void JovPlayerManager::OnClose() { SwitchBots(*this, false); }

void JovPlayerManager::OnSettlementReady() {
    // Goes over every body, not just those that SwitchBots picks out.
    Foreach([](JovPlayerHandle& player) {
        const Ref<JovEntityWrapper> body = player.entityWrapper();
        if (!body) return;
        body->EnableAITarget(false);
        body->EnableAI(false);
    });
}

// ---- Finding

int32_t JovPlayerManager::HostPlayerID() const { return JovUtility::GetHostPlayerId(); }

Ref<JovPlayerHandle> JovPlayerManager::GetPlayer(int32_t uid) const {
    const std::unique_ptr<JovPlayerHandle>* handle = m_entityTable.Find(uid);
    return handle ? handle->get() : nullptr;
}

// An empty or unregistered collider finds nobody, and neither does one whose uid has left the
// table.
Ref<JovPlayerHandle> JovPlayerManager::GetPlayer(const Ref<Collider>& col) const {
    const int32_t* uid = col ? m_uidOfCollider.Find(col->InstanceId()) : nullptr;
    return uid ? GetPlayer(*uid) : nullptr;
}

Ref<JovPlayerHandle> JovPlayerManager::GetPlayerByObjID(uint8_t objID) const {
    const int32_t* uid = m_objID2UId.Find(objID);
    return uid ? GetPlayer(*uid) : nullptr;
}

uint8_t JovPlayerManager::GetPlayerObjIDFromUId(int32_t uid) const {
    // A driver of 0 means there is none, and the uid itself is looked up. If 42 with short id 7
    // drives vehicle 900, then 900 gives 7; without him it gives 0, since SpawnVehicle enters no
    // short ids.
    const int32_t driver = JovUtility::GetVehicleDriver(uid);
    const uint8_t* objID = TryGetKey(m_objID2UId, driver != 0 ? driver : uid);
    return objID ? *objID : 0;
}

std::vector<Ref<JovPlayerHandle>> JovPlayerManager::GetPlayers(uint32_t filter) const {
    std::vector<Ref<JovPlayerHandle>> found;
    for (const auto& [uid, handle] : m_entityTable) {
        const Ref<JovAbstractPlayer>& entity = handle->playerEntity();
        if (entity && PassesPair(filter, e_IF_OnlyDead, e_IF_OnlyAlive, entity->playerState() == E_PLAYER_ST_DEAD) &&
            PassesPair(filter, e_IF_HostPlayer, e_IF_OtherPlayers, uid == HostPlayerID()) &&
            PassesPair(filter, e_IF_OnlyTitan, e_IF_OnlyActor, entity->entityType() == E_ENT_TYPE_TITAN)) {
            found.push_back(handle.get());
        }
    }
    return found;
}

const std::vector<int32_t>& JovPlayerManager::GetAIPlayerUIdsManagedByHost() {
    const int32_t host = HostPlayerID();
    botUids.clear();
    for (const auto& [uid, model] : Models().FightScenePM()->remotePlayers) {
        // The model names its supervisor by short id, so it is translated before it is compared
        // with the host's uid. Until the host's own short id is enrolled, no bot is found.
        const int32_t* supervisor = m_objID2UId.Find(model->supervisor);
        if (supervisor && *supervisor == host) botUids.push_back(uid);
    }
    return botUids;
}

const std::vector<Ref<JovPlayerHandle>>& JovPlayerManager::GetAIPlayerManagedByHost() {
    bots.clear();
    for (const int32_t uid : GetAIPlayerUIdsManagedByHost()) {
        // The uids come from the server's models, which may name a bot that has no handle or
        // entity here.
        if (const Ref<JovPlayerHandle> bot = GetPlayer(uid); bot && bot->isValid()) bots.push_back(bot);
    }
    return bots;
}

// ---- What can be hit

void JovPlayerManager::RegisterCollide(const Ref<Collider>& col, int32_t playerUId) {
    // Add fails for a collider that is already known. The list is filled only when it succeeds,
    // which keeps both maps in agreement.
    if (col && m_uidOfCollider.Add(col->InstanceId(), playerUId)) m_collidersOfUid[playerUId].push_back(col);
}

bool JovPlayerManager::IsCollideRegisted(const Ref<Collider>& col) const {
    return col && m_uidOfCollider.Contains(col->InstanceId());
}

// The span looks into the stored vector: registering another collider for this uid or removing the
// player may invalidate it.
std::span<const Ref<Collider>> JovPlayerManager::GetPlayerCollides(int32_t uid) const {
    const std::vector<Ref<Collider>>* colliders = m_collidersOfUid.Find(uid);
    return colliders ? *colliders : std::span<const Ref<Collider>>();
}

} // namespace varno
