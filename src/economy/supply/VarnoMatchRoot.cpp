/*
 * Mirrors on the battle royale entry the supply that the match buttons broadcast; a null supply
 * shows the empty sign instead.
 */
#include "economy/supply/VarnoMatchRoot.h"

#include "economy/supply/SupplyBadge.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(VarnoMatchRoot, UIComponent) {}

void VarnoMatchRoot::RegisterListener() { Listen(EventID::VarnoMatchRootChange, &VarnoMatchRoot::SupplyChange); }

void VarnoMatchRoot::SupplyChange(const Shared<AdvSupply>& supply) {
    ShowSupplyBadge(supply, *Widget<Image>(EWidget::Supply), *Widget(EWidget::NoSupply));
}

} // namespace varno
