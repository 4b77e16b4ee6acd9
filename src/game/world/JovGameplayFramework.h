#pragma once

// The world of the battle: it spawns whom the loaders name, sets the match going, and takes away those who have died or
// left. The start scene brings it along, and it serves one battle after the other.
//
//     JovGameplayFramework::instance().ProcessEvent(e_ClientGameplayEvt_InitalGame);

#include "core/MonoSingleton.h"
#include "core/time/JovStopWatch.h"
#include "game/world/EClientGameplayEvent.h"
#include "game/world/ItemReactions.h"
#include "game/world/PlayerReactions.h"

#include <vector>

namespace varno {

class JovAirdropSmoke;
class JovAirPlane;
class JovBulletSystem;
class JovClientEvent;
class JovDamageArea;
class JovPlayerHandle;
struct SpawnContext;

class JovGameplayFramework final : public MonoSingleton<JovGameplayFramework> {
public:
    JovGameplayFramework();
    ~JovGameplayFramework() override;

    // At once. The event stays the sender's.
    void ProcessEvent(const JovClientEvent& e);
    // One without values.
    void ProcessEvent(EClientGameplayEvent eventID);
    // What lies on the ground follows the server from now on, which may be before the battle starts.
    void FollowItems() { itemReactions.Register(); }
    // Undoes the start of the battle.
    void Uninit();

    // He is seen for five seconds more.
    void RemoveLater(int32_t playerUid);
    // Puts somebody who is coming back to life on the ground where the server wants him.
    void PlayerReborn(int32_t uid) { PlayerReactions::PlayerReborn(uid); }
    // None once it has flown, and in matches without one.
    Ref<GameObject> AirplaneObject() const;

    void OnStep() override;
    void OnFrame() override;

    // The host has his result, or there is no battle: nothing of his is uploaded.
    bool isGameEnd = true;
    // Nobody of his team fights on either: a lost link stays lost.
    bool isDecided = true;
    // From the loader that has made them.
    Ref<JovAirPlane> m_airplane;
    Ref<JovDamageArea> m_damageArea;
    // From the start of the battle.
    Ref<JovAirdropSmoke> m_airdropSmoke;

private:
    struct PlayerDelayRemovalContext {
        int32_t playerUid = 0;
        JovStopWatch m_watch;
    };

    void Init() override;
    void UnInit() override { Uninit(); }

    Ref<JovPlayerHandle> Spawn(const SpawnContext& ctx);
    void InitalGame();
    void SpawnAirPlane();
    static void SpawnPlayer();
    void SyncReconnectionData();
    void AddBullet(const JovClientEvent& e, int32_t weaponSlot, int32_t zevavNodeRId);

    void CheckDead(JovPlayerHandle& player);
    void RemoveThoseDue();

    PlayerReactions playerReactions;
    std::unique_ptr<JovBulletSystem> m_bulletSystem; // while a battle runs
    ItemReactions itemReactions;
    std::vector<PlayerDelayRemovalContext> m_playerRemovalList;
};

} // namespace varno
