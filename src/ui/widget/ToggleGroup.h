#pragma once

// A row of tabs, one for each child of its object. What is selected travels on the event bus: a clicked tab broadcasts
// the row's event with its index, the row selects that tab, and whoever shows the pages listens to the same event.
//
//     class PageTabs final : public ToggleGroup<PageTab, PageTabs> {
//         void SetEventID() override { id = EventID::TfFuncSelect; }
//     };

#include "core/events/EventManager.h"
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
        SetEventID();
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
    void RegisterListener() override { Listen(id, &ToggleGroup::SetSelected); }

    // Each row stores its own event in `id` here.
    virtual void SetEventID() {}
    // When all tabs are there.
    virtual void SetUIObject() {}

    const Ref<T>& Cell(int32_t index) const {
        if (index < 0 || index >= GetGroupCount()) ThrowBadIndex(static_cast<size_t>(index), cells.size());
        return cells[static_cast<size_t>(index)];
    }

    std::vector<Ref<T>> cells;
    Ref<T> selected;
    Event<int32_t> id = EventID::None;

private:
    void SetCellActive(int32_t index, bool active) {
        if (index < GetGroupCount()) Cell(index)->SetActive(active);
    }
};

} // namespace varno
