/*
 * Writes the backpack's bonus, the step to the next level and the chips held. Refress fills in
 * everything, while a change of level or chips redraws just its own part. The total rests on
 * static data alone, so neither listener touches it.
 */
#include "economy/shop/upgrade/UpBackPackPanel.h"

#include "data/Outfit.h"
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

DESCRIBE(UpBackPackPanel, UIComponent) {}

namespace {

// 0 when there is no such level.
int32_t SpaceAtLevel(int32_t level) { return StaticDataManager::instance().getBackPackLevelInfo(level)->SpacePlus(); }

} // namespace

void UpBackPackPanel::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_backpackLevel, &UpBackPackPanel::BagLevelUpdate);
    Follow(ProxyModelIndex::PlayerPM_chipMap, &UpBackPackPanel::ChangeShowNum);
}

void UpBackPackPanel::Refress() {
    constexpr int32_t atTheTop = 18131;
    const StaticDataManager& data = StaticDataManager::instance();
    // The number of levels less one is taken as the top level, so levels must run from 0 without
    // gaps: with 6 entries, level 5 is read.
    const int32_t most = SpaceAtLevel(static_cast<int32_t>(data.GetBackPackLevelInfoMap().Count()) - 1);
    Widget<LocalizationText>(EWidget::TotalText)
        ->SetText(fmt::format("{}{}", data.GetLocalizationText(atTheTop), most));
    BagLevelUpdate();
    ChangeShowNum();
}

void UpBackPackPanel::BagLevelUpdate() {
    const PlayerPM& player = *Models().PlayerPM();
    const int32_t now = SpaceAtLevel(player.backpackLevel), next = SpaceAtLevel(player.backpackLevel + 1);
    // A missing level gives 0, so less than 1 means that the top is reached. With 50 now and 80
    // next, the text reads +30.
    const bool hasNext = next >= 1;
    // This number takes the best backpack into account, while the step below compares the plain
    // values of the two levels.
    Widget<Text>(EWidget::NowNum)
        ->SetString(std::to_string(BonusOfBackpack(player.backpackLevel, player.bestBackpack)));
    Widget<Text>(EWidget::NextText)->SetString(hasNext ? fmt::format("+{}", next - now) : UpGradeTexts::nothing);
    Widget(EWidget::NextLvObj)->SetActive(hasNext);
    Widget<LocalizationText>(EWidget::MaxText)->SetId(hasNext ? 0 : UpGradeTexts::topLevel);
}

void UpBackPackPanel::ChangeShowNum() {
    const int32_t held = CashCheckTools::ChipsHeld(StaticDataManager::instance().GetGameConfig()->BackpackChipRId());
    Widget<Text>(EWidget::BagNum)->SetString(std::to_string(held));
}

} // namespace varno
