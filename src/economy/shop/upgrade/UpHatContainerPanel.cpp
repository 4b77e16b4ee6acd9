/*
 * Writes the bonuses into their text slots, or the placeholder into each when there is no info.
 */
#include "economy/shop/upgrade/UpHatContainerPanel.h"

#include "economy/shop/upgrade/UpGradeType.h"
#include "engine/ui/Text.h"

#include <fmt/format.h>

namespace varno {

DESCRIBE(UpHatContainerPanel, UIComponent) {}

void UpHatContainerPanel::RefressPanel(const std::optional<UpHatInfo>& info) {
    // The member pointer picks the bonus, so one lambda serves every slot: a coinReward of 5 reads
    // +5.
    const auto show = [&](EWidget slot, int32_t UpHatInfo::* bonus) {
        Widget<Text>(slot)->SetString(info ? fmt::format("+{}", (*info).*bonus) : UpGradeTexts::nothing);
    };
    show(EWidget::silverGet, &UpHatInfo::coinReward);
    show(EWidget::silverGetLimit, &UpHatInfo::coinLimitPlus);
    show(EWidget::expGet, &UpHatInfo::expReward);
    show(EWidget::expGetLimit, &UpHatInfo::expLimitPlus);
}

} // namespace varno
