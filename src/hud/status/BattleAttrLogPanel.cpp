/*
 * Builds a list of live numbers for the host's pilot and his titan. Init takes the rows from a
 * pool, and AddAttrInfo joins a record lookup and a pointer to one of the record's members into a
 * getter. AttrCell::SetInfo writes what the getter returns, and writes it again whenever a
 * matching change of the field is reported. The rows hold ids and lookups instead of records, so
 * they go on working when a record is replaced.
 */
#include "hud/status/BattleAttrLogPanel.h"

#include "core/text/NumberText.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/SimpleObjPool.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattleAttrLogPanel, UIComponent) {}
DESCRIBE(AttrCell, UIComponent) {}

bool BattleAttrLogPanel::Init() {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    // Without the host's record there are no ids to build rows from, so Init fails before a row is
    // fetched.
    if (!host) return false;
    pool = Widget<SimpleObjPool>(Object());
    pool->InitWith<AttrCell>(m_window);
    AddRowsOfPilot(host->uid);
    // The titan's uid is read once, here, and its rows stay with that uid.
    AddRowsOfTitan(host->spawnTitan->uid);
    return true;
}

template<class Find, class Member> void BattleAttrLogPanel::AddAttrInfo(std::string name, ProxyModelIndex::Id field,
                                                                        std::vector<int32_t> checkIds, Find find,
                                                                        Member member) {
    // The first key is the owner's uid and the second, if there is one, the weapon slot: {7, 1}
    // turns "PlayerWeaponReloadTime" into "PlayerWeaponReloadTime_1".
    if (checkIds.size() > 1) name += "_" + std::to_string(checkIds[1]);
    pool->FetchComponent<AttrCell>()->SetInfo(name, field, checkIds, [find, member] {
        constexpr float missing = -10086; // 0 would pass for a value
        const auto record = find();
        // Everything becomes a float, so that whole and fractional members fit the one getter type
        // that SetInfo takes. Dereferencing first lets find return a smart pointer or a plain one.
        return record ? static_cast<float>((*record).*member) : missing;
    });
}

void BattleAttrLogPanel::AddRowsOfPilot(int32_t uid) {
    using enum ProxyModelIndex::Id;
    using Pilot = RemoteFightPlayerPM;
    const auto pilot = [uid] { return JovUtility::GetPlayerPm(uid); };
    // These numbers are in the host's own record, which needs no uid. Their key list is therefore
    // empty, and every change of the field refreshes the row.
    const auto own = [] { return Models().FightPlayerPM(); };
    AddAttrInfo("PlayerHp", FightScenePM_remotePlayers_hp, {uid}, pilot, &Pilot::hp);
    AddAttrInfo("PlayerMaxHp", FightScenePM_remotePlayers_maxHp, {uid}, pilot, &Pilot::maxHp);
    AddAttrInfo("PlayerTitanEnergy", FightScenePM_remotePlayers_titanEnergy, {uid}, pilot, &Pilot::titanEnergy);
    AddAttrInfo("PlayerVelocity", FightPlayerPM_moveVelocity, {}, own, &varno::FightPlayerPM::moveVelocity);
    AddAttrInfo("PlayerVelocityModify", FightPlayerPM_moveVelocityModify, {}, own,
                &varno::FightPlayerPM::moveVelocityModify);

    for (const int32_t slot : {1, 2}) {
        // The slot is reached through the pilot on each call. If the pilot is gone this gives
        // null, and the row shows the missing value instead of failing.
        const auto weapon = [pilot, slot] { return pilot() ? pilot()->weaponSlot.Get(slot) : nullptr; };
        const auto add = [&](const char* name, ProxyModelIndex::Id field, auto member) {
            // The keys stand in the order of the path to the weapon, owner before slot, because
            // SetInfo compares them with a change's keys from the front.
            AddAttrInfo(name, field, {uid, slot}, weapon, member);
        };
        add("PlayerWeaponTotalAmmo", FightScenePM_remotePlayers_weaponSlot_total_ammo, &WeaponPM::total_ammo);
        add("PlayerWeaponReloadTime", FightScenePM_remotePlayers_weaponSlot_reloadTime, &WeaponPM::reloadTime);
        add("PlayerWeaponShootInterval", FightScenePM_remotePlayers_weaponSlot_timeBetweenShots,
            &WeaponPM::timeBetweenShots);
    }
}

