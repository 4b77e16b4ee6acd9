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

void WaferComposeWarnDialog::OnWarn(int32_t type) {
    warnType = static_cast<EWaferComposeWarnType>(type);
    Widget(EWidget::QualityRoot)->SetActive(warnType == EWaferComposeWarnType::Quality);
    Widget(EWidget::LevelRoot)->SetActive(warnType == EWaferComposeWarnType::Level);
    toggle->SetValue(0);
    SetActive(true);
}

void WaferComposeWarnDialog::Cancel() {
    if (IsActive()) Reply(false, false);
}

void WaferComposeWarnDialog::Reply(bool isConfirmed, bool skip) {
    SetActive(false);
    const auto type = static_cast<int32_t>(warnType);
    EventManager::instance().BroadCast(EventID::WaferCompose_Warn_Reply, type, isConfirmed, skip);
}

} // namespace varno
