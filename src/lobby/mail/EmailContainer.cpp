#include "lobby/mail/EmailContainer.h"

#include "lobby/LobbyEvents.h"
#include "lobby/mail/AllEmailModel.h"
#include "lobby/mail/EmailBoxes.h"
#include "lobby/mail/EmailCell.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/RewardRequests.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/window/MessageBox.h"

namespace varno {

namespace {
constexpr int32_t nothingToClaimTextId = 16066, nothingToDeleteTextId = 16067, reallyDeleteTextId = 16068;
} // namespace

DESCRIBE(EmailContainer, UIComponent) {}

void EmailContainer::SetUIObject() {
    grid = AddGrid<EmailCell>(EWidget::MailList);
    viewBox = AddWidget<EmailMainWithoutCoins>(EWidget::MessageBox1);
    rewardBox = AddWidget<EmailMainWithCoins>(EWidget::MessageBox);
    OnClick(EWidget::BtnBack, &EmailContainer::ClosePanel);
    OnClick(EWidget::BtnReceive, &EmailContainer::ReceiveAll);
    OnClick(EWidget::BtnDel, &EmailContainer::DeleteAll);
    // The server would not hear of it, and the mails would be back.
    Widget(EWidget::BtnDel)->SetActive(false);
    SetActive(false);
}

void EmailContainer::RegisterListener() {
    Listen(openedBy, &EmailContainer::OpenMailPanel);
    Listen(EventID::MailBox_Closed, &EmailContainer::Refress);
    Listen(EventID::MailCellSelected, &EmailContainer::OnEmailCellSeleceted);
    Listen(EventID::MailRewardShow, &EmailContainer::OnMailRewardShow);
    Listen(EventID::MailRewardGet, [this] { rewardBox->ShowNext(); });
}

void EmailContainer::Refress() {
    const AllEmailModel& mails = AllEmailModel::GetInstance();
    grid->Refresh(mails.GetAllElement());
    Widget(EWidget::NoMail)->SetActive(mails.GetAllElementCount() == 0);
}

void EmailContainer::SetActive(bool isActive) {
    if (!isActive) {
        viewBox->SetActive(false);
        rewardBox->SetActive(false);
    }
    UIComponent::SetActive(isActive);
    if (isActive) Refress();
}

void EmailContainer::OpenMailPanel() {
    if (!Object().Active()) SetPanelType(PanelType::SecondaryPanel);
    SetActive(true);
}

void EmailContainer::ClosePanel() {
    ReturnPanelContainer::ReturnAndHide(*this);
    AllEmailModel::GetInstance().Tell();
}

void EmailContainer::OnEmailCellSeleceted(const Ref<EmailCell>& cell) {
    cell->emailInfo->hasReadIt = true;
    cell->Refress();
    viewBox->Show(cell->emailInfo);
}

void EmailContainer::OnMailRewardShow() {
    viewBox->SetActive(false);
    rewardBox->Show({viewBox->info});
    AllEmailModel::GetInstance().Remove({viewBox->info});
}

void EmailContainer::ReceiveAll() {
    const AllEmailModel::Mails mails = AllEmailModel::GetInstance().GetAllRewardEmails();
    if (mails.empty()) MessageBox::Tell(nothingToClaimTextId);
    for (const Shared<EmailInfo>& mail : mails) GainRewardMail(mail->uid);
    rewardBox->Show(mails);
    AllEmailModel::GetInstance().Remove(mails);
}

void EmailContainer::DeleteAll() {
    const AllEmailModel::Mails mails = AllEmailModel::GetInstance().GetDeleteEmails();
    if (mails.empty()) {
        MessageBox::Tell(nothingToDeleteTextId);
    } else {
        MessageBox::Show(MessageBox::notice, reallyDeleteTextId, EMsgBtnType::Confirm,
                         {this, [mails] { AllEmailModel::GetInstance().Remove(mails); }}, EMsgBtnType::Cancel, {});
    }
}

} // namespace varno
