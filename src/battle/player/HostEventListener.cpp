/*
 * Turns the state of the host into flags for the battle screen: his posture, what he holds, his
 * titan's weapon, the mode of the match and the parachute. Init subscribes, OnBattleStart sends
 * every group once, and later events send again the groups they touch. The handlers use an event's
 * arguments only to see whom it concerns and read the state itself anew. Posture is one flag out
 * of several, so preHideFlag remembers which one is up and has to be lowered.
 */
#include "battle/player/HostEventListener.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/module/JvoSkillModule.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightVehiclePM.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {

void RaiseHideFlag(EHideFlagType type, bool value) {
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, type, value);
}

// Count for what passes too quickly to change the controls, such as a jump.
EHideFlagType PostureFlagOf(EPlayerState state) {
    using enum EHideFlagType;
    switch (state) {
    case E_PLAYER_ST_STAND:
        return HostActor_Stand;
    case E_PLAYER_ST_CROUCH:
        return HostActor_Crouch;
    case E_PLAYER_ST_GROVEL:
        return HostActor_Grovel;
    case E_PLAYER_ST_SWIM:
        return HostActor_Swim;
    case E_PLAYER_ST_PARACHUTING:
        return HostActor_Parachuting;
    case E_PLAYER_ST_DYING:
        return HostActor_Dying;
    case E_PLAYER_ST_DEAD:
    // Shares the flag of the dead, so going from one state to the other lowers nothing.
    case E_PLAYER_ST_REBORN:
        return HostActor_Dead;
    default:
        return Count;
    }
}

EHideFlagType PostureFlagOf(const JovAbstractPlayer& host) {
    using enum EHideFlagType;
    // A seat outranks the player's own state: whoever sits gets a flag of the seat, whatever his
    // posture.
    const Ref<ActionPoint> seat = JovUtility::GetHostActionPointer();
    if (!seat) return PostureFlagOf(host.playerState());
    // The titan is asked about first, so a titan's seat gives HostActor_InTitan even if it also
    // steers.
    return seat->IsOfTitan() ? HostActor_InTitan : seat->Steers() ? HostActor_Driving : HostActor_GetOn;
}

// What the four weapon flags are made from. All false means empty hands; firearm and grenade are
// never both set, and sight comes only with a firearm.
struct Held {
    bool firearm = false, grenade = false, sight = false;
};

bool HasSight(const WeaponPM& weapon) {
    // A sight may be fitted in the record's slot or belong to the gun itself. The slot is read
    // first because it needs no weapon entity; a rid of 0 there counts as no sight.
    const auto sight = weapon.slots.Get(static_cast<int32_t>(fb::FirearmsAccessoriesType::SIGHT));
    if (sight && sight->rid > 0) return true;
    const auto firearm = ItemDataManager::instance().GetItemEntity<JovBaseHotWeapon>(weapon.uid);
    return firearm && firearm->HasSight();
}

Shared<FightVehicleWeaponPM> ActiveTitanWeapon(const Shared<FightVehiclePM>& titan) {
    return titan ? titan->weaponSlot.Get(titan->activeWeapon) : nullptr;
}

Held HeldBy(const RemoteFightPlayerPM& player) {
    const ItemDataManager& items = ItemDataManager::instance();
    // While the titan is active its weapon replaces the one in hand. It can count as a firearm
    // only, never as a grenade or as having a sight.
    if (player.spawnTitan->isActive) {
        const auto weapon = ActiveTitanWeapon(JovUtility::GetVehiclePm(player.spawnTitan->uid));
        return {.firearm = weapon && items.GetItem(weapon->rid)};
    }
    const Shared<WeaponPM> weapon = player.weaponSlot.Get(player.activeWeaponSlot);
    if (!weapon) return {};
    if (items.GetData<JovWeaponData>(weapon->rid)) return {.firearm = true, .sight = HasSight(*weapon)};
    // Whatever is neither a weapon with data nor a grenade leaves all three false, so even
    // HostActor_HoldWeapon goes down.
    return {.grenade = items.GetItemTypeFromRid(weapon->rid) == ItemDataManager::E_GRENADE};
}

} // namespace

