/*
 * Checks the conversions between the game's own enums and those of the two protocols, fb and pb.
 * Mostly the overload is picked by the type of the argument, so one name serves both directions.
 * Some values need a flag or a second enum to find their counterpart. A value without one yields a
 * fallback and one error line in the log, which the last test captures and compares word for word.
 */
#include "protocol/AdaptUtility.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace {

using namespace varno;

TEST(AdaptUtility, SlotsThereAndBack) {
    using namespace AdaptUtility;
    EXPECT_EQ(AdaptEquipSlotType(EEquipSlotType::Foot), fb::EquipmentType::FOOT);
    EXPECT_EQ(AdaptEquipSlotType(fb::EquipmentType::HEAD), EEquipSlotType::Head);
    EXPECT_EQ(AdaptWeaponSlotType(EWeaponSlotType::Grenade), fb::WeaponSlotType::SLOT4);
    EXPECT_EQ(AdaptWeaponSlotType(fb::WeaponSlotType::SLOT1), EWeaponSlotType::HotWeapon1);
    // The two sides list the parts of a weapon in different order.
    EXPECT_EQ(static_cast<int>(AdaptWeaponComponentSlotType(EWeaponComponentSlotType::SIGHT)), 13);
    EXPECT_EQ(static_cast<int>(AdaptWeaponComponentSlotType(EWeaponComponentSlotType::BUTTSTOCK)), 12);
    EXPECT_EQ(static_cast<int>(AdaptWeaponComponentSlotType(fb::FirearmsAccessoriesType::SIGHT)), 1);
}

// The flag splits a weapon kill into Weapon and Head, and a victory into Win and Lose. An
// explosion stays Explosion even when the flag is set.
TEST(AdaptUtility, OneValueHasTwoCounterparts) {
    using enum EDeadCouse;
    EXPECT_EQ(AdaptUtility::AdaptDeadCause(pb::KILL_BY_WEAPON, false), Weapon);
    EXPECT_EQ(AdaptUtility::AdaptDeadCause(pb::KILL_BY_WEAPON, true), Head);
    EXPECT_EQ(AdaptUtility::AdaptDeadCause(pb::KILL_BY_EXPLOSION, true), Explosion);
    using Reward = ESettlmentRewardDetailType;
    EXPECT_EQ(AdaptUtility::AdaptSettlementRewardDetailType(pb::TFX_FightRewardType_VICTORY, true), Reward::Win);
    EXPECT_EQ(AdaptUtility::AdaptSettlementRewardDetailType(pb::TFX_FightRewardType_VICTORY, false), Reward::Lose);
    EXPECT_EQ(AdaptUtility::AdaptSettlementRewardDetailType(pb::TFX_FightRewardType_RANK, false), Reward::Rank);
}

TEST(AdaptUtility, LeaderboardsThereAndBack) {
    // Walks the enum by number, so each value from SOLO_WIN to TITAN_SCORE must have a mode and a
    // rank that lead back to it. A new board put between them is covered without a change here.
    for (int board = pb::LeaderboardType_SOLO_WIN; board <= pb::LeaderboardType_TITAN_SCORE; ++board) {
        EFightMode mode;
        ERankType rank;
        EXPECT_TRUE(AdaptUtility::AdaptLeaderboardType(static_cast<pb::LeaderboardType>(board), mode, rank));
        EXPECT_EQ(AdaptUtility::AdaptLeaderboardType(mode, rank), board);
    }
    // Titan leads to its score board even when asked for wins.
    EXPECT_EQ(AdaptUtility::AdaptLeaderboardType(EFightMode::Titan, ERankType::Win), pb::LeaderboardType_TITAN_SCORE);
}

TEST(AdaptUtility, WhatHasNoCounterpartCostsOneErrorLine) {
    engine::LogCapture log;
    // Clearing at the end lets each call expect exactly one line. If the count is wrong, ASSERT_EQ
    // leaves only this lambda, before Clear, and the leftover lines make later calls fail too.
    auto expectLine = [&](const char* text) {
        ASSERT_EQ(log.Lines().size(), 1u) << text;
        EXPECT_EQ(log.Lines()[0].text, text);
        EXPECT_EQ(log.Lines()[0].level, engine::Log::Level::Error);
        log.Clear();
    };
    EXPECT_EQ(AdaptUtility::AdaptDeadCause(pb::KILL_BY_TITAN_FIREARM, false), EDeadCouse::Count);
    expectLine("KILL_BY_TITAN_FIREARMis Not Fit!!!");
    EXPECT_EQ(AdaptUtility::AdaptEquipSlotType(EEquipSlotType::Count), fb::EquipmentType::NO_EQUIPMENT_SLOT);
    expectLine("Countis Not Fit!!!");
    EXPECT_EQ(AdaptUtility::AdaptWeaponSlotType(fb::WeaponSlotType::NO_WEAPON_SLOT), EWeaponSlotType::Count);
    expectLine("NO_WEAPON_SLOTis Not Fit!!!");
    // A number that has no name in the enum appears in the log as the number itself.
    EXPECT_EQ(AdaptUtility::AdaptSex(static_cast<pb::GenderType>(7)), ECharactorSex::Count);
    expectLine("7is Not Fit!!!");
    // The fallback here is BOY, an ordinary value, so only the log line tells that nothing fitted.
    EXPECT_EQ(AdaptUtility::AdaptSex(ECharactorSex::Count), pb::BOY);
    expectLine("Countis Not Fit!!!");
    EXPECT_EQ(AdaptUtility::AdaptLeaderboardType(EFightMode::Solo, ERankType::Score), pb::LeaderboardType_DEFAULT);
    expectLine("Solois Not Fit!!!");
    EFightMode mode;
    ERankType rank;
    EXPECT_FALSE(AdaptUtility::AdaptLeaderboardType(pb::LeaderboardType_DEFAULT, mode, rank));
    // Both outputs are set even on failure, so a caller never reads them uninitialised.
    EXPECT_EQ(mode, EFightMode::Count);
    EXPECT_EQ(rank, ERankType::Count);
    expectLine("LeaderboardType_DEFAULTis Not Fit!!!");
}

} // namespace
