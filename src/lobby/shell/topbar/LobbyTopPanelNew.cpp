/*
 * Sets up the hosted widgets and the buttons, then draws the flag and fetches the mails once.
 * After that events drive it: the flag follows the player's nation, and a changed digest in the
 * mail model fetches the mails again. Other panels use events to hide the corners or to switch the
 * touch mask.
 */
#include "lobby/shell/topbar/LobbyTopPanelNew.h"

#include "core/events/EventManager.h"
#include "data/UISpriteUtility.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/MoneyTopPanel.h"
#include "engine/ui/Image.h"
#include "lobby/friends/FriendRootPanel.h"
#include "lobby/mail/EmailContainer.h"
#include "lobby/mail/EmailRoot.h"
#include "lobby/match/MatchWidget.h"
#include "lobby/shell/topbar/HeadShotPanel.h"
#include "lobby/shell/topbar/WifiPanel.h"
#include "net/session/requests/RewardRequests.h"
#include "protocol/models/MailDataPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"
#include "ui/Screens.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(LobbyTopPanelNew, UIComponent) {}

void LobbyTopPanelNew::SetUIObject() {
    AddWidget<HeadShotPanel>(EWidget::NameText);
    AddWidget<MatchWidget>(EWidget::MatchRoot);
    AddWidget<MoneyTopPanel>(EWidget::MoneyContain);
    AddWidget<EmailRoot>(EWidget::MailBtn);
    AddWidget<FriendRootPanel>(EWidget::FriendBtn);
    AddWidget<WifiPanel>(EWidget::WifiRoot);

    OnClick(EWidget::ChooseFlagBtn, &LobbyTopPanelNew::OnChooseFlagBtnClicked);
    OnClick(EWidget::MailBtn, &LobbyTopPanelNew::OnMailBtnClicked);
    OnClick(EWidget::RechargeAdd, &LobbyTopPanelNew::OpenRechargePanel);

    UpdateFlag();
    FetchRewardMailData();
}

void LobbyTopPanelNew::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_nation, &LobbyTopPanelNew::UpdateFlag);
    Listen(ProxyModelIndex::MailDataPM_rewardMailDataMD5, &LobbyTopPanelNew::UpdateMailsMD5);
    Listen(EventID::LobbyTopHeadShot, &LobbyTopPanelNew::ChangeHeadShot);
    Listen(EventID::LobbyTopPanel_MaskOpen, [this] { Widget(EWidget::TouchMask)->SetActive(true); });
    Listen(EventID::LobbyTopPanel_MaskClose, [this] { Widget(EWidget::TouchMask)->SetActive(false); });
}

void LobbyTopPanelNew::UpdateFlag() {
    Widget<Image>(EWidget::ChooseFlagBtn)->SetSprite(UISpriteUtility::GetNationSprite(Models().PlayerPM()->nation));
}

void LobbyTopPanelNew::UpdateMailsMD5() {
    const Shared<MailDataPM>& mail = Models().MailDataPM();
    // Without a mail model nothing is remembered, so the first digest to arrive later still counts
    // as the first.
    if (!mail) return;
    const std::string& digest = mail->rewardMailDataMD5->md5();
    // The first one belongs to the list that was fetched at set-up.
    if (mailsCachedMD5 && *mailsCachedMD5 != digest) FetchRewardMailData();
    // Stored after the comparison, on each call that gets this far, so that one change causes one
    // fetch. For the digests A, A, B only the B fetches.
    mailsCachedMD5 = digest;
}

// A panel that covers the root needs the corners for its own title and return button.
void LobbyTopPanelNew::ChangeHeadShot(bool canSee) {
    for (const EWidget part : {EWidget::LeftTop, EWidget::FriendBtn, EWidget::MailBtn}) Widget(part)->SetActive(canSee);
    // The mask goes off whether the corners are shown or hidden, so one that was opened earlier
    // does not outlast the change.
    Widget(EWidget::TouchMask)->SetActive(false);
}

void LobbyTopPanelNew::OnChooseFlagBtnClicked() {
    // If the check answers true, the click ends here and the country event is not sent.
    if (FriendRootPanel::MatchCheckMessageShow()) return;
    EventManager::instance().BroadCast(EventID::TfCountryOpen);
}

void LobbyTopPanelNew::OnMailBtnClicked() {
    // Compares the digest once more before the screen opens, so a change that has not been handled
    // yet is fetched now.
    UpdateMailsMD5();
    OpenScreen<EmailContainer>();
    EventManager::instance().BroadCast(EventID::TFX_CLICK_MAIL_UI);
}

void LobbyTopPanelNew::OpenRechargePanel() {
    CashCheckTools::OpenRechargePanel();
    Analytics::Event("ClickCharge");
}

} // namespace varno
