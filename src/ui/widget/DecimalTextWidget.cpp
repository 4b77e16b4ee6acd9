#include "ui/widget/DecimalTextWidget.h"

#include "core/text/NumericStringManager.h"

#include <algorithm>
#include <cmath>

namespace varno {

DESCRIBE(DecimalTextWidget, UIComponent) {}

void DecimalTextWidget::Initialize(const Ref<UIWindow>& window, int32_t count) {
    Initialize(window);
    // A float has no more.
    decimals = std::clamp(count, 0, 7);
}

bool DecimalTextWidget::Init() {
    intText = Widget<Text>(EWidget::Whole);
    decText = Widget<Text>(EWidget::Decimals);
    dotText = Widget<Text>(EWidget::Dot);
    return UIComponent::Init();
}

void DecimalTextWidget::SetValue(float to) {
    value = to;
    Refresh();
}

void DecimalTextWidget::Refresh() {
    float whole = 0;
    const float rest = std::abs(std::modf(value, &whole)) * std::pow(10.0f, static_cast<float>(decimals));
    std::string digits = NumericStringManager::GetNumber(ToInteger(rest));
    digits.insert(0, static_cast<size_t>(decimals) - std::min(digits.size(), static_cast<size_t>(decimals)), '0');
    digits.erase(digits.find_last_not_of('0') + 1);

    // -0.5 has no whole number to carry its sign.
    const bool needsSign = value < 0 && whole == 0 && !digits.empty();
    intText->SetString((needsSign ? "-" : "") + NumericStringManager::GetNumber(ToInteger(whole)));
    dotText->SetString(digits.empty() ? "" : ".");
    decText->SetString(digits);
}

} // namespace varno
