// The window, on a display that nobody sees.
#include "app/Window.h"

#include "engine/platform/Input.h"

#include "support/Frames.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

namespace varno {
namespace {

using engine::Input;

void Push(SDL_Event event) { SDL_PushEvent(&event); }

TEST(Window, ThatIsMinimisedLetsGoOfTheMouse) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const std::unique_ptr<Window> window = Window::Open("test", {320, 180});
    if (!window) GTEST_SKIP() << "this machine draws nothing";
    SDL_Event press{.type = SDL_MOUSEBUTTONDOWN};
    press.button.button = SDL_BUTTON_LEFT;
    Push(press);
    window->Listen();
    RunFor(0.2);
    ASSERT_EQ(Input::Touches().size(), 1u);

    SDL_Event minimised{.type = SDL_WINDOWEVENT};
    minimised.window.event = SDL_WINDOWEVENT_MINIMIZED;
    Push(minimised);
    window->Listen();
    RunFor(0.2);
    EXPECT_EQ(Input::Touches().size(), 0u);
}

} // namespace
} // namespace varno
