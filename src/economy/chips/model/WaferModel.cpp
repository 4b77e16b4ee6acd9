/*
 * Mirrors the player's chips and titans from PilotPM as objects that screens can hold, and
 * announces changes through EventManager. Init copies what is there and then subscribes. After
 * that, single changes arrive through the On... handlers and a whole new model through the two
 * Reload methods; for chips, both ways use the same helpers to add, remove and update. Chips have
 * to be up to date before titans, because a page looks its chips up here by uid when it loads.
 */
#include "economy/chips/model/WaferModel.h"

#include "core/events/EventManager.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/base/Log.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

void WaferModel::Init() {
    // Chips go in without events here, while RegisterListener comes last, so the first fill is not
    // mixed with updates.
    for (const auto& [uid, chip] : Models().PilotPM()->titanChips) AddWafer(*chip);
    ReloadTitans();
    RegisterListener();
}

void WaferModel::RegisterListener() {
    subscriptions.Listen(ProxyModelIndex::PilotPM_titanChips, this, &WaferModel::OnChipsUpdate);
    subscriptions.Listen(ProxyModelIndex::PilotPM_titanChips_exp, this,
                         [this](const ProxyModelUpdateEvent& event) { UpdateExp(event.curs.at(0)); });
    subscriptions.Listen(ProxyModelIndex::PilotPM_titans, this, &WaferModel::OnTitansUpdate);
    for (const auto field : {ProxyModelIndex::PilotPM_titans_level, ProxyModelIndex::PilotPM_titans_activeMainboard,
                             ProxyModelIndex::PilotPM_titans_mainboards_name}) {
        subscriptions.Listen(field, this, &WaferModel::OnTitanFieldUpdate);
    }
    // A whole model replaces everything at once, so both lists are compared with it. Chips go
    // first: a page that loads before its new chips are known would get null for them and leave
    // their slots empty.
    subscriptions.Listen(ProxyModelIndex::PilotPM, this, [this] {
        ReloadChips();
        ReloadTitans();
    });
}

void WaferModel::UnInit() {
    subscriptions.Clear();
    for (const auto& [uid, titan] : titanMap) titan->UnInit();
    titanMap.Clear();
    infoList.clear();
}

Shared<WaferInfo> WaferModel::GetInfo(int32_t uid) const {
    const auto found = std::ranges::find_if(infoList, [uid](const auto& chip) { return chip->uid == uid; });
    return found == infoList.end() ? nullptr : *found;
}

Shared<WaferTitanInfo> WaferModel::GetTitanInfo(int32_t titanUid) const {
    const Shared<WaferTitanInfo>* titan = titanMap.Find(titanUid);
    return titan ? *titan : nullptr;
}

std::vector<Shared<WaferInfo>> WaferModel::GetUnEquipedInfoList(WaferPageId page) const {
    std::vector<Shared<WaferInfo>> chips = infoList;
    // Only this page counts, so a chip that sits on another page or on another titan stays in the
    // list.
    std::erase_if(chips, [page](const auto& chip) { return chip->IsUsed(page); });
    return chips;
}

void WaferModel::AddWafer(const PilotTitanChipPM& chip) {
    const WaferStaticInfo* kind = WaferUtility::TryGetWaferStaticInfo(chip.rid);
    // A chip whose rid has no static data is logged and left out, so GetInfo gives null for its
    // uid from then on.
    if (!kind) return Log::Error("{} is Not a Wafer", chip.rid);
    infoList.push_back(MakeShared<WaferInfo>(chip.uid, *kind, chip.exp));
}

void WaferModel::RemoveWafer(int32_t uid) {
    // This reference keeps the chip alive once it has left infoList, since the pages still compare
    // their slots with it.
    if (const Shared<WaferInfo> chip = GetInfo(uid)) {
        std::erase(infoList, chip);
        for (const auto& [titanUid, titan] : titanMap) {
            for (const auto& [pageUid, page] : titan->GetPageEnumerator()) page->Forget(chip);
        }
    }
    // Sent after the pages have let go of the chip, so a listener that looks finds it neither in
    // infoList nor in a slot.
    EventManager::instance().BroadCast(EventID::Wafer_Removed, uid);
}

