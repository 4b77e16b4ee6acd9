#include "ui/UIWindowManager.h"

namespace varno {
namespace {

// Opens a screen when its scene begins.
class Opener : public Component {
public:
    void OnFirstFrame() override { UIWindowManager::instance().OpenWindow(screen, window); }

    // Its class, and the template of its window.
    std::string screen;
    std::string window;
};
DESCRIBE(Opener, Component) {
    fields("screen", &Opener::screen);
    fields("window", &Opener::window);
}

} // namespace
} // namespace varno
