/*
 * Joins a container of items with a TFtagContain that handles the tabs, and offers both through an
 * interface free of the item's type. Where the tabs depend on the items, the current list is
 * handed over with each call. Selections pass through SetSelectedElement, which updates the tab's
 * choice and the container's together.
 */
#pragma once

// A container whose list has tabs.

#include "economy/loadout/containers/PreparedItemContain.h"
#include "economy/loadout/containers/TFtagContain.h"

namespace varno {

// What the list's screen asks, whichever kind it shows.
class ITFToggleContain {
public:
    virtual std::vector<Shared<TFEquipedTag>> getTagList() const = 0;
    virtual Shared<TFEquipedTag> getSelectTag() const = 0;
    virtual TFtagContain::Items getWeaponeByTag() const = 0;
    // Not const, because asking also makes the answer the container's selection. Unlike the two
    // below, it broadcasts nothing.
    virtual Shared<TFItemBase> GetSelectElementByTag() = 0;

    // These two are told on the bus.
    virtual void SetSelectTag(const Shared<TFEquipedTag>& tag) = 0;
    virtual void SelectWithTag(const Shared<TFItemBase>& item) = 0;

protected:
    // Protected, so nobody can delete a container through this interface.
    ~ITFToggleContain() = default;
};

template<class T> class PreparedContainWithTag : public PreparedItemContain<T>, public ITFToggleContain {
public:
    PreparedContainWithTag(TFItemSuper::ItemType kind, Event<> changed)
        : PreparedItemContain<T>(kind, changed), tag(MakeShared<TFtagContain>(kind)) {}

    std::vector<Shared<TFEquipedTag>> getTagList() const override { return tag->getTagList(Items()); }
    Shared<TFEquipedTag> getSelectTag() const override { return tag->getSelectTag(); }
    TFtagContain::Items getWeaponeByTag() const override { return tag->getWeaponeByTag(Items()); }

    Shared<TFItemBase> GetSelectElementByTag() override {
        // The cast relies on the tag returning one of the items handed in, which all come from a
        // list of T.
        SetSelectedElement(std::static_pointer_cast<T>(tag->getSelectWithTag(Items())));
        return this->selectedElement;
    }
    void SetSelectedElement(const Shared<T>& element) override {
        // A null element clears the container's selection but leaves the tab's own choice alone.
        if (element) tag->setSelectWithTag(element);
        PreparedItemContain<T>::SetSelectedElement(element);
    }
    void SetSelectTag(const Shared<TFEquipedTag>& to) override {
        tag->SetSelectTag(to);
        this->TellChange();
    }
    void SelectWithTag(const Shared<TFItemBase>& item) override {
        // Looked up by id, as the caller's object may not be the one in the list. The item must
        // not be null; an id that is not found clears the selection.
        SetSelectedElement(this->GetElementByRid(item->GetUniqueID()));
        this->TellChange();
    }

protected:
    // The one in use.
    Shared<TFtagContain> tag;

private:
    TFtagContain::Items Items() const { return {this->elementList->begin(), this->elementList->end()}; }
};

} // namespace varno
