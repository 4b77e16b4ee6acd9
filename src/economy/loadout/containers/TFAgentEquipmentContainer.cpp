/*
 * Builds the armour list from the shop's offers, then merges the player's own records into it. A
 * change of the shop or of the player's level runs both steps, a change of the records only the
 * second.
 */
#include "economy/loadout/containers/TFAgentEquipmentContainer.h"

#include "economy/loadout/LoadoutTexts.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/TFxShopPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

void TFAgentEquipmentContainer::InitContainer() {
    using enum ProxyModelIndex::Id;
    for (const auto field :
         {ProxyModelIndex::PilotPM, PilotPM_equipments, PilotPM_equipments_level, PilotPM_bodySlot}) {
        subscriptions.Listen(field, this, &TFAgentEquipmentContainer::UpatePolit);
    }
    for (const auto field : {PlayerPM_level, TFxShopPM_pilotArmorShopData}) {
        subscriptions.Follow(field, this, &TFAgentEquipmentContainer::UpateShopPolit);
    }
    UpateShopPolit();
}

void TFAgentEquipmentContainer::UpateShopPolit() {
    FillFromShop(*Models().TFxShopPM()->pilotArmorShopData);
    // The records come after the offers, since adapting a piece from an offer can set BuyIt or
    // Locked, and only adapting it from a record sets HasGet.
    UpatePolit();
}

void TFAgentEquipmentContainer::UpatePolit() {
    MergeOwned(Models().PilotPM()->equipments);
    if (FindEquiped()) EventManager::instance().BroadCast(EventID::LobbyIdNotify, LoadoutTexts::armourChanged);
    TellChange();
}

} // namespace varno
