#pragma once

// Shows the game to whoever watches: in a window, or in pictures, or not at all.

#include "app/Options.h"
#include "core/Engine.h"
#include "engine/loop/Loop.h"
#include "engine/picture/Display.h"
#include "engine/picture/Picture.h"

#include <memory>
#include <optional>

namespace varno {

class View : public Trackable {
public:
    ~View();

    // False when a window is wanted and none can be had.
    bool Open(const Options& options);
    void Listen();
    bool Save(const std::string& file);

private:
    void Show();

    std::unique_ptr<Display> display;
    std::optional<Picture> picture;
};

} // namespace varno
