// What it costs to find assets by their path. "ratio" is the figure to watch.
#include "bench/Measure.h"

#include "core/system/Deployment.h"
#include "data/Install.h"
#include "engine/scene/ObjectReader.h"
#include "support/SampleAssets.h"

#include <benchmark/benchmark.h>
#include <fmt/core.h>

#include <unordered_map>

using namespace varno;
using bench::Best;

namespace {

// Writes 500 generated templates into one bundle and times how the resource manager hands them
// out, first when they have to be loaded and then when they are cached. Each time is divided by
// that of the bare work, measured in the same run. Paths and texts are computed again from the
// number wherever they are needed, so both functions must give the same result for the same
// number.
constexpr int allTemplates = 500;

std::string PathOf(int i) { return fmt::format("Exporter/Common/Effect/Spark_{}", i); }

// As a small screen would be written.
std::string Written(int i) {
    std::string text = fmt::format("name: Spark {}\nchildren:\n", i);
    for (int child = 0; child < 20; ++child) {
        // Doubled braces are how fmt writes a single one: child 3 becomes "- { name: Part 3,
        // position: [3, 0, 1.5], ... }".
        text += fmt::format("  - {{ name: Part {}, position: [{}, 0, 1.5], scale: [1, 2, 1], active: false }}\n", child,
                            child);
    }
    return text;
}

SampleAssets& Assets() {
    static SampleAssets assets;
    // The content directory marks that the samples are written, so the second benchmark and
    // repeated calls reuse them.
    if (std::filesystem::exists(assets.content)) return assets;
    InstallData();
    assets.Write("bundles.yaml", "- { name: all, holds: [templates/], flags: [E_EncryptBundle] }");
    for (int i = 0; i < allTemplates; ++i) assets.Write("templates/" + PathOf(i) + ".yaml", Written(i));
    return assets;
}

// All templates of an encrypted bundle, beside reading, decrypting and parsing the same bytes. May be 1.5.
void FirstLoad(benchmark::State& state) {
    ResourceManager& manager = Assets().Use();
    std::vector<std::string> written, paths;
    for (int i = 0; i < allTemplates; ++i) {
        written.push_back(Written(i));
        paths.push_back(PathOf(i));
    }
    const std::string file = Assets().packed / "AssetBundle/all.bundle";
    const double plain = Best(10, 1, [&] {
        // The decrypted bytes are not parsed; the texts below were made before the clock started,
        // so building them is not timed.
        benchmark::DoNotOptimize(FileSystem::AESDecrypt(*FileSystem::ReadFile(file), Deployment::Get("bundleKey")));
        std::vector<LooseObject> objects;
        for (const std::string& text : written) objects.push_back(ReadObject(Value::ReadYaml(text, "spark"), "Spark"));
    });
    // More seconds than a pass can take, so the first measurement replaces it.
    double load = 1e9;
    for (auto _ : state) {
        load = std::min(load, Best(1, 1, [&] {
                            for (const std::string& path : paths) {
                                if (!manager.GetPrefab(path)) std::abort();
                            }
                            // Unloading inside the pass makes the next one load anew, and its cost
                            // counts as part of the load.
                            manager.UnloadUnusedAssetBundles();
                            manager.ExecuteUnloadUnusedAssets();
                        }));
    }
    state.counters["ratio"] = load / plain;
}
BENCHMARK(FirstLoad)->Iterations(10);

// An asset that is cached, beside one look into a map with the key at hand. Must allocate nothing.
void CachedAsset(benchmark::State& state) {
    ResourceManager& manager = Assets().Use();
    std::vector<std::string> paths;
    std::unordered_map<std::string, Shared<const GameObject>> map;
    for (int i = 0; i < allTemplates; ++i) {
        paths.push_back(PathOf(i));
        // The map keeps a share in each prefab until the benchmark ends.
        map[paths.back()] = manager.GetPrefab(paths.back(), true);
    }
    // Copies the shared pointer too, so the baseline includes the change of its reference count.
    const double plain = Best(50, 1, [&] {
        for (const std::string& path : paths)
            benchmark::DoNotOptimize(Shared<const GameObject>(map.find(path)->second));
    });
    double cached = 1e9;
    const size_t before = bench::Allocations();
    for (auto _ : state) {
        cached = std::min(cached, Best(1, 1, [&] {
                              for (const std::string& path : paths) benchmark::DoNotOptimize(manager.GetPrefab(path));
                          }));
    }
    // A total over all iterations, so a single allocation anywhere shows.
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    // From seconds for a pass to nanoseconds for one asset: 25 microseconds for 500 are 50.
    state.counters["nanoseconds"] = cached / allTemplates * 1e9;
    state.counters["ratio"] = cached / plain;
}
BENCHMARK(CachedAsset)->Iterations(1000);

} // namespace
