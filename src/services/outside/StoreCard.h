#pragma once

// What stands in for the store's sheet: it names the price, and asks.

#include "ui/UIBase.h"

namespace varno {

class StoreCard final : public UIBase<StoreCard> {
public:
    static constexpr std::string_view windowPath = "Services/StoreCard";
    enum class EWidget { PriceText, PayBtn, CancelBtn };

    // Not immortal: when a match begins, the question goes with the lobby.
    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }

    // There is exactly one answer, and it is no when the card is closed from outside.
    void Ask(std::string_view price, const Callback<bool>& answer);
    void Close() override;

private:
    void SetUIObject() override;
    void Answer(bool buys);

    Callback<bool> onAnswered;
};

} // namespace varno
