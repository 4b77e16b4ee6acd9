/*
 * Sorts a container's items under tabs and remembers for each tab which item was selected there.
 * The tabs are built once, from static rows chosen by the kind, and one of them is selected from
 * the start. What a tab shows is worked out at each question from the list that the caller passes,
 * by one rule that the tab list and the item list share.
 */
#include "economy/loadout/containers/TFtagContain.h"

#include "data/StaticDataManager.h"

#include "titan_generated.h"

#include <algorithm>

namespace varno {

namespace {

const RowMap<fbs::TFxTagType>& TagRowsOf(TFItemSuper::ItemType kind) {
    const StaticDataManager& data = StaticDataManager::instance();
    switch (kind) {
    case TFItemSuper::ItemType::PilotWeapone:
        return data.getTfxPilotWeaponeMap();
    case TFItemSuper::ItemType::TitanWeapone:
        return data.getTfxTitanWeaponeMap();
    case TFItemSuper::ItemType::PilotArmor:
        return data.getTfxPilotArmorMap();
    default:
        return data.getTfxPilotMap();
    }
}

// A tab with id 2 holds an item with tagID 2 but not one with 3. The tab with id 0 holds both, but
// no tab holds an item while its CantUse is set.
bool TagHolds(const TFEquipedTag& tag, const TFItemBase& item) {
    return !item.CantUse && (tag.GetUniqueID() == 0 || tag.GetUniqueID() == item.tagID);
}

} // namespace

TFtagContain::TFtagContain(TFItemSuper::ItemType kind) {
    const auto add = [&](Row<fbs::TFxTagType> row) {
        TFEquipedTag& tag = *tagList.emplace_back(MakeShared<TFEquipedTag>());
        tag.SetUniqueID(row->TagType());
        tag.itemType = kind;
        tag.tagName = row->Text();
        tag.descId = row->Introduce();
    };
    for (const auto& [tagType, row] : TagRowsOf(kind)) add(row);
    // There must be at least one tab, or front() below would have nothing to give.
    if (tagList.empty()) add({});
    SetSelectTag(tagList.front());
}

std::vector<Shared<TFEquipedTag>> TFtagContain::getTagList(const Items& items) const {
    std::vector<Shared<TFEquipedTag>> shown;
    for (const Shared<TFEquipedTag>& tag : tagList) {
        if (std::ranges::any_of(items, [&](const auto& item) { return TagHolds(*tag, *item); })) shown.push_back(tag);
    }
    return shown;
}

void TFtagContain::SetSelectTag(const Shared<TFEquipedTag>& tag) {
    // On the first call, from the constructor, there is no earlier tab to unmark.
    if (selectTag) selectTag->isSelect = false;
    selectTag = tag;
    selectTag->isSelect = true;
}

TFtagContain::Items TFtagContain::getWeaponeByTag(Items items) const {
    std::erase_if(items, [this](const auto& item) { return !TagHolds(*selectTag, *item); });
    return items;
}

Shared<TFItemBase> TFtagContain::getSelectWithTag(const Items& items) {
    const Items held = getWeaponeByTag(items);
    // The tab's remembered item is left alone here, so it can be found again once the tab holds
    // something.
    if (held.empty()) return nullptr;
    Shared<TFItemBase>& selected = selectTag->selectItemBase;
    auto found = held.end();
    // An item from the shop may have been remembered with id 305, equal to its rid. Once bought it
    // has, say, id 12: the search for 305 as an id fails, and the one by rid finds it. If both
    // fail, the first item is taken, and the result is remembered for the next call.
    if (selected) {
        found = std::ranges::find(held, selected->GetUniqueID(), [](const auto& item) { return item->GetUniqueID(); });
        // It was bought meanwhile, and has another id now.
        if (found == held.end()) found = std::ranges::find(held, selected->rid, &TFItemBase::rid);
    }
    return selected = found == held.end() ? held.front() : *found;
}

} // namespace varno
