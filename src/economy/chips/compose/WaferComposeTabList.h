#pragma once

// Each child of its object is a tab, which says its number when it is touched.

#include "ui/UIComponent.h"

namespace varno {

class WaferComposeTabList final : public UIComponent {
private:
    bool Init() override;
};

} // namespace varno
