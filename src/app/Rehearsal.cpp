/*
 * Swaps the user folder, the device, the clock and the shared random numbers for fixed ones, then
 * starts the log record. All this depends on the fresh folder: without one the constructor changes
 * nothing. The destructor removes just the folder and puts none of the others back.
 */
#include "app/Rehearsal.h"

#include "core/Engine.h"
#include "engine/base/LogRecord.h"
#include "engine/base/Numbers.h"
#include "engine/platform/Device.h"
#include "engine/platform/UserFiles.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"

#include <cstdlib>

namespace varno {

namespace {

// Belongs to the program and not to one Rehearsal. RehearsedTicks adds it at each call, so a Skip
// counts from the next look at the clock.
double skippedSeconds = 0;

int64_t RehearsedTicks() {
    using namespace std::chrono;
    constexpr seconds mondayNoon = (sys_days(2030y / January / 7) + 12h).time_since_epoch();
    return mondayNoon.count() * Time::TicksPerSecond +
           ToInteger<int64_t>((Time::RealNow() + skippedSeconds) * Time::TicksPerSecond);
}

std::filesystem::path MakeFreshFolder() {
    std::error_code error;
    // mkdtemp writes over the six X in place, so the text must be a string of our own, which then
    // holds the folder's real name.
    std::string name = std::filesystem::temp_directory_path(error) / "varno-script-XXXXXX";
    return !error && mkdtemp(name.data()) ? name : "";
}

} // namespace

Rehearsal::Rehearsal() : folder(MakeFreshFolder()) {
    if (!Ready()) return;
    UserFiles::SetFolder(folder);
    ThisDevice() = {.uniqueId = "5c819700000000000000000000000001",
                    .model = "Script",
                    .memory = 4096,
                    .cores = 8,
                    .clock = 2400,
                    .network = [] { return Device::Network::Local; }};
    Time::SetClock({.utcTicks = RehearsedTicks, .zoneOffset = [](int64_t) { return std::chrono::seconds(0); }});
    Random::Shared() = Random(1);
    engine::LogRecord::Start();
    engine::LogRecord::Forbid(ThisDevice().uniqueId);
}

Rehearsal::~Rehearsal() {
    std::error_code ignored;
    if (Ready()) std::filesystem::remove_all(folder, ignored);
}

// Negative hours lead back, as after a standstill in Program.cpp.
void Rehearsal::Skip(double hours) { skippedSeconds += hours * 3600; }

} // namespace varno
