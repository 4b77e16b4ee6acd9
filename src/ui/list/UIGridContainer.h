#pragma once

// A grid that shows every list which is broadcast under its event id. A screen derives one for its elements K and cells
// T, and sets `id` before Initialize or in SetEventID:
//
//     EventManager::instance().BroadCast(EventID::FriendDataChange, friends); // an ElementList<Friend>

#include "core/events/EventManager.h"
#include "ui/list/TemplateForCell.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

template<std::derived_from<TemplateForCell> K, std::derived_from<UICellTemp> T> class UIGridContainer
    : public UIComponent {
public:
    void RefressCell(const ElementList<K>& list) { gridAdapter->Refresh(list); }

    Ref<UIGridAdapter> gridAdapter;
    Event<ElementList<K>> id = EventID::None;

protected:
    bool Init() override {
        CreateAllGrid();
        return UIComponent::Init();
    }
    void CreateAllGrid() {
        gridAdapter = Object().template Get<UIGridAdapter>();
        gridAdapter->template Initialize<T>(m_window);
        SetEventID();
    }
    // For grids that always listen to the same one.
    virtual void SetEventID() {}

    void RegisterListener() override { Listen(id, &UIGridContainer::RefressCell); }
};

} // namespace varno
