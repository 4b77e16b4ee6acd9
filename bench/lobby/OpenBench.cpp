// What it costs to open the screens of loadout and chips for the first time, with 200 chips: the touch's work and the
// frame that lays it out, all but the drawing. Each is to be under 33 ms.
#include "app/Install.h"
#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "economy/chips/WaferPanel.h"
#include "economy/chips/model/WaferModel.h"
#include "economy/levelup/TFBaseUpgradePanel.h"
#include "economy/levelup/TFRecommendedPanel.h"
#include "economy/loadout/list/TFEquipedPanel.h"
#include "economy/loadout/pilot/TFAgentWarPreparedPanel.h"
#include "economy/loadout/titan/TFTitanWarPreparedPanel.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "lobby/LobbyEvents.h"
#include "practice/Account.h"

#include <benchmark/benchmark.h>

#include <ctime>

using namespace engine;
using namespace varno;

namespace {

// Starts a practice server, plays a first login against it, fills the account up to 200 chips and
// then opens eight screens in turn, timing each. The order is fixed: rooms and server come before
// the first scene, and the login before the account is looked up. It runs for one iteration, as a
// screen opens for the first time only once.
void OpenScreensWith200Chips(benchmark::State& state) {
    const Rehearsal rehearsal;
    TheScreen().size = {2400, 1080};
    InstallRooms();
    Practice::Address().port = 0;
    Practice::Start();
    // Settles the network before each frame, for the script as well as for the pauses between
    // measurements.
    Play::Frame() = [] {
        Network::Settle();
        Loop::Frame(1.0 / 30);
    };
    Scenes::Load("FirstScene");
    if (const auto failure = Script::Run("tests/journeys/first-login.play"))
        return state.SkipWithError(failure->c_str());

    practice::Account& account = Practice::Server().AccountOf(*Practice::Server().Clients().at(0));
    // Counts the chips the login already gave: with 12 there, 188 are added. Their kinds run from
    // 73001 to 73009 by the remainder of the uid.
    while (account.pilot->titanChips.Count() < 200) {
        const int32_t uid = account.NewUid();
        account.pilot->titanChips.Add(uid, MakeShared<PilotTitanChipPM>(PilotTitanChipPM{uid, 73001 + uid % 9}));
    }
    // Told once after the loop, not for each chip.
    account.pilot.Tell();

    const auto measure = [&](const char* screen, const auto& open) {
        // Lets the work left by the previous screen run out before the clock starts.
        for (int32_t i = 0; i < 10; ++i) Play::Frame()();
        // On POSIX systems this is processor time of the whole process, so waiting is not counted
        // but other threads are.
        const std::clock_t begin = std::clock();
        open();
        // The loop alone, without settling the network, which would be timed too.
        Loop::Frame(1.0 / 30);
        Canvas::UpdateAll();
        state.counters[screen] = 1000.0 * static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC;
    };
    for (auto _ : state) {
        EventManager& bus = EventManager::instance();
        measure("chips", [&] {
            WaferPanel::Open(PanelType::SecondaryPanel, true,
                             WaferModel::instance().GetTitanInfo(account.pilot->activeTitan));
        });
        measure("feeding",
                [&] { bus.BroadCast(EventID::WaferCompose_Ready, WaferModel::instance().InfoList().front()); });
        measure("pools", [&] { bus.BroadCast(EventID::WaferGacya_SelectWidget_Open); });
        measure("titan", [] { OpenScreen<TFTitanWarPreparedPanel>(); });
        measure("weapons", [] { OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedTitanWeapone1); });
        measure("pilot", [] { OpenScreen<TFAgentWarPreparedPanel>(); });
        measure("pilots", [] { OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgent); });
        // Needs a recommended panel to exist; value() throws on an empty optional.
        measure("levelUp", [] { TFBaseUpgradePanel::Open(TFRecommendedPanel::Recommended().value()); });
    }
    Loop::Quit();
    Practice::Stop();
}
BENCHMARK(OpenScreensWith200Chips)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace
