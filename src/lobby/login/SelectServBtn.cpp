/*
 * Shows the selected zone's name and an arrow, up while the list is closed and down while open.
 * LoginPanel handles the click and calls SetOpen.
 */
#include "lobby/login/SelectServBtn.h"

#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(SelectServBtn, UIComponent) {}

bool SelectServBtn::Init() {
    nameText = Widget<Text>(EWidget::NameText);
    upArrowObj = Widget(EWidget::UpArrow);
    downArrowObj = Widget(EWidget::DownArrow);
    OnClick(Object(), EventID::LoginPanel_SelectServBtn_Clicked);
    SetOpen(false);
    return true;
}

void SelectServBtn::SetOpen(bool open) {
    upArrowObj->SetActive(!open);
    downArrowObj->SetActive(open);
}

} // namespace varno