void BattleAttrLogPanel::AddRowsOfTitan(int32_t uid) {
    using enum ProxyModelIndex::Id;
    using Titan = FightVehiclePM;
    using Weapon = FightVehicleWeaponPM;
    const auto titan = [uid] { return JovUtility::GetVehiclePm(uid); };
    AddAttrInfo("TitanHp", FightScenePM_vehicles_hp, {uid}, titan, &Titan::hp);
    AddAttrInfo("TitanMaxHp", FightScenePM_vehicles_max_hp, {uid}, titan, &Titan::max_hp);
    AddAttrInfo("TitanMaxHpAdd", FightScenePM_vehicles_maxHpAdd, {uid}, titan, &Titan::maxHpAdd);
    AddAttrInfo("TitanShield", FightScenePM_vehicles_shield, {uid}, titan, &Titan::shield);
    AddAttrInfo("TitanMaxShield", FightScenePM_vehicles_max_shield, {uid}, titan, &Titan::max_shield);
    AddAttrInfo("TitanMaxShieldAdd", FightScenePM_vehicles_maxShieldAdd, {uid}, titan, &Titan::maxShieldAdd);
    AddAttrInfo("TitanVelocity", FightScenePM_vehicles_moveVelocity, {uid}, titan, &Titan::moveVelocity);
    AddAttrInfo("TitanVelocityModify", FightScenePM_vehicles_moveVelocityModify, {uid}, titan,
                &Titan::moveVelocityModify);

    for (const int32_t slot : {0, 1}) {
        // As with the pilot, a titan without a record gives a null weapon and so the missing
        // value.
        const auto weapon = [titan, slot] { return titan() ? titan()->weaponSlot.Get(slot) : nullptr; };
        const auto add = [&](const char* name, ProxyModelIndex::Id field, auto member) {
            AddAttrInfo(name, field, {uid, slot}, weapon, member);
        };
        add("TitanWeaponTotalAmmo", FightScenePM_vehicles_weaponSlot_totalAmmo, &Weapon::totalAmmo);
        add("TitanWeaponAmmoPerMag", FightScenePM_vehicles_weaponSlot_ammoPerMag, &Weapon::ammoPerMag);
        add("TitanWeaponOverloadPoint", FightScenePM_vehicles_weaponSlot_overloadPoint, &Weapon::overloadPoint);
        add("TitanWeaponReloadTime", FightScenePM_vehicles_weaponSlot_reloadTime, &Weapon::reloadTime);
        add("TitanWeaponShootInterval", FightScenePM_vehicles_weaponSlot_timeBetweenShots, &Weapon::timeBetweenShots);
    }
}

void AttrCell::SetInfo(const std::string& name, ProxyModelIndex::Id field, std::vector<int32_t> checkIds,
                       std::function<float()> value) {
    // The getter is captured by copy, because the listener below runs long after SetInfo has
    // returned. If NumberText yields nothing, the cell is left blank.
    const auto updateNum = [this, value] {
        Widget<Text>(EWidget::NumText)->SetString(NumberText(value(), "#0.##").value_or(""));
    };
    Widget<Text>(EWidget::NameText)->SetString(name);
    updateNum();
    Listen(field, [checkIds, updateNum](const ProxyModelUpdateEvent& change) {
        // mismatch stops at the first differing pair or at the end of the shorter list. Reaching
        // either end means that one path begins with the other, so the change touches this record
        // or something that contains it. With checkIds {7, 1}, changes at {7} and {7, 1} refresh
        // the row, while {7, 2} and {8} do not.
        const auto [cursor, id] = std::ranges::mismatch(change.curs, checkIds);
        if (cursor == change.curs.end() || id == checkIds.end()) updateNum();
    });
}

} // namespace varno
