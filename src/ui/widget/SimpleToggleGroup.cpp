#include "ui/widget/SimpleToggleGroup.h"

#include "core/objects/Inventory.h"
#include "core/objects/MonoExtension.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

using SimpleToggleCell = SimpleToggleGroup::Cell;
DESCRIBE(SimpleToggleCell, UIComponent) {}
DESCRIBE(SimpleToggleGroup, UIComponent) {}

bool SimpleToggleGroup::Init() {
    const Ref<GameObjectInventory> inventory = Object().Get<GameObjectInventory>();
    for (int32_t i = 0; i < inventory->Count(); ++i) {
        const Ref<Cell> cell = inventory->AddComponent<Cell>(i);
        cell->Initialize(m_window);
        cell->OnClickCallback = {this, &SimpleToggleGroup::SetIndex};
        cell->index = i;
        cells.push_back(cell);
    }
    return UIComponent::Init();
}

void SimpleToggleGroup::SetIndex(int32_t to) {
    index = to;
    OnClickCellCallBack(to);
}

void SimpleToggleGroup::SetHighlight(int32_t highlighted) {
    for (const Ref<Cell>& cell : cells) cell->SetHighlight(cell->index == highlighted);
}

bool SimpleToggleGroup::Cell::Init() {
    highlight = Object().Get<GameObjectInventory>()->Get(EWidget::Highlight);
    SetHighlight(false);
    UIEventListener::Get(&Object())->SetEvent(UIEventType::PointerClick, this, &Cell::OnClick);
    return UIComponent::Init();
}

void SimpleToggleGroup::Cell::SetHighlight(bool on) { SetActiveSafely(highlight, on); }

} // namespace varno
