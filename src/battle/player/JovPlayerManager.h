#pragma once

// Everybody in the battle: the player at this device (the host), the others, bots, vehicles and titans. It spawns
// them, and finds them by uid, by the short id of the commands, or by a collider that was hit.
//
//     if (const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(uid)) Show(player->name);

#include "battle/player/JovPlayerHandle.h"
#include "battle/player/SpawnContext.h"
#include "core/Singleton.h"
#include "core/events/Subscriptions.h"

#include <memory>
#include <span>
#include <vector>

namespace engine {
class Collider;
}

namespace varno {

class JovClientEvent;
class PlayerMirror;

// For GetPlayers. Of each pair, both bits or none let everybody through.
enum InquireFiliter : uint32_t {
    e_IF_OtherPlayers = 1,
    e_IF_HostPlayer = 2,
    e_IF_OnlyActor = 4,
    e_IF_OnlyTitan = 8,
    e_IF_OnlyAlive = 16,
    e_IF_OnlyDead = 32,
    e_IF_ALL = 0xFFFFFFFF
};

class JovPlayerManager final : public Singleton<JovPlayerManager> {
public:
    using EntityTable = OrderedMap<int32_t, std::unique_ptr<JovPlayerHandle>>;

    JovPlayerManager();
    ~JovPlayerManager() override;

    // ---- One battle

    // From now on the entities follow the server's models.
    void Register();
    // Stops that, and forgets all handles. The entities stay in their registry.
    void Release();

    // One who is there already stays as he is. None when the body cannot be built.
    Ref<JovPlayerHandle> SpawnPlayer(const SpawnContext& ctx);
    Ref<JovPlayerHandle> SpawnVehicle(const SpawnContext& ctx);
    // With their entities.
    void RemovePlayer(int32_t playerUid);
    void RemoveAllPlayers();

    // Who is not near enough to matter sleeps unseen; team mates never do.
    void UpdatePlayersAoi();
    // Catches up with what the server said while the link was down.
    void SyncRemotePlayers();
    void ForceSyncVehicle();
    // Offers it to every entity, and gives it back to its pool.
    void ProcessEvent(JovClientEvent* e);

    // ---- Finding

    const Ref<JovPlayerHandle>& HostPlayer() const { return m_hostPlayer; }
    // Known before he is spawned.
    int32_t HostPlayerID() const;
    Ref<JovPlayerHandle> GetPlayer(int32_t uid) const;
    Ref<JovPlayerHandle> GetPlayer(const Ref<Collider>& col) const;
    Ref<JovPlayerHandle> GetPlayerByObjID(uint8_t objID) const;
    // Of a vehicle or titan, its driver's. 0 is none.
    uint8_t GetPlayerObjIDFromUId(int32_t uid) const;

    // Calls cb(JovPlayerHandle&) for each.
    template<class ForeachCallback> void Foreach(ForeachCallback&& cb) const {
        for (const auto& [uid, handle] : m_entityTable) cb(*handle);
    }
    // The host's team without him, in the order of spawning.
    const std::vector<Ref<JovPlayerHandle>>& TeamMemberList() const { return m_teamPlayerList; }
    // The bots that this device moves. Asked every frame, so the lists are kept: good until the next call.
    const std::vector<int32_t>& GetAIPlayerUIdsManagedByHost();

    // ---- What can be hit

    // A collider belongs to the first who registers it.
    void RegisterCollide(const Ref<Collider>& col, int32_t playerUId);
    // In the order of their registration.
    std::span<const Ref<Collider>> GetPlayerCollides(int32_t uid) const;

    // ---- Not needed at the moment

    const EntityTable& GetEnitityTable() const { return m_entityTable; }
    std::vector<Ref<JovPlayerHandle>> GetPlayers(uint32_t filter) const;
    const std::vector<Ref<JovPlayerHandle>>& GetAIPlayerManagedByHost();
    bool IsCollideRegisted(const Ref<Collider>& col) const;

private:
    void Enrol(std::unique_ptr<JovPlayerHandle> handle, const SpawnContext& ctx);
    void ForgetHandles();

    // Bots rest while the link is down, and for good once the result is shown.
    void OnConnented();
    void OnClose();
    void OnSettlementReady();

    EntityTable m_entityTable;
    std::vector<Ref<JovPlayerHandle>> m_teamPlayerList;
    Ref<JovPlayerHandle> m_hostPlayer;
    OrderedMap<uint8_t, int32_t> m_objID2UId;
    OrderedMap<int32_t, int32_t> m_uidOfCollider; // by instance id
    OrderedMap<int32_t, std::vector<Ref<Collider>>> m_collidersOfUid;

    std::vector<int32_t> botUids;
    std::vector<Ref<JovPlayerHandle>> bots;
    std::unique_ptr<PlayerMirror> mirror;
    Subscriptions subscriptions;
};

} // namespace varno
