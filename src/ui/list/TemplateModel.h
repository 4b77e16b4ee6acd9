#pragma once

// The lists behind the lobby's screens: mails, friends, shop items. A model outlives the screens that show it, and is
// an element itself, so that models can hold models.
//
//     class FriendContainer final : public TemplateForContainer<FriendContainer, Friend> { ... };
//     FriendContainer::GetInstance().InitContainer();   // when the screen opens
//
// A derived class makes its elementList in InitContainer, where it also begins to listen for changes, and stops
// listening in ClearMQWhileClose. ClearConitainer drops the data too.

#include "ui/list/TemplateForCell.h"

#include <algorithm>

namespace varno {

class IContainerManager {
public:
    virtual void InitContainer() = 0;
    virtual void ClearMQWhileClose() = 0;
    virtual void ClearConitainer() = 0;

protected:
    ~IContainerManager() = default;
};

template<class T> class TemplateModel : public TemplateForCell, public IContainerManager, public Trackable {
    static_assert(std::derived_from<T, TemplateForCell>);

public:
    void InitContainer() override {}
    void ClearMQWhileClose() override {}
    void ClearConitainer() override {
        if (elementList) elementList->clear();
        elementList = nullptr;
        selectedElement = nullptr;
    }

    void AddElement(const Shared<T>& element) { elementList->push_back(element); }
    // Of an element that stands there several times in a row, one stays.
    void DeleteElement(const Shared<T> element) {
        for (size_t i = 0; elementList && i < elementList->size(); ++i) {
            if ((*elementList)[i] == element) elementList->erase(std::ranges::find(*elementList, element));
        }
    }
    void ClearAllElement() { elementList->clear(); }
    // The list itself. None before there are elements.
    const ElementList<T>& GetAllElement() const { return elementList; }
    int32_t GetAllElementCount() const { return elementList ? static_cast<int32_t>(elementList->size()) : 0; }
    Shared<T> GetLastElement() const { return GetAllElementCount() > 0 ? elementList->back() : nullptr; }

    // By the unique id, of which the first counts.
    Shared<T> GetElementByRid(int32_t rid) const {
        const int32_t index = Find(rid);
        return index < 0 ? nullptr : (*elementList)[static_cast<size_t>(index)];
    }
    bool HasSameRidInContainer(int32_t rid) const { return Find(rid) >= 0; }
    bool HasElementInContainer(const T& element) const { return HasSameRidInContainer(element.GetUniqueID()); }
    // 0 when it isn't there.
    int32_t GetIndexOfElement(const Shared<T>& element) const {
        return element ? std::max(0, Find(element->GetUniqueID())) : 0;
    }

    // After a refill the selected element may be one that is no longer in the list.
    const Shared<T>& GetSelectedElement() const { return selectedElement; }
    virtual void SetSelectedElement(const Shared<T>& element) { selectedElement = element; }
    bool HasSelectedElement() const { return selectedElement && HasElementInContainer(*selectedElement); }
    bool IsSelectedElement(const T& element) const {
        return selectedElement && selectedElement->GetUniqueID() == element.GetUniqueID();
    }
    // Selects what now has the id of the selected element.
    void SelectedUpdate() {
        if (const Shared<T> successor = GetElementByRid(selectedElement->GetUniqueID())) SetSelectedElement(successor);
    }
    // The same; or selects this element, or the first one, when there was none.
    void InitSelectedElement(const Shared<T>& element) {
        if (selectedElement)
            SelectedUpdate();
        else
            SetSelectedElement(element);
    }
    void InitSelectedElement() {
        if (GetAllElementCount() > 0) InitSelectedElement(Shared<T>(elementList->front()));
    }

    // Equal ones keep their order. No comparer, however strange, can break this.
    void SortContainer() {
        const auto begin = elementList->begin();
        const auto before = [this](const auto& t1, const auto& t2) { return GetComparer(*t1, *t2) < 0; };
        for (auto next = begin; next != elementList->end(); ++next) {
            std::rotate(std::upper_bound(begin, next, *next, before), next, next + 1);
        }
    }
    // Below 0 when the first belongs before the second, above 0 when behind it.
    virtual int32_t GetComparer(const T& t1, const T& t2) const { return 0; }

protected:
    ElementList<T> elementList;
    Shared<T> selectedElement;

private:
    int32_t Find(int32_t rid) const {
        for (int32_t i = 0; i < GetAllElementCount(); ++i) {
            if ((*elementList)[static_cast<size_t>(i)]->GetUniqueID() == rid) return i;
        }
        return -1;
    }
};

// A model of which there is one, until ClearConitainer. Fetch it at each use.
template<class K, class T> class TemplateForContainer : public TemplateModel<T> {
public:
    static K& GetInstance() {
        if (!instance) instance = std::make_unique<K>();
        return *instance;
    }
    void ClearConitainer() override {
        TemplateModel<T>::ClearConitainer();
        // It is one of its own calls that ends it.
        Retire(std::move(instance));
    }

private:
    static inline std::unique_ptr<K> instance;
};

// The same for managers that are no list themselves. They stay.
template<class K> class SingleTemple : public IContainerManager, public Trackable {
public:
    static K& GetInstance() {
        static K* instance = new K;
        return *instance;
    }
    virtual ~SingleTemple() = default;
    void InitContainer() override {}
    void ClearMQWhileClose() override {}
    void ClearConitainer() override {}
};

} // namespace varno
