/*
 * Shows the end of a vehicle: a fire, created once at the burning point and from then on only
 * switched on and off, and a blast with its sound, after which the models are darkened and the
 * fire goes out. All three methods share the one fire object.
 */
#include "battle/vehicle/JovVehicleEffect.h"

#include "battle/vehicle/ActionPoint.h"
#include "core/pool/ObjectPool.h"
#include "engine/model/Model.h"
#include "engine/particles/ParticleSystem.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/utility/Bearings.h"
#include "view/effects/ParticleRemover.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

namespace varno {

DESCRIBE(JovVehicleEffect, Component) { fields("mBurningPoint", &JovVehicleEffect::mBurningPoint); }

void JovVehicleEffect::PlayBurningEffect() {
    using Preload = BattlePrefabPreload;
    if (mBurningEfx && mBurningEfx->Active()) return;
    if (!mBurningEfx) {
        // Chosen at the first burning and kept, so wheelCount must be set before: 2 gives the
        // motorcycle's fire, other counts the car's.
        const auto fire =
            Preload::instance().GetPrefab(wheelCount == 2 ? Preload::E_MOTO_BURNING : Preload::E_CAR_BURNING);
        if (!fire || !mBurningPoint) return;
        mBurningEfx =
            &ObjectPool::Instantiate(*fire, mBurningPoint->Position(), mBurningPoint->Rotation(), mBurningPoint.Get());
    }
    mBurningEfx->SetActive(true);
    if (const auto flames = mBurningEfx->GetBelow<ParticleSystem>()) flames->Play();
}

void JovVehicleEffect::StopBurning() {
    if (mBurningEfx) mBurningEfx->SetActive(false);
}

void JovVehicleEffect::PlayExplosion(bool bPlayEfx) {
    constexpr float seenTo = 300;
    const Vec3 place = Object().Position();
    const auto blast = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_EXPLOSION);
    // The sound depends on the same condition as the blast; the darkening below does not.
    if (bPlayEfx && blast && JovUtility::CheckDistance(place, seenTo)) {
        ObjectPool::Instantiate(*blast, place, Quat(1, 0, 0, 0)).GetOrAdd<ParticleRemover>();
        SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_EXPLOSION, place);
    }

    for (const Ref<Model>& part : Object().GetAllBelow<Model>()) {
        // An ActionPoint above a model marks it as belonging to someone in a seat, whose colour
        // must stay.
        const bool isOfRider = bool(part->Object().GetAbove<ActionPoint>());
        if (!isOfRider) part->OwnMaterial()->SetColor(Material::color, {0.33f, 0.31f, 0.32f, 1});
    }
    StopBurning();
}

} // namespace varno
