#pragma once

// One kind of item, and how many of it the player has.

#include "ui/UIComponent.h"

namespace varno {

class TFCommonItemCell final : public UIComponent {
public:
    enum class EWidget { NAME_TEXT, COUNT_TEXT, ICON_IMAGE, Selected };

    void InitData(int32_t nameId, int32_t count, int32_t rid);
    void SetFocus(bool bFocus);

    // Its place in the list.
    size_t miParam = 0;
};

} // namespace varno