void HostEventListener::Init() {
    subscriptions.Listen(EventID::Battle_Start, this, &HostEventListener::OnBattleStart);
    subscriptions.Listen(EventID::Actor_PlayerState_Changed, this, [this](int32_t uid, EPlayerState) {
        if (uid == JovUtility::GetHostPlayerId()) BroadCastHostPlayerState();
    });
    subscriptions.Listen(EventID::Actor_VehicleState_Update, this, [this](int32_t uid, int32_t, bool, ESeatChange) {
        if (uid == JovUtility::GetHostPlayerId()) BroadCastHostPlayerState();
    });
    // gameStatus decides between the plane and the ground, so the record is followed besides the
    // events.
    for (const auto field : {ProxyModelIndex::FightScenePM_remotePlayers_gameStatus,
                             ProxyModelIndex::FightScenePM_remotePlayers_playerState}) {
        subscriptions.FollowRecord(field, &JovUtility::GetHostPlayerId, this,
                                   &HostEventListener::BroadCastHostPlayerState);
    }
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_allowParachute, this, [] { BroadCastCanParachute(); });
    subscriptions.Listen(EventID::Actor_Titan_DriveState_Update, this, [this](int32_t uid, int32_t, bool) {
        if (uid != JovUtility::GetHostPlayerId()) return;
        // Getting in or out changes the posture, the weapon that HeldBy looks at, and the need to
        // reload, hence all three.
        BroadCastHostPlayerState();
        BroadCastHostWeaponState();
        BroadCastTitanWeaponState();
    });
    ListenToWeapons();
}

void HostEventListener::ListenToWeapons() {
    using Field = ProxyModelIndex;
    // A function and not a stored uid: the handler of Titan_Weapon_Update asks again at each
    // event, so a titan that he gets after Init is matched too.
    const auto hisTitan = [] { return JovUtility::GetPlayerTitanUid(JovUtility::GetHostPlayerId()); };
    // HeldBy and HasSight read all of these, from the chosen slot down to the rid of an accessory;
    // a field they come to read must be added here.
    for (const auto field :
         {Field::FightScenePM_remotePlayers_activeWeaponSlot, Field::FightScenePM_remotePlayers_weaponSlot,
          Field::FightScenePM_remotePlayers_weaponSlot_uid, Field::FightScenePM_remotePlayers_weaponSlot_rid,
          Field::FightScenePM_remotePlayers_weaponSlot_slots, Field::FightScenePM_remotePlayers_weaponSlot_slots_rid}) {
        subscriptions.FollowRecord(field, &JovUtility::GetHostPlayerId, this, [] { BroadCastHostWeaponState(); });
    }
    // The titan's fields lead to the same flags as those of the hand, since HeldBy reads either.
    for (const auto field :
         {Field::FightScenePM_vehicles_activeWeapon, Field::FightScenePM_vehicles_weaponSlot,
          Field::FightScenePM_vehicles_weaponSlot_rid, Field::FightScenePM_vehicles_weaponSlot_uid}) {
        subscriptions.FollowRecord(field, hisTitan, this, [] { BroadCastHostWeaponState(); });
    }
    // The weapon hears of a change after this listener, and until then has the sight that was taken off.
    subscriptions.Listen(EventID::HostActor_WeaponComponent_Update, this, [] { BroadCastHostWeaponState(); });
    // HasSight also asks the weapon entity, so its answer can change once the weapon is set up.
    subscriptions.Listen(EventID::Weapon_Init, this, [] { BroadCastHostWeaponState(); });
    subscriptions.Listen(EventID::Titan_Weapon_Update, this, [hisTitan](int32_t uid) {
        if (uid == hisTitan()) BroadCastTitanWeaponState();
    });
}

void HostEventListener::OnBattleStart() {
    // Sent only when true, unlike the modes in BroadCastFightMode, which are sent either way.
    if (JovUtility::IsTeamMode()) RaiseHideFlag(EHideFlagType::IsTeamMode, true);
    BroadCastFightMode();
    BroadCastSkillMode();
    BroadCastHostPlayerState();
    BroadCastHostWeaponState();
    BroadCastCanParachute();
    BroadCastTitanWeaponState();
}

