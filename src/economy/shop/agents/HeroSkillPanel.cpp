/*
 * Shows the agent selected in HeroContainer with his selected skill, and lets the player step to a
 * neighbour or equip the skill. The arrows change the selection in HeroContainer, not the widgets;
 * the panel redraws when HeroSelected or HeroSkillSelected arrives. The agent read at the last
 * redraw stays in hero, and the buttons work from it.
 */
#include "economy/shop/agents/HeroSkillPanel.h"

#include "core/events/EventManager.h"
#include "economy/shop/agents/HeroContainer.h"
#include "economy/shop/agents/HeroSkillContainPanel.h"
#include "lobby/LobbyEvents.h"
#include "net/session/requests/LoadoutRequests.h"
#include "ui/text/LocalizationText.h"

#include <fmt/format.h>

namespace varno {

DESCRIBE(HeroSkillPanel, UIComponent) {}

void HeroSkillPanel::SetUIObject() {
    // Must come before SetActive(false) below, which passes the call on to skillContain.
    skillContain = AddWidget<HeroSkillContainPanel>(EWidget::SkillContain);
    OnClick(EWidget::PrewBtn, [this] { Browse(-1); });
    OnClick(EWidget::NextBtn, [this] { Browse(1); });
    OnClick(EWidget::EquipedSkillBtn, &HeroSkillPanel::ClickEquip);
    SetActive(false);
}

void HeroSkillPanel::RegisterListener() {
    Listen(EventID::HeroSelected, [this] { RefressUI(); });
    Listen(EventID::HeroSkillSelected, [this] { RefressUI(); });
    Listen(EventID::HeroSkillSetPanel, &HeroSkillPanel::SetActive);
}

void HeroSkillPanel::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    skillContain->SetActive(isActive);
    if (isActive) RefressUI();
}

// With no agent selected the texts stay as they were, but hero is now null, so Browse and
// ClickEquip do nothing. The event sent at the end must not be HeroSelected, since that one calls
// this method again.
void HeroSkillPanel::RefressUI() {
    hero = HeroContainer::GetInstance().GetSelectedElement();
    if (!hero) return;
    Widget<LocalizationText>(EWidget::HeroName)->SetId(hero->name);
    Widget<LocalizationText>(EWidget::HeroDesc)->SetId(hero->descrip);
    ShowSkill();
    EventManager::instance().BroadCast(EventID::HeroSelectedUpdate, hero);
}

void HeroSkillPanel::ShowSkill() {
    constexpr int32_t heBrings = 19319, yourSkills = 19320;
    const Shared<HeroSkillInfo>& skill = hero->selectedSkill;
    const int32_t title = hero->isLocked ? heBrings : yourSkills;
    Widget<LocalizationText>(EWidget::TitleText)->SetId(skill ? title : 0);
    Widget<LocalizationText>(EWidget::NameText)->SetId(skill ? skill->name : 0);
    Widget<LocalizationText>(EWidget::descripText)->SetId(skill ? skill->descrip : 0);
    // The division drops the rest: a cd of 12500 shows as CD:12S.
    Widget<Text>(EWidget::CDText)->SetString(skill && skill->cd > 0 ? fmt::format("CD:{}S", skill->cd / 1000) : "");

    // Without a skill or with a locked agent both stay hidden; otherwise isEquiped picks exactly
    // one of the two.
    const bool isHis = skill && !hero->isLocked;
    Widget(EWidget::EquiperdSkillText)->SetActive(isHis && skill->isEquiped);
    Widget(EWidget::EquipedSkillBtn)->SetActive(isHis && !skill->isEquiped);
}

void HeroSkillPanel::Browse(int32_t step) {
    HeroContainer& heroes = HeroContainer::GetInstance();
    const int32_t count = heroes.GetAllElementCount();
    if (!hero || count == 0) return;
    // Adding count first keeps the sum from falling below 0: with 5 agents, index 0 and step -1
    // give (5 + 0 - 1) % 5 = 4, and index 4 with step 1 gives 0.
    heroes.SetSelectedElement(heroes.GetAllElement()->at(static_cast<size_t>((count + hero->index + step) % count)));
}

void HeroSkillPanel::ClickEquip() {
    if (hero && hero->selectedSkill) SwitchSkill(hero->selectedSkill->GetUniqueID());
}

} // namespace varno
