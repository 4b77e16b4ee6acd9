#include "hud/results/BattleRewardPop.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/text/NumericStringManager.h"
#include "data/StaticDataManager.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/Text.h"
#include "hud/results/DoubleRewardPop.h"
#include "hud/results/SettlementPanel.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattleRewardPop, UIComponent) {}

namespace {
constexpr std::string_view paidMatchKey = "MatchOfPaidVideo";

float ShareForVideo(pb::AdvRewardType type) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    return type == pb::ADV_TITAN_FIGHT_END_REWARD ? config->ApocalypseMechSilverPlus()
                                                  : config->BattleRoyaleSilverPlus();
}
} // namespace

void BattleRewardPop::SetOpenPanel(int32_t silver, int32_t& extra, pb::AdvRewardType type) {
    const int32_t offer = Models().PlayerPM()->advFightRewardCash2;
    if (offer == granted) return CreateScreen<DoubleRewardPop>()->SetNum(silver, extra);
    if (offer <= 0) return;
    extra = offer;
    OpenPanel(silver, type);
}

void BattleRewardPop::OpenPanel(int32_t silver, pb::AdvRewardType type) {
    if (type != pb::ADV_TITAN_FIGHT_END_REWARD && type != pb::ADV_VARNO_FIGHT_END_REWARD) return;
    CreateScreen<BattleRewardPop>()->SetNum(silver, ToInteger(ShareForVideo(type) * 100), type);
}

bool BattleRewardPop::IsPaid() {
    return Models().PlayerPM()->advFightRewardCash2 == granted &&
           Preferences::GetString(paidMatchKey) == Models().FightScenePM()->sceneUUId;
}

void BattleRewardPop::RememberPaid() { Preferences::SetString(paidMatchKey, Models().FightScenePM()->sceneUUId); }

int32_t BattleRewardPop::WorthOfVideo(int32_t silver, pb::AdvRewardType type) {
    return ToInteger(static_cast<float>(silver) * ShareForVideo(type));
}

void BattleRewardPop::SetUIObject() {
    OnClick(EWidget::Close, [this] { SetActive(false); });
    OnClick(EWidget::AdvBtn, &BattleRewardPop::WatchVideo);
    SetActive(false);
}

void BattleRewardPop::SetNum(int32_t silver, int32_t percent, pb::AdvRewardType type) {
    constexpr int32_t soMuchMore = 19370;
    Widget<Text>(EWidget::CoinNum)->SetString(NumericStringManager::GetNumber(silver));
    Widget<LocalizationText>(EWidget::UpDesc)->Format(soMuchMore, {percent});
    advType = type;
    AppearLater();
}

void BattleRewardPop::AppearLater() {
    constexpr float timeToRead = 3; // seconds
    Scheduler::Cancel(appearance);
    appearance = Scheduler::Schedule(timeToRead, {this, &BattleRewardPop::Appear});
}

void BattleRewardPop::Appear() {
    // He watches his team meanwhile, or leaves. Who comes back reads first.
    const Ref<SettlementPanel> result = FindScreen<SettlementPanel>();
    const bool isAway = result && !result->IsActive();
    if (std::exchange(wasAway, isAway) || isAway) return AppearLater();
    SetActive(AdmobCtrl::instance().IsRewardVideoReady());
}

void BattleRewardPop::WatchVideo() {
    EventManager& events = EventManager::instance();
    if (advType == pb::ADV_TITAN_FIGHT_END_REWARD) events.BroadCast(EventID::TFX_CLICK_WATCH_ADV_TITAN_FIGHT_END);
    if (advType == pb::ADV_VARNO_FIGHT_END_REWARD) events.BroadCast(EventID::TFX_CLICK_WATCH_ADV_VARNO_FIGHT_END);
    events.BroadCast(EventID::EVT_CLICK_EXTRA_BONUS);
    AdmobCtrl::instance().advGetType = advType;
    AdmobCtrl::instance().PlayRewardVideo();
    SetActive(false);
}

} // namespace varno
