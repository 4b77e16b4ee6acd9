#pragma once

// The game's log: three levels, one line each, written with {fmt} patterns. Never put a credential in a line.

#include <fmt/core.h>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Log {
public:
    enum class Level { Info, Warning, Error };
    struct Line {
        Level level;
        std::string text;
    };

    template<class... Args> static void Info(fmt::format_string<Args...> pattern, const Args&... args) {
        Write(Level::Info, fmt::vformat(pattern, fmt::make_format_args(args...)));
    }
    template<class... Args> static void Warning(fmt::format_string<Args...> pattern, const Args&... args) {
        Write(Level::Warning, fmt::vformat(pattern, fmt::make_format_args(args...)));
    }
    template<class... Args> static void Error(fmt::format_string<Args...> pattern, const Args&... args) {
        Write(Level::Error, fmt::vformat(pattern, fmt::make_format_args(args...)));
    }
    static void Write(Level level, std::string text);
};

// Takes the log's lines for as long as it lives, instead of their being printed. For tests.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    const std::vector<Log::Line>& Lines() const { return lines; }
    size_t Count(Log::Level level) const;
    bool Contains(std::string_view text) const;
    void Clear() { lines.clear(); }

private:
    friend class Log;
    std::vector<Log::Line> lines;
    LogCapture* outer;
};

} // namespace engine
