/*
 * Redraws a part when either value of the shared context changes; a new titan with another page
 * can thus redraw it twice.
 */
#include "economy/chips/equip/WaferEquipBaseWidget.h"

namespace varno {

DESCRIBE(WaferEquipBaseWidget, UIComponent) {}

void WaferEquipBaseWidget::RegisterContextListener() {
    Listen(context->editingTitanInfo, [this] { OnUpdateContext(); });
    Listen(context->editingPageInfo, [this] { OnUpdateContext(); });
}

void WaferEquipBaseWidget::RemoveContextListener() {
    StopListening(context->editingTitanInfo);
    StopListening(context->editingPageInfo);
}

} // namespace varno
