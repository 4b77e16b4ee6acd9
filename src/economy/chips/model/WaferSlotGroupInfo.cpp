/*
 * Fills and empties the slots that one page has for one type of chip, and keeps each chip's list
 * of pages in step with them. Changes to a slot's chip go through Put, which updates both sides;
 * its callers decide whether the slot becomes dirty and which event goes out. Beside its present
 * chip a slot has a default, which SetDefaults and MarkSaved set and Reset brings back after
 * Vacate.
 */
#include "economy/chips/model/WaferSlotGroupInfo.h"

#include "core/events/EventManager.h"

#include <algorithm>

namespace varno {

namespace {
constexpr int32_t onlyOneOfItsSortText = 70255;
}

WaferSlotGroupInfo::WaferSlotGroupInfo(WaferPageId page, const std::vector<WaferSlotStaticInfo>& layout) : page(page) {
    for (const WaferSlotStaticInfo& each : layout) slotList.push_back(MakeShared<WaferEquipSlotInfo>(each));
}

bool WaferSlotGroupInfo::IsDirty() const {
    return std::ranges::any_of(slotList, [](const auto& slot) { return slot->isDirty; });
}

void WaferSlotGroupInfo::SetLevel(int32_t level) {
    // A slot with unlock level 10 is locked at 9 and open at 10.
    for (const auto& slot : slotList) slot->isLocked.SetValue(level < slot->UnlockLevel());
}

bool WaferSlotGroupInfo::IsLimited(const Shared<WaferInfo>& chip) const {
    // A LimitId of 0 or less means no limit; chips that share a positive one exclude each other
    // within the group.
    if (!chip || chip->LimitId() <= 0) return false;
    return std::ranges::any_of(slotList, [&](const auto& slot) {
        return slot->waferInfo.Value() && slot->waferInfo.Value()->LimitId() == chip->LimitId();
    });
}

Shared<WaferEquipSlotInfo> WaferSlotGroupInfo::GetEquipableSlot(const Shared<WaferInfo>& chip) const {
    // IsUsed covers the whole page, so a chip that sits in another of its groups is refused as
    // well.
    if (!chip || IsLimited(chip) || chip->IsUsed(page)) return nullptr;
    for (const auto& slot : slotList) {
        if (!slot->isLocked.Value() && !slot->waferInfo.Value()) return slot;
    }
    return nullptr;
}

Shared<WaferEquipSlotInfo> WaferSlotGroupInfo::SlotOf(const Shared<WaferInfo>& chip) const {
    for (const auto& slot : slotList) {
        if (chip && slot->waferInfo.Value() == chip) return slot;
    }
    return nullptr;
}

void WaferSlotGroupInfo::Put(WaferEquipSlotInfo& slot, const Shared<WaferInfo>& chip) const {
    // The old chip is released before the new one is entered, so putting the same chip back leaves
    // it marked as used. The slot's value is set last, when the chips' lists are already right for
    // its listeners.
    if (slot.waferInfo.Value()) slot.waferInfo.Value()->UnEquip(page);
    if (chip) chip->Equip(page);
    slot.waferInfo.SetValue(chip);
}

bool WaferSlotGroupInfo::Equip(const Shared<WaferInfo>& chip) {
    const Shared<WaferEquipSlotInfo> slot = GetEquipableSlot(chip);
    if (!slot) {
        // Only the limit is explained to the player. A chip that is already on the page, or a lack
        // of open slots, just gives false.
        if (IsLimited(chip)) EventManager::instance().BroadCast(EventID::LobbyIdNotify, onlyOneOfItsSortText);
        return false;
    }
    slot->isDirty = true;
    Put(*slot, chip);
    EventManager::instance().BroadCast(EventID::Wafer_Equiped, page.titanUid, page.pageUid, chip->uid);
    return true;
}

void WaferSlotGroupInfo::UnEquip(const Shared<WaferInfo>& chip) {
    const Shared<WaferEquipSlotInfo> slot = SlotOf(chip);
    // The page asks each of its groups in turn, so not finding the chip is normal.
    if (!slot) return;
    // The argument may be the slot's own.
    const int32_t uid = chip->uid;
    slot->isDirty = true;
    Put(*slot, nullptr);
    EventManager::instance().BroadCast(EventID::Wafer_UnEquiped, page.titanUid, page.pageUid, uid);
}

void WaferSlotGroupInfo::UnEquipAll() {
    for (const auto& slot : slotList) {
        // Slots that were empty stay as they were, so clearing an empty group gives nothing to
        // save, though the event is still sent.
        if (slot->waferInfo.Value()) slot->isDirty = true;
    }
    Vacate();
    EventManager::instance().BroadCast(EventID::Wafer_AllUnEquiped, page.titanUid, page.pageUid);
}

std::vector<int32_t> WaferSlotGroupInfo::ChipUids() const {
    std::vector<int32_t> uids;
    for (const auto& slot : slotList) {
        // Gaps are lost on the way: chips in the first and third slots are sent as two uids, and
        // SetDefaults gives them to the first two slots.
        if (slot->waferInfo.Value()) uids.push_back(slot->waferInfo.Value()->uid);
    }
    return uids;
}

void WaferSlotGroupInfo::MarkSaved() {
    for (const auto& slot : slotList) {
        slot->defaultInfo = slot->waferInfo.Value();
        slot->isDirty = false;
    }
}

void WaferSlotGroupInfo::SetDefaults(const std::vector<Shared<WaferInfo>>& chips) {
    // Slots beyond the end of the list get null, and chips beyond the last slot are dropped.
    for (size_t i = 0; i < slotList.size(); ++i) slotList[i]->defaultInfo = i < chips.size() ? chips[i] : nullptr;
}

void WaferSlotGroupInfo::Vacate() {
    for (const auto& slot : slotList) Put(*slot, nullptr);
}

void WaferSlotGroupInfo::Reset() {
    for (const auto& slot : slotList) {
        // A chip that is listed twice goes into the first of its slots only, as it counts as used
        // from then on.
        if (slot->defaultInfo && !slot->defaultInfo->IsUsed(page)) Put(*slot, slot->defaultInfo);
    }
    // Makes the defaults match what was really put in, and clears the dirty marks.
    MarkSaved();
}

void WaferSlotGroupInfo::Forget(const Shared<WaferInfo>& chip) {
    for (const auto& slot : slotList) {
        // Otherwise the next Reset would bring the lost chip back.
        if (slot->defaultInfo == chip) slot->defaultInfo = nullptr;
    }
    const Shared<WaferEquipSlotInfo> slot = SlotOf(chip);
    if (!slot) return;
    // isDirty is left alone, so losing a chip does not by itself make the page one to save.
    Put(*slot, nullptr);
    EventManager::instance().BroadCast(EventID::Wafer_UnEquiped, page.titanUid, page.pageUid, chip->uid);
}

} // namespace varno
