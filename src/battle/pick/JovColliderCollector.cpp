/*
 * Keeps lists of the items, doors, dying players and vehicles around the player, and carries out
 * the buttons that act on them. Timers, model changes and events lead to RefreshList, which
 * empties the lists, sorts the colliders in a sphere into them through Collect and broadcasts what
 * is near. The buttons come back as events with an index into these lists, or mean the
 * activeVehicle that ChooseVehicle has picked. So the order of a list after a scan is part of what
 * the buttons rely on.
 */
#include "battle/pick/JovColliderCollector.h"

#include "battle/actor/JovCollider.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/house/JovDoorManager.h"
#include "battle/house/PhysxDynamicWrapper.h"
#include "battle/item/ItemEntity.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "battle/player/EHideFlagType.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/VehicleController.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/WrongNotice.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

DESCRIBE(JovColliderCollector, Component) {
    fields("radius", &JovColliderCollector::radius);
    fields("checkInterval", &JovColliderCollector::checkInterval);
}

namespace {

// An index may be older than the list, which could have been emptied or refilled since. One that
// no longer fits gives null, and the handlers then do nothing.
template<class T> Ref<T> EntryAt(const std::vector<Ref<T>>& list, int32_t index) {
    return index >= 0 && index < std::ssize(list) ? list[index] : nullptr;
}

void TellNear(EHideFlagType flag, bool isNear) {
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, flag, isNear);
}

} // namespace

void JovColliderCollector::OnCreated() {
    layerMask = Layers::Mask({"PickableItem", "Door", "TargetCheck"});
    subscriptions.Listen(EventID::ColliderList_ForceRefresh, this, &JovColliderCollector::RefreshList);
    subscriptions.Listen(EventID::HostActor_HandleDoor, this, &JovColliderCollector::OnHandleDoor);
    subscriptions.Listen(EventID::HostActor_HandleAid, this, &JovColliderCollector::OnHandleAid);
    subscriptions.Listen(EventID::HostActor_HandleDrive, this, [this](int32_t) { OnHandleDrive(); });
    subscriptions.Listen(EventID::HostActor_HandleGetOn, this, [this](int32_t) { OnHandleGetOn(); });
    subscriptions.Listen(EventID::Actor_VehicleState_Update, this, &JovColliderCollector::OnVehicleStateUpdate);

    // A change in the model just raises the flag. However many come between two frames, they cost
    // one scan in the next OnFrame.
    for (const ProxyModelIndex::Id field :
         {ProxyModelIndex::FightPlayerPM_backpack_items, ProxyModelIndex::FightPlayerPM_backpack_items_rid,
          ProxyModelIndex::FightPlayerPM_backpack_items_count, ProxyModelIndex::FightScenePM_spawnItems,
          ProxyModelIndex::FightScenePM_spawnItems_count, ProxyModelIndex::FightScenePM_spawnParcels,
          ProxyModelIndex::FightScenePM_spawnParcels_items, ProxyModelIndex::FightScenePM_spawnParcels_items_count}) {
        subscriptions.Listen(field, this, [this] { needRefresh = true; });
    }
    for (const ProxyModelIndex::Id field : {ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot,
                                            ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot_rid,
                                            ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot,
                                            ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_rid,
                                            ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_slots_rid}) {
        subscriptions.Listen(field, this, [this](const ProxyModelUpdateEvent& e) {
            // These fields belong to all players in the match, and the equipment of others changes
            // nothing in what is offered here.
            if (e.IsOf(JovUtility::GetHostPlayerId())) needRefresh = true;
        });
    }
}

// ---- Looking around

void JovColliderCollector::OnFrame() {
    curTime += Time::Delta();
    // The interval catches what sends no event, such as the player's own walking. A scan asked for
    // by the flag doesn't set this clock back.
    if (curTime > checkInterval) {
        curTime = 0;
        needRefresh = true;
    }
    if (needRefresh) RefreshList();
}

