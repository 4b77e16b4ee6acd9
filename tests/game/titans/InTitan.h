/*
 * Prepares a match without items in which the player lands on foot and has titans with chosen
 * weapons. SetUp changes the sample data before the match starts; a case then calls LandWith and,
 * if it needs a pilot, GetIn. The remaining helpers look things up anew through the practice
 * server's titan, so one must exist before they are used.
 */
#pragma once

// A player who has landed in an empty battle royale, whose two titans carry what the test says.

#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/JovEntityManager.h"
#include "engine/physics/Physics.h"
#include "practice/match/titan/Titans.h"

#include "support/InMatch.h"
#include "support/SampleData.h"

#include <fmt/core.h>
#include <nlohmann/json.hpp>

struct InTitan : InMatch {
    static constexpr int32_t gun = 72001, launcher = 72002, thrower = 72003, lance = 72004;

    void SetUp() override {
        // Gives the launcher four bullets. This has to come before InMatch::SetUp, so that the
        // match begins with the changed table.
        sample.content.Change("TFxTitanFirearm", R"([{"rid": 72002, "bulletCount": 4}])"_json);
        sample.Use();
        InMatch::SetUp();
    }
    static void LandWith(int32_t first, int32_t second) {
        Play(fmt::format("let matches have 0 items \n let the player's titan carry {} {}", first, second));
        BoardThePlane();
        Land();
    }
    // And past the tree.
    static void GetIn() { Play("put the player into a titan \n wait until touchable LeaveBtn \n hold w for 4"); }

    static practice::Titans& Titans() { return Referee().The<practice::Titans>(); }
    // The first that was manned.
    static practice::Titan& Titan() { return Titans().all.begin()->value; }
    static varno::JovAbstractWeaponSystem& Weapons() {
        // Goes from the server's titan to the client's entity by their shared uid, so the entity
        // must already have appeared on the client.
        return varno::JovEntityManager::instance().GetEntity(Titan().Uid())->WeaponModule();
    }
    static size_t InTheAir() {
        // Counts colliders on the Bullet layer within 500 of the titan, whoever fired them.
        return engine::Physics::FindInSphere(Titan().Position(), 500, engine::Layers::Mask({"Bullet"})).size();
    }

    SampleData sample;
};
