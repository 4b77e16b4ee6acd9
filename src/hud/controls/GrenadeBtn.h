#pragma once

// One button that takes the grenade in hand, for a console that has no room for the quick bar.

#include "ui/UIComponent.h"

namespace varno {

class GrenadeBtn final : public UIComponent {
    bool Init() override;
    void RegisterListener() override;
};

} // namespace varno
