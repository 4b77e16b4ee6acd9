#pragma once

// The quick bar of supplies. A touch on a kind uses one and keeps that kind ready. From half his health down it pulses.

#include "engine/time/Tween.h"
#include "hud/HudEvents.h"
#include "hud/backpack/quick/QuickItemBar.h"

namespace varno {

class QuickSupplyItemCell final : public QuickItemCell {
public:
    // What a touch broadcasts.
    Event<Ref<QuickSupplyItemCell>> eventId = EventID::QuickSupply_Selected;

    void StartHint();
    void StopHint();

private:
    void OnClicked() override;
    void Pulse(float redness);

    Ref<Tween> cachedTweener;
};

class QuickSupplyWidget final : public QuickItemBar {
private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshPanel() override;
    void OnSupplySeleceted(const Ref<QuickSupplyItemCell>& cell);
    void OnSupplyUsed();
    void OnActorHpUpdate(int32_t uid, int32_t value);

    Ref<QuickSupplyItemCell> selectedCell;
    int32_t selectedRid = 0;
};

} // namespace varno
