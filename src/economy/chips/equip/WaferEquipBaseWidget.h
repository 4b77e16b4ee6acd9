#pragma once

// A part of the equip screen. It draws itself in OnUpdateContext: at first, and for each other titan or page.

#include "economy/chips/equip/WaferEquipContext.h"
#include "ui/widget/ContextHoldWidget.h"

namespace varno {

class WaferEquipBaseWidget : public ContextHoldWidget<WaferEquipContext> {
protected:
    // None for a player without a titan, and for a titan without pages.
    const Shared<WaferTitanInfo>& EditingTitan() const { return context->editingTitanInfo.Value(); }
    const Shared<WaferPageInfo>& EditingPage() const { return context->editingPageInfo.Value(); }

private:
    void RegisterContextListener() override;
    void RemoveContextListener() override;
};

} // namespace varno
