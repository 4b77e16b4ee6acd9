/*
 * Translates enumeration values between the protocol and the client by searching small constant
 * tables. Adapt() reads a table of pairs in either direction, so the two overloads of a name
 * cannot drift apart. A headshot or a lost match, which depends on a second argument, is settled
 * before the table is asked. Leaderboards match one value with two and so have a table and loops
 * of their own. Nothing is kept between calls.
 */
#include "protocol/AdaptUtility.h"

#include <utility>

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno::AdaptUtility {

namespace {

// Logs the value's name, or its number when EnumName() knows none, so that an unnamed value can
// still be told from the log.
template<class E> void LogUnfit(E value) {
    std::string_view name = engine::EnumName(value);
    engine::Log::Error("{}is Not Fit!!!", name.empty() ? std::to_string(static_cast<int>(value)) : std::string(name));
}

// Looks a value up on either side of a table and gives what stands on the other.
template<class From, class To, class Left, class Right, size_t count>
To Adapt(From value, const std::pair<Left, Right> (&table)[count], To otherwise) {
    for (const auto& [left, right] : table) {
        // The type of `value` picks the column at compile time. The other branch is discarded,
        // which it must be, as scoped enumerations of different types cannot be compared. The two
        // columns of a table therefore need different types.
        if constexpr (std::is_same_v<From, Left>) {
            if (left == value) return right;
        } else {
            if (right == value) return left;
        }
    }
    LogUnfit(value);
    return otherwise;
}

// NO_EQUIPMENT_SLOT and Count have no row: each is the fallback on its own side, and passing one
// in logs an error too.
constexpr std::pair<fb::EquipmentType, EEquipSlotType> equipSlots[] = {
    {fb::EquipmentType::HEAD, EEquipSlotType::Head},
    {fb::EquipmentType::BODY, EEquipSlotType::Body},
    {fb::EquipmentType::LEG, EEquipSlotType::Leg},
    {fb::EquipmentType::FOOT, EEquipSlotType::Foot},
};

constexpr std::pair<fb::WeaponSlotType, EWeaponSlotType> weaponSlots[] = {
    {fb::WeaponSlotType::SLOT1, EWeaponSlotType::HotWeapon1},
    {fb::WeaponSlotType::SLOT2, EWeaponSlotType::HotWeapon2},
    {fb::WeaponSlotType::SLOT3, EWeaponSlotType::Melee},
    {fb::WeaponSlotType::SLOT4, EWeaponSlotType::Grenade},
};

constexpr std::pair<fb::FirearmsAccessoriesType, EWeaponComponentSlotType> componentSlots[] = {
    {fb::FirearmsAccessoriesType::MUZZLE, EWeaponComponentSlotType::MUZZLE},
    {fb::FirearmsAccessoriesType::SIGHT, EWeaponComponentSlotType::SIGHT},
    {fb::FirearmsAccessoriesType::BUTTSTOCK, EWeaponComponentSlotType::BUTTSTOCK},
    {fb::FirearmsAccessoriesType::MAZAZINE, EWeaponComponentSlotType::MAZAZINE},
    {fb::FirearmsAccessoriesType::GRIP, EWeaponComponentSlotType::GRIP},
};

constexpr std::pair<pb::GenderType, ECharactorSex> sexes[] = {
    {pb::BOY, ECharactorSex::Male},
    {pb::GIRL, ECharactorSex::Female},
};

// No row gives Head, as the protocol's cause alone does not tell it; AdaptDeadCause() adds it.
constexpr std::pair<pb::KillByType, EDeadCouse> deadCauses[] = {
    {pb::KILL_BY_WEAPON, EDeadCouse::Weapon},
    {pb::KILL_BY_POISON_ZONE, EDeadCouse::PoisonZone},
    {pb::KILL_BY_BOMB_ZONE, EDeadCouse::BombZone},
    {pb::KILL_BY_FALLING, EDeadCouse::Falling},
    {pb::KILL_BY_EXPLOSION, EDeadCouse::Explosion},
    {pb::KILL_BY_DYING, EDeadCouse::Dying},
    {pb::KILL_BY_VEHICLE_EXPLOSION, EDeadCouse::VehicleExplosion},
    {pb::KILL_BY_VEHICLE_HIT, EDeadCouse::VehicleHit},
    {pb::KILL_BY_VEHICLE_LEAVE, EDeadCouse::VehicleLeave},
    {pb::KILL_BY_VEHICLE_CRASH, EDeadCouse::VehicleCrash},
    {pb::KILL_BY_SKILL, EDeadCouse::Skill},
};

// Lose has no row: a lost match also comes as VICTORY, and AdaptSettlementRewardDetailType() tells
// them apart.
constexpr std::pair<pb::TFX_FightRewardType, ESettlmentRewardDetailType> rewards[] = {
    {pb::TFX_FightRewardType_VICTORY, ESettlmentRewardDetailType::Win},
    {pb::TFX_FightRewardType_RANK, ESettlmentRewardDetailType::Rank},
    {pb::TFX_FightRewardType_SUBSTITUTE, ESettlmentRewardDetailType::Substitute},
    {pb::TFX_FightRewardType_ADVERTISEMENT, ESettlmentRewardDetailType::Adv},
};

// Searched by board one way and by mode and rank the other, so a board, and a pair of mode and
// rank, should stand here once. Titan has a single row.
constexpr struct {
    pb::LeaderboardType board;
    EFightMode mode;
    ERankType rank;
} leaderboards[] = {
    {pb::LeaderboardType_SOLO_WIN, EFightMode::Solo, ERankType::Win},
    {pb::LeaderboardType_SOLO_KILL, EFightMode::Solo, ERankType::Kill},
    {pb::LeaderboardType_TEAM2_WIN, EFightMode::Team2, ERankType::Win},
    {pb::LeaderboardType_TEAM2_KILL, EFightMode::Team2, ERankType::Kill},
    {pb::LeaderboardType_TEAM4_WIN, EFightMode::Team4, ERankType::Win},
    {pb::LeaderboardType_TEAM4_KILL, EFightMode::Team4, ERankType::Kill},
    {pb::LeaderboardType_TITAN_SCORE, EFightMode::Titan, ERankType::Score},
};

} // namespace

EEquipSlotType AdaptEquipSlotType(fb::EquipmentType type) { return Adapt(type, equipSlots, EEquipSlotType::Count); }

fb::EquipmentType AdaptEquipSlotType(EEquipSlotType slot) {
    return Adapt(slot, equipSlots, fb::EquipmentType::NO_EQUIPMENT_SLOT);
}

EWeaponSlotType AdaptWeaponSlotType(fb::WeaponSlotType type) {
    return Adapt(type, weaponSlots, EWeaponSlotType::Count);
}

fb::WeaponSlotType AdaptWeaponSlotType(EWeaponSlotType slot) {
    return Adapt(slot, weaponSlots, fb::WeaponSlotType::NO_WEAPON_SLOT);
}

EWeaponComponentSlotType AdaptWeaponComponentSlotType(fb::FirearmsAccessoriesType type) {
    return Adapt(type, componentSlots, EWeaponComponentSlotType::Count);
}

fb::FirearmsAccessoriesType AdaptWeaponComponentSlotType(EWeaponComponentSlotType slot) {
    return Adapt(slot, componentSlots, fb::FirearmsAccessoriesType::NO_FirearmsAccessories_SLOT);
}

ECharactorSex AdaptSex(pb::GenderType gender) { return Adapt(gender, sexes, ECharactorSex::Count); }

// Count comes out as BOY, just as Male does; only the log line tells the two apart.
pb::GenderType AdaptSex(ECharactorSex sex) { return Adapt(sex, sexes, pb::BOY); }

// The head counts for weapon kills alone: KILL_BY_FALLING with `isHead` set is still Falling.
EDeadCouse AdaptDeadCause(pb::KillByType type, bool isHead) {
    if (type == pb::KILL_BY_WEAPON && isHead) return EDeadCouse::Head;
    return Adapt(type, deadCauses, EDeadCouse::Count);
}

ESettlmentRewardDetailType AdaptSettlementRewardDetailType(pb::TFX_FightRewardType type, bool isWin) {
    if (type == pb::TFX_FightRewardType_VICTORY && !isWin) return ESettlmentRewardDetailType::Lose;
    return Adapt(type, rewards, ESettlmentRewardDetailType::Count);
}

// Both results are written on either path, so nothing that the caller had in them survives a
// failure.
bool AdaptLeaderboardType(pb::LeaderboardType board, EFightMode& mode, ERankType& rank) {
    for (const auto& row : leaderboards) {
        if (row.board != board) continue;
        mode = row.mode;
        rank = row.rank;
        return true;
    }
    LogUnfit(board);
    mode = EFightMode::Count;
    rank = ERankType::Count;
    return false;
}

// Does not quite mirror the other way: Titan with Kill gives TITAN_SCORE, which turns back into
// Titan with Score. Solo with Score has no row and gives DEFAULT, and the log names only the mode.
pb::LeaderboardType AdaptLeaderboardType(EFightMode mode, ERankType rank) {
    for (const auto& row : leaderboards) {
        // Titan matches have one board, whatever figure is asked for.
        if (row.mode == mode && (row.rank == rank || mode == EFightMode::Titan)) return row.board;
    }
    LogUnfit(mode);
    return pb::LeaderboardType_DEFAULT;
}

} // namespace varno::AdaptUtility
