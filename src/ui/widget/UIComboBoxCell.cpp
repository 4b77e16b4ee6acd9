#include "ui/widget/UIComboBoxCell.h"

#include "core/objects/Inventory.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(UIComboBoxCell, UICell) {}
DESCRIBE(UITextComboBoxCell, UIComboBoxCell) {}

void UIComboBoxCell::Initialize(const Ref<UIWindow>& window, ECellType type) {
    cellType = type;
    Initialize(window);
}

bool UIComboBoxCell::Init() {
    if (cellType == ECellType::ListCell)
        UIEventListener::Get(&Object())->SetEvent(UIEventType::PointerClick, this, &UIComboBoxCell::OnClicked);
    return UICell::Init();
}

bool UITextComboBoxCell::Init() {
    const Ref<GameObjectInventory> inventory = Object().Get<GameObjectInventory>();
    text = inventory ? inventory->GetComponent<LocalizationText>(0) : Object().Get<LocalizationText>();
    return UIComboBoxCell::Init();
}

void UITextComboBoxCell::SetCell(const ListItem& item) {
    if (const auto* id = std::get_if<int32_t>(&item)) text->SetId(*id);
    if (const auto* string = std::get_if<std::string>(&item)) text->SetText(*string);
    UIComboBoxCell::SetCell(item);
}

} // namespace varno
