/*
 * Numbers the children from 0 in their order and broadcasts that number on a touch, so moving a
 * tab in the template changes what it selects.
 */
#include "economy/chips/compose/WaferComposeTabList.h"

#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(WaferComposeTabList, UIComponent) {}

bool WaferComposeTabList::Init() {
    int32_t count = 0;
    for (GameObject* tab : Object().Children()) {
        const int32_t index = count++;
        OnClick(*tab, [index] { EventManager::instance().BroadCast(EventID::WaferPanel_ComposeTab_Click, index); });
    }
    return true;
}

} // namespace varno
