/*
 * Keeps the list of pilots and, apart from it, one holder for the two weapons that all of them
 * share. The list is filled from the shop's offers, then the pilots whom the player can be are
 * adapted over it and it is sorted. Each rebuild also refreshes the weapons, while a change of the
 * weapon slots alone leaves the list as it is.
 */
#include "economy/loadout/containers/TFPilotContainer.h"

#include "data/StaticDataManager.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/TFxShopPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

void TFPilotContainer::InitContainer() {
    using enum ProxyModelIndex::Id;
    tfBasePilot->state = TFItemBase::EBtnState::HasGet;
    for (const auto field : {PilotPM_firearmSlot1, PilotPM_firearmSlot2, PilotPM_pilotFirearms_level}) {
        subscriptions.Listen(field, this, &TFPilotContainer::UpatePolitWeapone);
    }
    for (const auto field : TFPolit::ownedFields) {
        subscriptions.Listen(field, this, &TFPilotContainer::UpateShopPolit);
    }
    subscriptions.Listen(PlayerPM_equipAgent, this, &TFPilotContainer::UpateShopPolit);
    for (const auto field : {PlayerPM_level, PilotPM, TFxShopPM_pilotAgentShopData}) {
        subscriptions.Follow(field, this, &TFPilotContainer::UpateShopPolit);
    }
    UpateShopPolit();
}

// Always from the start, since a pilot can also be lost: he leaves with the month card.
void TFPilotContainer::UpateShopPolit() {
    FillFromShop(*Models().TFxShopPM()->pilotAgentShopData);
    for (const int32_t rid : TFPolit::OwnedAgents()) {
        // An agent without a row is left out, since TFPolit::SetAgent reads that row unchecked.
        if (!StaticDataManager::instance().getAgent(rid)) continue;
        // A pilot already listed keeps his shop data and only becomes HasGet. One who is not is
        // added, and the false tells Adapt to read his static rows first.
        const Shared<TFPolit> known = GetElementByRid(rid);
        (known ? known : AddItem(rid))->Adapt(rid, known != nullptr);
    }
    SortContainer();
    if (FindEquiped()) selectedElement = nullptr;
    KeepSelection();
    TellChange();
    UpatePolitWeapone();
}

void TFPilotContainer::UpatePolitWeapone() {
    tfBasePilot->SetFireams(Models().PilotPM()->firearmSlot1, Models().PilotPM()->firearmSlot2);
    EventManager::instance().BroadCast(EventID::AgentWeaponeUpdate);
}

} // namespace varno
