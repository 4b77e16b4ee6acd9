#include "engine/base/LogRecord.h"

#include <algorithm>
#include <mutex>
#include <string>
#include <vector>

namespace engine {

namespace {

struct KeptLines {
    std::mutex mutex;
    bool started = false;
    std::vector<std::string> lines;
};

KeptLines& TheKeptLines() {
    static auto* kept = new KeptLines;
    return *kept;
}

} // namespace

void LogRecord::Start() {
    const std::lock_guard lock(TheKeptLines().mutex);
    TheKeptLines().started = true;
}

void LogRecord::Add(std::string_view line) {
    KeptLines& kept = TheKeptLines();
    const std::lock_guard lock(kept.mutex);
    if (kept.started) kept.lines.emplace_back(line);
}

bool LogRecord::TakeUpTo(const std::function<bool(std::string_view)>& fits) {
    KeptLines& kept = TheKeptLines();
    const std::lock_guard lock(kept.mutex);
    const auto found = std::ranges::find_if(kept.lines, fits);
    if (found == kept.lines.end()) return false;
    kept.lines.erase(kept.lines.begin(), found + 1);
    return true;
}

} // namespace engine
