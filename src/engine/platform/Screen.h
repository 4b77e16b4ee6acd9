#pragma once

// The display and the picture on it. The game says here what it wants; the window, when there is one, follows.

#include <cstdint>

namespace engine {

struct Screen {
    struct Size {
        int32_t width = 0;
        int32_t height = 0;
        bool operator==(const Size&) const = default;
    };

    // The whole display.
    Size native{1920, 1080};
    // The picture, in its own pixels: smaller than the display where drawing is slow.
    Size size = native;
    bool fullScreen = true;
    int32_t rate = 60;
    // The display stays on, though nobody touches it.
    bool keepAwake = false;
};

inline Screen& TheScreen() {
    static Screen screen;
    return screen;
}

} // namespace engine
