/*
 * Fills the hat's tab from two bonus records, one for the player's level and one for the level
 * after it. Their difference goes to ShowGain, which also fits the layout to the rows that have
 * something to add. The chip count follows the chip map on its own, so a change there does not
 * redraw the bonuses.
 */
#include "economy/shop/upgrade/UpHatPanel.h"

#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "economy/shop/upgrade/UpGradeType.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

#include "common_generated.h"
#include "economy_generated.h"

#include <fmt/format.h>

namespace varno {

DESCRIBE(UpHatPanel, UIComponent) {}

namespace {

// The braces fill UpHatInfo by position, so the order here must match its fields. A coinReward of
// 10 now and 15 next gives 5.
UpHatInfo GainBetween(const UpHatInfo& now, const UpHatInfo& next) {
    return {next.coinReward - now.coinReward, next.coinLimitPlus - now.coinLimitPlus, next.expReward - now.expReward,
            next.expLimitPlus - now.expLimitPlus};
}

} // namespace

std::optional<UpHatInfo> UpHatPanel::GetHatInfo(int32_t level) {
    return BonusOfHat(level, Models().PlayerPM()->bestHat);
}

void UpHatPanel::SetUIObject() {
    nowGrade = AddWidget<UpHatContainerPanel>(EWidget::NowGradeContain);
    upGrade = AddWidget<UpHatContainerPanel>(EWidget::UpGradeContain);
    // Has to be read before ShowGain first changes the size. Later sizes are built from this
    // value, so the extra height does not pile up.
    defautHeight = Widget<Rectangle>(EWidget::UpGradeLimit)->SizeDelta();
}

void UpHatPanel::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_hatLevel, &UpHatPanel::HatLevelUpdate);
    Follow(ProxyModelIndex::PlayerPM_chipMap, &UpHatPanel::ChangeShowNum);
}

void UpHatPanel::Refress() {
    HatLevelUpdate();
    ChangeShowNum();
}

void UpHatPanel::HatLevelUpdate() {
    constexpr int32_t hatLevelIs = 18128;
    const int32_t level = Models().PlayerPM()->hatLevel;
    Widget<LocalizationText>(EWidget::UpGrade)
        ->SetText(fmt::format("{}{}", StaticDataManager::instance().GetLocalizationText(hatLevelIs), level));

    const std::optional<UpHatInfo> now = GetHatInfo(level), next = GetHatInfo(level + 1);
    // Without a record for the present level the bonuses stay as they were, though the level text
    // is already new.
    if (!now) return;
    nowGrade->RefressPanel(now);
    ShowGain(next ? std::optional(GainBetween(*now, *next)) : std::nullopt);
}

void UpHatPanel::ShowGain(const std::optional<UpHatInfo>& gain) {
    upGrade->RefressPanel(gain);
    Widget(EWidget::NextLv)->SetActive(gain.has_value());
    Widget<LocalizationText>(EWidget::MaxText)->SetId(gain ? 0 : UpGradeTexts::topLevel);

    // With no next level the first cell stays and the second goes. Otherwise each shows only if
    // its own amount changes.
    Widget(EWidget::GridCell1)->SetActive(!gain || gain->coinReward != 0);
    Widget(EWidget::GridCell2)->SetActive(gain && gain->coinLimitPlus != 0);
    const bool hasBoth = gain && gain->coinReward >= 1 && gain->coinLimitPlus >= 1;
    // With both rows shown the block grows by the height of one cell: 100 and a cell of 40 give
    // 140.
    const float extra = hasBoth ? Widget<Rectangle>(EWidget::GridCell1)->SizeDelta().y : 0;
    Widget<Rectangle>(EWidget::UpGradeLimit)->SetSizeDelta(defautHeight + Vec2(0, extra));
}

void UpHatPanel::ChangeShowNum() {
    const int32_t held = CashCheckTools::ChipsHeld(StaticDataManager::instance().GetGameConfig()->HatChipRId());
    Widget<Text>(EWidget::HatNum)->SetString(std::to_string(held));
}

} // namespace varno
