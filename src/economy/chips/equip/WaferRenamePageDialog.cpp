/*
 * Waits hidden or shown for WaferRenamePageDialog_Open_Request, keeps the page that came with it
 * and fills the input with its present name. Confirming renames that page and closes; cancelling
 * just closes.
 */
#include "economy/chips/equip/WaferRenamePageDialog.h"

#include "economy/chips/model/WaferPageInfo.h"
#include "engine/ui/control/InputField.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(WaferRenamePageDialog, UIComponent) {}

bool WaferRenamePageDialog::Init() {
    nameInput = Widget<InputField>(EWidget::InputField);
    OnClick(EWidget::ConfirmBtn, &WaferRenamePageDialog::OnConfirmClicked);
    OnClick(EWidget::CancelBtn, [this] { SetActive(false); });
    return true;
}

void WaferRenamePageDialog::RegisterListener() {
    Listen(EventID::WaferRenamePageDialog_Open_Request, &WaferRenamePageDialog::OnOpenRequest);
}

void WaferRenamePageDialog::OnOpenRequest(const Shared<WaferPageInfo>& page) {
    // A request without a page changes nothing, neither the kept page nor what is on screen.
    if (!page) return;
    pageInfo = page;
    SetActive(true);
    nameInput->SetText(page->DisplayName());
}

void WaferRenamePageDialog::OnConfirmClicked() {
    // Relies on OnOpenRequest having stored a page before the button is pressed.
    pageInfo->Rename(nameInput->Text());
    SetActive(false);
}

} // namespace varno
