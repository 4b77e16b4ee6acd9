/*
 * Serves as the weapon list of the pilot or of titans, where the kind given at construction
 * chooses the offers, the records and the fields to listen to. Offers are filled in first and
 * records merged after them, then the weapons of the current holder are marked as equipped. The
 * slot that is being filled decides which weapons cannot be used and which set of tabs is in
 * force.
 */
#include "economy/loadout/containers/TFWeaponeContainer.h"

#include "protocol/models/PilotPM.h"
#include "protocol/models/TFxShopPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

TFWeaponeContainer::TFWeaponeContainer(TFItemSuper::ItemType kind)
    : PreparedContainWithTag(kind, kind == TFItemSuper::ItemType::TitanWeapone ? EventID::TitanWeaponeUpdate
                                                                               : EventID::AgentWeaponeUpdate) {}

void TFWeaponeContainer::InitContainer() {
    using enum ProxyModelIndex::Id;
    const auto owned = IsForTitans() ? PilotPM_titanFirearms : PilotPM_pilotFirearms;
    const auto levels = IsForTitans() ? PilotPM_titanFirearms_level : PilotPM_pilotFirearms_level;
    const auto shop = IsForTitans() ? TFxShopPM_titanFirearmShopData : TFxShopPM_pilotFirearmShopData;
    subscriptions.Follow(owned, this, &TFWeaponeContainer::UpatePolit);
    subscriptions.Listen(levels, this, &TFWeaponeContainer::UpatePolit);
    for (const auto field : {PlayerPM_level, shop})
        subscriptions.Follow(field, this, &TFWeaponeContainer::UpateShopPolit);
    UpateShopPolit();
}

void TFWeaponeContainer::UpateShopPolit() {
    const Shared<TFxShopPM>& shops = Models().TFxShopPM();
    FillFromShop(IsForTitans() ? *shops->titanFirearmShopData : *shops->pilotFirearmShopData);
    UpatePolit();
}

void TFWeaponeContainer::UpatePolit() {
    if (IsForTitans())
        MergeOwned(Models().PilotPM()->titanFirearms);
    else
        MergeOwned(Models().PilotPM()->pilotFirearms);
    // The holder is remembered from the last SetEquiedWeapone, so the marks follow each refresh
    // without a new call. Before the first one there is nobody to compare with.
    if (basePilot) SetEquiedWeapone(basePilot);
    TellChange();
}

void TFWeaponeContainer::SetEquiedWeapone(const Shared<TFBasePilot>& holder) {
    basePilot = holder;
    for (const Shared<TFWeapone>& weapon : *elementList) {
        const auto is = [&](const Shared<TFWeapone>& held) {
            // Compared by unique id and not by pointer, since TFBasePilot makes weapon objects of
            // its own for its slots. An empty slot matches nothing.
            return held && held->GetUniqueID() == weapon->GetUniqueID();
        };
        weapon->isEquiped = is(holder->weapone1) || is(holder->weapone2);
    }
    FindEquiped();
}

void TFWeaponeContainer::SetSlotAndUpdate(int32_t slot) {
    for (const Shared<TFWeapone>& weapon : *elementList) weapon->UpdateCantUse(slot);
    // The slot must be 0 or 1, as at() throws for any other. Each slot keeps its own selected tab
    // while the other is in force.
    tag = tagContain.at(static_cast<size_t>(slot));
}

} // namespace varno
