#pragma once

// A kind of grenade or supply in one of the quick bars, and how many the player has of it.

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/UICell.h"

namespace varno {

struct QuickItemInfo final : ListRecord {
    QuickItemInfo(int32_t rid, int32_t count) : rid(rid), count(count) {}
    int32_t rid, count;
};

class QuickItemCell : public UICell {
public:
    enum class EWidget { IconImage, CountText };

    // Without a QuickItemInfo it is empty.
    void SetCell(const ListItem& item) override;
    // 0 while it is empty.
    int32_t Rid() const { return rid; }

protected:
    bool Init() override;
    virtual void OnClicked() = 0;

    Ref<Image> bgImage;

private:
    Ref<Image> iconImage;
    Ref<Text> countText;
    int32_t rid = 0;
};

} // namespace varno
