/*
 * Creates, hands out and clears the shared containers of the loadout screens. They live in one
 * file-wide set of slots, which the Init methods fill and the Clear methods empty. The getters
 * return what a slot holds, so callers must expect null before the one and after the other.
 */
#include "economy/loadout/containers/PreparedFactory.h"

namespace varno {

namespace {

struct {
    Shared<TFTitanContainer> titans;
    Shared<TFWeaponeContainer> titanWeapons;
    Shared<TFPilotContainer> pilots;
    Shared<TFAgentEquipmentContainer> armour;
    Shared<TFSkillPilotContainner> skills;
    Shared<TFWeaponeContainer> pilotWeapons;
} prepared;

// Nobody finds it before it is filled.
template<class Container> void Prepare(Shared<Container>& slot, auto... kind) {
    // A second call keeps the existing container, along with its selection.
    if (slot) return;
    // Filled through a local pointer first: while InitContainer runs, the getter for this slot
    // still returns null.
    const Shared<Container> container = MakeShared<Container>(kind...);
    container->InitContainer();
    slot = container;
}

template<class Container> void Unprepare(Shared<Container>& slot) {
    // The slot is emptied before the container is cleared, so the getter no longer finds it
    // meanwhile. Whoever still holds the pointer keeps an emptied container.
    if (const Shared<Container> container = std::exchange(slot, nullptr)) container->ClearConitainer();
}

} // namespace

void PreparedFactory::InitTitanData() {
    Prepare(prepared.titans);
    // Both weapon slots use the same class; the kind passed here tells them apart.
    Prepare(prepared.titanWeapons, TFItemSuper::ItemType::TitanWeapone);
}

void PreparedFactory::ClearTitanContain() {
    // The reverse of the filling order: the titans are still there while their weapons are
    // cleared.
    Unprepare(prepared.titanWeapons);
    Unprepare(prepared.titans);
}

void PreparedFactory::InitPilotData() {
    // Pilots are filled first and cleared last, so their container is there while the other three
    // are set up and taken down.
    Prepare(prepared.pilots);
    Prepare(prepared.armour);
    Prepare(prepared.skills);
    Prepare(prepared.pilotWeapons, TFItemSuper::ItemType::PilotWeapone);
}

void PreparedFactory::ClearPilotContain() {
    Unprepare(prepared.armour);
    Unprepare(prepared.skills);
    Unprepare(prepared.pilotWeapons);
    Unprepare(prepared.pilots);
}

Shared<TFTitanContainer> PreparedFactory::GetTitanContain() { return prepared.titans; }
Shared<TFWeaponeContainer> PreparedFactory::GetTitanWeaponeContain() { return prepared.titanWeapons; }
Shared<TFPilotContainer> PreparedFactory::GetPilotContain() { return prepared.pilots; }
Shared<TFAgentEquipmentContainer> PreparedFactory::GetAgentEquipContain() { return prepared.armour; }
Shared<TFSkillPilotContainner> PreparedFactory::GetPilotSkillContain() { return prepared.skills; }
Shared<TFWeaponeContainer> PreparedFactory::GetPilotWeaponeContain() { return prepared.pilotWeapons; }

Shared<ITFToggleContain> PreparedFactory::GetToggleContain(TFItemSuper::ItemType kind) {
    switch (kind) {
    case TFItemSuper::ItemType::Pilot:
        return prepared.pilots;
    case TFItemSuper::ItemType::PilotWeapone:
        return prepared.pilotWeapons;
    case TFItemSuper::ItemType::TitanWeapone:
        return prepared.titanWeapons;
    case TFItemSuper::ItemType::PilotArmor:
        return prepared.armour;
    // Titans and skills end here. The kinds above can give null too, while their slot is empty.
    default:
        return nullptr;
    }
}

} // namespace varno
