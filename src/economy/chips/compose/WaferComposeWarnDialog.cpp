/*
 * Holds one question at a time: OnWarn stores its type and shows the part that fits, and both
 * buttons end in Reply, which sends the type back with the answer.
 */
#include "economy/chips/compose/WaferComposeWarnDialog.h"

#include "core/events/EventManager.h"
#include "ui/widget/MultiToggle.h"

namespace varno {

DESCRIBE(WaferComposeWarnDialog, UIComponent) {}

bool WaferComposeWarnDialog::Init() {
    toggle = AddWidget<MultiToggle>(EWidget::Toggle);
    OnClick(EWidget::ConfirmBtn, [this] { Reply(true, toggle->Value() != 0); });
    OnClick(EWidget::CancelBtn, &WaferComposeWarnDialog::Cancel);
    return true;
}

void WaferComposeWarnDialog::RegisterListener() { Listen(EventID::WaferCompose_Warn, &WaferComposeWarnDialog::OnWarn); }

void WaferComposeWarnDialog::OnWarn(EWaferComposeWarnType type) {
    warnType = type;
    Widget(EWidget::QualityRoot)->SetActive(warnType == EWaferComposeWarnType::Quality);
    Widget(EWidget::LevelRoot)->SetActive(warnType == EWaferComposeWarnType::Level);
    // A tick from the last question must not count for this one.
    toggle->SetValue(0);
    SetActive(true);
}

void WaferComposeWarnDialog::Cancel() {
    // Without the check a closed dialog would answer a question again.
    if (IsActive()) Reply(false, false);
}

void WaferComposeWarnDialog::Reply(bool isConfirmed, bool skip) {
    // Closed before the answer goes out, so that a question raised in response is not hidden
    // again.
    SetActive(false);
    EventManager::instance().BroadCast(EventID::WaferCompose_Warn_Reply, warnType, isConfirmed, skip);
}

} // namespace varno
