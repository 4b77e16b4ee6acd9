#pragma once

// Which widget stands on which slot of the battle's panels. A new one gets its row in PanelWidgets.cpp.

#include "ui/UIComponent.h"

namespace varno {

// Makes and initialises those of this panel and this mode, in their order. A slot that the template leaves empty is
// passed over.
void AddPanelWidgets(UIComponent& panel, const Ref<UIWindow>& window);

} // namespace varno
