#pragma once

#include "ui/UIBase.h"

namespace varno {

struct ListChest;

// Asks whether to pay for a locked place on the shelf.
class UnlockChestPop final : public UIBase<UnlockChestPop> {
public:
    enum class EWidget { close, freelevel, confirmtext, confirm, cancel, siliver, siliverText, gold, goldText };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPop(const Shared<ListChest>& chest);
    void ClickConfirm();

    Shared<ListChest> listChest;
};

} // namespace varno
