/*
 * Looks in each late frame for the nearest enemy whose frame holds the crosshair, and lets
 * progress grow while there is one. OnLateFrame first finds the candidate, then FollowLock sets
 * curState and the frame, and only then does MakeProgress count, since it depends on that state.
 * When the enemy slips out, the lock outlives him for a while and progress runs back instead of
 * dropping to zero. OnActive supplies the weapon system and the launcher, without which no frame
 * is worked on.
 */
#include "hud/titan/BattleLockPanelOld.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/player/JovPlayerManager.h"
#include "core/objects/LayerMaskCache.h"
#include "core/values/Fraction.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/OverWorldPoint.h"
#include "view/crosshair/JovCrosshairCtrl.h"

namespace varno {

DESCRIBE(BattleLockPanelOld, UIComponent) {}

bool BattleLockPanelOld::Init() {
    area = Widget<Rectangle>(Object());
    frame = Widget<Rectangle>(EWidget::Frame);
    frame->Object().SetActive(false);
    return true;
}

void BattleLockPanelOld::RegisterListener() {
    Listen(EventID::BattleLockPanel_Active, &BattleLockPanelOld::OnActive);
    // An empty reference clears both weaponSystem and launcher, so OnLateFrame returns at once
    // until the next activation.
    Listen(EventID::BattleLockPanel_Freeze, [this] { OnActive({}); });
    Listen(EventID::BattleLockPanel_Reset_Lock, &BattleLockPanelOld::ResetLock);
    Listen(EventID::BattleLockPanel_Shoot, &BattleLockPanelOld::OnShoot);
    Listen(EventID::Weapon_Reload, [this](int32_t uid, int32_t) {
        if (weaponSystem && uid == weaponSystem->ownerUid()) progress = 0;
    });
}

void BattleLockPanelOld::OnActive(const Ref<JovAbstractWeaponSystem>& weapons) {
    weaponSystem = weapons;
    launcher = weapons ? weapons->GetWeaponData(weapons->GetCurrentWeaponSlotIndex()) : nullptr;
    ResetLock();
}

void BattleLockPanelOld::ResetLock() {
    curState = EState::None;
    progress = 0;
    locked = nullptr;
    frame->Object().SetActive(false);
    JovCrosshairCtrl::instance().SetFill(0);
}

void BattleLockPanelOld::OnShoot() {
    if (!weaponSystem || !weaponSystem->CurrentWeaponCanShoot()) return;
    // Without a lock the shot leaves with no target. If Shoot reports failure, progress stays
    // where it is, so MakeProgress can try again in the next frame.
    if (weaponSystem->Shoot({.target = locked ? locked->cachedTrans() : nullptr})) progress = 0;
}

// ---- Who can be locked

auto BattleLockPanelOld::CellOf(const Ref<JovAbstractPlayer>& body) const -> std::optional<LockCell> {
    constexpr float baseCoe = 2600, actorHeight = 1, titanHeight = 3.3f;
    if (!body || !body->InAOI() || !body->cachedTrans() || !body->cachedTrans()->ActiveInTree()) return {};
    const bool isTitan = body->IsVehicle();
    // A titan counts only while it is driven, a man as long as he is not dead.
    if (isTitan ? body->vehicleState() != E_VEHICLE_ST_IN_DRIVEN : body->playerState() == E_PLAYER_ST_DEAD) return {};

    const Vec3 anchor = body->cachedTrans()->Position() + Up * (isTitan ? titanHeight : actorHeight);
    const std::optional<Vec2> place = OverWorldPoint(*area, anchor);
    if (!place) return {};
    const float height = isTitan ? launcher->mAimFrameSizeTitan : launcher->mAimFrameSizeHuman;
    const float distance = glm::distance(anchor, CameraSystem::instance().CameraTrans()->Position());
    // The width shrinks with the distance. For a size of 2 and a rate of 1, it is 2600 * 2 / 26 =
    // 200 at 26 metres and 100 at 52, before the limits are applied. Should the limits contradict
    // each other, the maximum wins.
    const float wanted = Fraction(baseCoe * height, distance * launcher->mAimFrameSizeRate);
    const float width = std::min(std::max(wanted, launcher->mAimFrameMinSize), launcher->mAimFrameMaxSize);
    return LockCell{body, anchor, height, distance, *place, {width, width * launcher->mAimFrameSizeRate}};
}

// It is enough that his middle is seen, or a shoulder over his cover.
bool BattleLockPanelOld::IsInCursor(const LockCell& cell) const {
    constexpr uint32_t layers = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit);
    // The comparison on the screen comes first, so rays are cast only for an enemy whose frame
    // holds the crosshair.
    if (std::abs(cell.place.x) > cell.size.x / 2 || std::abs(cell.place.y) > cell.size.y / 2) return false;
    const GameObject& camera = *CameraSystem::instance().CameraTrans();
    const Vec3 up = camera.Up() * cell.height;
    // Half the width that belongs to this height, in the proportions of the frame: a height of 2
    // at a rate of 2 gives 2 / 4 = 0.5 to either side.
    const Vec3 aside = camera.Right() * Fraction(cell.height, 2 * launcher->mAimFrameSizeRate);
    for (const Vec3& probe : {Vec3(0), up + aside, up - aside, (up + aside) / 2.0f, (up - aside) / 2.0f}) {
        const Vec3 way = cell.anchor + probe - camera.Position();
        // The ray ends at the probe or at miRange, whichever is nearer. Hitting nothing on that
        // way counts as seen, and so does hitting any player's collider.
        const float reach = std::min(glm::length(way), static_cast<float>(launcher->miRange));
        const std::optional<Hit> hit = Physics::CastRay(camera.Position(), Normalize(way), reach, layers);
        if (!hit || JovPlayerManager::instance().GetPlayer(hit->collider)) return true;
    }
    return false;
}

