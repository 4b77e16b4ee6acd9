#pragma once

// One slot of a page: empty, with its chip, or locked until the titan has the level that it names.

#include "ui/UIComponent.h"

namespace varno {

class WaferView;
struct WaferEquipSlotInfo;
struct WaferSlotStaticInfo;

class WaferEquipSlot final : public UIComponent {
public:
    enum class EWidget { WaferView, LockedObj, LimitText, BgImage };

    // Follows it from now on. None shows nothing.
    void SetSlotInfo(const Shared<WaferEquipSlotInfo>& slot);
    // Of a titan that the player does not own: locked, and deaf to touches.
    void SetSlotStaticInfo(const WaferSlotStaticInfo& layout);
    void Fit(const GameObject& placeholder);

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowLayout(const WaferSlotStaticInfo& layout);
    void ShowChip();
    void ShowLock();
    void OnClicked();

    Ref<WaferView> view;
    Shared<WaferEquipSlotInfo> slotInfo;
};

} // namespace varno
