#include "game/clock/ProcessReconnect.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/Quantisers.h"
#include "protocol/Snapshot.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/UnderWaterEffect.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManager.h"

#include <algorithm>

namespace varno {

namespace {

// He came down without his link, and the server has him in the air still. Where he stands, it hears from him.
bool HasLanded(const JovAbstractPlayer& host, const RemoteFightPlayerPM& record) {
    return record.playerState == E_PLAYER_ST_PARACHUTING && host.playerState() != E_PLAYER_ST_PARACHUTING;
}

// Life and death he has from the record already. Nobody comes back looking through a scope: his thumb has let go.
void TakePosture(JovBasePlayerActivity& activity, const RemoteFightPlayerPM& record) {
    if (record.playerState == E_PLAYER_ST_DEAD || record.playerState == E_PLAYER_ST_REBORN) return;
    const bool wasFlying = activity.master().playerState() == E_PLAYER_ST_PARACHUTING;
    activity.master().SetPlayerState(static_cast<EPlayerState>(record.playerState));
    if (wasFlying && record.playerState != E_PLAYER_ST_PARACHUTING) {
        EventManager::instance().BroadCast(EventID::EVT_PARACHUTE_LANDED);
    }
    activity.SetMotionState(record.playerMotionState);
    activity.StopAim();
}

void TakePlace(JovBasePlayerActivity& activity, const z_ServerSnapShot& own) {
    activity.SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(own.quat));
    activity.SetEntityPosition(compressed_64bit_postion().FromI64ToVector(own.Pos));
}

ECameraStateType ViewOf(const JovAbstractPlayer& host) {
    if (host.playerState() == E_PLAYER_ST_DEAD) return ECameraStateType::HumanDead;
    return host.playerState() == E_PLAYER_ST_PARACHUTING ? ECameraStateType::Parachuting
                                                         : ECameraStateType::HumanNormal;
}

void TakeCamera(JovAbstractPlayer& host) {
    CameraSystem& camera = CameraSystem::instance();
    if (const Ref<JovEntityWrapper> vehicle = JovUtility::GetHostVehicleEx()) {
        // A titan has taken it when he was seated.
        if (!JovUtility::GetHostActionPointer()->IsOfTitan()) {
            camera.Attach(*vehicle->master(), ECameraStateType::Vehicle);
        }
    } else {
        camera.Attach(host, ViewOf(host));
    }
    camera.SetCameraFarNear(host.playerState() == E_PLAYER_ST_PARACHUTING);
}

// Neither the dead nor riders have one, and who swims needs both hands for it.
void TakeWeapon(JovAbstractPlayer& host, const RemoteFightPlayerPM& record) {
    constexpr int32_t noSlot = 0, firearmSlot = 1, meleeSlot = 3;
    const EPlayerState state = host.playerState();
    if (state == E_PLAYER_ST_DEAD || state == E_PLAYER_ST_SWIM || JovUtility::GetHostActionPointer()) return;
    const bool lacksOne = record.activeWeaponSlot == noSlot || record.activeWeaponSlot == meleeSlot;
    if (lacksOne && !JovUtility::IsTitanMode()) return JovCommoncmd::SendChangeWeapon(host, firearmSlot);
    host.WeaponModule().Deploy();
}

void ResumeFlight(JovAbstractPlayer& host) {
    SoundManager::instance().PlayUISound(
        BattleSoundClipPreload::instance().GetAudioClip(BattleSoundClipPreload::E_OPEN_PARACHUTE));
    // The parachute waits for a first word of the stick.
    JovCommoncmdExtend::SendMove(host, Vec2(0, 0.1f));
}

} // namespace

void ProcessReconnect(const z_SyncSnapShot& snapshot) {
    // Who has his result looks over the shoulder of a mate.
    if (JovGameplayFramework::instance().isGameEnd) return;
    const Ref<JovPlayerHandle> handle = JovPlayerManager::instance().HostPlayer();
    if (!handle || !handle->isValid()) return;
    JovAbstractPlayer& host = *handle->playerEntity();
    auto& activity = static_cast<JovBasePlayerActivity&>(host.entityActivity());
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(host.entityUid);
    const auto own = std::ranges::find(snapshot.Snapshots, host.entityUid, &z_ServerSnapShot::Uid);
    if (!record || own == snapshot.Snapshots.end()) return;

    // First how he stands and where, unless a seat has settled that: the camera looks from there.
    if (!activity.IsSteer() && !HasLanded(host, *record)) {
        TakePosture(activity, *record);
        TakePlace(activity, *own);
    }
    // He still flies in the plane, which has the camera.
    if (host.gameState != E_PLAYER_GS_IN_GAME) return;
    if (!JovUtility::IsTitanMode()) UnderWaterEffect::AddToMainCamera();
    TakeCamera(host);
    // Last the hands, whose weapon may have a view of its own.
    host.playerState() == E_PLAYER_ST_PARACHUTING ? ResumeFlight(host) : TakeWeapon(host, *record);
}

} // namespace varno
