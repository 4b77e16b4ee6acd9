/*
 * Keeps a copy of each log line once Start has been called, and checks it against the forbidden
 * texts. One mutex guards it all.
 */
#include "engine/base/LogRecord.h"

#include "engine/base/Faults.h"

#include <algorithm>
#include <mutex>
#include <set>
#include <string>
#include <vector>

namespace engine {

namespace {

struct KeptLines {
    std::mutex mutex;
    bool started = false;
    std::vector<std::string> lines;
    std::set<std::string> secrets;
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
    // Until Start, lines are neither kept nor checked.
    if (!kept.started) return;
    kept.lines.emplace_back(line);
    for (const std::string& secret : kept.secrets) {
        if (const size_t at = line.find(secret); at != line.npos)
            Faults::Note(fmt::format("the log has a credential after '{}'", line.substr(0, at)));
    }
}

void LogRecord::ForgetLines() {
    const std::lock_guard lock(TheKeptLines().mutex);
    TheKeptLines().lines = std::vector<std::string>();
}

void LogRecord::Forbid(std::string_view secret) {
    KeptLines& kept = TheKeptLines();
    const std::lock_guard lock(kept.mutex);
    // An empty text would be found in every line.
    if (kept.started && !secret.empty()) kept.secrets.emplace(secret);
}

bool LogRecord::TakeUpTo(const std::function<bool(std::string_view)>& fits) {
    KeptLines& kept = TheKeptLines();
    const std::lock_guard lock(kept.mutex);
    // `fits` runs under the lock, so it must not log.
    const auto found = std::ranges::find_if(kept.lines, fits);
    if (found == kept.lines.end()) return false;
    kept.lines.erase(kept.lines.begin(), found + 1);
    return true;
}

} // namespace engine
