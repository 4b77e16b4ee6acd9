#pragma once

#include "ui/UICell.h"

namespace varno {

class CountWidget;
struct GacyaEventInfo;

// A chest of the activity, with the pieces that the player has of it.
class GacyaEventCell final : public UICell {
public:
    enum class EWidget { Icon, Name, Count, GacyaBtn, ComposeBtn, Title };

    void SetCell(const ListItem& item) override;
    // Which of its two buttons it shows.
    void SetNeedCompose(bool needCompose);

private:
    bool Init() override;

    Ref<CountWidget> count;
    Shared<GacyaEventInfo> info;
};

} // namespace varno
