/*
 * Keeps a titan's chip pages in step with the server while the player may be switching between
 * them. Load matches the pages to those the server lists, passes the level on and then settles the
 * active page. A local pick goes through SetPageActive, which notes it as unanswered and changes
 * activePage; the listener from the constructor sends the request. The notes in unansweredPicks
 * decide whether a page named by the server replaces the local one.
 */
#include "economy/chips/model/WaferTitanInfo.h"

#include "net/session/requests/ChipRequests.h"
#include "protocol/models/PilotPM.h"

namespace varno {

WaferTitanInfo::WaferTitanInfo(const PilotTitanPM& titan, const WaferTitanStaticInfo& layout)
    : staticInfo(layout), uid(titan.uid), rid(titan.rid) {
    // Loading comes before the listener is attached, so the page set here is not a change that the
    // listener sees.
    Load(titan);
    subscriptions.Listen(activePage, this, [this] {
        if (activePage.Value()) ActiveTitanChipMainboard(uid, activePage.Value()->Uid());
    });
}

void WaferTitanInfo::Load(const PilotTitanPM& titan) {
    for (const auto& [pageUid, page] : pageMap) {
        if (titan.mainboards.Contains(pageUid)) continue;
        page->UnInit();
        pageMap.Remove(pageUid);
    }
    for (const auto& [pageUid, board] : titan.mainboards) {
        // A page that is already known stays the same object and is only loaded anew, so those who
        // hold it see the new contents.
        if (!pageMap.Contains(pageUid)) {
            pageMap.Add(pageUid, MakeShared<WaferPageInfo>(WaferPageId{uid, pageUid}, staticInfo, board->name));
        }
        pageMap.At(pageUid)->Load(*board);
    }
    // Comes after the pages are added, so that new ones get the level too.
    SetLevel(titan.level);
    const bool isPickLost = !unansweredPicks.TakeWhole(titan.activeMainboard);
    // A lost pick is sent once more if its page still exists; otherwise the server's page is
    // taken.
    if (isPickLost && pageMap.Contains(activePage.Value()->Uid()))
        ActiveTitanChipMainboard(uid, activePage.Value()->Uid());
    else
        UpdateActivePage(titan.activeMainboard);
}

void WaferTitanInfo::UnInit() {
    // The listener goes first, so nothing that happens during the teardown is sent as a pick.
    subscriptions.Clear();
    for (const auto& [pageUid, page] : pageMap) page->UnInit();
    pageMap.Clear();
}

Shared<WaferPageInfo> WaferTitanInfo::GetPageInfo(int32_t pageUid) const {
    const Shared<WaferPageInfo>* page = pageMap.Find(pageUid);
    return page ? *page : nullptr;
}

void WaferTitanInfo::SetPageActive(int32_t pageUid) {
    const Shared<WaferPageInfo> page = GetPageInfo(pageUid);
    if (!page || page == activePage.Value()) return;
    // Noted before the value changes, because that change makes the listener send the request
    // whose answer is matched against the note.
    unansweredPicks.Add(pageUid);
    activePage.SetValue(page);
}

void WaferTitanInfo::UpdateActivePage(int32_t pageUid) {
    // When this is false the server's word does not count as the current choice, and the local
    // page stays.
    if (!unansweredPicks.TakeAnswer(pageUid)) return;
    if (!pageMap.Contains(pageUid) && !pageMap.Empty()) {
        pageUid = pageMap.begin()->key;
        ActiveTitanChipMainboard(uid, pageUid);
    }
    activePage.SetValue(GetPageInfo(pageUid));
}

void WaferTitanInfo::SetLevel(int32_t level) {
    for (const auto& [pageUid, page] : pageMap) page->SetLevel(level);
}

} // namespace varno
