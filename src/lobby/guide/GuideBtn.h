#pragma once

// The lobby's way to the tutorials, with a red dot until the player has been through one.

#include "ui/UIComponent.h"

namespace varno {

class GuideBtn final : public UIComponent {
public:
    enum class EWidget { RedPoint };

private:
    bool Init() override;
};

} // namespace varno
