#pragma once

// A player who stands on an open meadow of an island without loot, where nobody fights unless he is told to.
//
//     Draw(rifle, "give the player 60 of 11004");
//     Play("touch ShootBtn");

#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "practice/match/Stage.h"

#include "support/InMatch.h"

struct Armed : InMatch, varno::Trackable {
    static constexpr int32_t rifle = 13001, sniper = 13002, shotgun = 13003, wasp = 13004, pistol = 13010;

    void SetUp() override {
        InMatch::SetUp();
        Play("let matches have 0 items");
        BoardThePlane();
        Land();
    }
    // What he is given before is in his backpack by then.
    static void Draw(int32_t rid, const std::string& before = "") {
        Play(before + "\n wait 0.1 \n give the player " + std::to_string(rid) + "\n wait 2");
    }
    static varno::JovAbstractWeaponSystem& Weapons() { return Host().WeaponModule(); }
    static varno::JovBaseHotWeapon& InHand() {
        return *varno::Ref<varno::JovBaseHotWeapon>(Weapons().GetCurrentFirearm());
    }
    static varno::JovAbstractPlayer& Summon(practice::Stage::Role role, float metresAhead) {
        const int32_t uid = practice::Stage(Referee()).Summon(role, metresAhead).Uid();
        Play("wait 3");
        return *Players().GetPlayer(uid)->playerEntity();
    }
};
