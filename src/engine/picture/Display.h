#pragma once

// Where the picture is shown: in a window (see app/Window.h), or in no place at all, for pictures that only go to a
// file. It brings what the Picture draws with, so it must be open first.

#include <memory>

namespace engine {

class Picture;

class Display {
public:
    virtual ~Display() = default;

    // Takes in what has happened since the last time: to the display, and what the player did on it.
    virtual void Listen() {}
    virtual void Show(const Picture& picture) {}

    // Needs neither a screen nor a graphics card. None, and a log line, where even that is not to be had.
    static std::unique_ptr<Display> OpenHidden();
};

} // namespace engine
