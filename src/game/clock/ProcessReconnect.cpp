#include "game/clock/ProcessReconnect.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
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

// Life and death he has from the record already.
void TakePosture(JovBasePlayerActivity& activity, const RemoteFightPlayerPM& record) {
    if (record.playerState == E_PLAYER_ST_DEAD || record.playerState == E_PLAYER_ST_REBORN) return;
    activity.master().SetPlayerState(static_cast<EPlayerState>(record.playerState));
    activity.SetMotionState(record.playerMotionState);
}

void ResumeInTheArena(JovAbstractPlayer& host) {
    const bool isDead = host.playerState() == E_PLAYER_ST_DEAD;
    CameraSystem::instance().Attach(host, isDead ? ECameraStateType::HumanDead : ECameraStateType::HumanNormal);
    if (!isDead) host.WeaponModule().Deploy();
}

void ResumeInTheAir(JovAbstractPlayer& host) {
    CameraSystem::instance().Attach(host, ECameraStateType::Parachuting);
    SoundManager::instance().PlayUISound(
        BattleSoundClipPreload::instance().GetAudioClip(BattleSoundClipPreload::E_OPEN_PARACHUTE));
    // The parachute waits for a first word of the stick.
    JovCommoncmdExtend::SendMove(host, Vec2(0, 0.1f));
}

void ResumeOnTheGround(JovAbstractPlayer& host, const RemoteFightPlayerPM& record) {
    constexpr int32_t noSlot = 0, firearmSlot = 1, meleeSlot = 3;
    if (record.activeWeaponSlot == noSlot || record.activeWeaponSlot == meleeSlot) {
        JovCommoncmd::SendChangeWeapon(host, firearmSlot);
    } else {
        host.WeaponModule().Deploy();
    }
    if (const Ref<JovEntityWrapper> vehicle = JovUtility::GetHostVehicleEx()) {
        CameraSystem::instance().Attach(*vehicle->master(), ECameraStateType::Vehicle);
    } else {
        CameraSystem::instance().Attach(host, ECameraStateType::HumanNormal);
    }
    CameraSystem::instance().SetCameraFarNear(false);
}

} // namespace

void ProcessReconnect(const z_SyncSnapShot& snapshot) {
    const Ref<JovPlayerHandle> handle = JovPlayerManager::instance().HostPlayer();
    if (!handle || !handle->isValid()) return;
    JovAbstractPlayer& host = *handle->playerEntity();
    auto& activity = static_cast<JovBasePlayerActivity&>(host.entityActivity());
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(host.entityUid);
    if (!record) return;

    const auto own = std::ranges::find(snapshot.Snapshots, host.entityUid, &z_ServerSnapShot::Uid);
    if (own == snapshot.Snapshots.end()) return;
    if (!activity.IsSteer()) {
        TakePosture(activity, *record);
        activity.SetEntityRotation(compressed_quaternion().FromI32ToQuaternion(own->quat));
        activity.SetEntityPosition(compressed_64bit_postion().FromI64ToVector(own->Pos));
    }

    if (host.gameState != E_PLAYER_GS_IN_GAME) return;
    if (!JovUtility::IsTitanMode()) UnderWaterEffect::AddToMainCamera();
    // His titan has drawn its weapon, and has the camera.
    if (activity.IsSeatTitan()) return CameraSystem::instance().SetCameraFarNear(false);
    if (JovUtility::IsTitanMode()) return ResumeInTheArena(host);
    if (host.playerState() == E_PLAYER_ST_PARACHUTING) {
        ResumeInTheAir(host);
    } else {
        ResumeOnTheGround(host, *record);
    }
}

} // namespace varno
