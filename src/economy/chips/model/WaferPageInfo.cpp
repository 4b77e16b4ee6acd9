/*
 * Holds the chips of one page in groups by type, and keeps totals of their attributes and
 * descriptions. Equipping changes the groups, whose events lead back to UpdateAttrMap;
 * CheckAttrChange then tells listeners which totals differ from those they last heard. Load brings
 * in the server's state as the slots' defaults, and Reset moves defaults into slots. Save sends
 * the slots and remembers what the server had before, so that a later Load can recognise a save
 * that did not arrive. The page must be owned by a shared pointer before its totals are updated,
 * since its events carry one.
 */
#include "economy/chips/model/WaferPageInfo.h"

#include "economy/chips/model/WaferModel.h"
#include "economy/chips/model/WaferUtility.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

namespace {

// Where the server keeps the chips of a group, and where it wants to hear of them.
struct WaferGroupContext {
    EWaferType type;
    IntList PilotTitanChipMainboardPM::* kept;
    std::vector<int32_t> InstalledChips::* sent;
};
// Exp has no entry, so its group is neither filled from the server nor sent to it.
constexpr WaferGroupContext groupContexts[] = {
    {EWaferType::Attack, &PilotTitanChipMainboardPM::attackChips, &InstalledChips::attack},
    {EWaferType::Defence, &PilotTitanChipMainboardPM::defenceChips, &InstalledChips::defence},
    {EWaferType::Task, &PilotTitanChipMainboardPM::taskChips, &InstalledChips::task},
};

InstalledChips ChipsOn(const PilotTitanChipMainboardPM& board) {
    return {*board.attackChips, *board.defenceChips, *board.taskChips};
}

} // namespace

WaferPageInfo::WaferPageInfo(WaferPageId id, const WaferTitanStaticInfo& layout, const std::string& name)
    : id(id), name(name) {
    // The groups are made in the order of the enum, which is what makes it right to index
    // groupInfos by type.
    for (const EWaferType type : waferTypes) groupInfos.emplace_back(id, layout.Slots(type));
    for (const auto& [attributeId, kind] : WaferUtility::GetAttrEnuerator()) attrMap.Add(attributeId, kind);
    // Both maps start at 0, so the first update reports only attributes that the chips really
    // change.
    preAttrMap = attrMap;
    RegisterListener();
}

void WaferPageInfo::RegisterListener() {
    const auto onChange = [this](int32_t titanUid, int32_t pageUid) {
        // These events come from the groups of every page, so each page has to pick out its own.
        if (id == WaferPageId{titanUid, pageUid}) UpdateAttrMap();
    };
    const auto onChip = [onChange](int32_t titanUid, int32_t pageUid, int32_t) { onChange(titanUid, pageUid); };
    subscriptions.Listen(name, this, &WaferPageInfo::OnNameChanged);
    subscriptions.Listen(EventID::Wafer_Equiped, this, onChip);
    subscriptions.Listen(EventID::Wafer_UnEquiped, this, onChip);
    subscriptions.Listen(EventID::Wafer_AllUnEquiped, this, onChange);
    subscriptions.Listen(EventID::Wafer_ExpChanged, this, [this](int32_t uid, int32_t) {
        const Shared<WaferInfo> chip = WaferModel::instance().GetInfo(uid);
        if (chip && chip->IsUsed(id)) UpdateAttrMap();
    });
}

void WaferPageInfo::Load(const PilotTitanChipMainboardPM& board) {
    // If "A" and "B" were sent and the server has "A", then "B" was lost: the name here stays "B"
    // and is sent again.
    if (unansweredNames.TakeWhole(board.name))
        name.SetValue(board.name);
    else
        RenameTitanChipMainboard(id.titanUid, id.pageUid, name.Value());
    // What was to replace these went down with the link.
    if (replaced == ChipsOn(board)) return Send();
    replaced.reset();
    for (const WaferGroupContext& context : groupContexts) {
        std::vector<Shared<WaferInfo>> chips;
        // A uid that is not in the model gives null, and its slot is left empty by the next Reset.
        for (const int32_t uid : *(board.*context.kept)) chips.push_back(WaferModel::instance().GetInfo(uid));
        groupInfos[static_cast<size_t>(context.type)].SetDefaults(chips);
    }
    // With unsaved changes only the defaults are new, so the player's slots stay, and a later
    // Reset goes to the state just loaded.
    if (!IsDirty()) Reset();
}

void WaferPageInfo::UnInit() {
    subscriptions.Clear();
    for (WaferSlotGroupInfo& group : groupInfos) {
        // Vacating takes this page off the chips' own lists. MarkSaved then clears the defaults as
        // well, so they no longer hold chips.
        group.Vacate();
        group.MarkSaved();
    }
}

std::string WaferPageInfo::DisplayName() const {
    return name.Value().empty() ? std::string(WaferUtility::WaferPageDefaultName) : name.Value();
}

void WaferPageInfo::Rename(const std::string& to) {
    if (to == name.Value()) return;
    // Noted before the value is set, since setting it leads to the request in OnNameChanged.
    unansweredNames.Add(to);
    name.SetValue(to);
}

void WaferPageInfo::UpdateName(const std::string& to) {
    // After "A" and "B" were sent, the answer "A" is passed over and "B" is taken. A name that was
    // never sent from here clears the list and is taken at once.
    if (unansweredNames.TakeAnswer(to)) name.SetValue(to);
}

