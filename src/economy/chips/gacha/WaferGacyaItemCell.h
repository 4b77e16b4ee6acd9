#pragma once

// A prize, on the strip or in a list. A finger that rests on a chip brings its tip.

#include "ui/UICell.h"

namespace varno {

struct WaferGacyaItemInfo;

class WaferGacyaItemCell final : public UICell {
public:
    // Money says how much it is, all else its name.
    enum class EWidget { Icon, NameRoot, CountRoot, RidText, Bg };

    void SetCell(const ListItem& item) override;
    void OnFrame() override;

private:
    bool Init() override;
    void OnDown(UIEvent*);
    void OnUp(UIEvent*);

    Shared<WaferGacyaItemInfo> info;
    // The chip that was under the finger when it came down: the strip may move on meanwhile.
    int32_t heldRid = 0;
    float curTime = 0; // until the tip; below 0 while it is shown
};

} // namespace varno
