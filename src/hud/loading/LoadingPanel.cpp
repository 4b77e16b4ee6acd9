/*
 * Shows the progress of loading until Battle_Start hides the panel. SetUIObject reads the player
 * counts and the countdown once and draws the first state; after that, events move the bar, the
 * model's count of loaded players updates the figure, and OnFrame runs the clock. The page of
 * advice is chosen once per panel, from a counter kept in the settings.
 */
#include "hud/loading/LoadingPanel.h"

#include "core/settings/SettingManager.h"
#include "core/text/NumericStringManager.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/FightMode.h"
#include "hud/panel/BattleSupportPanel.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/ShowOnlyChild.h"

#include "common_generated.h"
#include "economy_generated.h"

#include <algorithm>

namespace varno {

DESCRIBE(LoadingPanel, UIComponent) {}

void LoadingPanel::SetUIObject() {
    timeText = Widget<Text>(EWidget::TimeText);
    OnClick(EWidget::HelpBtn, [] { OpenScreen<BattleSupportPanel>(); });

    // Kept from the start, since UpdateCompleteCount measures the loaded players against this
    // total.
    maxPlayerCount = static_cast<int32_t>(Models().FightScenePM()->remotePlayers.Count());
    targetFakeCount = Models().FightScenePM()->fakePlayerCount;
    Widget<Text>(EWidget::MaxCountText)->SetString(NumericStringManager::GetNumber(maxPlayerCount + targetFakeCount));
    const Row<fbs::GameConfig> config = StaticDataManager::instance().GetGameConfig();
    curTime =
        static_cast<float>(JovUtility::IsTitanMode() ? config->TitanLoadingCountDown() : config->LoadingCountDown());

    ShowProgress(0);
    ShowSceneImg();
    UpdateCompleteCount();
    ShowGuide(ModeOfMatch());
}

void LoadingPanel::RegisterListener() {
    Listen(EventID::LoadProgressUpdate, &LoadingPanel::ShowProgress);
    Listen(EventID::LoadFinished, [this] { Widget(EWidget::FinishLabel)->SetActive(true); });
    Listen(EventID::Battle_Start, [this] { SetActive(false); });
    Follow(ProxyModelIndex::FightScenePM_loadingEndPlayerCount, &LoadingPanel::UpdateCompleteCount);
}

void LoadingPanel::OnFrame() {
    // There is no text to write to until SetUIObject has run.
    if (!timeText) return;
    // The clock is for show: its end closes nothing here.
    curTime -= Time::Delta();
    timeText->SetString(NumericStringManager::GetTime(ToInteger<int32_t>(curTime)));
}

void LoadingPanel::ShowProgress(float done) {
    const Ref<Text> percentText = Widget<Text>(EWidget::PercentText);
    percentText->SetString(NumericStringManager::GetPercentage(done));
    // The text lies on its bar.
    Widget<Image>(percentText->Object().Parent()->Child("Fill"))->SetFillAmount(done);
}

// The invented players seem to load in step with the real ones.
void LoadingPanel::UpdateCompleteCount() {
    const int32_t loaded = Models().FightScenePM()->loadingEndPlayerCount;
    // With 5 of 10 real players loaded and 20 invented ones, the share is 0.5 and the figure 5 +
    // 10 = 15. Without real players the share is 0, which avoids a division by zero. The clamp
    // keeps the invented part within targetFakeCount if more load than were counted at the start.
    const float share =
        maxPlayerCount > 0 ? Clamp01(static_cast<float>(loaded) / static_cast<float>(maxPlayerCount)) : 0;
    const int32_t shown = loaded + ToInteger<int32_t>(share * static_cast<float>(targetFakeCount));
    Widget<Text>(EWidget::CurCountText)->SetString(NumericStringManager::GetNumber(shown));
}

void LoadingPanel::ShowSceneImg() {
    // In the order of their pictures. One more is for all other maps.
    constexpr int32_t maps[] = {100003, 100002, 100001, 100004};
    const auto* found = std::ranges::find(maps, Models().FightScenePM()->mapUrl);
    // An unknown map makes find return the end of the array, so the index is 4, the extra picture.
    // Map 100001 gives 2.
    ShowOnlyChild(*Widget(EWidget::SceneInventory), static_cast<int32_t>(found - maps));
}

LoadingPanel::EFightMode LoadingPanel::ModeOfMatch() {
    if (JovUtility::IsTitanTeamMode()) return EFightMode::TitanTeam;
    if (JovUtility::IsTitanSoloMode()) return EFightMode::TitanSolo;
    if (JovUtility::IsTitanStrongholdMode()) return EFightMode::TitanStronghold;
    // The toggle matters only once the three titan modes are ruled out.
    return Models().FightScenePM()->dropTitanToggle ? EFightMode::TitanSurvival : EFightMode::Survival;
}

void LoadingPanel::ShowGuide(EFightMode mode) {
    using enum ESettingType;
    // Indexed by EFightMode, so the order must match that enum. Both survival modes share one
    // counter, though each has its own slot of pages.
    constexpr ESettingType counters[] = {LoadingSurvivalGuide, LoadingSurvivalGuide, LoadingSoloTitanGuide,
                                         LoadingTeamTitanGuide, LoadingStrongholdTitanGuide};
    const auto chosen = static_cast<int32_t>(mode);
    for (int32_t i = 0; i < static_cast<int32_t>(EFightMode::Count); ++i) {
        Widget(Slot(EWidget::ModeInventory_Start, i))->SetActive(i == chosen);
    }
    GameObject& pages = *Widget(Slot(EWidget::ModeInventory_Start, chosen));
    // Without pages the remainder below would divide by zero.
    if (pages.ChildCount() == 0) return;
    // A stored 7 with 3 pages shows page 1 and stores 2. The lower bound keeps a negative stored
    // value from giving a negative page.
    const int32_t page = std::max(0, SettingManager::instance().GetInt(counters[chosen])) % pages.ChildCount();
    ShowOnlyChild(pages, page);
    // Storing the page shown plus one keeps the counter small; after the last page the remainder
    // brings it back to 0.
    SettingManager::instance().SetInt(counters[chosen], page + 1, true);
}

} // namespace varno
