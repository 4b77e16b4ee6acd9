#pragma once

// The slots of one page for one type of chip, and the rules for filling them.

#include "economy/chips/model/WaferInfo.h"
#include "economy/chips/model/WaferTitanStaticInfo.h"

namespace varno {

// Only its group changes it.
struct WaferEquipSlotInfo {
    explicit WaferEquipSlotInfo(const WaferSlotStaticInfo& layout) : staticInfo(layout) {}

    EWaferType Type() const { return staticInfo.waferType; }
    int32_t UnlockLevel() const { return staticInfo.unlockLevel; }
    static bool Sort(const Shared<WaferEquipSlotInfo>& a, const Shared<WaferEquipSlotInfo>& b) {
        return WaferSlotStaticInfo::Sort(a->staticInfo, b->staticInfo);
    }

    const WaferSlotStaticInfo staticInfo;
    ListenedValue<bool> isLocked;
    ListenedValue<Shared<WaferInfo>> waferInfo{nullptr};
    // What it held when it was last loaded or saved, and whether the player has been at it since.
    Shared<WaferInfo> defaultInfo;
    bool isDirty = false;
};

class WaferSlotGroupInfo {
public:
    WaferSlotGroupInfo(WaferPageId page, const std::vector<WaferSlotStaticInfo>& layout);

    const std::vector<Shared<WaferEquipSlotInfo>>& SlotList() const { return slotList; }
    bool IsDirty() const;
    // Of the titan. A slot that it locks keeps its chip.
    void SetLevel(int32_t level);

    // The group holds a chip that this one must not be beside.
    bool IsLimited(const Shared<WaferInfo>& chip) const;
    bool CanEquip(const Shared<WaferInfo>& chip) const { return GetEquipableSlot(chip) != nullptr; }
    bool Equip(const Shared<WaferInfo>& chip);
    void UnEquip(const Shared<WaferInfo>& chip);
    void UnEquipAll();

    // Of the chips in the slots, without gaps.
    std::vector<int32_t> ChipUids() const;
    // As the slots are now is what the server has.
    void MarkSaved();
    // These are what the server has, slot by slot, until the next Reset puts them there.
    void SetDefaults(const std::vector<Shared<WaferInfo>>& chips);
    // Resetting takes two steps, since a chip may have to move from one group of the page to another.
    void Vacate();
    void Reset();
    // The player no longer owns it.
    void Forget(const Shared<WaferInfo>& chip);

private:
    Shared<WaferEquipSlotInfo> GetEquipableSlot(const Shared<WaferInfo>& chip) const;
    Shared<WaferEquipSlotInfo> SlotOf(const Shared<WaferInfo>& chip) const;
    void Put(WaferEquipSlotInfo& slot, const Shared<WaferInfo>& chip) const;

    WaferPageId page;
    std::vector<Shared<WaferEquipSlotInfo>> slotList;
};

} // namespace varno
