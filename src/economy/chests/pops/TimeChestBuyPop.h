#pragma once

#include "ui/UIBase.h"

namespace varno {

struct ChestLink;

// Shows the chest that the player has just got.
class TimeChestBuyPop final : public UIBase<TimeChestBuyPop> {
public:
    enum class EWidget { close, confirm, imageIcon, confirmtext };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPop(const Shared<ChestLink>& link);
};

} // namespace varno
