// What the whole HUD adds to a frame of a squad among 100 players, with the big map open, while the zone shrinks and
// the player runs: all that its windows do each frame, and their meshes. It is to be under 1 ms, and to ask for no
// memory.
#include "battle/signal/BattleSignalSystem.h"
#include "bench/battle/WholeGame.h"
#include "engine/object/Objects.h"
#include "engine/ui/Canvas.h"
#include "ui/UIComponent.h"
#include "ui/UIWindowManager.h"
#include "view/camera/CameraSystem.h"

namespace {

void FrameOfTheHud(benchmark::State& state) {
    using namespace varno;
    const bench::WholeGame game;
    // The wait lets the last notice appear: its first showing draws new letters, and makes room in the meshes.
    const bool isReady = game.Play(state, R"(play tests/journeys/first-login.play
                                             let matches have 100 players
                                             play tests/journeys/steps/into-the-plane-as-squad.play
                                             play tests/journeys/steps/land.play
                                             let the zone reach stage 3 around 330 ahead
                                             let the zone shrink
                                             let mate 1 mark 0.5 0.4
                                             strike m
                                             hold w
                                             wait 4)");
    if (!isReady) return;
    std::vector<Ref<Component>> parts;
    for (const Ref<UIComponent>& part : engine::Objects::FindAll<UIComponent>()) parts.push_back(part);

    size_t allocations = 0;
    float step = 2;
    for (auto _ : state) {
        state.PauseTiming();
        game.Frame();
        // The frame has done this work already. Two metres further it is all to do again.
        CameraSystem::instance().AttachedTarget()->Move({step = -step, 0, 0});
        const size_t before = bench::Allocations();
        state.ResumeTiming();

        BattleSignalSystem::UpdateLogic();
        UIWindowManager::instance().Update(1.f / 30);
        for (const Ref<Component>& part : parts) {
            if (!part || !part->Shown()) continue;
            part->OnFrame();
            part->OnLateFrame();
        }
        engine::Canvas::UpdateAll();
        allocations += bench::Allocations() - before;
    }
    state.counters["allocations"] = {static_cast<double>(allocations), benchmark::Counter::kAvgIterations};
}
BENCHMARK(FrameOfTheHud)->Unit(benchmark::kMillisecond)->Iterations(300);

} // namespace
