/*
 * Builds the list of agents from the static tables and the player's data, and keeps it in step
 * with both. A change in what is owned rebuilds the whole list through SetData, while a change of
 * the equipped agent or skill only corrects flags in the existing entries. Listeners then get the
 * full list with HeroSelected, or the selected agent's skills with HeroSkillSelected.
 * InitContainer makes the list and the subscriptions before it fills the list.
 */
#include "economy/shop/agents/HeroContainer.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/loadout/items/TFPolit.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "economy_generated.h"

namespace varno {

namespace {

// Active and passive skills share one list, so a skill counts as in use if it fills either place.
bool IsSkillInUse(int32_t rid) {
    return rid == Models().PlayerPM()->equipSkill || rid == Models().PlayerPM()->equipPassiveSkill;
}

// None when there is no such skill.
Shared<HeroSkillInfo> getHeroSkill(int32_t rid) {
    const Row row = StaticDataManager::instance().getSkill(rid);
    if (!row) return {};
    const auto skill = MakeShared<HeroSkillInfo>();
    skill->SetUniqueID(rid);
    skill->name = row->Title();
    skill->descrip = row->Describe();
    skill->cd = row->Cd();
    skill->sprite = UISpriteUtility::GetSprite(TextOf(row->Icon()));
    skill->isEquiped = IsSkillInUse(rid);
    return skill;
}

void OfferSkill(HeroInfo& hero, int32_t rid) {
    // Once, though several of his pilots may bring it.
    if (std::ranges::count(*hero.skills, rid, &HeroSkillInfo::GetUniqueID) > 0) return;
    if (const Shared<HeroSkillInfo> skill = getHeroSkill(rid)) hero.skills->push_back(skill);
}

void OfferSkillsOf(HeroInfo& hero, int32_t agentRid) {
    for (const int32_t rid : Each(StaticDataManager::instance().getAgent(agentRid)->Skill())) OfferSkill(hero, rid);
}

// Makes a fresh entry with skill records of its own, so nothing is shared between two agents.
// Suppose the player owns agents 1 and 2, with skills 10, 11 and 11, 12. Both then offer 10, 11
// and 12, followed by whatever else is in the player's skills, while a locked agent offers only
// those of his own row.
Shared<HeroInfo> MakeHero(const fbs::Agent& row, const std::vector<int32_t>& owned) {
    const Row art = row.Art();
    const auto hero = MakeShared<HeroInfo>();
    hero->SetUniqueID(row.Rid());
    hero->name = art->Title();
    hero->descrip = art->Describe();
    hero->sprite = UISpriteUtility::GetSprite(TextOf(art->Icon()));
    hero->isLocked = std::ranges::count(owned, row.Rid()) == 0;
    hero->isGoOn = row.Rid() == Models().PlayerPM()->equipAgent;
    hero->GoldNum = row.Cash1();
    hero->SiliverNum = row.Cash2();

    // One who is for sale shows what he would bring. The player's own share all that they know.
    if (hero->isLocked) {
        OfferSkillsOf(*hero, row.Rid());
    } else {
        for (const int32_t agentRid : owned) OfferSkillsOf(*hero, agentRid);
        for (const int32_t rid : *Models().PlayerPM()->skills) OfferSkill(*hero, rid);
    }
    // The first skill offered is preselected; an agent without skills keeps an empty selection.
    if (!hero->skills->empty()) hero->selectedSkill = hero->skills->front();
    return hero;
}

} // namespace

void HeroContainer::InitContainer() {
    elementList = MakeShared<std::vector<Shared<HeroInfo>>>();
    subscriptions.Follow(ProxyModelIndex::PlayerPM_skills, this, &HeroContainer::SetData);
    for (const auto field : TFPolit::ownedFields) subscriptions.Listen(field, this, &HeroContainer::SetData);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_equipAgent, this, &HeroContainer::SetAgentData);
    // The order was refused.
    subscriptions.Listen(EventID::MsgBox_MessageListener_Opened, this, [this] { IsBuyHeroSet = false; });
    subscriptions.Listen(ProxyModelIndex::PlayerPM_equipSkill, this, &HeroContainer::SetSkillData);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_equipPassiveSkill, this, &HeroContainer::SetSkillData);
    SetData();
}

// Every entry is made anew, so a HeroInfo kept from before no longer belongs to the list. The
// broadcast at the end hands out the new ones.
void HeroContainer::SetData() {
    ClearAllElement();
    const std::vector<int32_t> owned = TFPolit::OwnedAgents();
    for (const auto& [rid, row] : StaticDataManager::instance().getAgentMap()) {
        // Only rows whose Equal is 0 get an entry; the others are passed over even if the player
        // owns them.
        if (row->Equal() != 0) continue;
        const Shared<HeroInfo> hero = MakeHero(*row, owned);
        // The count before adding is the place in the list, so the first agent gets 0 and skipped
        // rows leave no gaps.
        hero->index = GetAllElementCount();
        AddElement(hero);
    }
    InitSelectedElement();
    EventManager::instance().BroadCast(EventID::HeroSelected, elementList);
}

void HeroContainer::SetAgentData() {
    constexpr int32_t hasJoined = 19294;
    if (GetAllElementCount() == 0) return;
    const int32_t equipped = Models().PlayerPM()->equipAgent;
    for (const Shared<HeroInfo>& hero : *elementList) hero->isGoOn = hero->GetUniqueID() == equipped;
    // The list is asked first, so the flag is used up only when the equipped agent is in it. After
    // an order the message therefore appears once, and further changes of agent stay silent.
    if (HasSameRidInContainer(equipped) && std::exchange(IsBuyHeroSet, false)) {
        MessageBox::Tell(hasJoined);
    }
    EventManager::instance().BroadCast(EventID::HeroSelected, elementList);
}

void HeroContainer::SetSkillData() {
    if (GetAllElementCount() == 0) return;
    // Each agent has his own copy of a skill, so all of them are corrected, though only the
    // selected agent's skills are announced.
    for (const Shared<HeroInfo>& hero : *elementList) {
        for (const Shared<HeroSkillInfo>& skill : *hero->skills) skill->isEquiped = IsSkillInUse(skill->GetUniqueID());
    }
    TellSkills();
}

void HeroContainer::SetSelectedElement(const Shared<HeroInfo>& hero) {
    selectedElement = hero;
    EventManager::instance().BroadCast(EventID::HeroSelected, elementList);
    TellSkills();
}

void HeroContainer::SetSelectedSkill(const Shared<HeroSkillInfo>& skill) {
    // The choice is kept in the agent's entry, so it survives a look at another agent but not a
    // rebuild by SetData.
    if (selectedElement) selectedElement->selectedSkill = skill;
    TellSkills();
}

void HeroContainer::TellSkills() const {
    if (selectedElement) EventManager::instance().BroadCast(EventID::HeroSkillSelected, selectedElement->skills);
}

} // namespace varno
