// What it costs to have all tables at hand, beside only reading their bytes. "ratio" is the figure to watch.
#include "bench/Measure.h"

#include "data/FileSystem.h"
#include "data/PackedFile.h"
#include "data/StaticDataManager.h"
#include "data/StaticDataManifest.h"
#include "support/SampleData.h"

#include "economy_generated.h"
#include "titan_generated.h"

#include <benchmark/benchmark.h>

using namespace varno;
using bench::Best;

namespace {

using Bytes = std::vector<uint8_t>;

template<class Root> bool Verify(const Bytes& bytes) {
    return flatbuffers::Verifier(bytes.data(), bytes.size(), 64, 10'000'000).VerifyBuffer<Root>(nullptr);
}

// A grown game has some 20,000 rows. These are copies of the first row in the sample.
struct Table {
    std::string name;
    int rows;
    bool (*verify)(const Bytes& bytes);
};
const Table tables[] = {
    {"Skill", 5000, Verify<fbs::SkillList_FBS>},
    {"ShopItem", 5000, Verify<fbs::ShopItemList_FBS>},
    {"Sound", 4000, Verify<fbs::SoundList_FBS>},
    {"ErrorInfo", 4000, Verify<fbs::ErrorInfoList_FBS>},
    {"TFxTitanFirearm", 2000, Verify<fbs::TFxTitanFirearmList_FBS>},
};

void UseLargeTables() {
    static SampleData sample;
    int id = 1'000'000;
    for (const Table& table : tables) {
        nlohmann::json row = sample.content.Rows(table.name).front();
        nlohmann::json rows;
        for (int i = 0; i < table.rows; ++i) {
            row[table.name == "Sound" ? "id" : "rid"] = id++;
            rows.push_back(row);
        }
        sample.content.Replace(table.name, rows);
    }
    sample.Use();
    StaticDataManager::DestroyInstance();
}

// Beside reading, unmasking, unpacking and verifying the same files. May be 2.
void LoadEverything(benchmark::State& state) {
    UseLargeTables();
    double plain = Best(20, 1, [] {
        for (std::string_view file : StaticDataManifest::fileList) {
            std::string path = FileSystem::PackedPath("staticdata/" + std::string(file));
            std::optional<Bytes> bytes = UnpackFile(*FileSystem::ReadFile(path));
            for (const Table& table : tables) {
                if (file == table.name + "List_FBS.flat" && !table.verify(*bytes)) std::abort();
            }
            benchmark::DoNotOptimize(bytes);
        }
    });
    float load = 1e9;
    for (auto _ : state) {
        StaticDataManager::DestroyInstance();
        FreeRetired();
        load = std::min(load, StaticDataManager::instance().Loaded().milliseconds);
    }
    state.counters["rows"] = StaticDataManager::instance().Loaded().rows;
    state.counters["ratio"] = load / 1000 / plain;
}
BENCHMARK(LoadEverything)->Iterations(20);

// A row by its id, and a number and a text in it. Must allocate nothing.
void FindRow(benchmark::State& state) {
    UseLargeTables();
    const StaticDataManager& data = StaticDataManager::instance();
    if (!data.getSkill(1'004'999)) std::abort();
    size_t before = bench::Allocations();
    int32_t rid = 1'000'000;
    for (auto _ : state) {
        Row<fbs::Skill> skill = data.getSkill(rid);
        benchmark::DoNotOptimize(skill->Cd());
        benchmark::DoNotOptimize(TextOf(skill->Icon()));
        rid = rid == 1'004'999 ? 1'000'000 : rid + 1;
    }
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
}
BENCHMARK(FindRow)->Iterations(20'000'000);

} // namespace
