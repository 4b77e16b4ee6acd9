#pragma once

// One of a titan's sets of chips, a "mainboard" to the server, and what they add up to. Chips go on and off at once and
// on this device only; the server hears of it when the page is saved. A new name is sent as soon as it is set.
//
//     page->Equip(chip);
//     const float bonus = page->CalculateAttr(config->TitanAttributeHpEnum(), hitPoints);
//     page->Save();

#include "core/events/Subscriptions.h"
#include "economy/chips/model/UnansweredChanges.h"
#include "economy/chips/model/WaferSlotGroupInfo.h"
#include "net/session/requests/ChipRequests.h"

#include <optional>

namespace varno {

struct PilotTitanChipMainboardPM;

class WaferPageInfo final : public Trackable, public std::enable_shared_from_this<WaferPageInfo> {
public:
    WaferPageInfo(WaferPageId id, const WaferTitanStaticInfo& layout, const std::string& name);
    // Takes over what the server has. Changes that are not saved yet stay.
    void Load(const PilotTitanChipMainboardPM& board);
    // The page is no more, whoever may still hold it.
    void UnInit();

    int32_t Uid() const { return id.pageUid; }
    std::string DisplayName() const;
    void Rename(const std::string& to);
    // What the server says.
    void UpdateName(const std::string& to);
    const WaferSlotGroupInfo& GetGroupInfo(EWaferType type) const { return groupInfos.at(static_cast<size_t>(type)); }
    void SetLevel(int32_t level);

    bool IsLimited(const Shared<WaferInfo>& chip) const { return GetGroupInfo(chip->Type()).IsLimited(chip); }
    bool CanEquip(const Shared<WaferInfo>& chip) const { return GetGroupInfo(chip->Type()).CanEquip(chip); }
    bool Equip(const Shared<WaferInfo>& chip) { return groupInfos.at(static_cast<size_t>(chip->Type())).Equip(chip); }
    void UnEquip(Shared<WaferInfo> chip);
    void UnEquipAll();
    // The player no longer owns it.
    void Forget(const Shared<WaferInfo>& chip);

    bool IsDirty() const;
    // What is lost with the link is saved again when that is back.
    void Save();
    // Back to what was last loaded or saved.
    void Reset();

    // Of every attribute that there is, most of them 0.
    const OrderedMap<int32_t, WaferAttrInfo>& AttrMap() const { return attrMap; }
    // What its task chips do.
    const std::vector<const fbs::TextDisplay*>& DescList() const { return descList; }
    float GetAttrValue(int32_t attributeId, EValueType kind) const;
    // How much the chips add to this base value.
    float CalculateAttr(int32_t attributeId, float base) const;

    const WaferPageId id;
    ListenedValue<std::string> name;

private:
    void RegisterListener();
    void Send();
    void OnNameChanged();
    void UpdateAttrMap();
    void CheckAttrChange();

    std::vector<WaferSlotGroupInfo> groupInfos; // by type
    OrderedMap<int32_t, WaferAttrInfo> attrMap;
    OrderedMap<int32_t, WaferAttrInfo> preAttrMap; // as listeners last heard
    std::vector<const fbs::TextDisplay*> descList;
    UnansweredChanges<std::string> unansweredNames;
    std::optional<InstalledChips> replaced; // what the server had before the last save
    Subscriptions subscriptions;
};

} // namespace varno
