/*
 * Shows the offer of a paid video and decides when its button is there. Five flags, for the
 * server's offer, a ready video, the number left, the host's wish and the pause, are set
 * separately, and SetEnableFlag shows the button only while all of them are on. Changes in AdvPM
 * arrive through the listeners, while UpdateFloat polls the clock and the video. A click goes
 * through ErrorToExpect before anything is played.
 */
#include "economy/adverts/LobbyAdvBtn.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/settings/SettingManager.h"
#include "core/text/FormatText.h"
#include "core/text/NumericStringManager.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "engine/base/Numbers.h"
#include "engine/ui/Text.h"
#include "net/session/requests/RewardRequests.h"
#include "protocol/models/AdvPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "services/Analytics.h"
#include "ui/window/MessageBox.h"

#include "common_generated.h"
#include "varno_pb.pb.h"

#include <cmath>

namespace varno {

namespace {

constexpr int32_t LeftTextId = 19331;
// The server's errors: none left today, no offer any more, and a pause.
constexpr int32_t LimitMsgId = 127, CloseMsgId = 125, PauseMsgId = 2027;
constexpr float CheckAdvReadyInterval = 5;

float SecondsToNextVideo() { return JovUtility::GetLeftSeconds(Models().AdvPM()->advNextTime); }

} // namespace

DESCRIBE(LobbyAdvBtn, UIComponent) {}

bool LobbyAdvBtn::Init() {
    OnClick(EWidget::Btn, &LobbyAdvBtn::OnClicked);
    UpdateLeftTime();
    UpdateReward();
    FetchAdvData();
    // These two hold until the host or a pause says otherwise. The flags for the offer, the video
    // and the number left start off, so the button waits for those.
    SetEnableFlag(FinalVisible, true);
    SetEnableFlag(Cd, true);
    return true;
}

void LobbyAdvBtn::RegisterListener() {
    Follow(ProxyModelIndex::AdvPM_advDailyCount, &LobbyAdvBtn::UpdateReward);
    Follow(ProxyModelIndex::AdvPM_advNextTime, &LobbyAdvBtn::UpdateLeftTime);
    Follow(ProxyModelIndex::AdvPM_advData, &LobbyAdvBtn::OnAdvDataUpdate);
    Listen(ProxyModelIndex::AdvPM_advResultTrigger, &LobbyAdvBtn::OnAdvResultUpdate);
    Listen(ESettingType::Language, &LobbyAdvBtn::UpdateReward);
    Listen(EventID::MsgBox_MessageListener_Opened, [](int32_t error) {
        // Either error means that the terms known here no longer fit, so they are fetched again. A
        // pause needs no new terms, as its end is followed by the clock.
        if (error == LimitMsgId || error == CloseMsgId) FetchAdvData();
    });
}

void LobbyAdvBtn::SetEnableFlag(EEnableFlag flag, bool value) {
    // SetActive runs only when a flag really changes, though some callers come here every frame.
    if (enableFlags[flag] == value) return;
    enableFlags[flag] = value;
    SetActive(enableFlags.all());
}

void LobbyAdvBtn::SetHideInCd(bool hide) {
    hideInCd = hide;
    // Once hideInCd is off, RefreshLeftTimeText no longer touches Cd. Without setting it here, a
    // button hidden during a pause would stay hidden.
    hide ? UpdateLeftTime() : SetEnableFlag(Cd, true);
}

void LobbyAdvBtn::OnAdvDataUpdate() {
    const pb::AdvDataDTO& terms = *Models().AdvPM()->advData;
    // Both numbers must be in place before UpdateReward, which shows them.
    maxCount = terms.dailylimit();
    rewardCount = terms.count();
    UpdateReward();
    SetEnableFlag(Proxy, terms.toggle());
}

void LobbyAdvBtn::UpdateReward() {
    // With a limit of 5 and 3 watched, 2 are left and the flag is on; at 5 watched it goes off.
    const int32_t left = maxCount - Models().AdvPM()->advDailyCount;
    Widget<Text>(EWidget::RewardCountText)->SetString(std::to_string(rewardCount));
    const auto language = SettingManager::instance().GetEnum<I18NType>(ESettingType::Language);
    const std::string label(StaticDataManager::instance().GetLocalizationText(LeftTextId, language));
    Widget<Text>(EWidget::LeftText)->SetString(FormatText("{0} {1}", label, left));
    SetEnableFlag(LimitCount, left > 0);
    // The last one may have been paid, and the next be there.
    curCheckTime = CheckAdvReadyInterval;
}

void LobbyAdvBtn::UpdateLeftTime() {
    leftTime = SecondsToNextVideo();
    RefreshLeftTimeText();
}

void LobbyAdvBtn::RefreshLeftTimeText() {
    const bool pauses = leftTime > 0;
    Widget(EWidget::EnableRoot)->SetActive(!pauses);
    Widget(EWidget::TimeText)->SetActive(pauses);
    if (hideInCd) SetEnableFlag(Cd, !pauses);
    // Rounded up, so 12.3 shows as 13 and the last second of a pause as 1, not 0.
    const int32_t seconds = engine::ToInteger(std::ceil(leftTime));
    // The text is written once per shown second, not every frame. Outside a pause preTime is left
    // alone, as the text is hidden then.
    if (!pauses || std::exchange(preTime, seconds) == seconds) return;
    Widget<Text>(EWidget::TimeText)->SetString(NumericStringManager::GetTime(seconds));
}

void LobbyAdvBtn::UpdateFloat(float deltaTime) {
    // Read from the clock again instead of subtracting deltaTime, so that it can't drift. Once the
    // pause is over this rests until advNextTime changes.
    if (leftTime > 0) UpdateLeftTime();
    curCheckTime += deltaTime;
    if (curCheckTime < CheckAdvReadyInterval) return;
    // Keeps the remainder: 5.02 goes on from 0.02.
    curCheckTime -= CheckAdvReadyInterval;
    SetEnableFlag(AdvSystem, AdmobCtrl::instance().IsRewardVideoReady());
}

int32_t LobbyAdvBtn::ErrorToExpect() const {
    if (!enableFlags[Proxy]) return CloseMsgId;
    if (!enableFlags[LimitCount]) return LimitMsgId;
    // Whatever else keeps the button away counts as a pause too. With the offer on, 2 left and no
    // pause, but no video ready, the result is still PauseMsgId.
    return SecondsToNextVideo() > 0 || !enableFlags.all() ? PauseMsgId : 0;
}

void LobbyAdvBtn::OnClickedInTask() {
    // Asked before the click, so that the message fits the state in which the player clicked.
    const int32_t error = ErrorToExpect();
    OnClicked();
    if (error != 0) MessageBox::Tell(Row(StaticDataManager::instance().errorInfoMap.Get(error))->TextId());
}

void LobbyAdvBtn::OnClicked() {
    // Goes out for refused clicks as well.
    EventManager::instance().BroadCast(EventID::TFX_CLICK_WATCH_ADV_GOLD);
    if (ErrorToExpect() != 0) return;
    AdmobCtrl::instance().advGetType = pb::ADV_REWARD_NONE;
    AdmobCtrl::instance().PlayRewardVideo();
    Analytics::Event("ClickAd");
    // The flag is shared by all these buttons and cleared here, so one wrong payment leads to one
    // fetch, after the next video is started.
    if (std::exchange(needSendFetch, false)) FetchAdvData();
}

void LobbyAdvBtn::OnAdvResultUpdate() {
    const pb::GoodsExchangePackDTO& reward = *Models().AdvPM()->advResultTrigger;
    // Only a reward of exactly one kind of goods can be compared with the promise. If 50 were
    // promised and 60 paid, the next accepted click fetches the terms.
    if (reward.goods_size() != 1) return;
    if (reward.goods(0).count() != rewardCount) needSendFetch = true;
    Analytics::Event("AdReward");
}

} // namespace varno
