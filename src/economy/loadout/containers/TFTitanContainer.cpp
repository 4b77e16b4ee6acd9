/*
 * Keeps the list of titans in step with the shop's offers, the player's records and the weapons
 * that owned titans carry. A change of the shop or of the level runs all three steps in that
 * order, while a change of the records or of the weapons runs only its own. Paging goes by the
 * place of the selected titan in the same list.
 */
#include "economy/loadout/containers/TFTitanContainer.h"

#include "economy/loadout/LoadoutNotice.h"
#include "economy/loadout/LoadoutTexts.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/TFxShopPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

void TFTitanContainer::InitContainer() {
    using enum ProxyModelIndex::Id;
    for (const auto field : {ProxyModelIndex::PilotPM, PilotPM_titans, PilotPM_activeTitan, PilotPM_titans_level}) {
        subscriptions.Listen(field, this, &TFTitanContainer::UpatePolit);
    }
    for (const auto field : {PilotPM_titans_firearmSlot1, PilotPM_titans_firearmSlot2, PilotPM_titanFirearms_level}) {
        subscriptions.Listen(field, this, &TFTitanContainer::UpateWeaponePolit);
    }
    for (const auto field : {PlayerPM_level, TFxShopPM_titanShopData}) {
        subscriptions.Follow(field, this, &TFTitanContainer::UpateShopPolit);
    }
    UpateShopPolit();
}

void TFTitanContainer::UpateShopPolit() {
    FillFromShop(*Models().TFxShopPM()->titanShopData);
    UpatePolit();
    UpateWeaponePolit();
}

void TFTitanContainer::UpatePolit() {
    MergeOwned(Models().PilotPM()->titans);
    // The dereference relies on FindEquiped answering true only while there is an equipped titan.
    if (FindEquiped()) NotifyOfItem(LoadoutTexts::titanChanged, *equipedElement);
    KeepSelection();
}

void TFTitanContainer::UpateWeaponePolit() {
    for (const auto& [uid, record] : Models().PilotPM()->titans) {
        const Shared<TFTitan> titan = GetElementByRid(uid);
        if (titan) titan->SetFireams(record->firearmSlot1, record->firearmSlot2);
    }
    // TFWeaponeContainer is built with this same event for titans, so its listeners also hear of a
    // change in the slots.
    EventManager::instance().BroadCast(EventID::TitanWeaponeUpdate);
}

void TFTitanContainer::SetSelectedElement(const Shared<TFTitan>& titan) {
    PreparedItemContain::SetSelectedElement(titan);
    TellChange();
}

Shared<TFTitan> TFTitanContainer::Beside(int32_t step) const {
    // With three titans and the last selected, the index is 2 and a step of 1 gives 3, which is
    // not below the count, so the answer is null. From the first, a step of -1 gives -1, and null
    // again.
    const int32_t index = GetIndexOfElement(selectedElement) + step;
    return index >= 0 && index < GetAllElementCount() ? (*elementList)[static_cast<size_t>(index)] : nullptr;
}

} // namespace varno
