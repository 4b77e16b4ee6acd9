/*
 * Ties the chest shop's lists to their data, cells and events, and leaves the rest to
 * UIGridContainer. Three of them share the same data and cell types, so only the id from
 * SetEventID keeps their contents apart.
 */
#pragma once

// The lists of the chest shop. Each shows what is broadcast under its event.

#include "economy/chests/ShopChestCell.h"
#include "economy/chests/ShopChestItemCell.h"
#include "economy/chests/shelf/ChestListCell.h"
#include "economy/chests/shelf/ListChest.h"
#include "lobby/LobbyEvents.h"
#include "ui/list/UIGridContainer.h"

namespace varno {

class ChestFrameContainerPanel final : public UIGridContainer<ShopChest, ShopChestCell> {
    // ChestFrameComponent and BuyComponent listen to it as well.
    void SetEventID() override { id = EventID::ChestFrameChange; }
};

class ShopChestItemContainerPanel final : public UIGridContainer<ShopChestItem, ShopChestItemCell> {
    void SetEventID() override { id = EventID::ChestItemShow; }
};

class ShopChestItemPopPanel final : public UIGridContainer<ShopChestItem, ShopChestItemCell> {
    // Sent by ChestFrameComponent::BuyItem with the contents of the chosen chest.
    void SetEventID() override { id = EventID::ChestItemShowPop; }
};

class ChestItemGetPopPanel final : public UIGridContainer<ShopChestItem, ShopChestItemCell> {
    void SetEventID() override { id = EventID::ChestGetItemsPop; }
};

class ChestListContainerPanel final : public UIGridContainer<ListChest, ChestListCell> {
    void SetEventID() override { id = EventID::ChestListChange; }
};

} // namespace varno