void WaferPageInfo::OnNameChanged() {
    RenameTitanChipMainboard(id.titanUid, id.pageUid, name.Value());
    EventManager::instance().BroadCast(EventID::WaferPage_Name_Changed, id.titanUid, id.pageUid, name.Value());
}

void WaferPageInfo::SetLevel(int32_t level) {
    for (WaferSlotGroupInfo& group : groupInfos) group.SetLevel(level);
}

// Wherever it sits: the server may have put it among those of another type.
void WaferPageInfo::UnEquip(Shared<WaferInfo> chip) {
    // The parameter is a copy because a caller may pass a slot's own reference. The group that
    // holds the chip sets that to null, and the groups after it still need the chip.
    for (WaferSlotGroupInfo& group : groupInfos) group.UnEquip(chip);
}

void WaferPageInfo::UnEquipAll() {
    // Each group sends its own event, so the totals are worked out once per group, with the later
    // groups still filled.
    for (WaferSlotGroupInfo& group : groupInfos) group.UnEquipAll();
}

void WaferPageInfo::Forget(const Shared<WaferInfo>& chip) {
    for (WaferSlotGroupInfo& group : groupInfos) group.Forget(chip);
}

bool WaferPageInfo::IsDirty() const { return std::ranges::any_of(groupInfos, &WaferSlotGroupInfo::IsDirty); }

void WaferPageInfo::Save() {
    if (!IsDirty()) return;
    const Shared<PilotTitanPM> titan = Models().PilotPM()->titans.Get(id.titanUid);
    const Shared<PilotTitanChipMainboardPM> board = titan ? titan->mainboards.Get(id.pageUid) : nullptr;
    // Read before sending, while PilotPM still has the old chips.
    if (board) replaced = ChipsOn(*board);
    Send();
}

void WaferPageInfo::Send() {
    InstalledChips chips;
    for (const WaferGroupContext& context : groupContexts) chips.*context.sent = GetGroupInfo(context.type).ChipUids();
    InstallTitanChip(id.titanUid, id.pageUid, chips);
    // The slots count as saved without waiting for an answer; Load deals with a save that was
    // lost.
    for (WaferSlotGroupInfo& group : groupInfos) group.MarkSaved();
    EventManager::instance().BroadCast(EventID::WaferPage_Saved, Shared<WaferPageInfo>(shared_from_this()));
}

void WaferPageInfo::Reset() {
    // Every group is emptied before any is filled, because a group's Reset skips a chip that is
    // still marked as used on this page.
    for (WaferSlotGroupInfo& group : groupInfos) group.Vacate();
    for (WaferSlotGroupInfo& group : groupInfos) group.Reset();
    // Vacate and Reset send no equip events, so nothing else would bring the totals up to date.
    UpdateAttrMap();
}

void WaferPageInfo::UpdateAttrMap() {
    for (auto& [attributeId, total] : attrMap) total.ClearValue();
    const std::vector<const fbs::TextDisplay*> preDescList = std::exchange(descList, {});
    for (const WaferSlotGroupInfo& group : groupInfos) {
        for (const auto& slot : group.SlotList()) {
            const Shared<WaferInfo>& chip = slot->waferInfo.Value();
            const WaferLevelInfo* level = chip ? chip->levelInfo.Value() : nullptr;
            // A chip whose experience reaches no level adds neither attributes nor descriptions.
            if (!level) continue;
            descList.insert(descList.end(), level->textDisplayList.begin(), level->textDisplayList.end());
            for (const WaferAttrInfo& attr : level->attrInfoList) attrMap.At(attr.Type()).AddValue(attr);
        }
    }
    CheckAttrChange();
    // Only the contents count: the same descriptions in another order are no change.
    if (!std::ranges::is_permutation(descList, preDescList)) {
        EventManager::instance().BroadCast(EventID::WaferPage_AnyDescChanged,
                                           Shared<WaferPageInfo>(shared_from_this()));
    }
}

void WaferPageInfo::CheckAttrChange() {
    const Shared<WaferPageInfo> self = shared_from_this();
    bool anyChanged = false;
    for (auto& [attributeId, total] : attrMap) {
        WaferAttrInfo& told = preAttrMap.At(attributeId);
        if (told.IsSameValue(total)) continue;
        // Copied before the event goes out, so an update set off by a listener does not report it
        // again. Differences below the tolerance are not copied, and so add up until they are
        // reported.
        told = total;
        anyChanged = true;
        EventManager::instance().BroadCast(EventID::WaferPage_AttrChanged, self, attributeId, &total);
    }
    if (anyChanged) EventManager::instance().BroadCast(EventID::WaferPage_AnyAttrChanged, self);
}

float WaferPageInfo::GetAttrValue(int32_t attributeId, EValueType kind) const {
    const WaferAttrInfo* total = attrMap.Find(attributeId);
    return total ? total->GetValue(kind) : 0;
}

float WaferPageInfo::CalculateAttr(int32_t attributeId, float base) const {
    const WaferAttrInfo* total = attrMap.Find(attributeId);
    // Only the gain is returned: a base of 1000 with 5 % and 20 gives 1070 - 1000 = 70.
    return total ? total->Calculate(base) - base : 0;
}

} // namespace varno
