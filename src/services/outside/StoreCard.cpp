/*
 * Shows a price and hands one yes or no to the callback given to Ask.
 */
#include "services/outside/StoreCard.h"

#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(StoreCard, UIComponent) {}

void StoreCard::SetUIObject() {
    OnClick(EWidget::PayBtn, [this] {
        // The yes has to go out before the window closes, because Close answers no.
        Answer(true);
        CloseOwnWindow();
    });
    OnClick(EWidget::CancelBtn, [this] { CloseOwnWindow(); });
}

void StoreCard::Ask(std::string_view price, const Callback<bool>& answer) {
    Widget<Text>(EWidget::PriceText)->SetString(price);
    onAnswered = answer;
}

// Taking the callback out before running it keeps a later Answer from reaching it again.
void StoreCard::Answer(bool buys) { std::exchange(onAnswered, {})(buys); }

void StoreCard::Close() {
    Answer(false);
    UIComponent::Close();
}

} // namespace varno
