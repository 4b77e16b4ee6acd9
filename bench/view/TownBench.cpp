// What the large map costs: to load, and to draw with a crowd in its street. "CPU" counts all threads of the driver.
#include "app/Install.h"
#include "bench/Measure.h"
#include "engine/loop/Loop.h"
#include "engine/navigation/Navigation.h"
#include "engine/object/Objects.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/picture/Display.h"
#include "engine/picture/Picture.h"
#include "engine/platform/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"

#include <benchmark/benchmark.h>

#include <GLES3/gl3.h>

using namespace engine;

namespace {

// The main street of the capital, and the way it runs.
const Vec3 street{1429, 0, 1418};
const Quat along = FromEuler(0, 10, 0);

void LoadMap(const char* name) {
    [[maybe_unused]] static const bool installed = (varno::InstallRooms(), true);
    Scenes::Load(name);
    Loop::Frame(0);
    TheScreen().size = {1280, 720};
}

Vec3 OnStreet(Vec3 place) {
    const Vec3 flat = street + along * place;
    return {flat.x, TerrainCollider::Active()->HeightAt(flat.x, flat.z) + place.y, flat.z};
}

Camera& AddCamera(float height, float pitch) {
    Camera& camera = GameObject::Create("camera").Add<Camera>();
    camera.Object().SetPosition(OnStreet({0, height, 0}));
    camera.Object().SetRotation(along * FromEuler(pitch, 0, 0));
    return camera;
}

void DrawAndWait(Picture& picture) {
    picture.Draw();
    glFinish();
}

// With its templates and its first picture. Is to be under 2 s.
void LoadTheIsland(benchmark::State& state) {
    const std::unique_ptr<Display> display = Display::OpenHidden();
    if (!display) return state.SkipWithError("nothing can be drawn here");
    Picture picture;
    for (auto _ : state) {
        LoadMap("varno_town");
        AddCamera(2, 0);
        DrawAndWait(picture);
        state.PauseTiming();
        LoadMap("EmptyScene");
        Assets::FreeUnused();
        state.ResumeTiming();
    }
}
BENCHMARK(LoadTheIsland)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(3);

// A whole frame, seen from so many metres up. Is to be under 33 ms.
void TownWith100Figures(benchmark::State& state) {
    const std::unique_ptr<Display> display = Display::OpenHidden();
    if (!display) return state.SkipWithError("nothing can be drawn here");
    Picture picture;
    LoadMap("varno_town");
    const auto height = static_cast<float>(state.range(0));
    const Camera& camera = AddCamera(height, height > 100 ? 35 : 5);
    std::vector<Ref<GameObject>> figures;
    for (int32_t i = 0; i < 100; ++i) {
        figures.push_back(
            Templates::Clone("Characters/marlo", {.position = OnStreet(Vec3(i % 5 * 1.5f - 3, 0, 6 + i))}));
    }
    const auto frame = [&] {
        for (const Ref<GameObject>& figure : figures) {
            figure->Turn({0, 8, 0});
            figure->Move(Forward * 0.1f);
        }
        Loop::Frame(1.0 / 30);
        DrawAndWait(picture);
    };
    for (int32_t i = 0; i < 5; ++i) frame();
    const double before = bench::ThreadMilliseconds();
    for (auto _ : state) frame();
    // Game and corners. The pixels are shared among the other cores.
    state.counters["mainThreadMs"] = (bench::ThreadMilliseconds() - before) / static_cast<double>(state.iterations());

    SceneList list;
    list.Fill(camera);
    state.counters["pieces"] = static_cast<double>(list.pieces.size());
    for (const SceneList::Piece& piece : list.pieces) {
        state.counters["triangles"] += static_cast<double>(piece.mesh->triangles.size() / 3);
    }
    LoadMap("EmptyScene");
}
BENCHMARK(TownWith100Figures)->Arg(2)->Arg(400)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(60);

// A frame in the street, before so many smoke grenades and as many explosions.
void TownInSmoke(benchmark::State& state) {
    const std::unique_ptr<Display> display = Display::OpenHidden();
    if (!display) return state.SkipWithError("nothing can be drawn here");
    Picture picture;
    LoadMap("varno_town");
    AddCamera(2, 5);
    for (const auto& [effect, frames] : {std::pair("Effects/smoke", 90), std::pair("Effects/explosion", 12)}) {
        for (int32_t i = 0; i < state.range(0); ++i) {
            Templates::Clone(effect, {.position = OnStreet(Vec3(i % 2 * 4 - 2, 0, 5 + 2 * i))});
        }
        for (int32_t i = 0; i < frames; ++i) Loop::Frame(1.0 / 30);
    }
    for (int32_t i = 0; i < 5; ++i) DrawAndWait(picture);
    for (auto _ : state) DrawAndWait(picture);
    LoadMap("EmptyScene");
}
BENCHMARK(TownInSmoke)->Arg(0)->Arg(4)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(60);

// The ways of the capital's middle, for people. They are built beside the frames, which only read the landscape.
void BuildWaysInTheTown(benchmark::State& state) {
    size_t tiles = 0;
    for (auto _ : state) {
        state.PauseTiming();
        LoadMap("varno_town");
        NavMesh& ways = Navigation::Active()->MeshFor(Navigation::Size::Person);
        state.ResumeTiming();
        do {
            ways.WantAround(street);
        } while (ways.BeginWanted());
        ways.AddBegun();
        tiles += ways.TileCount();
    }
    state.counters["a_tile"] = {static_cast<double>(tiles),
                                benchmark::Counter::Flags(benchmark::Counter::kIsRate | benchmark::Counter::kInvert)};
}
BENCHMARK(BuildWaysInTheTown)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

// With all its ways, for both sizes.
void LoadTheArena(benchmark::State& state) {
    for (auto _ : state) {
        LoadMap("titan_factory");
        Loop::Frame(0);
    }
}
BENCHMARK(LoadTheArena)->Unit(benchmark::kMillisecond);

} // namespace
