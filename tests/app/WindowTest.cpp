// The window, on a display that nobody sees.
#include "app/Window.h"

#include "engine/platform/Input.h"
#include "engine/ui/control/Button.h"
#include "engine/ui/pointer/Pointers.h"
#include "ui/touch/UIEventListener.h"

#include "support/Frames.h"
#include "support/Screens.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

namespace varno {
namespace {

using engine::Input;

// SDL copies the event into its queue, so a local one will do.
void Push(SDL_Event event) { SDL_PushEvent(&event); }

std::unique_ptr<Window> OpenUnseen() {
    // SDL reads this when its video part starts, so it must be set before the window opens.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    return Window::Open("test", {320, 180});
}

TEST(Window, TakesTheThousandthTouchForAFingerToo) {
    const std::unique_ptr<Window> window = OpenUnseen();
    if (!window) GTEST_SKIP() << "this machine draws nothing";
    SDL_Event touch{.type = SDL_FINGERDOWN};
    touch.tfinger.fingerId = 1000;
    Push(touch);
    window->Listen();
    RunFor(0.2);
    ASSERT_EQ(Input::Touches().size(), 1u);
    // Numbers from FirstKey on do not belong to fingers, so the window must not pass on an id of
    // 1000 unchanged if it would reach them.
    EXPECT_LT(Input::Touches()[0].id, engine::Pointers::FirstKey);
}

TEST(Window, ThatIsMinimisedLetsGoOfTheMouseAndClicksNothing) {
    const std::unique_ptr<Window> window = OpenUnseen();
    if (!window) GTEST_SKIP() << "this machine draws nothing";
    TestCanvas canvas;
    engine::Button& button = canvas.AddImage("button", {0, 0, 800, 600}).Add<engine::Button>();
    int32_t clicks = 0;
    button.clicked.Add(&button, [&] { ++clicks; });
    // Counts into the same number as the button, so that neither way of hearing a click is missed.
    const Callback<UIEvent*> onClick(&button, [&](UIEvent*) { ++clicks; });
    UIEventListener::Get(&button.Object())->SetEvent(UIEventType::PointerClick, onClick);
    SDL_Event press{.type = SDL_MOUSEBUTTONDOWN};
    press.button.button = SDL_BUTTON_LEFT;
    Push(press);
    window->Listen();
    RunFor(0.2);
    ASSERT_EQ(Input::Touches().size(), 1u);

    // No release of the button is pushed: the window has to end the touch by itself, and without a
    // click although the pointer is still over the button.
    SDL_Event minimised{.type = SDL_WINDOWEVENT};
    minimised.window.event = SDL_WINDOWEVENT_MINIMIZED;
    Push(minimised);
    window->Listen();
    RunFor(0.2);
    EXPECT_EQ(Input::Touches().size(), 0u);
    EXPECT_EQ(clicks, 0);
}

// Of an English, a Russian, a Greek and a French keyboard.
TEST(Window, TakesLettersAndDigitsUnderEveryLayout) {
    const std::unique_ptr<Window> window = OpenUnseen();
    if (!window) GTEST_SKIP() << "this machine draws nothing";
    struct Case {
        SDL_Scancode place;
        SDL_Keycode sign;
        int32_t key;
    };
    // A Latin letter counts as what it says, so the French z on the place of W stays z. For any
    // other sign the place decides: the Cyrillic letter there gives w, and the French & and é give
    // 1 and 2.
    for (const auto& [place, sign, key] :
         {Case{SDL_SCANCODE_W, 'w', 'w'}, Case{SDL_SCANCODE_W, 0x446, 'w'}, Case{SDL_SCANCODE_Q, ';', 'q'},
          Case{SDL_SCANCODE_W, 'z', 'z'}, Case{SDL_SCANCODE_1, '&', '1'}, Case{SDL_SCANCODE_2, 0xE9, '2'},
          Case{SDL_SCANCODE_SPACE, ' ', ' '}}) {
        SDL_Event stroke{.type = SDL_KEYDOWN};
        stroke.key.keysym = {.scancode = place, .sym = sign};
        Push(stroke);
        stroke.type = SDL_KEYUP;
        // Down and up arrive together, and the stroke must still be noticed.
        Push(stroke);
        window->Listen();
        RunFor(0.1);
        EXPECT_TRUE(Input::WentDown(key)) << "place " << place << ", sign " << sign;
        RunFor(0.1);
        // Nor may the key stay held after its release.
        EXPECT_FALSE(Input::Held(key)) << "place " << place << ", sign " << sign;
    }
}

} // namespace
} // namespace varno