auto BattleLockPanelOld::FindCandidate() const -> std::optional<LockCell> {
    std::optional<LockCell> nearest;
    for (const auto& [uid, record] : Models().FightScenePM()->remotePlayers) {
        if (uid == JovUtility::GetHostPlayerId() || JovUtility::IsHostTeam(uid)) continue;
        // An enemy with an active titan is represented by it alone, so he never competes with his
        // own titan for the lock.
        const int32_t bodyUid = record->spawnTitan->isActive ? record->spawnTitan->uid : uid;
        const std::optional<LockCell> cell = CellOf(JovEntityManager::instance().GetEntity(bodyUid));
        // The distance is compared before IsInCursor, which spares the rays for an enemy who is
        // farther away than the best one so far.
        if (cell && (!nearest || cell->distance < nearest->distance) && IsInCursor(*cell)) nearest = cell;
    }
    return nearest;
}

// ---- Each frame, when the camera has its place

void BattleLockPanelOld::OnLateFrame() {
    if (!weaponSystem || !launcher) return;
    const std::optional<LockCell> candidate = FindCandidate();
    // Only a different enemy starts the lock afresh. With no candidate, locked is left alone and
    // runs out in FollowLock.
    if (candidate && candidate->body != locked) {
        ResetLock();
        locked = candidate->body;
    }
    FollowLock(candidate.has_value(), Time::Delta());
    const Ref<JovCrosshairView> crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair;
    if (crosshair && JovUtility::IsTitanMode()) crosshair->ChangeColor(candidate.has_value());
    if (weaponSystem->CurrentWeaponCanShoot()) MakeProgress(Time::Delta());
    JovCrosshairCtrl::instance().SetFill(progress);
}

void BattleLockPanelOld::FollowLock(bool isInCursor, float deltaTime) {
    if (isInCursor) {
        curState = EState::Inc;
    } else if (curState == EState::Inc) {
        curState = EState::Dec;
    }
    // Refilled in each frame in which he is in the cursor, and run down afterwards: with
    // mAimFrameGone at 0.5 the frame stays for about half a second. It goes earlier when CellOf no
    // longer yields a cell, for instance because he died.
    curTime = isInCursor ? launcher->mAimFrameGone : curTime - deltaTime;
    const std::optional<LockCell> cell = curTime >= 0 ? CellOf(locked) : std::nullopt;
    frame->Object().SetActive(cell.has_value());
    if (!cell) {
        // curState is left as it is, so in Dec progress goes on sinking after the frame is gone,
        // until MakeProgress resets the lock.
        locked = nullptr;
        return;
    }
    frame->SetAnchoredPosition(cell->place);
    frame->SetSize(cell->size);
}

// What takes no time is over in the first frame.
void BattleLockPanelOld::MakeProgress(float deltaTime) {
    // Progress runs from 0 to 1, so a share of 2 passes either end at once. With 2 seconds to lock
    // and a frame of 0.02, each frame adds 0.01.
    const auto shareOf = [deltaTime](float seconds) { return seconds > 0 ? deltaTime / seconds : 2; };
    // A successful shot puts progress back to 0 but leaves the state at Inc, so the next volley
    // builds up on the same enemy.
    if (curState == EState::Inc && (progress += shareOf(launcher->mAimLockTime)) > 1) OnShoot();
    if (curState == EState::Dec && (progress -= shareOf(launcher->mAimCancelLockTime)) < 0) ResetLock();
}

} // namespace varno
