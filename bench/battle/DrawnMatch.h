#pragma once

// A match as a person has it: with bots that hunt him, and every frame drawn at 1280 x 720 and waited for. Its frames
// are to take under 33 ms, the game's part of 99 in 100 under 5 ms, and the process, server included, under 500 MB.

#include "app/MatchSteps.h"
#include "bench/battle/WholeGame.h"
#include "data/resource/ResourceManager.h"
#include "engine/picture/Display.h"
#include "engine/picture/Picture.h"
#include "practice/match/Match.h"

#include <GLES3/gl3.h>
#include <sys/resource.h>

#include <cstdlib>
#include <numeric>

namespace bench {

class DrawnMatch {
public:
    // Plays the steps that lead into the match, and measures the frames of the others.
    static void Measure(benchmark::State& state, const std::string& wayIn, const std::string& steps) {
        // As on the first day: the driver's store of finished programs hides those that it makes in the fight.
        setenv("MESA_SHADER_CACHE_DISABLE", "true", 1);
        const std::unique_ptr<engine::Display> display = engine::Display::OpenHidden();
        if (!display) return state.SkipWithError("nothing can be drawn here");
        DrawnMatch match;
        if (!WholeGame::Play(state, "play tests/journeys/first-login.play")) return;
        // The lobby's pictures are in memory too. As the match loads, the picture prepares what it will need.
        engine::Play::Frame() = [&] {
            WholeGame::Frame();
            match.Draw();
        };
        if (!WholeGame::Play(state, wayIn)) return;
        engine::Play::Frame() = [&] { match.Frame(); };
        for (auto _ : state) WholeGame::Play(state, steps);
        if (!match.frames.empty()) match.Tell(state.counters);
    }

private:
    void Draw() {
        picture.Draw();
        glFinish();
    }

    void Frame() {
        // He is to see the whole of it.
        auto& health = varno::ScriptsFighter().record->hp;
        if (health > 0 && health < 100) health = 100;
        engine::Network::Settle();
        const double before = ThreadMilliseconds();
        frames.push_back(1000 * Best(1, 1, [&] {
                             varno::ResourceManager::instance().CustomUpdate();
                             engine::Loop::Frame(1.0 / 30);
                             game.push_back(ThreadMilliseconds() - before);
                             Draw();
                         }));
        mainThread.push_back(ThreadMilliseconds() - before);
    }

    // "frame" is by the clock. "game" is the main thread's work without the drawing, "main" with it; the pixels are
    // shared among the other cores.
    void Tell(benchmark::UserCounters& counters) {
        for (auto [name, times] :
             {std::pair<std::string, std::vector<double>>("frame", frames), {"game", game}, {"main", mainThread}}) {
            std::ranges::sort(times);
            counters[name + " mean"] = std::reduce(times.begin(), times.end()) / static_cast<double>(times.size());
            counters[name + " 99%"] = times[times.size() * 99 / 100];
            counters[name + " worst"] = times.back();
        }
        counters["frames"] = static_cast<double>(frames.size());
        counters["over 33"] = static_cast<double>(std::ranges::count_if(frames, [](double each) { return each > 33; }));
        rusage usage{};
        getrusage(RUSAGE_SELF, &usage);
        counters["peak MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
    }

    const WholeGame wholeGame;
    engine::Picture picture;
    std::vector<double> frames, game, mainThread;
};

} // namespace bench
