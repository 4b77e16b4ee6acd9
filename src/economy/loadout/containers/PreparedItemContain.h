#pragma once

// The items of one kind, kept in step with the models. After each change it says so on the bus, and the screens redraw.

#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "economy/loadout/items/TFItemSuper.h"
#include "protocol/ModelFields.h"
#include "ui/list/TemplateModel.h"

namespace varno {

template<class T> class PreparedItemContain : public TemplateModel<T> {
public:
    PreparedItemContain(TFItemSuper::ItemType kind, Event<> changed) : kind(kind), changed(changed) {
        this->elementList = MakeShared<std::vector<Shared<T>>>();
    }

    const Shared<T>& GetEquipedElement() const { return equipedElement; }

    void ClearMQWhileClose() override { subscriptions.Clear(); }
    void ClearConitainer() override {
        ClearMQWhileClose();
        this->ClearAllElement();
        equipedElement = this->selectedElement = nullptr;
    }
    void SetSelectedElement(const Shared<T>& element) override {
        this->selectedElement = element;
        for (const Shared<T>& item : *this->elementList) item->isSelected = item == this->selectedElement;
    }
    int32_t GetComparer(const T& a, const T& b) const override {
        if (a.sort != b.sort) return a.sort > b.sort ? -1 : 1;
        return a.rid < b.rid ? -1 : a.rid > b.rid;
    }

protected:
    Shared<T> AddItem(int32_t key) {
        const Shared<T> item = MakeShared<T>(kind);
        item->SetUniqueID(key);
        this->AddElement(item);
        return item;
    }

    // In place of all items. A TFxShopItemsDTO.
    void FillFromShop(const auto& shop) {
        this->ClearAllElement();
        for (const auto& offer : shop.items()) AddItem(offer.rid())->Adapt(offer);
    }

    // An offer that the player has bought becomes his: it is the same item, under the uid of his record.
    template<class Record> void MergeOwned(const Elements<Record>& owned) {
        for (const auto& [uid, record] : owned) {
            Shared<T> item = this->GetElementByRid(record->rid);
            if (!item) item = this->GetElementByRid(uid);
            const bool isKnown = item != nullptr;
            if (!isKnown) item = AddItem(uid);
            item->SetUniqueID(uid);
            item->Adapt(*record, isKnown);
        }
        this->SortContainer();
    }

    // True when it is another one than before, and there was one before.
    bool FindEquiped() {
        const Shared<T> before = std::exchange(equipedElement, nullptr);
        for (const Shared<T>& item : *this->elementList) {
            if (item->isEquiped) equipedElement = item;
        }
        return before && equipedElement && before->rid != equipedElement->rid;
    }

    // What was selected stays so, though it may be another object by now.
    void KeepSelection() {
        Shared<T> item = this->selectedElement ? this->GetElementByRid(this->selectedElement->GetUniqueID()) : nullptr;
        if (!item) item = equipedElement;
        if (!item && this->GetAllElementCount() > 0) item = this->elementList->front();
        this->SetSelectedElement(item);
    }

    void TellChange() const { EventManager::instance().BroadCast(changed); }

    const TFItemSuper::ItemType kind;
    Shared<T> equipedElement;
    Subscriptions subscriptions;

private:
    const Event<> changed;
};

} // namespace varno
