#include "lobby/shell/menu/TFFunctionPanel.h"

#include "hud/settings/SettingPanel.h"
#include "lobby/account/LobbyPersonInfo.h"
#include "lobby/account/SupportPanel.h"
#include "lobby/login/SelectCountry.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/shell/menu/TFFuncToggle.h"

namespace varno {

DESCRIBE(TFFunctionPanel, UIComponent) {}

void TFFunctionPanel::SetUIObject() {
    OnClick(EWidget::ReturnBtn, &TFFunctionPanel::ClickRet);
    AddWidget<TFFuncToggleGroup>(EWidget::ToggleRoot);
    person = AddWidget<LobbyPersonInfo>(EWidget::PersonRoot);
    setting = AddWidget<SettingPanel>(EWidget::Setting);
    country = AddWidget<SelectCountry>(EWidget::Country);
    support = AddWidget<SupportPanel>(EWidget::Support);
    SetActive(false);
}

void TFFunctionPanel::RegisterListener() {
    Listen(openedBy, &TFFunctionPanel::OpenPanel);
    Listen(EventID::TfFuncSelect, &TFFunctionPanel::SelectPanel);
}

void TFFunctionPanel::OpenPanel() {
    if (!Object().Active()) SetPanelType(PanelType::FullScreenPanel);
    SetActive(true);
}

void TFFunctionPanel::SelectPanel(int32_t index) {
    const auto page = static_cast<FunctionType>(index);
    person->SetActive(page == FunctionType::PersonInfo);
    setting->SetActive(page == FunctionType::Setting);
    country->SetActive(page == FunctionType::Country);
    support->SetActive(page == FunctionType::Custom);
    if (page == FunctionType::Country) country->ChangeStateAndInit(SelectCountry::States::Change);
}

void TFFunctionPanel::ClickRet() { ReturnPanelContainer::ReturnAndHide(*this); }

} // namespace varno
