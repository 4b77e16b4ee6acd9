// What the maps add to a frame of a squad among 100 players, while the zone shrinks and the player runs: the bearings
// of all, both maps, the compass, and their meshes. The whole HUD is to be under 1 ms, and to ask for no memory.
#include "battle/signal/BattleSignalSystem.h"
#include "bench/battle/WholeGame.h"
#include "engine/ui/Canvas.h"
#include "hud/map/BattleMap.h"
#include "view/camera/CameraSystem.h"

namespace {

void FrameOfTheMaps(benchmark::State& state) {
    using namespace varno;
    const bench::WholeGame game;
    const bool isReady = game.Play(state, R"(play tests/journeys/first-login.play
                                             let matches have 100 players
                                             play tests/journeys/steps/into-the-plane-as-squad.play
                                             play tests/journeys/steps/land.play
                                             let the zone reach stage 3 around 330 ahead
                                             let the zone shrink
                                             let mate 1 mark 0.5 0.4
                                             strike m
                                             hold w
                                             wait 3)");
    if (!isReady) return;
    std::vector<Ref<Component>> parts;
    for (const char* name : {"MiniMap", "BigMap", "DirRoolRoot"}) {
        std::ranges::copy(engine::Play::Find(name).GetAllBelow<Component>(), std::back_inserter(parts));
    }
    const Ref<BattleMap> maps[] = {engine::Play::Find("MiniMap").Get<BattleMap>(),
                                   engine::Play::Find("BigMap").Get<BattleMap>()};
    std::erase_if(parts,
                  [](const Ref<Component>& part) { return !part->Shown() || !dynamic_cast<UIComponent*>(part.Get()); });

    size_t allocations = 0;
    float step = 2;
    for (auto _ : state) {
        state.PauseTiming();
        game.Frame();
        // The frame has done the maps' work already. Two metres further they have it all to do again.
        CameraSystem::instance().AttachedTarget()->Move({step = -step, 0, 0});
        const size_t before = bench::Allocations();
        state.ResumeTiming();

        BattleSignalSystem::UpdateLogic();
        for (const Ref<BattleMap>& map : maps) map->UpdateLogic(1.f / 30);
        for (const Ref<Component>& part : parts) {
            part->OnFrame();
            part->OnLateFrame();
        }
        engine::Canvas::UpdateAll();
        allocations += bench::Allocations() - before;
    }
    state.counters["allocations"] = {static_cast<double>(allocations), benchmark::Counter::kAvgIterations};
}
BENCHMARK(FrameOfTheMaps)->Unit(benchmark::kMillisecond)->Iterations(300);

} // namespace
