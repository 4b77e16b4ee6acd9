#pragma once

// What a level-up does to one figure of an item.

#include "ui/UIComponent.h"

namespace varno {

class TFUpgradeProcessBar final : public UIComponent {
public:
    enum class EWidget { NAME_TEXT, BASEVAL_TEXT, ADDVAL_TEXT, BASEVAL_IMG, ADDVAL_IMG };

    // `max` is the figure at the last level. A bar that shows no change hides itself.
    void Set(int32_t nameId, float now, float next, float max, bool bFloat);
};

} // namespace varno
