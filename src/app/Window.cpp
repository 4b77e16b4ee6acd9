#include "app/Window.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/loop/Loop.h"
#include "engine/picture/Picture.h"
#include "engine/platform/Input.h"
#include "engine/ui/pointer/Pointers.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <string_view>
#include <utility>

#if __has_feature(address_sanitizer)
// SDL never ends its connection to the desktop's message bus.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1.so"; }
// The graphics driver stays loaded, or what it keeps in its own variables would look lost at the end.
extern "C" int dlclose(void*) noexcept { return 0; }
#endif

using namespace engine;

namespace varno {

namespace {

// 0 for keys that the game has no use for.
int32_t ToKey(const SDL_Keysym& stroke) {
    const auto placeFrom = [&](SDL_Scancode first) { return static_cast<int32_t>(stroke.scancode) - first; };
    switch (stroke.sym) {
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_UP:
        return Key::Up;
    case SDLK_DOWN:
        return Key::Down;
    case SDLK_HOME:
        return Key::Home;
    case SDLK_END:
        return Key::End;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT:
        return Key::Shift;
    case SDLK_LCTRL:
    case SDLK_RCTRL:
        return Key::Ctrl;
    case SDLK_KP_ENTER:
        return Key::Enter;
    default:
        // A French keyboard has its digits above other signs, and a Greek one no Latin letters: then the place counts.
        if (const int32_t place = placeFrom(SDL_SCANCODE_1); place >= 0 && place < 9) return '1' + place;
        if (stroke.sym >= 'a' && stroke.sym <= 'z') return stroke.sym;
        if (const int32_t place = placeFrom(SDL_SCANCODE_A); place >= 0 && place < 26) return 'a' + place;
        return stroke.sym < 128 ? stroke.sym : 0;
    }
}

int32_t Scaled(int32_t pixels, float by) { return std::max(1, RoundToInt(static_cast<float>(pixels) * by)); }

// Where it finds no display, SDL falls back on windows that nobody sees.
bool FoundDisplay() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (SDL_getenv("SDL_VIDEODRIVER") || (driver != "offscreen" && driver != "dummy")) return true;
    SDL_SetError("no display was found");
    return false;
}

} // namespace

std::unique_ptr<Window> Window::Open(const char* title, Screen::Size size) {
    std::unique_ptr<Window> opened(new Window);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (SDL_Init(SDL_INIT_VIDEO) == 0 && FoundDisplay()) {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        opened->window =
            SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.width, size.height,
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    }
    if (opened->window) opened->context = SDL_GL_CreateContext(opened->window);
    if (!opened->context) {
        Log::Warning("there is no window: {}", SDL_GetError());
        return nullptr;
    }
    SDL_GL_SetSwapInterval(1);
    opened->FollowSize();
    return opened;
}

Window::~Window() {
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_Quit();
}

Screen::Size Window::PixelSize() const {
    Screen::Size pixels;
    SDL_GL_GetDrawableSize(window, &pixels.width, &pixels.height);
    return pixels;
}

void Window::FollowSize() {
    // Where the game asked for a smaller picture than the display, it stays smaller by as much. That is taken only from
    // sizes that the game wrote: a border is dragged pixel by pixel, and the rounding would add up.
    Screen& screen = TheScreen();
    if (screen.size != followed) fineness = float(screen.size.width) / float(std::max(1, screen.native.width));
    const Screen::Size now = PixelSize();
    screen.size = followed = {Scaled(now.width, fineness), Scaled(now.height, fineness)};
    screen.native = now;
}

void Window::SetMinimized(bool to) {
    // A window is also "restored" when it no longer fills the desktop.
    if (std::exchange(minimized, to) == to) return;
    if (to) LetGo();
    Loop::Pause(to);
}

// A desktop tells nobody of a release outside his window, and one that is minimised has no inside. A grenade is kept.
void Window::LetGo() {
    EventManager::instance().BroadCast(EventID::Joystick_Force_Cancel);
    Pointers::Interrupt();
    for (const Touch& touch : Input::Touches()) Input::ReportRelease(touch.id);
    for (const int32_t button : {Key::MouseLeft, Key::MouseRight}) Input::ReportKeyUp(button);
}

