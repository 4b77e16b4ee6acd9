// What is seen and heard of a firearm's shot, be it fired here or reported by the server.

#include "battle/weapon/JovBaseHotWeapon.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/player/JovPlayerManager.h"
#include "core/pool/ObjectPool.h"
#include "game/clock/JovPhysics.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/utility/Bearings.h"
#include "game/utility/FightMode.h"
#include "view/effects/DecalManager.h"
#include "view/effects/ParticleRemover.h"
#include "view/effects/ShotTracer.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

namespace varno {

namespace {

void PlayEffectAt(const Shared<const GameObject>& effect, const Ref<GameObject>& point, bool follows) {
    // Nothing would end it on a figure that sleeps.
    if (!effect || !point || !point->ActiveInTree()) return;
    const Quat rotation = point->Rotation() * effect->LocalRotation();
    ObjectPool::Instantiate(*effect, point->Position(), rotation, follows ? point.Get() : nullptr)
        .GetOrAdd<ParticleRemover>();
}

} // namespace

void JovBaseHotWeapon::ShootRemote() {
    constexpr float farthest = 500;
    if (!mView || !mOwner || !JovUtility::CheckDistance(mView->Object().Position(), farthest)) return;
    if (mWeaponAttr->mbEffect) PlayMuzzleFlash();

    const Vec3 view = mOwner->entityActivity().viewDir();
    for (int32_t pellet = 0; pellet < mWeaponData->miBulletCount && mDecalRayHit.size() < mciMaxDecal; ++pellet) {
        const Vec3 direction = ApplySpread(view, mWeaponAttr->mfSpread);
        NoteTracer(direction,
                   JovUtility::IsTitanMode() ? PlayDecalEfxRemote(direction, false) : PlayDecalEfx(direction, true));
    }
    WeaponSound(JovWeaponData::E_SHOOT, mWeaponAttr->mfSoundVolume);
    PlayWeaponPrimaryAttackAnim();
}

void JovBaseHotWeapon::LateFrameTick(float) {
    if (std::exchange(mbMuzzleDirty, false) && mView) {
        PlayEffectAt(mWeaponData->GetMuzzlePrefab(), mView->mMuzzlePoint, true);
    }
    ShowTracers();
    if (!mDecalRayHit.empty()) PlayDecalInternal();
    mWeaponAttr->UpdateAttribute();
}

// ---- At the weapon

void JovBaseHotWeapon::PlaySmokeEfx() {
    if (mView) PlayEffectAt(mWeaponData->GetSmokePrefab(), mView->mSmokePoint, false);
}

void JovBaseHotWeapon::PlayShellEfx() {
    if (mView) PlayEffectAt(mWeaponData->GetShellPrefab(), mView->mShellPoint, false);
}

// ---- On the way

void JovBaseHotWeapon::NoteTracer(Vec3 direction, const std::optional<Hit>& hit) {
    if (tracerEnds.size() >= mciMaxDecal || !IsInHands()) return;
    tracerEnds.push_back(hit ? hit->point
                             : mOwner->playerController()->muzzlePos() + direction * static_cast<float>(GetRange()));
}

void JovBaseHotWeapon::ShowTracers() {
    if (mView && mView->mMuzzlePoint && mView->Shown()) {
        for (const Vec3& end : tracerEnds) ShotTracer::Fly(mView->mMuzzlePoint->Position(), end);
    }
    tracerEnds.clear();
}

// ---- Where it hits

std::optional<Hit> JovBaseHotWeapon::Probe(Vec3 origin, Vec3 direction, float length) const {
    constexpr float beyond = 0.05f;
    for (float from = length;;) {
        const std::optional<Hit> hit = JovPhysics::instance().Raycast(
            origin + direction * from, direction, static_cast<float>(GetRange()), mWeaponData->miDecalLayerMask);
        // A bot's own hands are on the layer of those whom he shoots at.
        const bool ownHands =
            hit && mOwner && mOwner->Owner && JovPlayerManager::instance().GetPlayer(hit->collider) == mOwner->Owner;
        if (!ownHands) return hit;
        from += hit->distance + beyond;
    }
}

std::optional<Hit> JovBaseHotWeapon::PlayDecalEfx(Vec3 direction, bool playSound, float length) {
    return mOwner ? PlayDecalEfx(mOwner->playerController()->muzzlePos(), direction, playSound, length) : std::nullopt;
}

std::optional<Hit> JovBaseHotWeapon::PlayDecalEfx(Vec3 origin, Vec3 direction, bool playSound, float length) {
    const std::optional<Hit> hit = Probe(origin, direction, length);
    if (hit) PlayDecal(*hit, playSound);
    return hit;
}

std::optional<Hit> JovBaseHotWeapon::PlayDecalEfxRemote(Vec3 direction, bool playSound, float length) {
    constexpr float nearThePlayer = 20;
    if (!mOwner) return {};
    const std::optional<Hit> hit = Probe(mOwner->playerController()->muzzlePos(), direction, length);
    if (hit && JovUtility::CheckDistance(hit->point, nearThePlayer)) PlayDecal(*hit, playSound);
    return hit;
}

void JovBaseHotWeapon::PlayDecal(const Hit& hit, bool playSound) {
    if (mDecalRayHit.size() < mciMaxDecal) mDecalRayHit.push_back(hit);
    mbDecalPlaySound = playSound;
}

// People bleed when the server says that they were hit.
void JovBaseHotWeapon::PlayDecalInternal() {
    static const int32_t armour = Layers::Find("Vehicle"), people = Layers::Find("RemoteCollider");
    for (const Hit& hit : mDecalRayHit) {
        if (!hit.collider || hit.collider->Object().Layer() == people) continue;
        GameObject& struck = hit.collider->Object();
        if (struck.Layer() != armour) {
            PlayBulletHole(hit, mbDecalPlaySound);
        } else if (const auto sparks = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_CAR_SPARKLE)) {
            ObjectPool::Instantiate(*sparks, hit.point, LookRotation(hit.normal), &struck);
        }
    }
    mDecalRayHit.clear();
}

void JovBaseHotWeapon::PlayBulletHole(const Hit& hit, bool playSound) {
    Shared<const GameObject> hole = mWeaponData->GetDecalPrefab();
    if (!hole) hole = BattlePrefabPreload::instance().GetZevavPrefab("Exporter/Common/Effect/bullet_hole");
    if (!hole || !hit.collider) return;
    const Ref<GameObject> decal = DecalManager::Add(
        *hole, hit.point + hit.normal * 0.02f, hole->Rotation() * LookRotation(hit.normal), &hit.collider->Object());
    // By its place, or each of a hundred holes would get channels of its own.
    if (decal && playSound) SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_BULLET_HIT, hit.point);
}

} // namespace varno
