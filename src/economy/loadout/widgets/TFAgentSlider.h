#pragma once

// How many of the pieces that earn a pilot the player has. Hidden for all other pilots.

#include "ui/UIBase.h"

namespace varno {

class TFPolit;

class TFAgentSlider final : public UIBase<TFAgentSlider> {
public:
    enum class EWidget { Left, Right, Icon };

    void RefressUI(const TFPolit& pilot);
};

} // namespace varno
