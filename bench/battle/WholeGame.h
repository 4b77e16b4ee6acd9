/*
 * Sets up the client and the practice server in one process and lets scripts drive them. Each
 * frame first settles the network and then moves the loop on by a fixed thirtieth of a second,
 * however long it really took.
 */
#pragma once

// The whole game with its practice server, played by the steps of a script, with nothing drawn.

#include "app/Install.h"
#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "app/ServerSteps.h"
#include "bench/Measure.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"

#include <benchmark/benchmark.h>

#include <sstream>

namespace bench {

class WholeGame {
public:
    WholeGame() {
        engine::TheScreen().size = engine::TheScreen().native = {1280, 720};
        varno::InstallRooms();
        varno::AddServerSteps();
        varno::Practice::Address().port = 0;
        varno::Practice::Start();
        // Only a default: a benchmark may put its own frame here after construction, to draw or to
        // measure as well.
        engine::Play::Frame() = Frame;
        engine::Scenes::Load("FirstScene");
    }
    ~WholeGame() {
        engine::Loop::Quit();
        varno::Practice::Stop();
    }

    static void Frame() {
        engine::Network::Settle();
        engine::Loop::Frame(1.0 / 30);
    }

    // False when a step has failed, and the benchmark with it.
    static bool Play(benchmark::State& state, const std::string& steps) {
        std::istringstream script(steps);
        const auto failure = engine::Script::Run(script, "the benchmark");
        if (failure) state.SkipWithError(failure->c_str());
        return !failure;
    }
    // The terms are steps too, one to a line. They run after the login and before the plane, so
    // that they can shape the match.
    static bool Land(benchmark::State& state, const std::string& terms) {
        return Play(state,
                    "play tests/journeys/first-login.play \n" + terms +
                        "\n play tests/journeys/steps/into-the-plane.play \n play tests/journeys/steps/land.play");
    }

private:
    // As a member it is made before the constructor's body runs, and outlives the destructor's.
    const varno::Rehearsal rehearsal;
};

} // namespace bench
