/*
 * Makes a cell for each slot and numbers it. A click goes from the cell's OnClick through
 * OnClickCallback to SetIndex, which tells the owner; the highlight waits for the owner's
 * SetHighlight.
 */
#include "ui/widget/SimpleToggleGroup.h"

#include "core/objects/MonoExtension.h"

namespace varno {

using SimpleToggleCell = SimpleToggleGroup::Cell;
DESCRIBE(SimpleToggleCell, UIComponent) {}
DESCRIBE(SimpleToggleGroup, UIComponent) {}

bool SimpleToggleGroup::Init() {
    for (int32_t i = 0; i < SlotCount(); ++i) {
        const Ref<Cell> cell = AddWidget<Cell>(Slot(i));
        cell->OnClickCallback = {this, &SimpleToggleGroup::SetIndex};
        cell->index = i;
        cells.push_back(cell);
    }
    return UIComponent::Init();
}

void SimpleToggleGroup::SetIndex(int32_t to) {
    // Stored first, so that the owner already reads the new Index() inside the callback.
    index = to;
    OnClickCellCallBack(to);
}

void SimpleToggleGroup::SetHighlight(int32_t highlighted) {
    // A number that no cell has, such as -1, turns all highlights off.
    for (const Ref<Cell>& cell : cells) cell->SetHighlight(cell->index == highlighted);
}

bool SimpleToggleGroup::Cell::Init() {
    highlight = OptionalWidget(EWidget::Highlight);
    SetHighlight(false);
    UIComponent::OnClick(Object(), &Cell::OnClick);
    return UIComponent::Init();
}

void SimpleToggleGroup::Cell::SetHighlight(bool on) { SetActiveSafely(highlight, on); }

} // namespace varno
