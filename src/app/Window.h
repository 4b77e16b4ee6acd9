#pragma once

// The window of the desktop. To the game it is a phone's whole display, and the pressed mouse is a finger on it.

#include "engine/math/Math.h"
#include "engine/picture/Display.h"
#include "engine/platform/Screen.h"

struct SDL_Window;
union SDL_Event;

namespace varno {

class Window final : public engine::Display {
public:
    // None, and a log line, where no window can be opened.
    static std::unique_ptr<Window> Open(const char* title, engine::Screen::Size size);
    ~Window() override;

    // From now on it can be closed, but tells the game nothing: neither touches nor keys, nor its size.
    void OnlyShow() { onlyShows = true; }

    void Listen() override;
    void Show(const engine::Picture& picture) override;

private:
    Window() = default;
    engine::Screen::Size PixelSize() const;
    void FollowSize();
    void SetMinimized(bool to);
    void LetGo();
    void Take(const SDL_Event& event);
    // From fractions of the window, counted from its upper left corner, to pixels of the picture.
    engine::Vec2 ToPicture(float x, float y) const;

    SDL_Window* window = nullptr;
    void* context = nullptr;
    // The size that the picture was last given here, and its pixels on one of the window.
    engine::Screen::Size followed;
    float fineness = 1;
    bool minimized = false;
    bool captures = false;
    bool onlyShows = false;
};

} // namespace varno
