/*
 * Keeps a player's weapons in step with the server's record of him. Changes to that record arrive
 * through ListenToServer: a slot change goes to UpdateWeapon, which empties or fills the slot, and
 * a new active slot goes to UpdateWeaponIndex. When the host needs another weapon, the code only
 * asks with SendChangeWeapon, and the figure follows once the record names the new slot. Two
 * indices are kept apart: m_currentWeaponIndex is the slot in use, curWeaponSlot the one last
 * shown, and ShowCurrentSlot brings the second up to the first.
 */
#include "battle/weapon/JovWeaponModule.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/projectile/grenade/JovFakeGrenadeLauncher.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

// The order matters: ChangeAnEnabledWeapon takes the first slot that will do, so 1 goes before 2
// and grenades come last. UpdateWeapon ignores a slot that is not listed, such as 3.
constexpr int32_t slotsWithWeapons[] = {1, 2, JovWeaponModule::GrenadeSlot};

// The pistol, which is given up for anything else.
bool IsUselessWeapon(const JovBaseCombatWeapon& weapon) { return weapon.Rid() == 13010; }

Ref<JovAnimatorHandler> AnimatorOfCarrier(const JovAbstractPlayer& carrier) {
    return carrier.entityHandler() ? carrier.entityHandler()->AnimatorHandler() : nullptr;
}

// The four values are set before the trigger fires, so that the change starts with the right pair
// of weapons. An empty hand counts as animation value 0 and speed 1; drawing from bare hands thus
// sets CurWeaponSlot to 0.
void PlayWeaponChange(const JovAbstractPlayer& carrier, const Ref<JovBaseCombatWeapon>& from,
                      const Ref<JovBaseCombatWeapon>& to) {
    const Ref<JovAnimatorHandler> animator = AnimatorOfCarrier(carrier);
    if (!animator) return;
    animator->Set(JovAnimatorHandler::CurWeaponSlot, JovWeaponModule::GetWeaponAnimValue(from));
    animator->Set(JovAnimatorHandler::NextWeaponSlot, JovWeaponModule::GetWeaponAnimValue(to));
    animator->Set(JovAnimatorHandler::UnEquipSpeed, from ? from->GetUnEquipSpeed() : 1);
    animator->Set(JovAnimatorHandler::EquipSpeed, to ? to->GetUnEquipSpeed() : 1);
    animator->Fire(JovAnimatorHandler::ChangeWeapon);
}

} // namespace

JovWeaponModule::JovWeaponModule(JovAbstractPlayer& entity) : JovAbstractWeaponSystem(entity) {}
JovWeaponModule::~JovWeaponModule() = default;

// Grenades are told by their item type, before any weapon data is looked at. Without a weapon or
// without its data the result is 0, the same as for bare hands.
int32_t JovWeaponModule::GetWeaponAnimValue(const Ref<JovBaseCombatWeapon>& weapon) {
    if (!weapon) return 0;
    if (weapon->GetItemType() == ItemDataManager::E_GRENADE) return static_cast<int32_t>(EWeaponActionType::Grenade);
    return weapon->WeaponData() ? static_cast<int32_t>(weapon->WeaponData()->mActionType) : 0;
}

// ---- Its life

void JovWeaponModule::OnInitialize() {
    ListenToServer();
    subscriptions.Listen(EventID::Battle_Start, this, &JovWeaponModule::OnBattleStart);
    subscriptions.Listen(EventID::Battle_PreUnload, this, &JovWeaponModule::InitOnBattleStart);
    subscriptions.Listen(EventID::Actor_Dead, this, &JovWeaponModule::OnActorDead);
    // InitWeapons passes initial as true, which keeps UpdateWeapon from checking the active slot
    // after each slot. One check afterwards sees all three slots filled.
    subscriptions.Listen(EventID::Weapon_Init, this, [this] {
        InitWeapons();
        WeaponSwitchCheck();
    });
    // The launcher belongs to this module and is mounted by plain pointer. Grenades that come
    // later are attached to it in TakeUp and are not mounted themselves.
    grenadeLauncher = std::make_unique<JovFakeGrenadeLauncher>();
    grenadeLauncher->PickUp(m_entity);
    MountWeapon(GrenadeSlot, grenadeLauncher.get());
}

