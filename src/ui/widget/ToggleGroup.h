#pragma once

// A row of tabs, one for each child of its object. What is selected travels on the event bus: a clicked tab broadcasts
// the row's event with its index, the row selects that tab, and whoever shows the pages listens to the same event.
//
//     class RankTabs final : public ToggleGroup<RankTab, RankTabs> {
//         void SetEventID(EventID) override { id = EventID::Rank_Tab_Selected; }
//     };

#include "ui/widget/ToggleCell.h"

namespace varno {

template<std::derived_from<ToggleCell> T, class K> class ToggleGroup : public UIComponent {
public:
    int32_t GetGroupCount() const { return static_cast<int32_t>(cells.size()); }

    // Who wants to refuse some, or to tell more, overrides it and calls this one. The index must be that of a tab.
    virtual void SetSelected(int32_t index) {
        const Ref<T> next = Cell(index);
        if (selected) selected->SetSelected(false);
        selected = next;
        selected->SetSelected(true);
    }

    // Shows and hides tabs.
    void AddNewToggleCell(int32_t index) { SetCellActive(index, true); }
    void RemoveToggleCell(int32_t index) { SetCellActive(index, false); }

protected:
    bool Init() override {
        SetEventID(id);
        for (int32_t i = 0; i < Object().ChildCount(); ++i) {
            T& cell = Object().ChildAt(i).template Add<T>();
            cells.push_back(&cell);
            cell.Initialize(m_window);
            cell.SetIndex(i);
            // The row itself doesn't listen yet: this is for the pages that are open already.
            if (!selected && cell.IsActive())
                EventManager::instance().BroadCast(id, i);
            else
                cell.SetSelected(false);
        }
        SetUIObject();
        return UIComponent::Init();
    }
    void RegisterListener() override {
        EventManager::instance().RegisterListener(id, this, &ToggleGroup::SetSelected);
        UIComponent::RegisterListener();
    }
    void RemoveListener() override {
        EventManager::instance().RemoveListener(id, this, &ToggleGroup::SetSelected);
        UIComponent::RemoveListener();
    }

    // Each row stores its own event here, whatever it is given.
    virtual void SetEventID(EventID eventId) {}
    // When all tabs are there.
    virtual void SetUIObject() {}

    const Ref<T>& Cell(int32_t index) const {
        if (index < 0 || index >= GetGroupCount()) ThrowBadIndex(static_cast<size_t>(index), cells.size());
        return cells[static_cast<size_t>(index)];
    }

    std::vector<Ref<T>> cells;
    Ref<T> selected;
    EventID id = EventID::None;

private:
    void SetCellActive(int32_t index, bool active) {
        if (index < GetGroupCount()) Cell(index)->SetActive(active);
    }
};

} // namespace varno
