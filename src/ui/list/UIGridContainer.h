#pragma once

// A grid that shows every list which is broadcast under its event id. A screen derives one for its elements K and cells
// T, and says the id in its template or in SetEventID:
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
    EventID id = EventID::None;

protected:
    bool Init() override {
        CreateAllGrid();
        return UIComponent::Init();
    }
    void CreateAllGrid() {
        gridAdapter = Object().template Get<UIGridAdapter>();
        gridAdapter->template Initialize<T>(m_window);
        SetEventID(id);
    }
    // For grids that always listen to the same one.
    virtual void SetEventID(EventID eventId) {}

    void RegisterListener() override {
        EventManager::instance().RegisterListener(id, this, &UIGridContainer::RefressCell);
        UIComponent::RegisterListener();
    }
    void RemoveListener() override {
        EventManager::instance().RemoveListener(id, this, &UIGridContainer::RefressCell);
        UIComponent::RemoveListener();
    }
};

} // namespace varno