void WaferModel::UpdateExp(int32_t uid) {
    const Shared<WaferInfo> chip = GetInfo(uid);
    // The amount is read from the record and not from the event, which lets ReloadChips use this
    // method with nothing but a uid.
    const Shared<PilotTitanChipPM> record = Models().PilotPM()->titanChips.Get(uid);
    if (!chip || !record) return;
    chip->UpdateExp(record->exp);
    EventManager::instance().BroadCast(EventID::Wafer_ExpChanged, uid, chip->Exp());
}

void WaferModel::AddTitan(const PilotTitanPM& titan) {
    // A titan that is already here is loaded again in place and not announced as added.
    // ReloadTitans relies on this, as it passes every titan of the new model.
    if (const Shared<WaferTitanInfo> known = GetTitanInfo(titan.uid)) return known->Load(titan);
    const WaferTitanStaticInfo* layout = WaferUtility::TryGetTitanStaticInfo(titan.rid);
    if (!layout) return;
    titanMap.Add(titan.uid, MakeShared<WaferTitanInfo>(titan, *layout));
    EventManager::instance().BroadCast(EventID::WaferTitan_Added, titan.uid);
}

void WaferModel::OnChipsUpdate(const ProxyModelUpdateEvent& event) {
    const int32_t uid = event.curs.at(0);
    if (event.updateWay == CollectionUpdateWayENUM::Remove) return RemoveWafer(uid);
    const Shared<PilotTitanChipPM> record = Models().PilotPM()->titanChips.Get(uid);
    // A uid that is already in infoList is passed over, so a repeated Add does not make a second
    // object for the same chip.
    if (event.updateWay != CollectionUpdateWayENUM::Add || !record || GetInfo(uid)) return;
    AddWafer(*record);
    EventManager::instance().BroadCast(EventID::Wafer_Added, uid);
}

void WaferModel::OnTitansUpdate(const ProxyModelUpdateEvent& event) {
    const Shared<PilotTitanPM> record = Models().PilotPM()->titans.Get(event.curs.at(0));
    if (event.updateWay == CollectionUpdateWayENUM::Add && record) AddTitan(*record);
}

void WaferModel::OnTitanFieldUpdate(const ProxyModelUpdateEvent& event) {
    const Shared<WaferTitanInfo> titan = GetTitanInfo(event.curs.at(0));
    if (!titan) return;
    if (event.eventType == ProxyModelIndex::PilotPM_titans_level) {
        titan->SetLevel(event.Value.Get<int32_t>());
    } else if (event.eventType == ProxyModelIndex::PilotPM_titans_activeMainboard) {
        // The first cursor is the titan's uid for all three fields; only the name has a second
        // one, for the page.
        titan->UpdateActivePage(event.Value.Get<int32_t>());
    } else if (const Shared<WaferPageInfo> page = titan->GetPageInfo(event.curs.at(1))) {
        page->UpdateName(event.Value.Get<std::string>());
    }
}

// Screens hold on to chips, titans and pages, so those that are still there stay the same objects.
void WaferModel::ReloadChips() {
    const Shared<PilotPM> pilot = Models().PilotPM();
    // Runs over a copy, because RemoveWafer erases from infoList during the loop.
    for (const Shared<WaferInfo>& chip : std::vector(infoList)) {
        const Shared<PilotTitanChipPM> record = pilot->titanChips.Get(chip->uid);
        // A uid that now stands for another kind cannot keep its object, whose staticInfo is
        // fixed. It is removed here and added as a new chip by the loop below.
        if (!record || record->rid != chip->staticInfo.rid) {
            RemoveWafer(chip->uid);
        } else if (record->exp != chip->Exp()) {
            UpdateExp(chip->uid);
        }
    }
    for (const auto& [uid, record] : pilot->titanChips) {
        if (GetInfo(uid)) continue;
        AddWafer(*record);
        EventManager::instance().BroadCast(EventID::Wafer_Added, uid);
    }
}

void WaferModel::ReloadTitans() {
    const Shared<PilotPM> pilot = Models().PilotPM();
    for (const auto& [uid, titan] : titanMap) {
        const Shared<PilotTitanPM> record = pilot->titans.Get(uid);
        if (record && record->rid == titan->Rid()) continue;
        titan->UnInit();
        titanMap.Remove(uid);
    }
    // Titans that stayed are loaded again; the others are built and announced.
    for (const auto& [uid, record] : pilot->titans) AddTitan(*record);
}

} // namespace varno
