/*
 * Notices wait in infoList until there is room, and are then shown by the cells in cellList.
 * UpdateFloat starts at most one of them per call, through NotifyTop, and passes the time on to
 * the cells that are shown. When a cell ends or is interrupted, its callback leads back to
 * ReleaseCell, which frees the place and returns the object to the pool. Init has to come first,
 * since the rest relies on config and objPool.
 */
#include "ui/notify/NotifyWidget.h"

#include "ui/notify/NotifyWidgetConfig.h"
#include "ui/widget/SimpleObjPool.h"

#include <algorithm>

namespace varno {

DESCRIBE(NotifyWidgetConfig, Component) {
    fields("capacity", &NotifyWidgetConfig::capacity);
    fields("usePrioritySort", &NotifyWidgetConfig::usePrioritySort);
    fields("interrupt", &NotifyWidgetConfig::interrupt);
    fields("notifyInterval", &NotifyWidgetConfig::notifyInterval);
    fields("useConstTime", &NotifyWidgetConfig::useConstTime);
    fields("visibleTime", &NotifyWidgetConfig::visibleTime);
    fields("merge", &NotifyWidgetConfig::merge);
}

DESCRIBE(NotifyQueue, UIComponent) {}

bool NotifyQueue::Init() {
    config = Widget<NotifyWidgetConfig>(Object());
    // With 0, IsFull would hold for an empty cellList: nothing would ever start, and Enqueue could
    // ask that empty list for its front.
    config->capacity = std::max(config->capacity, 1);
    objPool = Widget<SimpleObjPool>(Object());
    objPool->Init(config->capacity,
                  [self = Ref<NotifyQueue>(this)](GameObject& copy) { return self->OnInitPoolObj(copy); });
    return true;
}

Ref<Component> NotifyQueue::OnInitPoolObj(GameObject& copy) {
    auto& cell = static_cast<NotifyCell&>(*copy.Add(CellClass()));
    cell.Initialize(m_window);
    cell.OnStartCallback = {this, &NotifyQueue::OnCellStart};
    cell.OnInterruptCallback = {this, &NotifyQueue::OnCellInterrupt};
    cell.OnEndCallback = {this, &NotifyQueue::OnCellEnd};
    // After Initialize, so that it replaces a time that the cell may have set for itself there.
    if (config->useConstTime) cell.SetTarTime(config->visibleTime);
    return &cell;
}

void NotifyQueue::Enqueue(Lent<NotifyCellInfo> info) {
    // It would only be read when it is no longer true.
    if (!Object().ActiveInTree()) return;
    if (config->merge && !infoList.empty() && infoList.front()->notifyStr == info->notifyStr) return;

    const int32_t priority = info->priority;
    // Equal priorities keep the order in which they came: with 5, 3 and 1 waiting, a new 3 goes in
    // before the 1.
    const auto ranksBelow = [priority](const Lent<NotifyCellInfo>& other) { return other->priority < priority; };
    const auto place = config->usePrioritySort ? std::ranges::find_if(infoList, ranksBelow) : infoList.end();
    infoList.insert(place, std::move(info));

    if (!config->interrupt || !IsFull()) return;
    if (config->usePrioritySort && cellList.front()->Info()->priority <= priority) return;
    cellList.front()->InterruptNotify();
}

void NotifyQueue::UpdateFloat(float deltaTime) {
    curTime += deltaTime;
    const bool isDue = config->notifyInterval <= 0.001f || curTime > config->notifyInterval;
    if (isDue && !IsFull() && !infoList.empty()) NotifyTop();

    walked = cellList;
    for (const Ref<NotifyCell>& cell : walked) cell->UpdateLogic(deltaTime);
}

bool NotifyQueue::IsFull() const { return std::ssize(cellList) >= config->capacity; }

void NotifyQueue::NotifyTop() {
    curTime = 0;
    // Out of the queue first: the cell's hooks may add to it.
    Lent<NotifyCellInfo> info = std::move(infoList.front());
    infoList.erase(infoList.begin());
    NotifyCell& cell = *objPool->FetchComponent<NotifyCell>();
    // Listed before its hooks run, so that a hook that ends the cell at once still finds it here
    // to be released.
    cellList.emplace_back(&cell);
    cell.SetInfo(std::move(info));
    cell.StartNotify();
}

void NotifyQueue::ReleaseCell(NotifyCell& cell) {
    std::erase(cellList, Ref<NotifyCell>(&cell));
    objPool->Release(&cell.Object());
}

NotifyCell* NotifyQueue::FindCell(int32_t id) const {
    for (const Ref<NotifyCell>& cell : cellList) {
        if (cell->Info() && cell->Info()->id == id) return cell.Get();
    }
    return nullptr;
}

NotifyCellInfo* NotifyQueue::FindInfo(int32_t id) const {
    if (const NotifyCell* cell = FindCell(id)) return cell->Info();
    const auto waiting = std::ranges::find(infoList, id, &NotifyCellInfo::id);
    return waiting != infoList.end() ? waiting->get() : nullptr;
}

void NotifyQueue::EndById(int32_t id) {
    // A shown notice goes before a waiting one, and one call ends one notice. Records that were
    // given no id share 0.
    if (NotifyCell* cell = FindCell(id)) return cell->EndNotify();
    const auto waiting = std::ranges::find(infoList, id, &NotifyCellInfo::id);
    if (waiting != infoList.end()) infoList.erase(waiting);
}

void NotifyQueue::EndAll() {
    infoList.clear();
    // Over a copy, since EndNotify leads back to ReleaseCell, which erases from cellList.
    for (const Ref<NotifyCell>& cell : std::vector(cellList)) {
        if (cell->IsPlaying()) cell->EndNotify();
    }
}

void NotifyQueue::Close() {
    infoList.clear();
    UIComponent::Close();
}

} // namespace varno
