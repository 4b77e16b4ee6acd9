/*
 * Shows the privacy terms and sends the player's answer to the server. Agreeing needs both boxes
 * ticked; withdrawing goes through a second question in popContain. OpenPravicyCheck picks the
 * buttons by the consent held in PlayerPM, and UnpdateGDRP turns that consent into the next game
 * state.
 */
#include "lobby/login/PrivacyPanel.h"

#include "common_generated.h"
#include "data/StaticDataManager.h"
#include "game/states/GameManager.h"
#include "lobby/login/LoginState.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/requests/AccountRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(PrivacyPanel, UIComponent) {}

// Without host information the player counts as outside Europe, and the panel isn't shown.
bool PrivacyPanel::IsFromEurope() {
    const Shared<HostInfo>& host = JovLobbyClient::instance().hostInfo();
    return host && host->isFromEUROPA;
}

void PrivacyPanel::OpenPravicyCheck(const Ref<PrivacyPanel>& panel) {
    if (!IsFromEurope()) return;
    panel->SetOpenType(Models().PlayerPM()->confirmGDRP);
    panel->SetActive(true);
}

void PrivacyPanel::SetUIObject() {
    popContain = Widget(EWidget::PopContain);
    agreeBtn = Widget<Button>(EWidget::AgreeBtn);
    OnClick(EWidget::AgeBtn, [this] { Tick(isAgeOK); });
    OnClick(EWidget::ConfirmBtn, [this] { Tick(isConfirmOK); });
    OnClick(EWidget::AgreeBtn, [] { ConfirmGDRP(); });
    OnClick(EWidget::CloseBtn, [this] { SetActive(false); });
    // Only opens the question. Nothing is sent until it is confirmed in ClickPopConfirm.
    OnClick(EWidget::CancelBtn, [this] { popContain->SetActive(true); });
    OnClick(EWidget::PopCancelBtn, [this] { popContain->SetActive(false); });
    OnClick(EWidget::PopConfirmBtn, &PrivacyPanel::ClickPopConfirm);
    InitData();
    SetActive(false);
}

void PrivacyPanel::RegisterListener() { Listen(ProxyModelIndex::PlayerPM_confirmGDRP, &PrivacyPanel::UnpdateGDRP); }

void PrivacyPanel::InitData() {
    popContain->SetActive(false);
    // Fits the two boxes, which begin unticked. Tick is what enables the button later.
    agreeBtn->SetInteractable(false);
    const Row<fbs::Privacy> terms = StaticDataManager::instance().GetPrivacy();
    // Without a row for the terms, the texts stay as the prefab has them.
    if (!terms) return;
    Widget<LocalizationText>(EWidget::TitleText)->SetText(TextOf(terms->Title()));
    Widget<LocalizationText>(EWidget::TermsText)->SetText(WithLineBreaks(TextOf(terms->Txt())));
}

void PrivacyPanel::SetOpenType(bool isConfirm) {
    Widget(EWidget::CloseBtn)->SetActive(isConfirm);
    Widget(EWidget::CancelBtn)->SetActive(isConfirm);
    Widget(EWidget::ConfirmContain)->SetActive(!isConfirm);
}

// Takes the box by reference, so one method serves both. With only the age ticked the button stays
// disabled, and unticking either box disables it again.
void PrivacyPanel::Tick(bool& box) {
    box = !box;
    agreeBtn->SetInteractable(isAgeOK && isConfirmOK);
}

void PrivacyPanel::ClickPopConfirm() {
    RejectGDRP();
    popContain->SetActive(false);
    SetActive(false);
}

void PrivacyPanel::UnpdateGDRP() {
    if (!IsFromEurope()) return;
    if (Models().PlayerPM()->confirmGDRP) {
        SetActive(false);
        return GameManager::instance().ChangeState(EStateType::LobbyState);
    }
    // Must be set before the state changes: LoginState then leaves out the notice, and LoginPanel
    // logs in by itself. That login waits until the link closed here is offline.
    LoginState::AutoLogin = true;
    JovLobbyClient::instance().Close();
    GameManager::instance().ChangeState(EStateType::LoginState);
}

} // namespace varno
