/*
 * Builds a vehicle or titan entity and follows its state. Attach settles whether it is a titan,
 * adds extra body parts, lets the base class attach the body, and mounts the weapons last. The
 * Create methods supply the parts that fit a vehicle, such as its activity and its fixed weapon
 * slots. Later state changes go through SetVehicleState, which has the activity move or destroy
 * the body.
 */
#include "battle/vehicle/JovVehicle.h"

#include "battle/actor/JovCollider.h"
#include "battle/actor/JovCollisionHitDetection.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/EntityAttachableData.h"
#include "battle/item/ItemDataManager.h"
#include "battle/pick/TitanAutoPick.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/player/JovSimpleTargeting.h"
#include "battle/titan/JovSequence.h"
#include "battle/titan/weapon/JovTitanWeaponData.h"
#include "battle/vehicle/JovVehicleActivity.h"
#include "battle/vehicle/JovVehicleAttachPoint.h"
#include "battle/vehicle/JovVehicleData.h"
#include "battle/vehicle/JovVehicleWeaponModule.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "view/bars/ActorNameBar.h"

#include "titan_generated.h"

namespace varno {

JovVehicle* JovVehicle::Of(const Ref<JovPlayerHandle>& handle) {
    // A null handle and an entity of another class both give null.
    return handle ? dynamic_cast<JovVehicle*>(handle->playerEntity().Get()) : nullptr;
}

EZevavCallerIdentity JovVehicle::GetIdentity() const {
    const int32_t driver = JovUtility::GetVehicleDriver(entityUid);
    // Depends on who drives, unlike entityType: with no driver id above 0, even a titan answers
    // E_ID_VEHICLE.
    return driver > 0 && JovUtility::GetPlayerTitanUid(driver) == entityUid ? E_ID_TITAN : E_ID_VEHICLE;
}

// The cast holds because CreateActivity makes no other type.
JovVehicleActivity& JovVehicle::activity() const { return static_cast<JovVehicleActivity&>(entityActivity()); }

// ---- How it is

void JovVehicle::SetVehicleState(EVehicleState state) {
    // A titan left without a driver is put where the server's record has it. That comes before the
    // arrival sequence, which is played at the refreshed position.
    if (state == E_VEHICLE_ST_NOT_DRIVEN && isTitan) {
        activity().RefreshPos();
        if (m_entityState == E_VEHICLE_ST_AIRDROP) JovSequence::TitanArrive(cachedTrans()->Position(), false);
    }
    // One that is first seen as a wreck has exploded long ago.
    if (state == E_VEHICLE_ST_DSTROYED && state != m_entityState) {
        // Runs once, on the change into the wrecked state. The explosion is shown only if the
        // vehicle is in the area of interest and had an earlier state; otherwise the activity is
        // told to destroy it without effects.
        activity().DestroyCar(InAOI() && m_entityState != E_VEHICLE_ST_NONE);
    }
    // Stored last, since the tests above compare the new state with the old one.
    m_entityState = state;
}

void JovVehicle::SetSyncState(SyncEntityState state) {
    // The controller hears of real changes only. A state set before there is a controller is just
    // kept.
    if (std::exchange(_syncState, state) != state && playerController()) playerController()->InitialSync(state);
}

void JovVehicle::SetInAOI(bool inside) {
    JovAbstractPlayer::SetInAOI(inside);
    if (cachedTrans()) cachedTrans()->SetActive(inside);
}

bool JovVehicle::NeedSaveSnapshot() const { return playerController() && playerController()->IsNeedSaveSnapshot(); }

// ---- Getting a body

void JovVehicle::Attach(GameObject* trans, const EntityAttachableData* attachData) {
    if (trans) gameState = E_PLAYER_GS_IN_GAME;
    if (trans && attachData) {
        // Settled before the base class attaches, so that entityType already answers rightly for
        // whatever runs in there.
        isTitan = bool(StaticDataManager::instance().TryGetTFTitan(attachData->rid));
        const std::string& extra = attachData->bodyModules;
        // Most of the work is skipped for an empty name. A model that is found becomes a child of
        // the body, at its origin and without rotation, before the base class gets to see the
        // body.
        if (const auto model = extra.empty() ? nullptr : ResourceManager::instance().GetPrefab(extra)) {
            GameObject& mounted = model->Clone(trans);
            mounted.SetLocalPosition({});
            mounted.SetLocalEuler({});
        }
    }
    JovAbstractPlayer::Attach(trans, attachData);
    // Comes after the base call because MountWeapons needs the weapon module in place.
    if (trans && attachData) MountWeapons(*attachData);
}

Ref<JovEntityWrapper> JovVehicle::CreateEntityWrapper() {
    // The wrapper is part of the body's object and is only bound here, not created. A body without
    // one gives null.
    const Ref<JovEntityWrapper> wrapper = cachedTrans()->Get<JovEntityWrapper>();
    if (wrapper) wrapper->SetEntity(*this);
    return wrapper;
}

std::unique_ptr<JovAbstractEntityDataSheet> JovVehicle::CreateDataSheet() {
    auto sheet = std::make_unique<JovVehicleData>(*this);
    sheet->Initialize();
    return sheet;
}

std::unique_ptr<JovAbstractActivity> JovVehicle::CreateActivity() {
    return std::make_unique<JovVehicleActivity>(*this);
}

std::unique_ptr<JovAbstractEntityTargeting> JovVehicle::CreateTargeting() {
    return std::make_unique<JovSimpleTargeting>(*this);
}

std::unique_ptr<JovAbstractAttachPoint> JovVehicle::CreateEntityAttachPoint() {
    return std::make_unique<JovVehicleAttachPoint>(*this);
}

std::unique_ptr<JovAbstractWeaponSystem> JovVehicle::CreateWeaponSystem(const EntityAttachableData* attachData) {
    // One slot for each weapon module, so two modules make two fixed slots. Without the server's
    // record there are none.
    const size_t count = attachData && JovUtility::GetVehiclePm(entityUid) ? attachData->weaponModules.Count() : 0;
    const EntityWeaponSlot::Initializer fixed{0, &EntityWeaponSlot::Create<JovFixedEntityWeaponSlot>};
    auto weapons = std::make_unique<JovVehicleWeaponModule>(*this);
    weapons->Initialize(std::vector(count, fixed));
    return weapons;
}

void JovVehicle::MountWeapons(const EntityAttachableData& attachData) {
    ItemDataManager& items = ItemDataManager::instance();
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(entityUid);
    for (const auto& [slot, rid] : attachData.weaponModules) {
        const Shared<FightVehicleWeaponPM> told = record ? record->weaponSlot.Get(slot) : nullptr;
        // The server must have a weapon in this slot, and its id must belong to a titan weapon.
        // Otherwise the slot stays empty and the next one is tried.
        if (!told || !items.GetData<JovTitanWeaponData>(rid)) continue;
        // Spawned under the server's uid, so that both sides mean the same item.
        const Ref<ItemEntity> item = items.SpawnItem(told->uid, rid, 1);
        auto* weapon = dynamic_cast<JovBaseCombatWeapon*>(item.Get());
        if (!weapon) continue;
        // The vehicle becomes the holder before the weapon goes into its slot.
        weapon->PickUp(*this);
        WeaponModule().MountWeapon(slot, weapon);
    }
}

void JovVehicle::CreateColliders() {
    RegisterColliders();
    // Both children are optional: a body without one of them simply lacks that collider.
    if (const Ref<GameObject> lock = cachedTrans()->Child("OuterLock")) {
        constexpr auto type = EEntityColliderType::OuterLockCollider;
        Ref<JovCollider>& outer = m_colliders[static_cast<size_t>(type)];
        outer = &lock->Add<JovCollider>();
        outer->Attach(*this, type);
    }
    if (const Ref<GameObject> feet = cachedTrans()->Child("AutoPickCollider")) {
        feet->Add<TitanAutoPick>().Init(*this, entityData());
    }
}

// From the trunk outwards, as a person's.
void JovVehicle::RegisterColliders() const {
    const uint32_t hittable = Layers::Mask({"RemoteCollider", "Vehicle", "Player"});
    std::vector<GameObject*> parts{cachedTrans().Get()};
    // Counted by index because the list grows while it is walked, which would invalidate
    // iterators.
    for (size_t i = 0; i < parts.size(); ++i) {
        GameObject& part = *parts[i];
        // Children are added before the layer test, so hittable parts below an unhittable one are
        // still found. The reference to the part stays good when the list reallocates, as the list
        // holds pointers.
        parts.insert(parts.end(), part.Children().begin(), part.Children().end());
        // The shift binds tighter than the mask: layer 8 tests bit 256.
        if (!(hittable & 1u << part.Layer())) continue;
        for (const Ref<Collider>& collider : part.GetAll<Collider>()) {
            JovPlayerManager::instance().RegisterCollide(collider, entityUid);
            // Solid colliders are only registered; triggers also need a component that answers
            // hits. Several on one object share it.
            if (collider->Trigger()) part.GetOrAdd<JovCollisionHitResponse>();
        }
    }
}

void JovVehicle::PostAttach() {
    // Name bars belong to titan matches outside the beginners' guide.
    if (!JovUtility::IsTitanMode() || JovUtility::IsNewbieGuid()) return;
    const int32_t driver = JovUtility::GetVehicleDriver(entityUid);
    // The host gets no bar over the titan he drives himself.
    if (driver != JovUtility::GetHostPlayerId()) ActorNameBar::CreateTo(*cachedTrans(), driver, false);
}

} // namespace varno
