/*
 * Joins a box that shows one entry with a list that opens below a click. A click in the list
 * stores the index, applies it if autoApply is set, and then tells the owner. All opening and
 * closing ends in SetOpened, which keeps the flag and the three objects in step.
 */
#include "ui/widget/UIComboBox.h"

#include "core/objects/MonoExtension.h"
#include "ui/window/ExceptTouchPanel.h"

namespace varno {

DESCRIBE(UIComboBox, UIComponent) { UIComboBox::Describe(fields); }

void UIComboBox::Describe(Fields<UIComboBox>& fields) {
    fields("openedRoot", &UIComboBox::openedRoot);
    fields("closedRoot", &UIComboBox::closedRoot);
    fields("contentRoot", &UIComboBox::contentRoot);
    fields("scrollRoot", &UIComboBox::scrollRoot);
    fields("gridAdapter", &UIComboBox::gridAdapter);
    fields("autoApply", &UIComboBox::autoApply);
}

bool UIComboBox::Init() {
    // Set before the adapter is initialized, so that cells made there go through it.
    gridAdapter->OnInitCell = [box = Ref(this)](GameObject& object) { return box->OnInitCell(object); };
    gridAdapter->Initialize(m_window, *cellType, capacity);
    // The cast holds because Initialize takes only classes derived from UIComboBoxCell.
    activeCell = static_cast<UIComboBoxCell*>(contentRoot->Add(*cellType).Get());
    activeCell->Initialize(m_window, UIComboBoxCell::ECellType::ActiveCell);
    OnClick(contentRoot, &UIComboBox::OnBoxClicked);
    // The box itself is in here too: otherwise a touch on it would close the list and its click
    // would open it again.
    exceptList = {scrollRoot->Get<Rectangle>(), Object().Get<Rectangle>()};
    return UIComponent::Init();
}

Ref<UICell> UIComboBox::OnInitCell(GameObject& object) {
    const Ref<UIComboBoxCell> cell = static_cast<UIComboBoxCell*>(object.Add(*cellType).Get());
    cell->Initialize(m_window, UIComboBoxCell::ECellType::ListCell);
    cell->OnClick = {this, &UIComboBox::OnCellClick};
    return cell;
}

void UIComboBox::SetIndex(int32_t to) {
    cachedIndex = to;
    if (autoApply) ApplyWidget();
}

void UIComboBox::ApplyWidget() {
    index = cachedIndex;
    const Ref<UICell> chosen = gridAdapter->GetChildByIndex(index);
    // If there is no cell for the index, the box keeps its old entry, yet the index is taken over
    // and the list closes.
    if (const auto* cell = dynamic_cast<UIComboBoxCell*>(chosen.Get())) activeCell->SetCell(cell->Obj());
    CloseList();
}

void UIComboBox::OnCellClick(Ref<UIComboBoxCell> cell) {
    SetIndex(gridAdapter->GetIndex(cell));
    // Passes cachedIndex, as index may lag behind: without autoApply, a click on entry 3 reports 3
    // while Index() still gives the old one.
    OnCellClickCb(cachedIndex);
}

void UIComboBox::OnBoxClicked(UIEvent*) { isOpened ? CloseList() : OpenList(); }

void UIComboBox::OpenList() {
    SetOpened(true);
    ExceptTouchPanel::Show(exceptList, {this, &UIComboBox::CloseList});
}

void UIComboBox::CloseList() { SetOpened(false); }

void UIComboBox::SetOpened(bool opened) {
    isOpened = opened;
    SetActiveSafely(scrollRoot, opened);
    SetActiveSafely(openedRoot, opened);
    SetActiveSafely(closedRoot, !opened);
}

} // namespace varno
