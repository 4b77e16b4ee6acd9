#pragma once

// Our own mistakes that the game survives: a caught exception, content that is missing or wrong. A player's game logs
// them and runs on; a test or script fails by them, unless it has said that they will come.
//
//     Faults::Report("the sprite '{}' is missing", name);   // where it happens
//     Faults::Expect("the sprite 'Nothing' is missing");    // in a test, before it happens
//
// What a server, the network or the player's disk does wrong is no mistake of ours: that is only logged.

#include <fmt/core.h>

#include <string>
#include <vector>

namespace engine {

class Faults {
public:
    // Logs an error, and remembers it unless it is expected. Any thread may.
    template<class... Args> static void Report(fmt::format_string<Args...> pattern, const Args&... args) {
        Write(fmt::vformat(pattern, fmt::make_format_args(args...)));
    }
    // The same without a line in the log, for what is asked in every frame or logged by the caller.
    static void Note(std::string text);

    // From now on faults that contain this text are in order, and at least one must come.
    static void Expect(std::string text);

    // The unexpected ones since the last call, the first `mostKept` of them. Expectations stay.
    static std::vector<std::string> Take();
    // For the end of a test or script: as Take, with a line for each expectation that never came. None stays.
    static std::vector<std::string> TakeAtEnd();

    // Nobody takes them in a player's game, where one may come in every frame.
    static constexpr size_t mostKept = 20;

private:
    static void Write(std::string text);
};

} // namespace engine
