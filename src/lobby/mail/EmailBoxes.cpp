#include "lobby/mail/EmailBoxes.h"

#include "core/events/EventManager.h"
#include "engine/platform/WebPage.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/mail/AllEmailModel.h"
#include "net/session/requests/RewardRequests.h"
#include "ui/UICell.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"
#include "ui/widget/UIImage.h"

namespace varno {

namespace {

class EmailRewardCell final : public UICell {
public:
    enum class EWidget { icon, count, iconFlag };

    void SetCell(const ListItem& item) override {
        const Shared<LocalReward> reward = item.Record<LocalReward>();
        Widget<Text>(EWidget::count)->SetString(std::to_string(reward->num));
        SetSpriteByItemRid(Widget<UIImage>(EWidget::icon), reward->GetUniqueID());
        SetSpriteByItemRid(Widget<Image>(EWidget::iconFlag), reward->GetUniqueID());
    }
};

DESCRIBE(EmailRewardCell, UICell) {}

} // namespace

DESCRIBE(EmailMainWithoutCoins, UIComponent) {}
DESCRIBE(EmailMainWithCoins, UIComponent) {}

void EmailMainWithoutCoins::SetUIObject() {
    rewards = AddGrid<EmailRewardCell>(EWidget::ItemList);
    OnClick(EWidget::BtnConfirm, &EmailMainWithoutCoins::RecieveReward);
    OnClick(EWidget::BtnLink, &EmailMainWithoutCoins::LinkToURL);
    OnClick(EWidget::BtnDelete, &EmailMainWithoutCoins::DeleteEmail);
    OnClick(EWidget::Close, [this] { SetActive(false); });
    SetActive(false);
}

void EmailMainWithoutCoins::Show(const Shared<EmailInfo>& mail) {
    info = mail;
    SetActive(true);
    Widget<Text>(EWidget::top)->SetString(mail->Title());
    Widget<Text>(EWidget::Content)->SetString(mail->Desc());
    rewards->Refresh(mail->reward);
    Widget(EWidget::BtnConfirm)->SetActive(mail->type == EmailInfo::Type::Attachment);
    Widget(EWidget::BtnDelete)->SetActive(mail->type == EmailInfo::Type::Plain);
    Widget(EWidget::BtnLink)->SetActive(mail->button.has_value());
    if (mail->button) Widget<LocalizationText>(EWidget::LinkText)->SetId(mail->button->rid);
}

void EmailMainWithoutCoins::RecieveReward() {
    EventManager::instance().BroadCast(EventID::MailRewardShow, Ref<EmailMainWithoutCoins>(this));
    GainRewardMail(info->uid);
}

void EmailMainWithoutCoins::LinkToURL() {
    if (!info->button->url.empty()) engine::WebPage::Open(info->button->url);
}

// To the server a notice is a mail whose goods are taken.
void EmailMainWithoutCoins::DeleteEmail() {
    GainRewardMail(info->uid);
    AllEmailModel::GetInstance().Remove({info});
    SetActive(false);
}

void EmailMainWithCoins::SetUIObject() {
    rewards = AddGrid<EmailRewardCell>(EWidget::ItemList);
    OnClick(EWidget::BtnConfirm,
            [this] { EventManager::instance().BroadCast(EventID::MailRewardGet, Ref<EmailMainWithCoins>(this)); });
    OnClick(EWidget::Close, [this] { SetActive(false); });
    SetActive(false);
}

void EmailMainWithCoins::Show(std::vector<Shared<EmailInfo>> mails) {
    emailsWithCoins = std::move(mails);
    ShowNext();
}

void EmailMainWithCoins::ShowNext() {
    SetActive(!emailsWithCoins.empty());
    if (emailsWithCoins.empty()) return;
    rewards->Refresh(emailsWithCoins.front()->reward);
    emailsWithCoins.erase(emailsWithCoins.begin());
}

} // namespace varno
