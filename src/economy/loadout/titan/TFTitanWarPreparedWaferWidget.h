#pragma once

// The chips that a titan takes into a match, and the way to the screen on which they are changed.

#include "ui/UIComponent.h"

namespace varno {

class SimpleObjPool;
class WaferTitanInfo;

class TFTitanWarPreparedWaferWidget final : public UIComponent {
public:
    enum class EWidget { SlotPool, SetRoot, Title };

    // Of a titan that the player does not own, by its rid, it shows the empty slots.
    void SetTitan(int32_t titanId, bool isUid);
    void OnSetBtnClicked();

private:
    bool Init() override;
    void RegisterListener() override;
    void RemoveListener() override { watched.Clear(); }
    void SetPage();
    void ShowLayout();

    Ref<SimpleObjPool> slotPool;
    Shared<WaferTitanInfo> titanInfo;
    // One of the two is 0.
    int32_t titanUid = 0;
    int32_t titanRid = 0;
    // The titan's choice of a page, and that page's name.
    Subscriptions watched;
};

} // namespace varno
