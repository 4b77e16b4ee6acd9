/*
 * Shows the pilot's whole loadout on one page and opens the matching list when a part is clicked.
 * Init prepares the pilot data and the widgets, and Close drops the pilot container again. In
 * between, RefressUI reads the containers afresh and hands each widget its share, both on opening
 * and after each change to pilot, weapons or armour. A change of skill redraws the skill alone,
 * through RefressUISkill. The page itself keeps no copy of the loadout.
 */
#include "economy/loadout/pilot/TFAgentWarPreparedPanel.h"

#include "core/events/StatisticsEvents.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "economy/loadout/list/TFEquipedPanel.h"
#include "economy/loadout/pilot/TFAgentArmorComponent.h"
#include "economy/loadout/pilot/TFAgentInfoComponent.h"
#include "economy/loadout/skills/TFSkillCompoent.h"
#include "economy/loadout/skills/TFSkillquipedPanel.h"
#include "economy/loadout/skills/WaferDescWidget.h"
#include "economy/loadout/widgets/TFAgentFaceComponent.h"
#include "economy/loadout/widgets/TFWeaponComponent.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/Screens.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFAgentWarPreparedPanel, UIComponent) {}

TFAgentWarPreparedPanel::TFAgentWarPreparedPanel() : LoadoutPage(pb::PILOT_EQUIPMENT_SHOP) {}

bool TFAgentWarPreparedPanel::Init() {
    // The containers that RefressUI reads are prepared here, ahead of the widgets and listeners
    // that depend on them.
    PreparedFactory::InitPilotData();
    AddWidget<TFWeaponComponent>(EWidget::MainWeapone);
    AddWidget<TFWeaponComponent>(EWidget::SubWeapone);
    AddWidget<TFAgentInfoComponent>(EWidget::Desc);
    AddWidget<TFAgentFaceComponent>(EWidget::face);
    AddWidget<TFSkillCompoent>(EWidget::skill);
    AddWidget<TFAgentArmorComponent>(EWidget::Defend);
    AddWidget<WaferDescWidget>(EWidget::WaferDescWidget);

    OnClick(EWidget::retBtn, &TFAgentWarPreparedPanel::ClickRet);
    OnClick(EWidget::MainWeapone, &TFAgentWarPreparedPanel::ClickMainWeapone);
    OnClick(EWidget::SubWeapone, &TFAgentWarPreparedPanel::ClickSubWeapone);
    OnClick(EWidget::Defend, &TFAgentWarPreparedPanel::ClickArmor);
    OnClick(EWidget::face, [] { OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgent); });
    OnClick(EWidget::skill, [] { OpenScreen<TFSkillquipedPanel>(); });
    return true;
}

void TFAgentWarPreparedPanel::RegisterListener() {
    // Filled before it is opened, so that the page does not appear with the content of its last
    // visit.
    Listen(openedBy, [this] {
        RefressUI();
        OpenPanel();
    });
    for (const Event<> change : {EventID::AgentUpdate, EventID::AgentWeaponeUpdate, EventID::AgentArmorUpdate}) {
        Listen(change, &TFAgentWarPreparedPanel::RefressUI);
    }
    Listen(EventID::TFPilotSkillUpdate, &TFAgentWarPreparedPanel::RefressUISkill);
}

void TFAgentWarPreparedPanel::Close() {
    UIComponent::Close();
    // Update events may still arrive when the pilot container is gone, which is why RefressUI
    // checks for it first.
    PreparedFactory::ClearPilotContain();
}

void TFAgentWarPreparedPanel::RefressUI() {
    const Shared<TFPilotContainer> pilots = PreparedFactory::GetPilotContain();
    if (!pilots) return;
    // Level and health are the same for all.
    if (const Shared<TFPolit> any = pilots->GetLastElement())
        Widget<TFAgentInfoComponent>(EWidget::Desc)->RefressUI(*any);
    // With no pilot equipped the face keeps what it showed before.
    if (const Shared<TFPolit>& pilot = pilots->GetEquipedElement()) {
        Widget<TFAgentFaceComponent>(EWidget::face)->Refress(*pilot);
    }
    // Both weapons are read from this one carrier, which is also passed along with each of them.
    // It is dereferenced unchecked, so a pilot container must come with a carrier, and likewise
    // with an armour container for the line further down.
    const TFBasePilot& carrier = *pilots->GetWeapones();
    Widget<TFWeaponComponent>(EWidget::MainWeapone)->Refress(carrier.weapone1, carrier);
    Widget<TFWeaponComponent>(EWidget::SubWeapone)->Refress(carrier.weapone2, carrier);
    Widget<TFAgentArmorComponent>(EWidget::Defend)->Refress(*PreparedFactory::GetAgentEquipContain());
    RefressUISkill();
}

void TFAgentWarPreparedPanel::RefressUISkill() {
    const Shared<TFSkillPilotContainner> skills = PreparedFactory::GetPilotSkillContain();
    // The count is checked because the unlock level is taken from the first skill, and front()
    // needs one.
    if (!skills || skills->GetAllElementCount() == 0) return;
    // The widget takes a list of skills, and a pilot has at most one equipped, so this holds one
    // entry or none. When it is empty, the last argument below is true.
    std::vector<Shared<TFItemSuper>> equipped;
    if (skills->GetEquipedElement()) equipped.push_back(skills->GetEquipedElement());
    Widget<TFSkillCompoent>(EWidget::skill)
        ->Refress(equipped, skills->GetAllElement()->front()->levelUnlocked, LoadoutTexts::fromPlayerLevel,
                  equipped.empty());
}

void TFAgentWarPreparedPanel::ClickMainWeapone() {
    OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgentWeapone1);
    // The same event goes out for both weapon slots and carries no slot, so a listener cannot tell
    // from it which one was clicked.
    EventManager::instance().BroadCast(EventID::TFX_CLICK_PILOT_FIREARM_UI);
}

void TFAgentWarPreparedPanel::ClickSubWeapone() {
    OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgentWeapone2);
    EventManager::instance().BroadCast(EventID::TFX_CLICK_PILOT_FIREARM_UI);
}

void TFAgentWarPreparedPanel::ClickArmor() {
    OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgentArmor);
}

void TFAgentWarPreparedPanel::ClickRet() {
    // Asked before ReturnAndHide, which may change whether the page is active. The camera is reset
    // just when the page was showing.
    if (IsActive()) EventManager::instance().BroadCast(EventID::PreparedCameraReset);
    ReturnPanelContainer::ReturnAndHide(*this);
}

} // namespace varno
