/*
 * Switches the strip between hidden, description and drop question, driven wholly by the window's
 * events. A selection brings up the description, and confirming or cancelling a drop returns to
 * it. The selected cell is remembered so that its count can be read and its highlight removed.
 */
#include "hud/backpack/window/PackBottomWidget.h"

#include "hud/HudEvents.h"
#include "hud/backpack/window/PackDescWidget.h"
#include "hud/backpack/window/PackDropWidget.h"
#include "hud/backpack/window/PackItemCell.h"

namespace varno {

DESCRIBE(PackBottomWidget, UIComponent) {}

bool PackBottomWidget::Init() {
    iconImage = Widget<Image>(EWidget::IconImage);
    dropWidget = AddWidget<PackDropWidget>(EWidget::DropRoot);
    descWidget = AddWidget<PackDescWidget>(EWidget::DescRoot);
    return true;
}

void PackBottomWidget::RegisterListener() {
    Listen(EventID::PackPanel_Item_Selected, &PackBottomWidget::OnItemSelected);
    Listen(EventID::PackPanel_Item_SelectClear, &PackBottomWidget::OnSelectClear);
    Listen(EventID::PackPanel_Opened, [this] { ChangeState(EPanelState::Hide); });
    Listen(EventID::PackPanel_ConfirmBtn_Clicked, [this] { ChangeState(EPanelState::Desc); });
    Listen(EventID::PackPanel_CancelBtn_Clicked, [this] { ChangeState(EPanelState::Desc); });
    Listen(EventID::PackPanel_DropBtn_Clicked, &PackBottomWidget::OnDropBtnClicked);
}

void PackBottomWidget::OnItemSelected(const Ref<PackBaseCell>& cell) {
    selectedCell = cell;
    if (cell) iconImage->SetSprite(cell->Sprite());
    ChangeState(cell ? EPanelState::Desc : EPanelState::Hide);
}

void PackBottomWidget::OnSelectClear() {
    // Must come before the call below, which forgets the cell.
    if (selectedCell) selectedCell->Highlight(false);
    OnItemSelected(nullptr);
}

void PackBottomWidget::OnDropBtnClicked() {
    // Only a stack of two or more brings up the question. A single item stays with the
    // description, and PackDescWidget drops it on the same event.
    const PackItemCellInfo* stack = selectedCell ? selectedCell->Info<PackItemCellInfo>() : nullptr;
    if (stack && stack->count > 1) ChangeState(EPanelState::Drop);
}

void PackBottomWidget::ChangeState(EPanelState state) {
    SetActive(state != EPanelState::Hide);
    descWidget->SetActive(state == EPanelState::Desc);
    // Becoming active makes PackDropWidget set its slider for the stack, so each opening starts
    // afresh.
    dropWidget->SetActive(state == EPanelState::Drop);
}

} // namespace varno
