#pragma once

// The host's team mates, each in a child of its object. They are those of the match's beginning.

#include "ui/UIComponent.h"

namespace varno {

class TeammatePanel final : public UIComponent {
    bool Init() override;
};

} // namespace varno
