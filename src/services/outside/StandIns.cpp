#include "services/outside/StandIns.h"

#include "core/time/Scheduler.h"
#include "data/FileSystem.h"
#include "engine/base/LogRecord.h"
#include "engine/platform/Device.h"
#include "engine/time/Routine.h"

#include <fmt/core.h>

namespace varno::StandIns {

namespace {
// The callback is taken by value: the coroutine outlives the call that starts it, and a reference
// could dangle after the wait.
Routine AnswerAfter(float seconds, Callback<> answer) {
    co_await RealSeconds(seconds);
    answer();
}
} // namespace

std::deque<std::string>& Record() {
    static auto* record = new std::deque<std::string>; // never ends: reports come while the program does
    return *record;
}

void Note(std::string_view service, std::string_view call) {
    // The oldest entry goes before the new one is added, so Note itself never takes the list past
    // 500.
    if (Record().size() == 500) Record().pop_front();
    Record().push_back(fmt::format("{}: {}", service, call));
}

void AnswerLater(const Callback<>& answer) { Scheduler::instance().StartRoutine(AnswerAfter(0.2f, answer)); }

std::string AccountId(std::string_view service) {
    const std::string id = FileSystem::GetMD5(ThisDevice().uniqueId + std::string(service));
    engine::LogRecord::Forbid(id);
    return id;
}

} // namespace varno::StandIns
