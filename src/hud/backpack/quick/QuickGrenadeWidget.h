#pragma once

// The quick bar of grenades. A touch on the kind in the grenade slot takes it into the hand; one on another kind puts
// that into the slot.

#include "hud/backpack/quick/QuickItemBar.h"

namespace varno {

class ProxyModelUpdateEvent;

class QuickGrenadeItemCell final : public QuickItemCell {
public:
    // It is in the hand.
    void SetSelected(bool selected);

private:
    void OnClicked() override;
};

class QuickGrenadeWidget final : public QuickItemBar {
private:
    bool Init() override;
    void RegisterListener() override;
    void OnWeaponSlotUpdate(const ProxyModelUpdateEvent& e);
    void RefreshPanel() override;

    Ref<QuickGrenadeItemCell> selectedCell;
};

} // namespace varno
