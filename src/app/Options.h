#pragma once

// What the command line asks of a program.

#include "engine/platform/Screen.h"

#include <string>
#include <string_view>

namespace varno {

struct Options {
    // The first one, by its name among the content's scenes.
    std::string scene;
    // The file by which the game plays itself, "-" for the standard input.
    std::string script;
    int32_t join = 0; // the port of another game's server
    int32_t port = 0; // of the own server, for others to join. 0 is the usual one, and with a script any that is free
    // With a script that joins: each phone is another player.
    int32_t phone = 2;
    // Ends after so many frames, each as long as it should be, without waiting for the clock. 0 is no end.
    int32_t frames = 0;
    // Another program started this one with a script, and leads it through its standard input; see Companions.h.
    bool inStep = false;
    // Opens no window.
    bool headless = false;
    // Runs no game but the practice server, for others to meet on.
    bool server = false;
    bool help = false;
    // Where the last picture goes, as a PNG file.
    std::string shot;
    // The display that is played on; of a window, how large it opens.
    engine::Screen::Size size;

    // Answers what is wrong with the arguments: nothing, if all is well.
    std::string Read(int count, const char* const* arguments);
    static std::string Usage(std::string_view program);

private:
    bool ReadSwitch(std::string_view option);
    bool ReadValue(std::string_view option, std::string_view value);
};

} // namespace varno
