/*
 * Runs each boarding as a routine, with an entry in boardings under the titan's uid for as long as
 * it lasts. PlaySpawnTitan makes the entry and starts Board, which takes the controls, waits out
 * the fall, seats the pilot, waits for the camera, calls End and draws the weapon. BreakOff cuts
 * this short, using the same End, and gives a pilot who is not seated yet his controls back. The
 * calls that act at once go through BreakOff first, so that no routine is left to seat someone
 * afterwards.
 */
#include "battle/titan/JovSequence.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/titan/MechEntityWrapper.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/JovVehicleWeaponModule.h"
#include "core/events/EventManager.h"
#include "core/pool/ObjectPool.h"
#include "engine/time/Routine.h"
#include "game/commands/JovCommoncmd.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "ui/UIWindowManager.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/ParticleRemover.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

namespace varno {

DESCRIBE(JovSequence, Component) {}

namespace {

// From the moment in which he is seated to the end of the camera's flight.
constexpr float secondsOfRising = 1.75f;

void ShowUIRoot(bool shown) {
    if (UIWindowManager::HasInstance() && UIWindowManager::instance().m_uiRoot) {
        UIWindowManager::instance().m_uiRoot->SetActive(shown);
    }
}

void PlayTitanEffect(BattlePrefabPreload::E_PREFAB_ID id, Vec3 pos) {
    if (const auto effect = BattlePrefabPreload::instance().GetPrefab(id)) {
        // An instance from the pool may still carry the remover of an earlier use, and must not
        // get a second one.
        ObjectPool::Instantiate(*effect, pos, Quat(1, 0, 0, 0)).GetOrAdd<ParticleRemover>();
    }
}

// Runs for the host only. End shows the interface again; the weapon and the camera come back in
// BreakOff, unless he sits in the titan by then.
void TakeControlsFrom(JovAbstractPlayer& player, JovAbstractPlayer& titan) {
    constexpr float blendIn = 0.3f;
    // First, since a sight that is lowered moves the camera.
    player.WeaponModule().Holster();
    EventManager::instance().BroadCast(EventID::Joystick_Force_Cancel);
    EventManager::instance().BroadCast(EventID::Battle_Stop_AutoRun);
    ShowUIRoot(false);
    CameraSystem::instance().Attach(titan, ECameraStateType::TitanNormal);
    CameraSystem::instance().StartSummonAnim(*titan.cachedTrans(), blendIn);
}

void SeatPilot(JovAbstractPlayer& player, JovAbstractPlayer& titan) {
    if (const Ref<ActionPoint>& seat = titan.playerController()->SteerPoint()) seat->OnEnter(player.playerController());
}

// In a titan match the weapon is 0, and only the pilot's own client asks for it, while the others
// change it locally. Elsewhere the record decides: an active weapon of 2 is drawn locally, and a
// negative one means that none is out yet, so weapon 0 is asked for.
void DrawTitansWeapon(JovAbstractPlayer& player, JovAbstractPlayer& titan) {
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(titan.entityUid);
    if (!record) return;
    const int32_t slot = JovUtility::IsTitanMode() ? 0 : record->activeWeapon;
    const bool asks = JovUtility::IsTitanMode() ? player.playerController()->isLocal() : slot < 0;
    asks ? JovCommoncmd::SendChangeWeapon(titan, 0) : JovUtility::ChangeWeaponAndDeployLocally(titan, slot);
}

} // namespace

// ---- Staged

void JovSequence::PlaySpawnTitan(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf) {
    // An earlier boarding of the same titan has to end first, since there is one entry for each
    // uid.
    BreakOff(titan);
    boardings[titan.entityUid] = {&player, &titan, bSelf};
    const RoutineHandle routine = StartRoutine(Board(&player, &titan, bSelf));
    // The entry went in before the start, so that End can find it whenever the routine gets there.
    // It is looked up again for the handle, since it may be gone by now.
    if (Boarding* boarding = boardings.Find(titan.entityUid)) boarding->routine = routine;
}

Routine JovSequence::Board(Ref<JovAbstractPlayer> player, Ref<JovAbstractPlayer> titan, bool bSelf) {
    // Kept by value, because End needs it after the waits, when the titan itself may no longer
    // exist.
    const int32_t titanUid = titan->entityUid;
    // If the camera's flight takes 5 seconds, the fall gets 3.25 and the rest 1.75. A flight
    // shorter than 1.75 leaves no fall, and the whole then lasts 1.75.
    const float secondsOfFall = std::max(CameraSystem::instance().SummonAnimLength() - secondsOfRising, 0.0f);
    const bool falls = JovUtility::IsTitanMode();
    if (bSelf) TakeControlsFrom(*player, *titan);
    if (falls) {
        PlaySoundDrop(titan->cachedTrans());
        // The body gets the same time as the wait below, so that it lands when the dust rises and
        // the pilot is seated. Outside a titan match the wait is as long, but nothing falls.
        if (MechEntityWrapper* body = MechEntityWrapper::Of(titan)) body->StartSummon(secondsOfFall);
    }
    if (const Ref<JovEntityHandler>& figure = player->entityHandler(); figure && figure->AnimatorHandler()) {
        figure->AnimatorHandler()->Fire(JovAnimatorHandler::Summon);
    }
    player->playerController()->EnableAI(false);
    co_await Seconds(secondsOfFall);

    // A substitute may have taken his place meanwhile.
    if (player && titan) {
        if (falls) TitanArrive(titan->cachedTrans()->Position(), bSelf);
        SeatPilot(*player, *titan);
    }
    co_await Seconds(secondsOfRising);

    // Outside the check for the two of them: the entry must go and the interface come back even if
    // the pilot or the titan has vanished.
    End(titanUid);
    if (player && titan) DrawTitansWeapon(*player, *titan);
}

void JovSequence::End(int32_t titanUid) {
    // Copied, since the next line destroys the entry. The uid must be in the table.
    const Boarding boarding = boardings.At(titanUid);
    boardings.Remove(titanUid);
    if (boarding.bSelf) ShowUIRoot(true);
    if (MechEntityWrapper* body = MechEntityWrapper::Of(boarding.titan)) body->EndSummon();
}

void JovSequence::BreakOff(const JovAbstractPlayer& titan) {
    if (!boardings.Contains(titan.entityUid)) return;
    const Boarding boarding = boardings.At(titan.entityUid);
    // Stopped before End, or the routine would later call End again for an entry that is gone.
    StopRoutine(boarding.routine);
    End(titan.entityUid);

    // One who sits already is given all back when he gets out.
    const Ref<JovAbstractPlayer>& player = boarding.player;
    if (!player || player->playerController()->actionPointer || player->playerState() == E_PLAYER_ST_DEAD) return;
    player->playerController()->Reset();
    // Only the host had his weapon put away and his camera taken, so for the others Reset is
    // enough.
    if (!boarding.bSelf) return;
    player->WeaponModule().Deploy();
    CameraSystem::instance().Attach(*player, ECameraStateType::HumanNormal);
}

void JovSequence::SequenceStopCorountine() {
    StopRoutines();
    for (const auto& [uid, boarding] : boardings) End(uid);
}

// ---- At once

void JovSequence::SyncPlaySpawnTitan(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf) {
    // A staged boarding that is still under way would seat its pilot later on.
    BreakOff(titan);
    titan.SetInAOI(true);
    if (bSelf) player.WeaponModule().Holster();
    SeatPilot(player, titan);
    if (bSelf) CameraSystem::instance().Attach(titan, ECameraStateType::TitanNormal);
}

void JovSequence::SyncPlaySpawnExplosion(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf) {
    BreakOff(titan);
    // A pilot who had not reached the seat has been dealt with by BreakOff. Only one who really
    // steers this titan is let out here.
    if (titan.playerController()->Steer() != player.playerController()) return;
    titan.playerController()->SteerPoint()->OnExit();
    if (bSelf) CameraSystem::instance().Attach(player, ECameraStateType::HumanNormal);
}

void JovSequence::PlaySpawnExplosion(JovAbstractPlayer& player, JovAbstractPlayer& titan, bool bSelf) {
    const Vec3 place = titan.cachedTrans()->Position();
    PlayTitanExplosionEfx(place);
    SyncPlaySpawnExplosion(player, titan, bSelf);
    player.entityActivity().SetEntityPosition(place);
    player.entityActivity().SetEntityRotation(titan.cachedTrans()->Rotation());
}

// ---- Effects

void JovSequence::ShowPlayer(GameObject& player, bool bShow) { player.SetActive(bShow); }

void JovSequence::PlayTitanSpawnEfx(Vec3 pos) { PlayTitanEffect(BattlePrefabPreload::E_TITAN_DROP, pos); }

void JovSequence::PlaySoundDrop(const Ref<GameObject>& titan) {
    SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_TITAN_DROP, titan);
}

void JovSequence::PlayTitanExplosionEfx(Vec3 pos) {
    PlayTitanEffect(BattlePrefabPreload::E_EXPLOSION, pos);
    SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_TITAN_EXPLOSION, pos);
}

void JovSequence::TitanArrive(Vec3 pos, bool bSelf) {
    PlayTitanSpawnEfx(pos);
    SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_TITAN_WALK, pos);
    // Whoever aims beside it must not miss by it.
    if (bSelf) CameraSystem::instance().ShakeCamera(6, 1, 0.2f);
}

} // namespace varno
