#pragma once

// Keeps touches from the lobby's top bar for as long as its object is to be seen, however that ends. For what lies over
// a page but is no window of its own, and so stays below the bar.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class TopBarCover final : public Component {
public:
    void OnShown() override;
    void OnHidden() override;

private:
    // A tip may come and go over a dialog.
    static inline int32_t covering = 0;
};

} // namespace varno
