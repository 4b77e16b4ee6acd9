/*
 * Shows a title and a hint by their localization ids, which Say passes to the two text widgets,
 * until the close button closes the window.
 */
#include "services/outside/SupportCard.h"

#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(SupportCard, UIComponent) {}

void SupportCard::SetUIObject() {
    OnClick(EWidget::CloseBtn, [this] { CloseOwnWindow(); });
}

void SupportCard::Say(int32_t titleId, int32_t hintId) {
    Widget<LocalizationText>(EWidget::TitleText)->SetId(titleId);
    Widget<LocalizationText>(EWidget::HintText)->SetId(hintId);
}

} // namespace varno
