#include "app/View.h"

#include "app/Window.h"

namespace varno {

bool View::Open(const Options& options) {
    if (options.size.width) TheScreen().size = TheScreen().native = options.size;
    if (!options.headless) {
        display = Window::Open("Varno", options.size.width ? options.size : Screen::Size{1280, 720});
        if (!display) return false;
        Loop::At().picture.Add(this, &View::Show);
    } else if (!options.shot.empty()) {
        display = Display::OpenHidden();
    }
    if (display) picture.emplace();
    return true;
}

void View::Listen() {
    if (display) display->Listen();
}

bool View::Save(const std::string& file) {
    if (!picture) return false;
    picture->Draw(Picture::Use::Kept);
    return picture->Save(file);
}

void View::Show() {
    picture->Draw();
    display->Show(*picture);
}

} // namespace varno
