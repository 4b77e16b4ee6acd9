#pragma once

// What the game and the samples do from their first line to their last: read the options, install the rooms, load the
// first scene, and run frame after frame, in real time or as fast as they can.

#include <functional>
#include <string>

namespace varno {

struct Program {
    std::string name;
    // Unless the options name another one.
    std::string firstScene;
    // What that scene expects to have been done.
    std::function<void()> prepare = [] {};

    // Answers the status to end with: 0 if all went well, 2 for options that make no sense.
    int Run(int count, char** arguments) const;
};

} // namespace varno
