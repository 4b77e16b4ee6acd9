#pragma once

// The whole game with a player in its lobby who has a career, for what a journey cannot say or see. Between lines of a
// script, a test reaches into the game and into the server:
//
//     Account().pilot.Tell(&PilotPM::playerLevelUpTrigger, true, levelUp);
//     Play("wait until upLevelPanel \n touch Next");

#include "app/Install.h"
#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "app/ServerSteps.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"
#include "practice/Account.h"

#include <gtest/gtest.h>

#include <source_location>
#include <sstream>

struct InLobby : testing::Test {
    void SetUp() override {
        StartTheGame();
        ASSERT_EQ(engine::Script::Run("tests/journeys/first-login.play").value_or(""), "");
    }
    static void StartTheGame() {
        engine::TheScreen().size = {1280, 720};
        varno::InstallRooms();
        varno::AddServerSteps();
        varno::Practice::Address().port = 0;
        varno::Practice::Start();
        varno::Practice::Server().gate.veterans = true;
        engine::Play::Frame() = [] {
            engine::Network::Settle();
            engine::Loop::Frame(1.0 / 30);
        };
        engine::Scenes::Load("FirstScene");
    }
    void TearDown() override {
        engine::Loop::Quit();
        varno::Practice::Stop();
    }

    static void Play(const std::string& lines, std::source_location where = std::source_location::current()) {
        std::istringstream script(lines);
        if (const auto failure = engine::Script::Run(script, "the test")) {
            ADD_FAILURE_AT(where.file_name(), static_cast<int>(where.line())) << *failure;
        }
    }
    static practice::Client& Client() { return *varno::Practice::Server().Clients().at(0); }
    static practice::Account& Account() { return varno::Practice::Server().AccountOf(Client()); }

    varno::Rehearsal rehearsal;
};
