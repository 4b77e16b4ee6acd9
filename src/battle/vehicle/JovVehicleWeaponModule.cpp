/*
 * Keeps mounted weapons in step with the server through three subscriptions: a new active slot
 * draws its weapon, a shot notice is announced and replayed if it was fired elsewhere, and a
 * change of the titan's state ends charging. The handlers hear of other vehicles too, so they
 * compare uids before acting. The change of weapon itself is a free function that works on
 * whatever entity it is given.
 */
#include "battle/vehicle/JovVehicleWeaponModule.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

void JovVehicleWeaponModule::OnInitialize() {
    using Module = JovVehicleWeaponModule;
    // Cleared first, so that a second initialization does not leave the handlers subscribed twice.
    subscriptions.Clear();
    if (WeaponSlotCount() == 0) return;
    subscriptions.Listen(ProxyModelIndex::FightScenePM_vehicles_weaponSlot_shootNotify, this, &Module::OnShootNotify);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_vehicles_activeWeapon, this, &Module::OnCurrentWeaponChanged);
    subscriptions.Listen(EventID::Actor_Titan_DriveState_Update, this, &Module::OnTitanStateChanged);
}

Vec3 JovVehicleWeaponModule::GetFirePoint(int32_t slotIndex) const {
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex);
    const bool hasBarrel = weapon && weapon->GetView() && weapon->GetView()->mFirePoint;
    return hasBarrel ? weapon->GetView()->mFirePoint->Position() : JovAbstractWeaponSystem::GetFirePoint(slotIndex);
}

void JovVehicleWeaponModule::OnCurrentWeaponChanged(const ProxyModelUpdateEvent& change) {
    // The record is fetched only for a change of this vehicle. With nobody at the wheel (driverUId
    // 0) the weapon stays as it is.
    const Shared<FightVehiclePM> record = change.IsOf(ownerUid()) ? JovUtility::GetVehiclePm(ownerUid()) : nullptr;
    // Also to the slot that it has: a titan that is called again has put its weapon away.
    if (record && record->driverUId != 0) JovUtility::ChangeWeaponAndDeployLocally(master(), record->activeWeapon);
}

bool JovVehicleWeaponModule::IsFiredHere() const {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    // Titan mode compares the host's titan, other modes his vehicle. Without a record of the host
    // the answer is also true, so nothing is replayed.
    if (!host || (JovUtility::IsTitanMode() ? host->spawnTitan->uid : host->vehicleUId) == ownerUid()) return true;
    // That of a bot whom this device runs.
    return m_entity.syncState() == e_Local_Entity;
}

void JovVehicleWeaponModule::OnShootNotify(const ProxyModelUpdateEvent& change) {
    // curs[1] is read below as the weapon's slot, so a shorter path is of no use here.
    if (!change.IsOf(ownerUid()) || change.curs.size() < 2) return;
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(ownerUid());
    // Sent before the check for own shots, so it goes out on the firing device as well, and under
    // the driver's uid, not the vehicle's.
    if (record) EventManager::instance().BroadCast(EventID::Actor_Attack, record->driverUId);
    if (IsFiredHere()) return;
    const Shared<FightVehicleWeaponPM> fired = record ? record->weaponSlot.Get(change.curs[1]) : nullptr;
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(change.curs[1]);
    if (!fired || !weapon) return;
    // The direction travels as a rotation packed into an integer; turning Forward by it gives the
    // vector.
    const Quat aim = compressed_quaternion().FromI32ToQuaternion(fired->shootNotify->shootdir());
    weapon->ShootRemote(aim * Forward, fired->shootNotify->userparam());
}

void JovVehicleWeaponModule::OnTitanStateChanged(int32_t, int32_t titanUid, bool) {
    if (titanUid != ownerUid()) return;
    for (int32_t slot = 0; slot < WeaponSlotCount(); ++slot) {
        if (const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slot)) weapon->WeaponStopCharge();
    }
}

void JovUtility::ChangeWeaponAndDeployLocally(JovAbstractPlayer& ent, int32_t slotIndex) {
    JovAbstractWeaponSystem& weapons = ent.WeaponModule();
    // The old weapon is put away only if the slot really changed, and before the new one is drawn.
    if (weapons.ChangeWeapon(slotIndex)) weapons.Holster(weapons.GetLastWeaponSlotIndex());
    weapons.Deploy();
    if (ent.IsVehicle()) EventManager::instance().BroadCast(EventID::Titan_Weapon_Update, ent.entityUid);
}

} // namespace varno
