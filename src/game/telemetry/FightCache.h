#pragma once

// What the telemetry has seen of one fight. It is kept in the preferences, so that a player who comes back after a
// restart does nothing "for the first time" twice.

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <bitset>
#include <string>

namespace varno {

// Stored by their numbers: 32 in a first word, two in a second, and those of titan matches in a third.
enum class EFlag {
    E_FLG_HAS_MOVEMENT,
    E_FLG_HAS_MOVEMENT_MORE_THAN_100_METERS,
    E_FLG_PICKED_WEAPON,
    E_FLG_PICKED_EQUIPS,
    E_FLG_PICKED_MEDICS,
    E_FLG_PICKED_SCOPE,
    E_FLG_PICKED_AMMO,
    E_FLG_RELOAD,
    E_FLG_PICKED_COMPONENT,
    E_FLG_EQUIPED_SCOPE,
    E_FLG_P1_START_SHRINKING,
    E_FLG_P2_START_SHRINKING,
    E_FLG_P3_START_SHRINKING,
    E_FLG_P1_END_SHRINKING,
    E_FLG_P2_END_SHRINKING,
    E_FLG_P3_END_SHRINKING,
    E_FLG_SPRINT,
    E_FLG_SUCCESSFULLY_USE_MEDIC,
    E_FLG_PICKED_GRENADE,
    E_FLG_MARK_ON_MAP,
    E_FLG_ON_PARACHUTE_BUTTON_PUSHED,
    E_FLG_OPEN_BIG_MAP,
    E_FLG_PARACHUTE_SWOOP,
    E_FLG_FIRST_TIME_EQUIP_COMPONENT,
    E_FLG_AUTO_NAVI_RECOMMEND_SPOT,
    E_FLG_AUTO_NAVI_CUSTOM_SPOT,
    E_FLG_AUTO_NAVI_CANCEL_RECOMMEND_SPOT,
    E_FLG_AUTO_NAVI_CANCEL_CUSTOM_SPOT,
    E_FLG_SHOOT,
    E_FLG_SHOOT_HIT,
    E_FLG_SHOOT_WITH_SCOPE,
    E_FLG_SHOOT_WITH_SCOPE_HIT,

    E_FLG_PARACHUTE_LOCATION_SET = 32,
    E_FLG_CANCEL_AUTO_NAVI_AFTER_PARACHUTING,

    E_FLG_TITAN_HAS_MOVEMENT = 64,
    E_FLG_HAS_MOVEMENT_AFTER_REBORN,
    E_FLG_HAS_HUMAN_FORM_SHOOT,
    E_FLG_HAS_MACHINE_FORM_SHOOT
};

class FightCache {
public:
    // Goes on with what is stored of that fight and answers true, or else begins anew.
    bool Open(const std::string& fightUUid);
    void SaveFlags() const;

    bool Has(EFlag flag) const { return flags.test(static_cast<size_t>(flag)); }
    void Set(EFlag flag) { flags.set(static_cast<size_t>(flag)); }

    Vec3 parachutePos() const { return m_parachutePos; }
    Vec3 landedPoint() const { return m_landedPoint; }
    void SetParachutePos(Vec3 to);
    void SetLandedPoint(Vec3 to);

private:
    std::bitset<96> flags;
    Vec3 m_parachutePos{0};
    Vec3 m_landedPoint{0};
};

} // namespace varno
