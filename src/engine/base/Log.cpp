#include "engine/base/Log.h"

#include "engine/base/LogLimit.h"
#include "engine/base/LogRecord.h"

#include <algorithm>
#include <csignal>
#include <cstdio>

namespace engine {

namespace {
LogCapture* capture = nullptr;
}

void Log::Write(Level level, std::string text) {
    if (!LogLimit::Admits(level)) return;
    LogRecord::Add(text);
    if (capture) {
        capture->lines.push_back({level, std::move(text)});
        return;
    }
    const char* mark = level == Level::Error ? "error: " : level == Level::Warning ? "warning: " : "";
    std::FILE* out = level == Level::Info ? stdout : stderr;
    // A line that can't be written is lost, and the game goes on: on a full disk, and when nobody reads any more.
    [[maybe_unused]] static const auto before = std::signal(SIGPIPE, SIG_IGN);
    const std::string line = mark + text + '\n';
    std::fwrite(line.data(), 1, line.size(), out);
    // What led to a crash must not be lost with it.
    std::fflush(out);
}

LogCapture::LogCapture() : outer(capture) { capture = this; }

LogCapture::~LogCapture() { capture = outer; }

size_t LogCapture::Count(Log::Level level) const {
    return static_cast<size_t>(std::ranges::count(lines, level, &Log::Line::level));
}

bool LogCapture::Contains(std::string_view text) const {
    return std::ranges::any_of(lines, [&](const Log::Line& line) { return line.text.find(text) != line.text.npos; });
}

} // namespace engine
