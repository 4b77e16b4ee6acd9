/*
 * Shares one count among all covers: each one shown announces the mask, but its end is announced
 * only when the count is back at zero.
 */
#include "economy/chips/TopBarCover.h"

#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(TopBarCover, Component) {}

void TopBarCover::OnShown() {
    ++covering;
    EventManager::instance().BroadCast(EventID::LobbyTopPanel_MaskOpen);
}

void TopBarCover::OnHidden() {
    if (--covering == 0) EventManager::instance().BroadCast(EventID::LobbyTopPanel_MaskClose);
}

} // namespace varno