void JovWeaponModule::ListenToServer() {
    // The keys of a change are the player's uid, and below it the slot.
    const auto listen = [this](ProxyModelIndex::Id field, auto handler) {
        subscriptions.Listen(field, this, [this, handler](const ProxyModelUpdateEvent& change) {
            // Every player's changes come through here, so those of others are dropped by uid.
            if (!change.IsOf(ownerUid())) return;
            // A handler without parameters is called as it is. One that takes a slot needs the
            // second key, and a change that carries only the uid is passed over for it.
            if constexpr (std::is_invocable_v<decltype(handler), JovWeaponModule>) {
                (this->*handler)();
            } else if (change.curs.size() > 1) {
                (this->*handler)(change.curs[1]);
            }
        });
    };
    using Field = ProxyModelIndex;
    listen(Field::FightScenePM_remotePlayers_activeWeaponSlot, &JovWeaponModule::UpdateWeaponIndex);
    listen(Field::FightScenePM_remotePlayers_weaponSlot, &JovWeaponModule::OnWeaponSlotUpdate);
    listen(Field::FightScenePM_remotePlayers_weaponSlot_rid, &JovWeaponModule::OnWeaponSlotUpdate);
    listen(Field::FightScenePM_remotePlayers_weaponSlot_slots, &JovWeaponModule::OnEquipWeaponAccessory);
    listen(Field::FightScenePM_remotePlayers_weaponSlot_slots_rid, &JovWeaponModule::OnEquipWeaponAccessory);
    listen(Field::FightScenePM_remotePlayers_weaponSlot_rest_ammo, &JovWeaponModule::OnRestAmmoUpdate);
    listen(Field::FightScenePM_remotePlayers_shootNotify, &JovWeaponModule::OnShootNotify);
}

// The slots are filled first, so that the weapon is already there when UpdateWeaponIndex turns to
// the server's active slot.
void JovWeaponModule::InitOnBattleStart() {
    InitWeapons();
    UpdateWeaponIndex();
}

void JovWeaponModule::OnBattleStart() {
    if (JovUtility::IsTitanMode()) {
        // One who comes back into his titan would change its weapon by that, and on foot he keeps what he has drawn.
        const Shared<RemoteFightPlayerPM> pilot = JovUtility::GetPlayerPm(ownerUid());
        if (!IsHost() || (pilot && pilot->spawnTitan->isActive)) return;
        // At least slot 1 is asked for: an active slot of 0, or no record, gives 1, while 2 stays
        // 2.
        JovCommoncmd::SendChangeWeapon(m_entity, std::max(1, pilot ? pilot->activeWeaponSlot : 0));
    } else if (JovUtility::IsNewbieGuid()) {
        InitWeapons();
        // Here the change is made at once, without asking the server.
        if (ChangeWeapon(1)) ShowCurrentSlot();
        TellHost();
    }
}

void JovWeaponModule::Refresh() {
    for (const int32_t slot : slotsWithWeapons) UpdateWeapon(slot, false);
}

// The models would end with the figure that they hang on, while somebody may still find the weapons in its parcel.
void JovWeaponModule::Release() {
    // Listening ends before the slots are emptied, so that no event calls back into a module that
    // is being taken apart. LetGoOf is used in place of DropWeapon because nobody needs to be told
    // of these weapons.
    subscriptions.Clear();
    for (const int32_t slot : slotsWithWeapons) LetGoOf(slot);
    JovAbstractWeaponSystem::Release();
}

bool JovWeaponModule::IsHost() const { return m_entity.IsLocalPlayer(); }

void JovWeaponModule::TellHost() const {
    if (IsHost()) EventManager::instance().BroadCast(EventID::HostActor_Weapon_Update);
}

Shared<WeaponPM> JovWeaponModule::RecordOf(int32_t slot) const {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ownerUid());
    return player ? player->weaponSlot.Get(slot) : nullptr;
}

