/*
 * Fires one shot for each call while the clip lasts: a cartridge goes, the effects play, the time
 * of the next attack is set, and the owner is handed a shoot event.
 */
#include "battle/spare/JovWeaponAk47.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

void JovWeaponAk47::PrimaryAttack(const ShootArgs&) {
    if (!mOwner) return;
    // An empty clip makes no event and plays no shot; DryFire only moves the next attack on by
    // 0.15 seconds, against 0.1 after a real shot.
    if (m_iClip1 < 1) return DryFire();
    --m_iClip1;
    WeaponSound(JovWeaponData::E_SHOOT);
    PlayMuzzleFlash();
    PlayWeaponPrimaryAttackAnim();
    m_flNextPrimaryAttack = GameTime() + 0.1f;

    const Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_shoot);
    e->Set(EntityShootArgs::openScope, mOwner->entityHandler() && mOwner->entityHandler()->IsOpenScope());
    mOwner->ProcessEvent(*e);
    if (mOwner->IsLocalPlayer()) KickBack();
    SetWeaponIdleTime(GameTime() + 10);
}

} // namespace varno
