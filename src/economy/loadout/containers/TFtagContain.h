#pragma once

// The tabs of a list, and the item that is selected under each of them. It keeps no items: each question brings the
// container's list along, as it is at the time.

#include "economy/loadout/items/TFItemBase.h"

namespace varno {

// Its unique id is the tag of its items. 0 holds them all.
struct TFEquipedTag : TemplateForCell {
    TFItemSuper::ItemType itemType{};
    int32_t tagName = 0;
    bool isSelect = false;
    int32_t descId = 0;
    Shared<TFItemBase> selectItemBase;
};

class TFtagContain {
public:
    using Items = std::vector<Shared<TFItemBase>>;

    // The first tab is selected. A kind without tabs has one for all.
    explicit TFtagContain(TFItemSuper::ItemType kind);

    // Those that hold something.
    std::vector<Shared<TFEquipedTag>> getTagList(const Items& items) const;
    const Shared<TFEquipedTag>& getSelectTag() const { return selectTag; }
    void SetSelectTag(const Shared<TFEquipedTag>& tag);
    Items getWeaponeByTag(Items items) const;

    // The tab's first item, until another is set. None under an empty tab.
    Shared<TFItemBase> getSelectWithTag(const Items& items);
    void setSelectWithTag(const Shared<TFItemBase>& item) { selectTag->selectItemBase = item; }

private:
    std::vector<Shared<TFEquipedTag>> tagList;
    Shared<TFEquipedTag> selectTag;
};

} // namespace varno
