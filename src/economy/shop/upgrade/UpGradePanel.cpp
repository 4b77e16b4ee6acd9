/*
 * Runs the upgrade screen around one shared value, oldIndex, the tab to show. Open stores it and
 * then opens the screen, and OpenPanel selects it in the tab bar. An accepted choice comes back as
 * an event to UpGradeSelected, which records the tab, has ShowTab switch the pages and announces
 * hat or bag. The skill view takes the place of the tabs for a while, and closing it goes through
 * ShowTab again to restore them.
 */
#include "economy/shop/upgrade/UpGradePanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "economy/shop/Gender.h"
#include "economy/shop/ShopDescWidget.h"
#include "economy/shop/ShopPanel.h"
#include "economy/shop/agents/HeroContainer.h"
#include "economy/shop/agents/HeroFramePanel.h"
#include "economy/shop/agents/HeroSkillPanel.h"
#include "economy/shop/upgrade/BuyUseChipComponent.h"
#include "economy/shop/upgrade/UpBackPackPanel.h"
#include "economy/shop/upgrade/UpGradeToggleGroup.h"
#include "economy/shop/upgrade/UpHatPanel.h"
#include "economy/showroom/ShopDisplayCamera.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(UpGradePanel, UIComponent) {}

void UpGradePanel::Open(UpGradeType tab) {
    // The tab must be stored before the screen opens, because OpenPanel reads it from oldIndex.
    if (const Ref<UpGradePanel> screen = CreateScreen<UpGradePanel>()) screen->oldIndex = tab;
    OpenScreen<UpGradePanel>();
}

void UpGradePanel::SetUIObject() {
    HeroContainer::GetInstance().InitContainer();
    descWidget = CreateScreen<ShopDescWidget>();
    groupToggle = AddWidget<UpGradeToggleGroup>(EWidget::GroupToggle);
    upHat = AddWidget<UpHatPanel>(EWidget::UpHat);
    upBackPack = AddWidget<UpBackPackPanel>(EWidget::UpBackPack);
    heroFrame = AddWidget<HeroFramePanel>(EWidget::HeroFrame);
    buyBtn = AddWidget<BuyUseChipComponent>(EWidget::BuyBtn);
    skillPanel = AddWidget<HeroSkillPanel>(EWidget::SkillPanel);
    // The server knows no request that raises these levels, and the template says so above the button.
    OnClick(EWidget::BuyBtn, [] {});
    OnClick(EWidget::returnBtn, &UpGradePanel::ClickReturnBtn);
    OnClick(EWidget::ShopBtn, &UpGradePanel::ClickGotoShopBtn);
    SetActive(false);
}

void UpGradePanel::RegisterListener() {
    Listen(openedBy, &UpGradePanel::OpenPanel);
    Listen(EventID::HeroSkillSetPanel, &UpGradePanel::HeroSkillSetPanel);
    Listen(EventID::UpGradeSelectedNext, &UpGradePanel::UpGradeSelected);
}

void UpGradePanel::RemoveListener() { HeroContainer::GetInstance().ClearMQWhileClose(); }

// The counterpart of InitContainer in SetUIObject: the container is cleared once the base class
// has closed the screen.
void UpGradePanel::Close() {
    UIComponent::Close();
    HeroContainer::GetInstance().ClearConitainer();
}

void UpGradePanel::OpenPanel() {
    if (!IsActive()) {
        // This has to come before SetActive, which announces whether the skill view is open.
        // Coming back through SetActive alone does not pass here, so a skill view left open is
        // kept.
        skillPanel->SetActive(false);
        SetPanelType(PanelType::TransitionPanel);
    }
    SetActive(true);
    // The tabs pass on only a change, but each opening counts.
    if (!groupToggle->TrySelect(static_cast<int32_t>(oldIndex))) UpGradeSelected(static_cast<int32_t>(oldIndex));
}

void UpGradePanel::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    // The description window was made as a screen of its own, so it has to be hidden separately.
    if (!isActive) return SetActiveSafely(descWidget, false);
    ShopDisplayCamera::SetAvatar(Models().PlayerPM()->equipBackpack, JovUtility::LocalPlayerGender());
    ShopDisplayCamera::SetAvatar(Models().PlayerPM()->equipHat, JovUtility::LocalPlayerGender());
    // Who had to buy gold first comes back to the pilot for whom it is.
    EventManager::instance().BroadCast(EventID::HeroSkillSetPanel, skillPanel->IsActive());
}

void UpGradePanel::UpGradeSelected(int32_t index) {
    // Recorded first, since ShowTab takes the tab from oldIndex and not from an argument.
    oldIndex = static_cast<UpGradeType>(index);
    ShowTab();
    if (oldIndex == UpGradeType::hat) EventManager::instance().BroadCast(EventID::EVT_OPEN_REFINE_HAT_UI);
    if (oldIndex == UpGradeType::bag) EventManager::instance().BroadCast(EventID::EVT_OPEN_REFINE_BAG_UI);
}

void UpGradePanel::ShowTab() {
    constexpr int32_t aboutHats = 18133, aboutBags = 18145;
    const bool isHat = oldIndex == UpGradeType::hat, isBag = oldIndex == UpGradeType::bag;
    upHat->SetActive(isHat);
    upBackPack->SetActive(isBag);
    heroFrame->SetActive(oldIndex == UpGradeType::agents);
    // The button gets the type of each tab, agents too, and hides itself where there is no price.
    buyBtn->SetType(oldIndex);
    descWidget->SetActive(isHat || isBag);
    // The agents tab stops here, leaving the figure and the description text as they were.
    if (!isHat && !isBag) return;

    isHat ? upHat->Refress() : upBackPack->Refress();
    // The skill view may have left another agent there.
    ShopDisplayCamera::SetObj(Models().PlayerPM()->equipAgent);
    // Hat and backpack are looked at from opposite sides, so the figure makes half a turn between
    // them.
    ShopDisplayCamera::SetRotate(isHat ? 0 : 180);
    descWidget->SetDescprib(isHat ? aboutHats : aboutBags);
}

void UpGradePanel::HeroSkillSetPanel(bool isOpen) {
    groupToggle->SetActive(!isOpen);
    Widget(EWidget::ShopBtn)->SetActive(!isOpen);
    // On closing, ShowTab brings back the page, the button and the description that belong to
    // oldIndex. On opening, the description window is turned on here, because ShowTab keeps it
    // hidden for agents.
    if (!isOpen) return ShowTab();
    heroFrame->SetActive(false);
    descWidget->SetActive(true);
}

void UpGradePanel::ClickReturnBtn() {
    // Return goes back one step at a time: with the skill view open, a click only asks for that
    // view to close, and the next one leaves the screen.
    if (skillPanel->IsActive()) return EventManager::instance().BroadCast(EventID::HeroSkillSetPanel, false);
    ReturnPanelContainer::ReturnAndHide(*this);
}

// The shop button is hidden while the skill view is open, so the return is expected to leave the
// screen and not just that view.
void UpGradePanel::ClickGotoShopBtn() {
    // First, because leaving hides the description window, which the shop may need at once.
    ClickReturnBtn();
    OpenScreen<ShopPanel>();
}

} // namespace varno