void HostEventListener::BroadCastHostPlayerState() {
    const Ref<JovPlayerHandle> host = JovPlayerManager::instance().HostPlayer();
    // Has to come before playerEntity is dereferenced below.
    if (!JovUtility::IsPlayerValid(host)) return;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(host->uid());
    if (!record) return;

    // Not yet spawned means sitting in the plane, except in titan mode, where the posture is taken
    // from the body.
    const bool flies = record->gameStatus == E_PLAYER_GS_NOT_SPAWNED && !JovUtility::IsTitanMode();
    const EHideFlagType posture = flies ? EHideFlagType::HostActor_InPlane : PostureFlagOf(*host->playerEntity());
    // A passing state leaves preHideFlag as it was: from standing through a jump to standing,
    // HostActor_Stand stays up throughout.
    if (posture == EHideFlagType::Count) return;
    // Lowering and raising the same flag would hide a stick for an instant, and take it from under the thumb.
    if (preHideFlag != EHideFlagType::Count && preHideFlag != posture) RaiseHideFlag(preHideFlag, false);
    // From standing to crouching, Stand is lowered and then Crouch raised; if he crouches already,
    // Crouch is just raised again.
    preHideFlag = posture;
    RaiseHideFlag(posture, true);
}

void HostEventListener::BroadCastHostWeaponState() {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    if (!host) return;
    const Held held = HeldBy(*host);
    // All four go out each time, so nothing need be remembered. A grenade in hand gives true,
    // false, true, false.
    RaiseHideFlag(EHideFlagType::HostActor_HoldWeapon, held.firearm || held.grenade);
    RaiseHideFlag(EHideFlagType::HostActor_HoldHotWeapon, held.firearm);
    RaiseHideFlag(EHideFlagType::HostActor_HoldGrenade, held.grenade);
    RaiseHideFlag(EHideFlagType::HostActor_HoldWeaponHasSight, held.sight);
}

void HostEventListener::BroadCastTitanWeaponState() {
    const Shared<FightVehiclePM> titan = JovUtility::GetPlayerTitanVehiclePm(JovUtility::GetHostPlayerId());
    // Without a titan nothing is sent, and the flag keeps its last value.
    if (!titan) return;
    const Shared<FightVehicleWeaponPM> record = ActiveTitanWeapon(titan);
    const ItemDataManager& items = ItemDataManager::instance();
    // Stays null without a record, which is what lets the test below read record->rid once weapon
    // is set.
    const auto weapon = record ? items.GetItemEntity<JovBaseCombatWeapon>(record->uid) : nullptr;
    // A thrower has no magazine; it overheats.
    RaiseHideFlag(EHideFlagType::HostActor_WeaponNeedReload,
                  weapon && items.GetItemTypeFromRid(record->rid) != ItemDataManager::E_TITAN_THROWER_WEAPON);
}

void HostEventListener::BroadCastSkillMode() {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity())
        RaiseHideFlag(EHideFlagType::NeedShowAimBtn, host->skillModule().GetSkillID() == AimSkillId);
}

void HostEventListener::BroadCastFightMode() {
    using enum EHideFlagType;
    const bool guide = JovUtility::IsNewbieGuid();
    // Each mode shuts out those after it, in the order guide, solo, team, stronghold, so at most
    // one of the five flags is true. A guide in titan mode raises IsTitanNewbeeMode alone, even if
    // IsTitanSoloMode would also hold.
    const bool solo = !guide && JovUtility::IsTitanSoloMode();
    const bool team = !guide && !solo && JovUtility::IsTitanTeamMode();
    RaiseHideFlag(IsNewbeeMode, guide && !JovUtility::IsTitanMode());
    RaiseHideFlag(IsTitanNewbeeMode, guide && JovUtility::IsTitanMode());
    RaiseHideFlag(IsTitanSoloMode, solo);
    RaiseHideFlag(IsTitanTeamMode, team);
    RaiseHideFlag(IsTitanStrongholdMode, !guide && !solo && !team && JovUtility::IsTitanStrongholdMode());
}

void HostEventListener::BroadCastCanParachute() {
    const auto& scene = Models().VarnoScenePM();
    // No scene counts as not allowed, so the flag is lowered and not left as it was.
    RaiseHideFlag(EHideFlagType::HostActor_CanParachute, scene && scene->allowParachute);
}

} // namespace varno
