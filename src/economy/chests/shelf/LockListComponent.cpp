/*
 * Fills the two texts of a locked place from the chest it is handed and keeps nothing of it, so a
 * changed chest needs another call.
 */
#include "economy/chests/shelf/LockListComponent.h"

#include "economy/chests/shelf/ListChest.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(LockListComponent, UIComponent) {}

void LockListComponent::RefressChest(const ListChest& chest) {
    Widget<LocalizationText>(EWidget::levelDesc)->SetText(chest.levelDescrip);
    Widget<Text>(EWidget::numText)->SetString(std::to_string(chest.UnLockCost));
}

} // namespace varno