void Window::Listen() {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (!onlyShows || event.type == SDL_QUIT) Take(event);
    }
    if (const bool wanted = Input::MouseCaptured() && !onlyShows; std::exchange(captures, wanted) != wanted) {
        SDL_SetRelativeMouseMode(wanted ? SDL_TRUE : SDL_FALSE);
    }
    if (TheScreen().keepAwake == bool(SDL_IsScreenSaverEnabled())) {
        TheScreen().keepAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }
}

Vec2 Window::ToPicture(float x, float y) const {
    return Vec2(x, 1 - y) * Vec2(TheScreen().size.width, TheScreen().size.height);
}

void Window::Take(const SDL_Event& event) {
    const auto mousePlace = [&](int32_t x, int32_t y) {
        int width = 1, height = 1;
        SDL_GetWindowSize(window, &width, &height);
        // The middle of the pixel under the tip.
        return ToPicture((float(x) + 0.5f) / float(width), (float(y) + 0.5f) / float(height));
    };
    const auto isPress = [&] {
        return event.button.which != SDL_TOUCH_MOUSEID &&
               (event.button.button == SDL_BUTTON_LEFT || event.button.button == SDL_BUTTON_RIGHT);
    };
    const auto button = [&] { return event.button.button == SDL_BUTTON_LEFT ? Input::Mouse : Input::RightMouse; };
    const auto buttonKey = [&] { return event.button.button == SDL_BUTTON_LEFT ? Key::MouseLeft : Key::MouseRight; };
    // Some systems number every new touch on and on, and would come to those of the keys.
    const auto finger = [&] { return static_cast<int32_t>((event.tfinger.fingerId & INT32_MAX) % Pointers::FirstKey); };
    const auto fingerPlace = [&] { return ToPicture(event.tfinger.x, event.tfinger.y); };

    switch (event.type) {
    case SDL_QUIT:
        return Loop::Quit();
    case SDL_WINDOWEVENT:
        switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            return FollowSize();
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            return Loop::Focus(true);
        case SDL_WINDOWEVENT_FOCUS_LOST:
            return Loop::Focus(false);
        case SDL_WINDOWEVENT_MINIMIZED:
            return SetMinimized(true);
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MAXIMIZED:
            return SetMinimized(false);
        default:
            return;
        }

    case SDL_MOUSEMOTION:
        // Fingers come as fingers.
        if (event.motion.which == SDL_TOUCH_MOUSEID) return;
        if (captures) return Input::ReportTravel(Vec2(event.motion.xrel, -event.motion.yrel));
        Input::ReportMove(Input::Mouse, mousePlace(event.motion.x, event.motion.y));
        if (event.motion.state & SDL_BUTTON_RMASK) {
            Input::ReportMove(Input::RightMouse, mousePlace(event.motion.x, event.motion.y));
        }
        return;
    case SDL_MOUSEBUTTONDOWN:
        if (!isPress()) return;
        if (captures) return Input::ReportKeyDown(buttonKey());
        return Input::ReportPress(button(), mousePlace(event.button.x, event.button.y));
    case SDL_MOUSEBUTTONUP:
        if (!isPress()) return;
        // Both, since the mouse may have been captured or freed while the button was down.
        Input::ReportKeyUp(buttonKey());
        return Input::ReportRelease(button());
    case SDL_MOUSEWHEEL:
        return Input::ReportWheel({event.wheel.preciseX, event.wheel.preciseY});

    case SDL_FINGERDOWN:
        return Input::ReportPress(finger(), fingerPlace());
    case SDL_FINGERMOTION:
        return Input::ReportMove(finger(), fingerPlace());
    case SDL_FINGERUP:
        return Input::ReportRelease(finger());

    case SDL_KEYDOWN:
        if (const int32_t key = ToKey(event.key.keysym)) Input::ReportKeyDown(key);
        return;
    case SDL_KEYUP:
        if (const int32_t key = ToKey(event.key.keysym)) Input::ReportKeyUp(key);
        return;
    case SDL_TEXTINPUT:
        return Input::ReportText(event.text.text);
    default:
        return;
    }
}

void Window::Show(const Picture& picture) {
    picture.CopyToWindow(PixelSize());
    SDL_GL_SwapWindow(window);
}

} // namespace varno
