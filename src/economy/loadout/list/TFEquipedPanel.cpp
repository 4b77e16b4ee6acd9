/*
 * Runs one screen for six lists: two weapon slots each for titan and pilot, the pilots, and
 * armour. OpenPanel turns the requested type into a List, which holds the kind, title, grid and
 * slot, and the other methods work from that. UpdateContain then redraws tabs, items and the
 * details of the selected item from the container of that kind, and does so again on each update
 * event. For weapons, ChooseWeaponSlot must first tell the container whose slot is being filled.
 * Opening the panel also notifies the shop watch of the kind shown, if it has one.
 */
#include "economy/loadout/list/TFEquipedPanel.h"

#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "economy/loadout/list/TFEquipedToggle.h"
#include "economy/loadout/list/TFEquipmentComponent.h"
#include "economy/loadout/list/TFItemCell.h"
#include "economy/loadout/widgets/TFAgentFaceComponent.h"
#include "economy/loadout/widgets/TFAgentSlider.h"
#include "economy/loadout/widgets/TFTitanBtnContainComponent.h"
#include "economy/showroom/ModelStage.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFEquipedPanel, UIComponent) {}

namespace {

constexpr TFEquipedPanel::EWidget itemGrids[] = {
    TFEquipedPanel::EWidget::Contain, TFEquipedPanel::EWidget::ArmorContain, TFEquipedPanel::EWidget::FaceContain};

} // namespace

