/*
 * Gives the entries of a combo box their click and their text. An item is both shown and kept, so
 * that the box can pass it on to its own cell.
 */
#include "ui/widget/UIComboBoxCell.h"

namespace varno {

DESCRIBE(UIComboBoxCell, UICell) {}
DESCRIBE(UITextComboBoxCell, UIComboBoxCell) {}

void UIComboBoxCell::Initialize(const Ref<UIWindow>& window, ECellType type) {
    // Stored first, since Init reads it to decide whether the cell takes clicks.
    cellType = type;
    Initialize(window);
}

bool UIComboBoxCell::Init() {
    if (cellType == ECellType::ListCell) UIComponent::OnClick(Object(), &UIComboBoxCell::OnClicked);
    return UICell::Init();
}

bool UITextComboBoxCell::Init() {
    text = Widget<LocalizationText>(SlotCount() > 0 ? Slot(0) : Slot(Object()));
    return UIComboBoxCell::Init();
}

void UITextComboBoxCell::SetCell(const ListItem& item) {
    // An item of another kind leaves the text unchanged.
    if (const auto* id = std::get_if<int32_t>(&item)) text->SetId(*id);
    if (const auto* string = std::get_if<std::string>(&item)) text->SetText(*string);
    UIComboBoxCell::SetCell(item);
}

} // namespace varno
