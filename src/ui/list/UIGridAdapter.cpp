/*
 * Makes the cells of a UIGrid and binds them to the items of a list. Refresh has the grid count
 * its lines, adds the cells that are missing and shows one item in each, starting at line m_index.
 * MovePre and MoveNext shift that line by one and bind the same cells anew, so a long list gets by
 * with few cells. Cells are kept once made; those left over are recycled and hidden.
 */
#include "ui/list/UIGridAdapter.h"

#include "engine/object/Objects.h"
#include "ui/list/UIScrollGrid.h"

namespace varno {

DESCRIBE(UIGridAdapter, UIComponent) {}

void UIGridAdapter::Initialize(const Ref<UIWindow>& window, const Class& cellClass, int32_t capacity) {
    // Only the address is kept, so the class description has to outlive the adapter.
    cellType = &cellClass;
    UIComponent::Initialize(window);
    if (!IsInitialized()) return;
    for (int32_t i = 0; i < capacity; ++i) AddNewCell();
}

bool UIGridAdapter::Init() {
    m_grid = Object().Get<UIGrid>();
    return bool(m_grid);
}

void UIGridAdapter::AddNewCell() {
    GameObject& object = m_grid->dynamicCell->Clone(&Object());
    object.SetLocalPosition({});
    Ref<UICell> cell;
    if (OnInitCell) {
        cell = OnInitCell(object);
    } else {
        // A template may carry the component already; then it gets no second one.
        if (!object.Get(*cellType)) object.Add(*cellType);
        cell = dynamic_cast<UICell*>(object.Get(*cellType).Get());
        cell->Initialize(m_window);
    }
    if (cell && !cell->Doomed())
        m_cellList.push_back(cell);
    else
        object.Destroy();
}

void UIGridAdapter::Refresh(DataList list) {
    m_dataList = std::move(list);
    Refresh();
}

void UIGridAdapter::Refresh() {
    if (!m_dataList.list) return;
    // Each run takes a new number. When filling a cell leads to another Refresh, the outer loop
    // sees that its number is old and stops, instead of overwriting the newer content.
    const int32_t binding = ++m_bindings;
    m_grid->PrimaryCalculate(Count());
    const int32_t first = ShowsPart() ? FirstItem() : 0;
    const int32_t shown = ShowsPart() ? GetInfiniteCount() : Count();
    // Counts attempts, not cells: AddNewCell may add none, and waiting for CellCount to grow could
    // then go on forever.
    for (int32_t missing = shown - CellCount(); missing > 0; --missing) AddNewCell();
    // A cell may bind another list meanwhile, while it still reads an item of this one.
    const std::shared_ptr<const void> held = m_dataList.list;
    for (int32_t i = 0; i < CellCount() && binding == m_bindings; ++i) {
        const Ref<UICell> cell = m_cellList[static_cast<size_t>(i)];
        // One cell's mistake is no reason to hide the rest of the list.
        Objects::Guard(cell.Get(), "SetCell", [&] {
            if (i < shown && first + i < Count()) {
                cell->SetActive(true);
                // Activating the cell may itself have led to another Refresh, so the number is
                // compared again.
                if (binding == m_bindings) m_dataList.show(m_dataList.list.get(), first + i, *cell);
            } else {
                cell->OnRecycle();
                cell->SetActive(false);
            }
        });
    }
}

int32_t UIGridAdapter::FirstItem() const {
    return m_index * (m_grid->ExtraAxis() == Axis::Horizontal ? m_grid->CellCountX() : m_grid->CellCountY());
}

int32_t UIGridAdapter::LastIndex() const {
    const int32_t lines = m_grid->ExtraAxis() == Axis::Horizontal ? m_grid->CellCountY() : m_grid->CellCountX();
    // With 22 items, 4 in a line and 5 lines laid out, this is 5 + 1 - 5 = 1: the cells then show
    // items 4 to 21.
    return Count() / m_grid->ConstraintCount() + 1 - lines;
}

int32_t UIGridAdapter::GetInfiniteCount() const {
    // A shorter list may have ended before the line that the last one was scrolled to.
    return std::clamp(Count() - FirstItem(), 0, m_grid->CellCountX() * m_grid->CellCountY());
}

bool UIGridAdapter::MovePre() {
    if (m_index == 0 || !ShowsPart()) return false;
    --m_index;
    Refresh();
    return true;
}

bool UIGridAdapter::MoveNext() {
    if (!m_dataList.list || !ShowsPart() || m_index >= LastIndex()) return false;
    ++m_index;
    Refresh();
    return true;
}

// Doesn't bind the cells; they keep their items until the next Refresh.
void UIGridAdapter::Rewind() {
    m_index = 0;
    m_grid->Rect().SetAnchoredPosition({});
    if (const Ref<UIScrollGrid> scroll = Object().GetAbove<UIScrollGrid>()) scroll->StopMovement();
}

// For a list that has become shorter. It judges by the grid's last count, so the new list has to
// be bound first.
void UIGridAdapter::ReturnIntoList() {
    const int32_t last = ShowsPart() ? std::max(LastIndex(), 0) : 0;
    if (m_index <= last) return;
    m_index = last;
    Refresh();
}

const Ref<UICell>& UIGridAdapter::Item(int32_t index) const {
    if (index < 0 || index >= CellCount()) ThrowBadIndex(static_cast<size_t>(index), m_cellList.size());
    return m_cellList[static_cast<size_t>(index)];
}

// The index is a cell's place, not an item's: when scrolled, cell 0 shows item FirstItem(). Hidden
// cells beyond the list's count give none.
Ref<UICell> UIGridAdapter::GetChildByIndex(int32_t index) const {
    return index >= 0 && index < std::min(Count(), CellCount()) ? Item(index) : nullptr;
}

int32_t UIGridAdapter::GetIndex(const Ref<UICell>& cell) const {
    const auto found = std::ranges::find(m_cellList, cell);
    return found == m_cellList.end() ? -1 : static_cast<int32_t>(found - m_cellList.begin());
}

} // namespace varno