// ---- What is in the slots

void JovWeaponModule::InitWeapons() {
    for (const int32_t slot : slotsWithWeapons) UpdateWeapon(slot, true);
}

// The weapon is remembered before the update and compared after it. Accessories are looked for
// only when a different firearm has come into the host's slot; a repeated record for the same one
// asks for nothing.
void JovWeaponModule::OnWeaponSlotUpdate(int32_t slot) {
    const Ref<JovBaseCombatWeapon> before = GetWeapon(slot);
    UpdateWeapon(slot, false);
    const auto* firearm = dynamic_cast<JovBaseHotWeapon*>(GetWeapon(slot).Get());
    if (IsHost() && firearm && before != firearm) AutoEquipComponent(slot, *firearm);
}

// A rid below 1 means that the slot is empty, any other that it is filled. EmptySlot and FillSlot
// return false when nothing is left to do, which skips both the check and the event. A record
// whose slotType is 0 leaves the slot alone but still goes on to them.
void JovWeaponModule::UpdateWeapon(int32_t slot, bool initial) {
    const Shared<WeaponPM> record = RecordOf(slot);
    if (!record || std::ranges::count(slotsWithWeapons, slot) == 0) return;
    if (record->slotType != 0 && !(record->rid < 1 ? EmptySlot(slot) : FillSlot(slot, *record))) return;
    if (!initial) WeaponSwitchCheck();
    TellHost();
}

bool JovWeaponModule::EmptySlot(int32_t slot) {
    EventManager& events = EventManager::instance();
    DropWeapon(slot);
    if (slot == GrenadeSlot) events.BroadCast(EventID::BattleWeapon_OnGrenadeChanged);
    if (slot != m_currentWeaponIndex) {
        events.BroadCast(EventID::Actor_OtherWeapon_Pick, ownerUid());
        return true;
    }
    if (const auto animator = AnimatorOfCarrier(m_entity)) animator->Set(JovAnimatorHandler::WeaponState, 0);
    if (!IsHost()) return true;
    // The host has lost the weapon in his hands, so another is asked for here. Returning false
    // keeps WeaponSwitchCheck from sending a second request, and TellHost is called because the
    // caller will not reach its own.
    ChangeAnEnabledWeapon(slot);
    TellHost();
    return false;
}

// IsSlotAvaiable is true for a slot that is free to be filled. A firearm is the same only if rid
// and uid both agree: rid 5 with uid 7 gives way to rid 5 with uid 9. In the grenade slot the rid
// alone decides, so there the held one would stay.
bool JovWeaponModule::FillSlot(int32_t slot, const WeaponPM& record) {
    const bool replaces = !IsSlotAvaiable(slot);
    if (replaces) {
        const Ref<JovBaseCombatWeapon> held = GetWeapon(slot);
        if (held->Rid() == record.rid && (slot == GrenadeSlot || held->Uid() == record.uid)) {
            // They may have changed while the link was down.
            if (auto* firearm = dynamic_cast<JovBaseHotWeapon*>(held.Get())) AttachSlots(*firearm, record);
            return false;
        }
        DropWeapon(slot);
    }
    if (!TakeUp(slot, record)) return false;
    // The slot number stays the same, so ShowCurrentSlot would see no change. The drawing of the
    // new weapon is therefore played here, starting from an empty hand.
    if (replaces && slot == m_currentWeaponIndex) PlayWeaponChange(m_entity, {}, GetWeapon(slot));
    return true;
}

