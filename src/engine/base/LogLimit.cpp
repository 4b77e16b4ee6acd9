/*
 * Limits nest through `outer`, and only the innermost one counts.
 */
#include "engine/base/LogLimit.h"

#include <utility>

namespace engine {

namespace {
LogLimit* innermostLimit = nullptr;
}

LogLimit::LogLimit(size_t lines) : lines(lines), outer(std::exchange(innermostLimit, this)) {}

LogLimit::~LogLimit() {
    // Comes first, so that the warning counts against the outer limit instead of being refused by
    // this one.
    innermostLimit = outer;
    if (leftOut > 0) Log::Warning("{} more lines are left out", leftOut);
}

bool LogLimit::Admits(Log::Level level) {
    LogLimit* limit = innermostLimit;
    if (!limit || ++limit->written.at(static_cast<size_t>(level)) <= limit->lines) return true;
    ++limit->leftOut;
    return false;
}

} // namespace engine
