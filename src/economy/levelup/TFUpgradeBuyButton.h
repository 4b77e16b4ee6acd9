#pragma once

// The price on a button. It is red while the player cannot pay it.

#include "ui/UIComponent.h"

#include <optional>

namespace varno {

class TFUpgradeBuyButton final : public UIComponent {
public:
    enum class EWidget { COIN_TEXT };

    // Without a price there is no button.
    void SetCoin(std::optional<int32_t> icoin, bool bGold);

private:
    void RegisterListener() override;
    void ShowCoin();

    int32_t price = 0;
    bool isGold = false;
};

} // namespace varno