// Puts the record's item into the slot, fits a firearm with its accessories, hands it to the owner
// and holsters it. Events go out last, so that listeners find the slot complete. Without an item
// it returns before anything is touched.
bool JovWeaponModule::TakeUp(int32_t slot, const WeaponPM& record) {
    const Ref<ItemEntity> item = ObtainItem(slot, record);
    if (!item) return false;
    if (slot == GrenadeSlot) {
        // What the launcher gives back in exchange for the new grenade returns to the pool.
        ItemDataManager::instance().RecycleRid(grenadeLauncher->AttachPickableObject(item));
    } else {
        MountWeapon(slot, ItemAs<JovBaseCombatWeapon>(item));
    }
    if (const auto firearm = ItemAs<JovBaseHotWeapon>(item)) AttachSlots(*firearm, record);
    item->PickUp(m_entity);
    Holster(slot);

    EventManager& events = EventManager::instance();
    if (slot == GrenadeSlot) events.BroadCast(EventID::BattleWeapon_OnGrenadeChanged);
    if (slot == m_currentWeaponIndex) {
        events.BroadCast(EventID::Actor_CurWeapon_Pick, ownerUid());
    } else {
        events.BroadCast(EventID::Actor_OtherWeapon_Pick, ownerUid());
    }
    return true;
}

// None when the rid is of nothing that fits this slot.
Ref<ItemEntity> JovWeaponModule::ObtainItem(int32_t slot, const WeaponPM& record) const {
    ItemDataManager& items = ItemDataManager::instance();
    if (slot == GrenadeSlot) {
        const bool isGrenade = items.GetItemTypeFromRid(record.rid) == ItemDataManager::E_GRENADE;
        // Grenades are fetched by rid alone, without the record's uid.
        return isGrenade ? items.GetFromRecycleRid(record.rid) : nullptr;
    }
    // A pilot may carry a titan's gun.
    if (!items.GetData<JovWeaponData>(record.rid)) return {};
    const Ref<JovBaseCombatWeapon> known = items.GetItemEntity<JovBaseCombatWeapon>(record.uid);
    // An entity known by this uid is used again only if its rid agrees; otherwise one is fetched
    // for the record's rid and uid.
    if (!known || known->Rid() != record.rid) return items.GetFromRecycleRid(record.rid, record.uid);
    // The server may tell of the slot that it goes to before the one that it comes from.
    if (known->Owner()) known->Owner()->WeaponModule().UnmountWeapon(known->SlotIndex());
    return known;
}

void JovWeaponModule::DropWeapon(int32_t slot) {
    if (!LetGoOf(slot)) return;
    EventManager::instance().BroadCast(EventID::Actor_OtherWeapon_Pick, ownerUid());
    if (IsHost()) EventManager::instance().BroadCast(EventID::PackPanel_Item_SelectClear);
}

// It is seen on the ground only once the server says that it lies there: that of the dead goes into a parcel.
bool JovWeaponModule::LetGoOf(int32_t slot) {
    const Ref<JovBaseCombatWeapon> weapon = UnmountWeapon(slot);
    if (!weapon) return false;
    const Shared<SpawnItemPM> lying = Models().FightScenePM()->spawnItems.Get(weapon->Uid());
    const Ref<JovEntityWrapper>& body = m_entity.playerController();
    weapon->Drop(lying && lying->pos ? *lying->pos : body ? body->footPosition() : Vec3(0));
    if (!lying) ItemDataManager::instance().RecycleUid(weapon);
    return true;
}

void JovWeaponModule::OnRestAmmoUpdate(int32_t slot) {
    const Shared<WeaponPM> record = RecordOf(slot);
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slot);
    if (!record || !weapon) return;
    // The magazine of a firearm that is about to take this one's place.
    if (slot != GrenadeSlot && weapon->Uid() != record->uid) return;
    if (record->rest_ammo != 0) {
        // Only grenades need this: the next one has to be put into the launcher, whereas a firearm
        // stays in its slot.
        if (slot == GrenadeSlot) TakeNextGrenade();
    } else if (slot == m_currentWeaponIndex && IsHost() && weapon->GetRestAmmoCount() == 0) {
        // Both the record and the weapon itself must have run out. A spent firearm is always
        // changed for another, but grenades only when the backpack holds no more of that rid;
        // otherwise the slot waits for the next count.
        if (slot != GrenadeSlot || !HasMoreGrenades(record->rid)) ChangeAnEnabledWeapon(slot);
        TellHost();
    }
}

