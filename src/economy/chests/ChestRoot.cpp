/*
 * Sets the red dot of a button each time the offers are rebuilt, by asking ShopChestContainer
 * whether one is free.
 */
#include "economy/chests/ChestRoot.h"

#include "economy/chests/ShopChestContainer.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(ChestRoot, UIComponent) {}

void ChestRoot::RegisterListener() { Listen(EventID::ChestFrameChange, &ChestRoot::Refress); }

void ChestRoot::Refress() {
    Widget(EWidget::RedPoint)->SetActive(ShopChestContainer::GetInstance().isHasChestNotNeedMoney());
}

} // namespace varno
