/*
 * Shows the titan that is selected in PreparedFactory's container and hands it to the child
 * components. The arrows only change the selection there; ShowSelect reads it back and refreshes
 * the whole panel, on TitanSelect, on TitanWeaponeUpdate and whenever the panel is made active.
 * Init sets up the titan data and Close clears the container, so ShowSelect and ChangeModel first
 * test that there is one.
 */
#include "economy/loadout/titan/TFTitanWarPreparedPanel.h"

#include "core/events/StatisticsEvents.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "economy/loadout/list/TFEquipedPanel.h"
#include "economy/loadout/skills/TFSkillCompoent.h"
#include "economy/loadout/skills/WaferDescWidget.h"
#include "economy/loadout/titan/TFBottonCell.h"
#include "economy/loadout/titan/TFTitanInfoComponent.h"
#include "economy/loadout/titan/TFTitanWarPreparedWaferWidget.h"
#include "economy/loadout/widgets/TFTitanBtnContainComponent.h"
#include "economy/loadout/widgets/TFWeaponComponent.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/Screens.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFTitanWarPreparedPanel, UIComponent) {}

namespace {

// A null titan leaves the selection as it is, for instance when ChangeModel finds none equipped.
void PageTo(const Shared<TFTitan>& titan) {
    if (titan) PreparedFactory::GetTitanContain()->SetSelectedElement(titan);
}

} // namespace

TFTitanWarPreparedPanel::TFTitanWarPreparedPanel() : LoadoutPage(pb::TITAN_SHOP) {}

bool TFTitanWarPreparedPanel::Init() {
    // The data comes first, before the components that show it are added.
    PreparedFactory::InitTitanData();
    AddWidget<TFWeaponComponent>(EWidget::mainWeapone);
    AddWidget<TFWeaponComponent>(EWidget::subWeapone);
    AddWidget<TFTitanInfoComponent>(EWidget::TitanInfo);
    AddWidget<TFTitanWarPreparedWaferWidget>(EWidget::Chips);
    AddWidget<TFSkillCompoent>(EWidget::Skills);
    AddWidget<TFTitanBtnContainComponent>(EWidget::BtnContain);
    AddWidget<WaferDescWidget>(EWidget::WaferDescWidget);
    AddGrid<TFBottonCell>(EWidget::BottomGrid);

    OnClick(EWidget::returnBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    OnClick(EWidget::mainWeapone, &TFTitanWarPreparedPanel::ClickMainWeapone);
    OnClick(EWidget::subWeapone, &TFTitanWarPreparedPanel::ClickSubWeapone);
    OnClick(EWidget::Weakness, &TFTitanWarPreparedPanel::ClickWeakness);
    // The neighbour is looked up at the click, so it follows the selection of that moment and not
    // the one at Init.
    OnClick(EWidget::PrewBtn, [] { PageTo(PreparedFactory::GetTitanContain()->GetPre()); });
    OnClick(EWidget::NextBtn, [] { PageTo(PreparedFactory::GetTitanContain()->GetNext()); });
    return true;
}

void TFTitanWarPreparedPanel::RegisterListener() {
    Listen(openedBy, &TFTitanWarPreparedPanel::OpenPanel);
    Listen(EventID::TitanSelect, &TFTitanWarPreparedPanel::ShowSelect);
    Listen(EventID::TitanWeaponeUpdate, &TFTitanWarPreparedPanel::ShowSelect);
    Listen(EventID::LobbyTopHeadShot, &TFTitanWarPreparedPanel::ChangeModel);
}

// The chip screen may have made another page the active one meanwhile.
void TFTitanWarPreparedPanel::SetActive(bool isActive) {
    LoadoutPage::SetActive(isActive);
    if (isActive) ShowSelect();
}

void TFTitanWarPreparedPanel::Close() {
    UIComponent::Close();
    // The container goes last, after the base class has closed the panel.
    PreparedFactory::ClearTitanContain();
}

void TFTitanWarPreparedPanel::ShowSelect() {
    const Shared<TFTitanContainer> titans = PreparedFactory::GetTitanContain();
    if (!titans) return;
    // Kept in the member because OpenWeapons reads it on later clicks. It is null when nothing is
    // selected.
    titan = titans->GetSelectedElement();
    const auto chips = Widget<TFTitanWarPreparedWaferWidget>(EWidget::Chips);
    // With 0 for both ids the chip widget releases its slots and shows just the default title.
    if (!titan) return chips->SetTitan(0, false);

    Widget<TFWeaponComponent>(EWidget::mainWeapone)->Refress(titan->weapone1, *titan);
    Widget<TFWeaponComponent>(EWidget::subWeapone)->Refress(titan->weapone2, *titan);
    Widget<TFTitanBtnContainComponent>(EWidget::BtnContain)->SetBtnContain(titan);
    Widget(EWidget::PrewBtn)->SetActive(titans->isHasPre());
    Widget(EWidget::NextBtn)->SetActive(titans->isHasNext());
    Widget<TFTitanInfoComponent>(EWidget::TitanInfo)->Refress(titan);
    Widget<LocalizationText>(Widget(EWidget::Weakness)->Child("Desc"))
        ->Format(LoadoutTexts::weakness, {titan->weakness});
    // The flag tells the widget how to read the id: as a uid for an owned titan, as a rid for one
    // that is not owned.
    chips->SetTitan(titan->GetUniqueID(), titan->IsOwned());
    const Ref<TFSkillCompoent> skills = Widget<TFSkillCompoent>(EWidget::Skills);
    // A SkillUnlock of 0 hides the skills. With a SkillUnlock of 10, a titan of level 9 counts as
    // locked and one of level 10 does not.
    skills->SetActive(titan->SkillUnlock > 0);
    skills->Refress(titan->skillList, titan->SkillUnlock, LoadoutTexts::fromTitanLevel,
                    titan->level < titan->SkillUnlock);
    // The cells read isSelected only when they are set, so the list has to be refreshed to move
    // the mark.
    Widget<UIGridAdapter>(EWidget::BottomGrid)->Refresh(titans->GetAllElement());
}

void TFTitanWarPreparedPanel::OpenWeapons(int32_t slot) {
    // Nothing opens before a titan is shown, or for one that the player does not own.
    if (!titan || !titan->IsOwned()) return;
    using enum TFEquipedPanel::EquipedType;
    OpenScreen<TFEquipedPanel>(slot == 0 ? EquipedTitanWeapone1 : EquipedTitanWeapone2);
    EventManager::instance().BroadCast(EventID::TFX_CLICK_TITAN_FIREARM_UI);
}

void TFTitanWarPreparedPanel::ClickWeakness() {
    // The flag lives in the container and not in the panel, so it stays as it is while the player
    // pages, until ChangeModel clears it. The broadcast makes this panel, among other listeners,
    // show the new state.
    bool& shows = PreparedFactory::GetTitanContain()->CanshowWeakness;
    shows = !shows;
    EventManager::instance().BroadCast(EventID::TitanSelect);
}

// In the lobby stands the titan that he fights with, whichever he looked at last.
void TFTitanWarPreparedPanel::ChangeModel(bool isRootInFront) {
    const Shared<TFTitanContainer> titans = PreparedFactory::GetTitanContain();
    if (!isRootInFront || !titans) return;
    // Cleared before the selection changes, so whoever reacts to the new selection already finds
    // it off.
    titans->CanshowWeakness = false;
    PageTo(titans->GetEquipedElement());
}

void TFTitanWarPreparedPanel::ClickChips() { Widget<TFTitanWarPreparedWaferWidget>(EWidget::Chips)->OnSetBtnClicked(); }

} // namespace varno