// Reads the local player's own backpack, so the answer holds for the host alone. The caller checks
// IsHost first.
bool JovWeaponModule::HasMoreGrenades(int32_t rid) {
    const Shared<ItemPM> stack = Models().FightPlayerPM()->backpack->items.Get(rid);
    return stack && stack->count > 0;
}

// Does nothing until the record counts a grenade and the slot is free. It may thus be called after
// a new count and after a throw, whichever comes last.
void JovWeaponModule::TakeNextGrenade() {
    const Shared<WeaponPM> record = RecordOf(GrenadeSlot);
    if (record && record->rest_ammo != 0 && IsSlotAvaiable(GrenadeSlot)) TakeUp(GrenadeSlot, *record);
}

// ---- Which is in use

void JovWeaponModule::UpdateWeaponIndex() {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ownerUid());
    if (!player || !ChangeWeapon(player->activeWeaponSlot)) return;
    if (const Ref<JovBaseCombatWeapon> last = GetLastWeapon()) last->WeaponStopCharge();
    ShowCurrentSlot();
    TellHost();
}

void JovWeaponModule::WeaponSwitchCheck() {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ownerUid());
    if (!player) return;
    const int32_t slot = player->activeWeaponSlot;
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slot);
    const bool usable = weapon && !IsUselessWeapon(*weapon);
    // The host first asks for something better than a pistol or a grenade. If there is nothing, a
    // pistol in hand stays, while an empty hand asks again for any weapon at all. With a pistol in
    // 1 and a rifle in 2, slot 2 is requested and nothing is shown yet; with a pistol and
    // grenades, the pistol is kept. Others simply follow the record.
    if (usable || !IsHost() || (!ChangeAnEnabledWeapon(-1, true) && (weapon || !ChangeAnEnabledWeapon(-1)))) {
        ChangeWeapon(slot);
        ShowCurrentSlot();
    }
    if (grenadeLauncher->GetClip1() > 0) EventManager::instance().BroadCast(EventID::BattleWeapon_OnGrenadeChanged);
}

// True means that a request was sent, not that the weapon has changed. An exceptSlot of -1 leaves
// out no slot.
bool JovWeaponModule::ChangeAnEnabledWeapon(int32_t exceptSlot, bool exceptUseless) {
    for (const int32_t slot : slotsWithWeapons) {
        if (slot == exceptSlot || IsSlotAvaiable(slot)) continue;
        // Nobody gives up a pistol for a grenade either.
        if (exceptUseless && (slot == GrenadeSlot || IsUselessWeapon(*GetWeapon(slot)))) continue;
        JovCommoncmd::SendChangeWeapon(m_entity, slot);
        return true;
    }
    return false;
}

// The figure's states put the one away and draw the other, when its hands have come to it.
void JovWeaponModule::ShowCurrentSlot() {
    // The shown slot is updated even as it is compared, so repeated calls for the same slot play
    // nothing.
    const int32_t before = std::exchange(curWeaponSlot, m_currentWeaponIndex);
    if (before == curWeaponSlot) return;
    PlayWeaponChange(m_entity, GetWeapon(before), GetCurrentWeapon());
    EventManager::instance().BroadCast(EventID::Actor_CurWeapon_Changed, ownerUid());
}

// ---- What happens to the owner

void JovWeaponModule::OnShootNotify() {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ownerUid());
    if (IsHost() || !player || JovUtility::IsUnderHostSupervisiorByUId(ownerUid())) return;
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(player->activeWeaponSlot);
    if (!weapon) return;
    const Quat aim = compressed_quaternion().FromI32ToQuaternion(player->shootNotify->shootdir());
    weapon->ShootRemote(aim * Forward, player->shootNotify->userparam());
    // The count of what he has left has come before this.
    TakeNextGrenade();
}

void JovWeaponModule::OnActorDead(int32_t uid) {
    if (uid != ownerUid()) return;
    // A charge may be held in any of the slots, so all are stopped and not just the one in use.
    for (const int32_t slot : slotsWithWeapons) {
        if (const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slot)) weapon->WeaponStopCharge();
    }
    if (IsHost()) m_entity.syncData.setData(0, 0);
}

} // namespace varno
