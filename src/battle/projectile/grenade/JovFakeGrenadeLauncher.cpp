/*
 * Makes a weapon of whatever grenade is loaded into it. AttachPickableObject builds a projectile
 * prototype from the item, PickUp puts the item into the owner's hand, and Shoot or ShootRemote
 * send off a projectile spawned from the prototype, recycle the item and empty the slot. A throw
 * on this device is also submitted as an event, while one from elsewhere is only flown. Both ways
 * of throwing use mOwner unchecked, so PickUp must have set it before.
 */
#include "battle/projectile/grenade/JovFakeGrenadeLauncher.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/projectile/JovBaseGrenadeBullet.h"
#include "battle/projectile/JovBulletSystem.h"
#include "battle/projectile/grenade/JovBaseGrenade.h"
#include "battle/weapon/JovWeaponModule.h"
#include "engine/object/Layers.h"
#include "game/commands/JovLocalEventService.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

int32_t JovFakeGrenadeLauncher::GetWeaponType() const {
    constexpr int32_t thrownGrenade = 16;
    return thrownGrenade;
}

E_WEAPON_SUB_STATE JovFakeGrenadeLauncher::GetCombatWeaponState() const {
    // A holstered grenade is still loaded, and GetClip1 still gives 1, but it is not ready until
    // Deploy puts it back in the hand.
    const bool isReady = m_grenadeInstance && m_grenadeInstance->IsHanded();
    return isReady ? E_WEAPON_SUB_STATE::E_READY : E_WEAPON_SUB_STATE::E_NONE;
}

int32_t JovFakeGrenadeLauncher::GetRestAmmoCount() const {
    if (!m_grenadeInstance || !mOwner) return 0;
    for (const auto& [key, item] : Models().FightPlayerPM()->backpack->items) {
        // Found by rid, not by uid: the first entry of that kind gives the count.
        if (item->rid == miRid) return item->count;
    }
    return 0;
}

// ---- Carrying

Ref<ItemEntity> JovFakeGrenadeLauncher::AttachPickableObject(const Ref<ItemEntity>& item) {
    const Ref<JovBaseGrenade> grenade = ItemAs<JovBaseGrenade>(item);
    if (!grenade) return {};
    const Shared<JovBaseGrenadeBullet> prototype = MakeShared<JovBaseGrenadeBullet>();
    prototype->Initialize(grenade->GrenadeData());
    prototype->customExplosionCb = {grenade.Get(), &JovBaseGrenade::Explode};
    m_bulletEntity = prototype;

    // The grenade loaded before goes back to the caller, who has to deal with it; here it is
    // neither hidden nor dropped.
    const Ref<ItemEntity> before = m_grenadeInstance;
    Hold(grenade);
    return before;
}

// Keeps rid and uid in step with the grenade, both 0 when there is none. Change m_grenadeInstance
// only through this.
void JovFakeGrenadeLauncher::Hold(const Ref<JovBaseGrenade>& grenade) {
    m_grenadeInstance = grenade;
    miRid = grenade ? grenade->Rid() : 0;
    miUid = grenade ? grenade->Uid() : 0;
}

void JovFakeGrenadeLauncher::PickUp(JovAbstractPlayer& player) {
    mOwner = &player;
    SetWeaponState(E_WEAPON_STATE::E_WEAPON_IS_CARRIED_BY_PLAYER);
    meState = E_PICKUP;
    Hold(m_grenadeInstance);
    if (!m_grenadeInstance) return;
    m_grenadeInstance->PickUp(player);
    // The arm is still swinging from the last throw. After a throw at 10.0 swingsUntil is 10.5, so
    // a grenade taken at 10.2 appears 0.3 seconds later.
    if (GameTime() < swingsUntil) m_grenadeInstance->ShowLater(swingsUntil - GameTime());
}

void JovFakeGrenadeLauncher::Deploy() {
    if (mOwner) PickUp(*mOwner);
}

void JovFakeGrenadeLauncher::Holster() {
    if (m_grenadeInstance) m_grenadeInstance->Hide();
}

void JovFakeGrenadeLauncher::Drop(Vec3 offset) {
    if (m_grenadeInstance) m_grenadeInstance->Drop(offset);
    Hold(nullptr);
}

// ---- Throwing

bool JovFakeGrenadeLauncher::Shoot(Vec3 point, Vec3 dir, const ShootArgs&) {
    if (!m_grenadeInstance) return false;
    // Drawn once for each throw, after the check for a grenade, so that an empty slot uses up no
    // id. The event and the projectile must carry the same one.
    const int32_t actionId = JovBulletSystem::getCyclingActionId(mOwner->entityUid);
    Lent<JovClientEvent> e = JovClientEvent::New(e_event_generic_weapon_shoot);
    e->Set(GenericWeaponShootArgs::slotIndex, JovWeaponModule::GrenadeSlot);
    e->Set(GenericWeaponShootArgs::shootDir, compressed_quaternion().QuaternionToI32(LookRotation(dir)));
    e->Set(GenericWeaponShootArgs::actionId, actionId);
    JovLocalEventService::SubmitLocalEvent(*mOwner, std::move(e));
    Throw(point, dir, actionId, E_LOCAL_BULLET_TASK);
    return true;
}

void JovFakeGrenadeLauncher::ShootRemote(Vec3 dir, int32_t) {
    // The id can be 0 here, since hits of a remote task are not reported.
    Throw(mOwner->WeaponModule().GetCurrentFirePoint(), dir, 0, E_REMOTE_BULLET_TASK);
}

// The prototype outlasts the grenade: the server may take that away before it tells of the throw.
void JovFakeGrenadeLauncher::Throw(Vec3 point, Vec3 dir, int32_t actionId, ETickableBulletTaskEnum type) {
    if (m_bulletEntity) {
        const Shared<JovBulletPrototype> bullet = m_bulletEntity->Spawn(point, dir, 0, 0, nullptr);
        bullet->ownerUId = mOwner->entityUid;
        bullet->SetBulletLayer(Layers::Find("Grenade"));
        JovBulletSystem::AddBullet(JovWeaponModule::GrenadeSlot, actionId, bullet, type);
    }
    ItemDataManager::instance().RecycleRid(m_grenadeInstance);
    // From here on PickableItemAttachable is true again, so the next grenade can be loaded before
    // the swing is over.
    Hold(nullptr);
    constexpr float secondsOfTheSwing = 0.5f;
    swingsUntil = GameTime() + secondsOfTheSwing;

    const Ref<JovEntityHandler>& figure = mOwner->entityHandler();
    if (figure && figure->AnimatorHandler()) figure->AnimatorHandler()->Fire(JovAnimatorHandler::Attack);
}

} // namespace varno
