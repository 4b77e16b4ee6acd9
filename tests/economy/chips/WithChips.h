/*
 * Lets a test set up chips on the practice server and compare them with what the client shows.
 * KeptTitan() and KeptPage() reach into the server's account, while Titan(), Page() and Chip() ask
 * the client's model, and the two sides agree only after Tell() or TellWhole().
 */
#pragma once

// The lobby, and a player whose chips a test chooses.

#include "economy/chips/model/WaferModel.h"
#include "support/InLobby.h"

#include "varno_channels_generated.h"

#include <algorithm>

struct WithChips : InLobby {
    // Of the sample data.
    static constexpr int32_t sharpEdge = 73001, fastHands = 73002, thickSkin = 73003, secondShell = 73004,
                             trainingCore = 73005, hunter = 73006;

    static varno::PilotTitanPM& KeptTitan() { return *Account().pilot->titans.Get(Account().pilot->activeTitan); }
    // Both lookups are followed without a check, so the active titan and page have to exist in the
    // account.
    static varno::PilotTitanChipMainboardPM& KeptPage() {
        return *KeptTitan().mainboards.Get(KeptTitan().activeMainboard);
    }
    static varno::Shared<varno::WaferTitanInfo> Titan() {
        return varno::WaferModel::instance().GetTitanInfo(KeptTitan().uid);
    }
    static varno::Shared<varno::WaferPageInfo> Page() { return Titan()->activePage.Value(); }
    static varno::Shared<varno::WaferInfo> Chip(int32_t uid) { return varno::WaferModel::instance().GetInfo(uid); }

    // These two are for the next Tell.
    static void TakeAllChips() {
        Account().pilot->titanChips.Clear();
        KeptPage().attackChips = KeptPage().defenceChips = varno::IntList();
    }
    // The uid is known at once, but Chip() finds it only after the next Tell.
    static int32_t Give(int32_t rid, int32_t exp = 0) {
        const int32_t uid = Account().NewUid();
        Account().pilot->titanChips.Add(
            uid, varno::MakeShared<varno::PilotTitanChipPM>(varno::PilotTitanChipPM{uid, rid, exp}));
        return uid;
    }
    static void Tell() {
        Account().pilot.Tell();
        Play("wait 0.3");
    }
    // As after a lost link.
    static void TellWhole() { Play("cut the link \n wait 5 \n wait until no WaitingPanel within 30"); }

    static int64_t Heard(varno::fb::VarnoChannel channel) {
        Play("wait 0.3");
        // Counts from the start of what the client recorded, so a later check includes the earlier
        // messages.
        return std::ranges::count_if(
            Client().heard, [&](const auto& message) { return message.channel == static_cast<uint16_t>(channel); });
    }
};
