/*
 * Draws one figure as two fills on a common scale, with its present value and the change as text.
 */
#include "economy/levelup/TFUpgradeProcessBar.h"

#include "core/text/FormatText.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFUpgradeProcessBar, UIComponent) {}

void TFUpgradeProcessBar::Set(int32_t nameId, float now, float next, float max, bool bFloat) {
    const float gain = std::abs(next - now);
    // A change of 0.01 or less counts as none.
    SetActive(gain > 0.01f);
    if (!IsActive()) return;

    // Times get better by getting shorter: their bar begins full, and the coloured part is what goes.
    const float full = std::max({1.0f, max, now});
    // A time of 10 that falls to 8, with 4 at the last level, has a full of 10, fills of 0.8 and
    // 1, and the text "-2". The lower bound of 1 keeps the division away from zero.
    Widget<Image>(EWidget::BASEVAL_IMG)->SetFillAmount(std::min(now, next) / full);
    Widget<Image>(EWidget::ADDVAL_IMG)->SetFillAmount(std::max(now, next) / full);
    const char* const number = bFloat ? "{0:F2}" : "{0:F0}";
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(nameId);
    Widget<Text>(EWidget::BASEVAL_TEXT)->SetString(FormatText(number, now));
    Widget<Text>(EWidget::ADDVAL_TEXT)->SetString((next < now ? "-" : "+") + FormatText(number, gain));
}

} // namespace varno