void JovColliderCollector::RefreshList() {
    // Lowered before the checks, so a request that comes while there is no host or the collector
    // is inactive is dropped. The next interval raises a new one.
    needRefresh = false;
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host || !isActive || host->gameState == E_PLAYER_GS_NOT_SPAWNED) return;
    // Who watches his mates is offered nothing that lies about.
    if (host->playerState() == E_PLAYER_ST_DEAD) return ForgetAll();

    ClearLists();
    const Vec3 here = Object().Position();
    // Static, so that the vector's memory serves again in the next scan.
    static std::vector<Ref<Collider>> inReach;
    Physics::FindInSphere(inReach, here, radius, layerMask);
    // A player who is down gets items alone; Collect stops after them.
    for (const Ref<Collider>& collider : inReach) Collect(*collider, host->playerState() == E_PLAYER_ST_DYING);
    // The nearest door comes first and so has index 0.
    std::ranges::sort(doorList, {},
                      [here](const auto& door) { return glm::distance(here, door->Object().Position()); });
    // An enemy who lies beside a mate must not be chosen in his place.
    std::ranges::partition(dyingEntityList, [](const auto& dying) { return JovUtility::IsHostTeam(dying->entityUid); });

    // Sent after each full scan with true or false, so that a button also goes away when the last
    // thing of its kind is out of reach.
    TellNear(EHideFlagType::NearDoor, !doorList.empty());
    TellNear(EHideFlagType::NearDying, !dyingEntityList.empty());
    TellNear(EHideFlagType::NearItem, !itemList.empty());
    ChooseVehicle();
}

// Picks the nearest body with a free seat. A full one is passed over for the next, and if none is
// left activeVehicle stays null, as ClearLists has set it.
void JovColliderCollector::ChooseVehicle() {
    const Vec3 here = Object().Position();
    std::ranges::sort(entityList, {}, [here](const auto& body) { return glm::distance(here, body->footPosition()); });

    bool canDrive = false, canSit = false;
    for (const Ref<JovEntityWrapper>& body : entityList) {
        const auto* wheeled = dynamic_cast<VehicleController*>(body.Get());
        // A body that isn't a VehicleController gives null in the cast and skips the test for a
        // crash.
        if (wheeled && wheeled->IsCrashed()) continue;
        // With the driver's seat taken and another free, canDrive is false and canSit true. Both
        // are still false whenever the loop goes on to another body, so in the end they speak of
        // the chosen one alone.
        for (const Ref<ActionPoint>& seat : body->LinkPoints())
            (seat->Steers() ? canDrive : canSit) |= !seat->_linkEntity;
        if (!canDrive && !canSit) continue;
        activeVehicle = body;
        break;
    }
    TellNear(EHideFlagType::NearVehicleDriverEmpty, canDrive);
    TellNear(EHideFlagType::NearVehiclePassengerEmpty, canSit);
}

// Puts a collider into one list at most, in a fixed order. Items stand before the test for
// hostIsDying because they are listed even then.
void JovColliderCollector::Collect(Collider& collider, bool hostIsDying) {
    const Ref<ItemSpawnWrapper> item = collider.Object().Get<ItemSpawnWrapper>();
    if (item && item->GetEntity() && item->GetEntity()->miCount > 0) return itemList.push_back(item);
    if (hostIsDying) return;
    if (const Ref<PhysxDynamicWrapper> door = JovDoorManager::CheckDoor(collider)) return doorList.push_back(door);

    // Vehicles are found by their seats, so one may be listed once for each seat in reach. That
    // does no harm, as ChooseVehicle stops at the first that fits.
    if (const Ref<ActionPoint> seat = collider.Object().Get<ActionPoint>(); seat && seat->Owner) {
        const EVehicleState state = seat->Owner->master()->vehicleState();
        if (state != E_VEHICLE_ST_BROKEN && state != E_VEHICLE_ST_DSTROYED) entityList.push_back(seat->Owner);
        return;
    }
    const Ref<JovCollider> part = collider.Object().Get<JovCollider>();
    const Ref<JovAbstractPlayer> player = part ? part->Entity() : nullptr;
    if (player && !player->IsVehicle() && player->playerState() == E_PLAYER_ST_DYING) dyingEntityList.push_back(player);
}

