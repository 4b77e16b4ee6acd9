/*
 * Opens the window, draws the game into it when the loop asks, and saves pictures to files. Show
 * uses both display and picture unchecked, so it is hooked to the loop only once they exist. A
 * headless run has neither until the first Save.
 */
#include "app/View.h"

#include "app/Window.h"
#include "engine/platform/WebPage.h"
#include "engine/sound/Speakers.h"

#include <SDL_misc.h>

namespace varno {

View::~View() { Speakers::Close(); }

bool View::Open(const Options& options) {
    // A width of 0 means that no size was asked for.
    const Screen::Size size = options.size.width ? options.size : Screen::Size{1280, 720};
    const bool scripted = !options.script.empty();
    if (!options.headless) {
        std::unique_ptr<Window> window = Window::Open("Varno", size);
        if (!window) return false;
        if (scripted) window->OnlyShow();
        if (!scripted) WebPage::SetOpener([](const std::string& address) { SDL_OpenURL(address.c_str()); });
        display = std::move(window);
        picture.emplace();
        Speakers::Open();
        Loop::At().picture.Add(this, &View::Show);
    }
    // Otherwise the window has said how large it has become.
    if (scripted || (options.headless && options.size.width)) TheScreen().size = TheScreen().native = size;
    return true;
}

void View::Listen() {
    if (display) display->Listen();
}

bool View::Save(const std::string& file) {
    // The hidden display is made before the picture, in the same order as in Open, and is kept for
    // later saves.
    if (!display) display = Display::OpenHidden();
    if (!display) return false;
    if (!picture) picture.emplace();
    picture->Draw(Picture::Use::Kept);
    return picture->Save(file);
}

void View::Show() {
    picture->Draw();
    display->Show(*picture);
}

} // namespace varno
