#pragma once

// A queue of short notices, and the few cells in which they are shown in turn. Its object also has a NotifyWidgetConfig
// and a SimpleObjPool of the cell's template. A kind of widget listens for what it tells of:
//
//     class ZoneNotifyWidget final : public NotifyWidget<SimpleNotifyCell> { ... };
//
//     Notify(text); // or FetchInfo and AddInfo, for a record that says more

#include "ui/notify/NotifyCell.h"

#include <vector>

namespace varno {

class NotifyWidgetConfig;
class SimpleObjPool;

// All that does not depend on the classes of cells and records.
class NotifyQueue : public UIComponent, public IUpdatable {
public:
    // Shown or waiting.
    void EndById(int32_t id);
    void EndAll();

    void UpdateFloat(float deltaTime) override;
    // Cells that are shown stay so.
    void Close() override;

protected:
    bool Init() override;
    virtual const Class& CellClass() const = 0;

    void Enqueue(Lent<NotifyCellInfo> info);
    NotifyCell* FindCell(int32_t id) const;
    NotifyCellInfo* FindInfo(int32_t id) const;

    // Who overrides the last two calls them too: they free the cell.
    virtual void OnCellStart(NotifyCell* cell) {}
    virtual void OnCellInterrupt(NotifyCell* cell) { ReleaseCell(*cell); }
    virtual void OnCellEnd(NotifyCell* cell) { ReleaseCell(*cell); }

private:
    Ref<Component> OnInitPoolObj(GameObject& copy);
    bool IsFull() const;
    void NotifyTop();
    void ReleaseCell(NotifyCell& cell);

    Ref<NotifyWidgetConfig> config;
    Ref<SimpleObjPool> objPool;
    // Those that are shown, the oldest first, and a copy to walk while they end.
    std::vector<Ref<NotifyCell>> cellList, walked;
    std::vector<Lent<NotifyCellInfo>> infoList;
    float curTime = 0; // since the last start
};

template<std::derived_from<NotifyCell> T, std::derived_from<NotifyCellInfo> U = NotifyCellInfo> class NotifyWidget
    : public NotifyQueue {
public:
    static Lent<U> FetchInfo() { return Lent<U>(SmartReferencePool::Fetch<U>()); }
    void AddInfo(Lent<U> info) { Enqueue(std::move(info)); }
    // An empty text is no notice.
    void Notify(std::string_view text) {
        if (text.empty()) return;
        Lent<U> info = FetchInfo();
        info->notifyStr = text;
        AddInfo(std::move(info));
    }

    // Shown or waiting. Null when there is none.
    U* GetInfoById(int32_t id) const { return static_cast<U*>(FindInfo(id)); }
    // None unless it is being shown.
    Ref<T> GetCellById(int32_t id) const { return static_cast<T*>(FindCell(id)); }

private:
    const Class& CellClass() const final { return Class::Of<T>(); }
};

} // namespace varno