// Tells nobody. Whoever calls this has to send the flags afterwards if the buttons are to follow,
// as RefreshList and ForgetAll do.
void JovColliderCollector::ClearLists() {
    itemList.clear();
    doorList.clear();
    dyingEntityList.clear();
    entityList.clear();
    activeVehicle = nullptr;
    ++curCheckTime;
}

void JovColliderCollector::SetIsActive(bool value) {
    // Setting the same value again does nothing. The new value has to be stored before RefreshList
    // runs, which returns at once while isActive is false.
    if (std::exchange(isActive, value) == value) return;
    value ? RefreshList() : ForgetAll();
}

void JovColliderCollector::ForgetAll() {
    ClearLists();
    using enum EHideFlagType;
    // Without these the buttons would go on offering things that the lists no longer hold.
    for (const EHideFlagType flag :
         {NearVehicleDriverEmpty, NearVehiclePassengerEmpty, NearItem, NearDying, NearDoor}) {
        TellNear(flag, false);
    }
}

// ---- The buttons

void JovColliderCollector::OnHandleDoor(int32_t index) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const Ref<PhysxDynamicWrapper> door = EntryAt(doorList, index);
    // A door that has just turned ignores the touch, so that a quick second one doesn't turn it
    // back.
    if (!host || !door || JovDoorManager::instance().HasJustTurned(door->miUid)) return;
    // The side on which he stands decides which way a closed door opens. An open one is closed
    // from either side.
    const bool outside = JovDoorManager::CheckOutSideRoom(Object().Position(), door->Object());
    const fb::DoorStatus opened = outside ? fb::DoorStatus::OPEN_OUT : fb::DoorStatus::OPEN_IN;
    const bool isOpen = JovDoorManager::IsOpen(JovDoorManager::GetDoorState(door->miUid));
    JovDoorManager::SendDoorToggle(door->miUid, isOpen ? fb::DoorStatus::CLOSE : opened);
}

void JovColliderCollector::OnHandleAid(int32_t index) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const Ref<JovAbstractPlayer> target = EntryAt(dyingEntityList, index);
    if (!host || !target) return;
    // A second touch would begin the ring anew, but not the help.
    if (JovCommoncmd::isProgressBarRunning) return WrongNotice::UnableToAct();
    // The length of the ring comes from the scene's configuration and not from an answer to the
    // command.
    const auto aidTime = static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->FirstAidWaitTime());
    EventManager::instance().BroadCast(EventID::BattleProgressBar_StartProgress, EProgressBarType::Aid,
                                       target->entityUid, aidTime);
    JovCommoncmd::SendAid(*host, target->entityUid);
}

void JovColliderCollector::OnHandleDrive() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host || !activeVehicle) return;
    // The request goes out for anything that can be driven. What follows concerns titans alone,
    // and without a row for one the method ends.
    JovCommoncmd::SendUseVehicle(*host, activeVehicle->MasterID(), fb::VehicleUseType::Drive);
    const Row titan = StaticDataManager::instance().TryGetTFTitan(activeVehicle->master()->entityRid)->VarnoAttr();
    if (!titan) return;
    // The table holds milliseconds and the event carries seconds. The cast before the division
    // keeps the fraction: 1500 becomes 1.5 and not 1.
    EventManager::instance().BroadCast(EventID::HostActor_TitanPrepareTime,
                                       static_cast<float>(titan->DrivePrepareTime()) / 1000);
}

void JovColliderCollector::OnHandleGetOn() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (host && activeVehicle) JovCommoncmd::SendUseVehicle(*host, activeVehicle->MasterID(), fb::VehicleUseType::Sit);
}

void JovColliderCollector::OnVehicleStateUpdate(int32_t playerId, int32_t vehicleId, bool isTitan, ESeatChange change) {
    if (playerId != JovUtility::GetHostPlayerId()) return;
    if (change == ESeatChange::HasLeft) {
        // In a moment: the news that it is a wreck comes right after this.
        needRefresh = true;
    } else {
        // This also forgets activeVehicle, so that another touch on drive or get on sends nothing
        // until a scan has found a vehicle again.
        ClearLists();
    }
    EventManager::instance().BroadCast(EventID::Battle_Stop_AutoRun);
}

} // namespace varno
