// From a local event to its command.

#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "game/commands/CommandEncoding.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovUsercmdGenerator.h"
#include "protocol/Quantisers.h"

#include <algorithm>

namespace varno {

namespace {

// A whole number of an event, and its field in the command.
struct CopiedValue {
    // Null marks an unused place in a row.
    const Arg<int32_t>* arg = nullptr;
    // A member pointer, so one loop can write any int32_t field of the command. Fields of other
    // types are filled in FillTheRest.
    int32_t UserCommandValues::* field = nullptr;
};

// One row: the event, the action it becomes and up to five numbers to copy. Picking up from a
// parcel uses all five; a row that needed more would have to widen the array.
struct CommandOfEvent {
    EClientEvent event;
    ActionButton action;
    std::array<CopiedValue, 5> values{};
};

using Cmd = UserCommandValues;

// Searched from the top, so an event should have one row only. Changing weapons has none, because
// its action depends on the event's index, and movement events never get as far as this table.
constexpr CommandOfEvent commandsOfEvents[] = {
    {e_event_entity_revive, e_Action_Button_Revive},
    {e_event_entity_suicide, e_Action_Button_Suicide},
    {e_event_entity_shoot, e_Action_Button_Shoot, {{{&EntityShootArgs::hitAction, &Cmd::hitAction}}}},
    {e_event_entity_aim, e_Action_Button_Aim},
    {e_event_entity_reload, e_Action_Button_Reload, {{{&EntityReloadArgs::slot, &Cmd::weaponSlotIndex}}}},
    {e_event_entity_action, e_Action_Button_Action},
    {e_event_vehicle_hit, e_Action_Button_VehicleHit, {{{&VehicleHitArgs::uid, &Cmd::vehicleUid}}}},
    {e_event_generic_weapon_shoot,
     e_Action_Button_GenericShoot,
     {{{&GenericWeaponShootArgs::slotIndex, &Cmd::weaponSlotIndex},
       {&GenericWeaponShootArgs::shootDir, &Cmd::shootDir},
       {&GenericWeaponShootArgs::actionId, &Cmd::actionCyclingId},
       {&GenericWeaponShootArgs::userParam, &Cmd::userParam}}}},
    {e_event_bullet_hit,
     e_Action_Button_BulletHit,
     {{{&BulletHitArgs::slotIndex, &Cmd::weaponSlotIndex},
       {&AnyBulletHitArgs::hitAction, &Cmd::hitAction},
       {&BulletHitArgs::powerLevel, &Cmd::powerLevel}}}},
    {e_event_zevav_bullet_hit,
     e_Action_Button_ZevavBulletHit,
     {{{&ZevavBulletHitArgs::rid, &Cmd::rid},
       {&ZevavBulletHitArgs::source, &Cmd::uid},
       {&AnyBulletHitArgs::hitAction, &Cmd::hitAction}}}},
    {e_event_entity_fall_landed, e_Action_Button_Fall_Landed},

    // ---- Of events that nobody raises
    {e_event_entity_pickup,
     e_Action_Button_Pick_Item,
     {{{&UnraisedArgs::uid, &Cmd::uid},
       {&UnraisedArgs::weaponSlot, &Cmd::weaponSlot},
       {&UnraisedArgs::equipmentSlot, &Cmd::equipmentSlot}}}},
    {e_event_entity_door, e_Action_Button_Door, {{{&UnraisedArgs::uid, &Cmd::uid}}}},
    {e_event_entity_parachute, e_Action_Button_Parachute, {{{&UnraisedArgs::mode, &Cmd::parachuteMode}}}},
    {e_event_entity_use_item, e_Action_Button_UseItem, {{{&UnraisedArgs::rid, &Cmd::uid}}}},
    {e_event_entity_drop_item,
     e_Action_Button_Drop_Item,
     {{{&UnraisedArgs::rid, &Cmd::rid}, {&UnraisedArgs::count, &Cmd::count}}}},
    {e_event_entity_equip_weapon_component,
     e_Action_Button_EquipWeaponComponent,
     {{{&UnraisedArgs::rid, &Cmd::rid},
       {&UnraisedArgs::weaponSlot, &Cmd::weaponSlot},
       {&UnraisedArgs::type, &Cmd::typeIndex}}}},
    {e_event_entity_pickup_parcel,
     e_Action_Button_PickParcel_Item,
     {{{&UnraisedArgs::uid, &Cmd::uid},
       {&UnraisedArgs::packageUid, &Cmd::packageUid},
       {&UnraisedArgs::weaponSlot, &Cmd::weaponSlot},
       {&UnraisedArgs::equipmentSlot, &Cmd::equipmentSlot},
       {&UnraisedArgs::count, &Cmd::count}}}},
};

// These share the single command under kMovementCmdID, whose values come from the player's body
// and not from the event.
constexpr EClientEvent movementEvents[] = {e_event_entity_move,   e_event_entity_lookat, e_event_entity_stand,
                                           e_event_entity_crouch, e_event_entity_grovel, e_event_entity_jump};
// Each of these counts by itself, so two shots in a frame stay two commands. Events outside this
// list and the one above keep only the last command of their type.
constexpr EClientEvent unmergableEvents[] = {e_event_entity_shoot, e_event_vehicle_hit, e_event_generic_weapon_shoot,
                                             e_event_bullet_hit, e_event_zevav_bullet_hit};

bool IsAmong(const JovClientEvent& e, std::span<const EClientEvent> events) {
    return std::ranges::find(events, e.eventID) != events.end();
}

// Sets the action and copies the whole numbers. A reload with slot 2 gives e_Action_Button_Reload
// and weaponSlotIndex 2. Without a row the command keeps e_Action_Button_None.
void FillFromTable(JovUserCommand& command, const JovClientEvent& e) {
    const auto* row = std::ranges::find(commandsOfEvents, e.eventID, &CommandOfEvent::event);
    if (row == std::end(commandsOfEvents)) return;
    command.actionButton = row->action;
    for (const auto& [arg, field] : row->values) {
        if (arg) command.*field = e.Get(*arg);
    }
}

// With eachOnce the first hit on a target wins and later ones are skipped: hits on 7, 9, 7 leave 7
// and 9. Without it all three are added, each with its own offset and part.
void FillTargets(JovUserCommand& command, const TargetList& hits, bool eachOnce) {
    for (const Lent<JovTargetContext>& hit : hits) {
        const auto isSame = [&](const Lent<JovShootTarget>& target) { return target->targetUId == hit->targetUId; };
        if (eachOnce && std::ranges::any_of(command.targetList, isSame)) continue;
        command.AddTarget(hit->targetUId, hit->hitOffset, hit->hitPart, hit->directlyHit);
    }
}

// They were found when its event was applied.
void FillTargetsOfShot(JovUserCommand& command, const JovAbstractPlayer& shooter) {
    static TargetList hits; // keeps its room
    // The targets are read from the shooter and not from the event, which is why ApplyLocalEvents
    // has to run before the events are parsed.
    shooter.entityTargeting().targets(hits);
    FillTargets(command, hits, true);
    // Lets go of the pooled hits now instead of holding them until the next shot; the command has
    // its own copies.
    hits.clear();
}

// What is more than a whole number.
void FillTheRest(JovUserCommand& command, const JovClientEvent& e, const JovAbstractPlayer& player) {
    // Runs after FillFromTable and adds to its result. Events without a case need nothing beyond
    // their row.
    switch (e.eventID) {
    case e_event_entity_shoot:
        command.isOpenScope = e.Get(EntityShootArgs::openScope);
        FillTargetsOfShot(command, player);
        break;
    case e_event_entity_aim:
        command.flag = e.Get(EntityFlagArgs::flag);
        break;
    case e_event_entity_change_weapon:
        // Index 2 gives 6 + 2 = 8, e_Action_Button_ChangeWeapon_2. An index outside 0 to 3 leaves
        // the action at None, as there is no entry for it.
        if (const auto index = e.Get(UnraisedArgs::index); index >= 0 && index <= 3) {
            command.actionButton = static_cast<ActionButton>(e_Action_Button_ChangeWeapon_0 + index);
        }
        break;
    case e_event_vehicle_hit:
        command.vehicleImpactVel = e.Get(VehicleHitArgs::impactVel);
        command.vehicleHitTargetList = e.Get(VehicleHitArgs::targets);
        break;
    case e_event_bullet_hit:
        // The action id shares the 64-bit word with the position, so actionCyclingId stays 0 for a
        // bullet hit.
        command.explodePos =
            compressed_64bit_postion().VectorToI64(e.Get(AnyBulletHitArgs::explodePos), e.Get(BulletHitArgs::actionId));
        // Keeps repeated hits on the same target, each as its own entry.
        FillTargets(command, e.targetList, false);
        break;
    case e_event_zevav_bullet_hit:
        command.explodePos = compressed_64bit_postion().VectorToI64(e.Get(AnyBulletHitArgs::explodePos), 0);
        // Here a target counts once, however often it appears among the hits.
        FillTargets(command, e.targetList, true);
        break;
    case e_event_entity_fall_landed:
        command.fallHeight = e.Get(EntityFallLandedArgs::height);
        break;
    default:
        break;
    }
}

} // namespace

// Turns one event into a command and files it with its player in one of three ways: under the
// shared movement key, in the list that keeps every command, or under the command's type, where a
// later one replaces it. It relies on the objID that was set when the event was submitted.
void JovUsercmdGenerator::ParseCmdFromClientEvent(const JovClientEvent& e) {
    // Stands ahead of CollectorOf, as does the check of the player below: a collector alone, even
    // without commands, is enough for FillMovementCmd and Flush to make a record.
    if (e.eventID == e_event_entity_parachute_swoop) return;
    const uint8_t objID = e.Get(QueuedArgs::objID);
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayerByObjID(objID);
    if (!player || !player->isValid()) return;
    JovUsercmdWrap& collector = CollectorOf(objID, m_collectors);

    Lent<JovUserCommand> command = JovUserCommand::New();
    if (IsAmong(e, movementEvents)) {
        // Its values are read off the body when the frame is over.
        if (e.eventID == e_event_entity_jump) command->actionButton = e_Action_Button_Jump;
        // Replaces the movement command from earlier in the frame: a jump followed by a look
        // leaves one without an action.
        collector.Put(JovUsercmdWrap::kMovementCmdID, std::move(command));
        return;
    }

    // Both fill steps come before GetCmdT, which derives the type from the filled command.
    FillFromTable(*command, e);
    FillTheRest(*command, e, *player->playerEntity());
    if (IsAmong(e, unmergableEvents)) {
        collector.unmergableCmds.push_back(std::move(command));
    } else {
        // Taken before the call, because the order in which arguments are evaluated is not fixed
        // and the command might already have been moved away.
        const auto key = static_cast<int32_t>(GetCmdT(*command));
        collector.Put(key, std::move(command));
    }
}

} // namespace varno