void TFEquipedPanel::SetUIObject() {
    OnClick(EWidget::RetBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    weapone = AddGrid<TFEquipedToggle>(EWidget::WeaponeToggle);
    for (const EWidget grid : itemGrids) AddGrid<TFItemCell>(grid);
    agentFace = AddWidget<TFAgentFaceComponent>(EWidget::AgentInfo);
    stage = AddWidget<ModelStage>(EWidget::AgentModel);
    equipment = AddWidget<TFEquipmentComponent>(EWidget::Equipment);
    btnContain = AddWidget<TFTitanBtnContainComponent>(EWidget::BtnContain);
    slider = AddWidget<TFAgentSlider>(EWidget::AgentSlider);
    // The pilot's screen looks after the shop of armour.
    shops.Add(TFItemSuper::ItemType::TitanWeapone, pb::TITAN_FIREARM_SHOP);
    shops.Add(TFItemSuper::ItemType::PilotWeapone, pb::PILOT_FIREARM_SHOP);
    shops.Add(TFItemSuper::ItemType::Pilot, pb::PILOT_AGENT_SHOP);
    SetActive(false);
}

// The loop over the shops covers just those already added, so SetUIObject has to run first. Each
// listener keeps a pointer to an entry of the map, which must therefore stay in place as long as
// the listener does.
void TFEquipedPanel::RegisterListener() {
    Listen(openedBy, &TFEquipedPanel::OpenPanel);
    for (const Event<> change :
         {EventID::TitanWeaponeUpdate, EventID::AgentWeaponeUpdate, EventID::AgentUpdate, EventID::AgentArmorUpdate}) {
        Listen(change, &TFEquipedPanel::UpdateContain);
    }
    for (auto& [kind, shop] : shops) Listen(shop.Digest(), [watch = &shop] { watch->OnDigest(); });
}

void TFEquipedPanel::OpenPanel(EquipedType type) {
    using enum TFItemSuper::ItemType;
    // By EquipedType.
    constexpr std::array<List, 6> lists = {{
        {TitanWeapone, LoadoutTexts::titanWeapon1, EWidget::Contain, 0},
        {TitanWeapone, LoadoutTexts::titanWeapon2, EWidget::Contain, 1},
        {PilotWeapone, LoadoutTexts::pilotWeapon1, EWidget::Contain, 0},
        {PilotWeapone, LoadoutTexts::pilotWeapon2, EWidget::Contain, 1},
        {Pilot, LoadoutTexts::pilots, EWidget::FaceContain},
        {PilotArmor, LoadoutTexts::armour, EWidget::ArmorContain},
    }};
    // The enum's value is the index, so a new EquipedType needs its row at the same position. A
    // value beyond the table makes at() throw.
    list = lists.at(static_cast<size_t>(type));
    Widget<LocalizationText>(EWidget::Title)->SetId(list->titleId);
    // Each grid scrolls in a window of its own.
    for (const EWidget grid : itemGrids) Widget(grid)->Parent()->SetActive(grid == list->grid);
    // Pilots are shown with face, model and slider; weapons and armour share the equipment view in
    // their place.
    agentFace->SetActive(list->kind == Pilot);
    stage->SetActive(list->kind == Pilot);
    slider->SetActive(list->kind == Pilot);
    equipment->SetActive(list->kind != Pilot);
    if (!IsActive()) SetPanelType(PanelType::TertiaryPanel);
    // Runs after list is set, because SetActive looks up the shop by the list's kind. It is called
    // even when the panel is already open, so that a change of list reaches the shop of the new
    // kind.
    SetActive(true);
    UpdateContain();
}

void TFEquipedPanel::SetActive(bool isActive) {
    // The list is still empty when SetUIObject hides the panel for the first time. Hiding notifies
    // no shop, and neither does a kind that was not added to shops, such as armour.
    ShopWatch* shop = isActive && list ? shops.Find(list->kind) : nullptr;
    if (shop) shop->OnOpened();
    UIComponent::SetActive(isActive);
}

// Redraws the panel from the container of the current list. It may be called by an event before
// the panel was ever opened; then there is no list and it returns.
void TFEquipedPanel::UpdateContain() {
    const Shared<ITFToggleContain> container = list ? PreparedFactory::GetToggleContain(list->kind) : nullptr;
    // The slot is chosen before the selected item is read, since the container is updated for that
    // slot. The Contain grid is the one that the four weapon lists share, so it tells weapons from
    // pilots and armour.
    if (!container || (list->grid == EWidget::Contain && !ChooseWeaponSlot())) return;
    const Shared<TFItemBase> item = container->GetSelectElementByTag();
    weapone->Refresh(container->getTagList());
    const Ref<UIGridAdapter> items = Widget<UIGridAdapter>(list->grid);
    // Another tab's list may end before the line that this one was scrolled to.
    if (std::exchange(shownTag, container->getSelectTag()) != container->getSelectTag()) items->Rewind();
    items->Refresh(container->getWeaponeByTag());
    Widget<LocalizationText>(EWidget::TagDesc)->SetId(container->getSelectTag()->descId);
    // What another list has left there must not be bought or equipped for this one.
    btnContain->SetActive(item != nullptr);
    // Tabs, items and the tab's description are up to date by now; the detail widgets simply keep
    // their last content.
    if (!item) return;

    btnContain->SetBtnContain(item);
    if (const auto* pilot = dynamic_cast<const TFPolit*>(item.get())) {
        agentFace->Refress(*pilot);
        // Shows the model just when the pilot differs from the one on stage. An update event for
        // the same pilot leaves the model alone.
        if (std::exchange(stagedRid, pilot->rid) != pilot->rid) stage->Show(stage->LookOf(pilot->rid));
        slider->RefressUI(*pilot);
    } else {
        // A cast to a reference throws on a mismatch, so whatever is listed here besides pilots
        // must be a TFItemWithDesc.
        equipment->Refress(dynamic_cast<const TFItemWithDesc&>(*item));
    }
}

// Points the weapon container and the buttons at the owner and slot being filled. The owner is the
// selected titan, or for pilot weapons what GetWeapones returns. False means that there is no
// owner, and UpdateContain then draws nothing.
bool TFEquipedPanel::ChooseWeaponSlot() {
    const bool isTitan = list->kind == TFItemSuper::ItemType::TitanWeapone;
    Shared<TFBasePilot> owner;
    if (const auto titans = PreparedFactory::GetTitanContain(); titans && isTitan) owner = titans->GetSelectedElement();
    if (const auto pilots = PreparedFactory::GetPilotContain(); pilots && !isTitan) owner = pilots->GetWeapones();
    if (!owner) return false;
    const auto weapons =
        isTitan ? PreparedFactory::GetTitanWeaponeContain() : PreparedFactory::GetPilotWeaponeContain();
    weapons->SetEquiedWeapone(owner);
    weapons->SetSlotAndUpdate(list->slot);
    btnContain->SetOwePilot(owner, list->slot);
    return true;
}

} // namespace varno
