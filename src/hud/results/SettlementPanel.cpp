#include "hud/results/SettlementPanel.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/player/FakePlayerManager.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "core/objects/DelayHide.h"
#include "core/text/NumericStringManager.h"
#include "data/Outfit.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "engine/platform/Input.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/HudHooks.h"
#include "hud/notices/BattleKillNotifyCell.h"
#include "hud/notices/BattleKillNotifyInfo.h"
#include "hud/results/BattlePlayerInfoWidgetGroup.h"
#include "hud/results/BattleRewardPop.h"
#include "hud/results/SettlementComplainPanel.h"
#include "protocol/AdaptUtility.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Funnel.h"
#include "ui/text/LocalizationText.h"
#include "view/sound/SoundManager.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <fmt/core.h>

#include <algorithm>

namespace varno {

DESCRIBE(SettlementPanel, UIComponent) {}

namespace {

bool IsHostTeamDead() {
    return std::ranges::none_of(JovUtility::GetTeamMemberIdList(JovUtility::GetHostPlayerId()), [](int32_t uid) {
        const Shared<RemoteFightPlayerPM> member = JovUtility::GetPlayerPm(uid);
        return member && member->playerState != E_PLAYER_ST_DEAD;
    });
}

bool IsAnybodyToWatch() {
    return std::ranges::any_of(JovPlayerManager::instance().TeamMemberList(), [](const Ref<JovPlayerHandle>& member) {
        return member && member->playerEntity() && member->playerEntity()->playerState() != E_PLAYER_ST_DEAD;
    });
}

void SoundOutcome(bool isWin) {
    SoundManager::instance().PlayUISound(
        ResourceManager::instance().GetAudioClip(isWin ? "Notices/victory" : "Notices/defeat"));
}

// 0 where there are no words for it.
int32_t TextOfDeath(EDeadCouse cause) {
    using enum EDeadCouse;
    constexpr std::pair<EDeadCouse, int32_t> textIds[] = {{Weapon, 20005},   {Head, 20006},    {PoisonZone, 20008},
                                                          {BombZone, 20012}, {Falling, 20007}, {Explosion, 20005}};
    const auto* found = std::ranges::find(textIds, cause, &std::pair<EDeadCouse, int32_t>::first);
    return found != std::end(textIds) ? found->second : 0;
}

void DescribeDeath(LocalizationText& text, const pb::FightResultDTO& result) {
    pb::KillByType type = result.killby();
    if (type == pb::KILL_BY_VEHICLE_LEAVE) type = pb::KILL_BY_FALLING;
    if (type == pb::KILL_BY_DYING) type = result.weaponrid() < 1 ? pb::KILL_BY_POISON_ZONE : pb::KILL_BY_WEAPON;
    const int32_t textId = TextOfDeath(AdaptUtility::AdaptDeadCause(type, result.ishithead()));
    if (textId == 0) return text.SetText("");

    std::string killerName, weaponName;
    if (type == pb::KILL_BY_WEAPON || type == pb::KILL_BY_EXPLOSION) {
        if (const auto killer = JovUtility::GetPlayerPm(result.whokillyou())) killerName = killer->nickname;
        if (const auto* weapon = ItemDataManager::instance().GetItem(result.weaponrid())) weaponName = weapon->msName;
    }
    text.Format(textId, {killerName, "", weaponName});
}

} // namespace

void SettlementPanel::SetUIObject() {
    watchBtn = Widget(EWidget::WatchBtn);
    complainPanel = AddWidget<SettlementComplainPanel>(EWidget::ComplainPanel);
    memberList = AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::MemberList, ECampType::Host, false);
    OnClick(EWidget::ComplainBtn, [this] { complainPanel->Show(killerId); });
    OnClick(EWidget::ReturnBtn, &SettlementPanel::ReturnToLobby);
    OnClick(EWidget::WatchBtn, &SettlementPanel::Watch);

    const int32_t mode = JovUtility::GetFightMode();
    teamCount = mode == pb::TEAM_4 ? 4 : mode == pb::TEAM_2 ? 2 : 1;
    ShowWeeklyLimit();
    Funnel::ResultOpened();
}

void SettlementPanel::RegisterListener() {
    Listen(EventID::SettlementPanel_Opened, [this] { SetActive(true); });
    Listen(EventID::SettlementPanel_Closed, [this] { SetActive(false); });
    Listen(EventID::SettlementPanel_Complain_Successfully, [this](int32_t uid) {
        if (uid == killerId) Widget(EWidget::ComplainBtn)->SetActive(false);
    });
    Follow(ProxyModelIndex::PlayerPM_advFightRewardCash2, &SettlementPanel::OfferDoubleReward);
    Listen(ProxyModelIndex::PlayerPM_weeklyEarnCash2, &SettlementPanel::ShowWeeklyLimit);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_playerState, &SettlementPanel::SettleIfTeamIsDead);
}

void SettlementPanel::OnShown() {
    constexpr float secondsToStopFiring = 0.8f;
    // "To the lobby" lies where the thumb fires, and the key that did is a pointer's now.
    Object().Child("Shield")->GetOrAdd<DelayHide>()->Enable(secondsToStopFiring);
}

void SettlementPanel::OnFrame() {
    // Over a watched mate the controls are still there, and would keep the pointer, or take it back from a closed map.
    Input::CaptureMouse(false);
    if (IsInitialized()) watchBtn->SetActive(!isWin && !isFinished && IsAnybodyToWatch());
}

void SettlementPanel::ReturnToLobby() {
    SetActive(false);
    EventManager::instance().BroadCast(EventID::CacheFightModeClip_Ready, JovUtility::GetFightMode());
    EventManager::instance().BroadCast(EventID::Settlement_Quit);
}

void SettlementPanel::Watch() {
    SetActive(false);
    EventManager::instance().BroadCast(EventID::Watch_Next_Teammate);
}

// ---- The result

void SettlementPanel::ShowResult() {
    const auto scene = Models().FightScenePM();
    const Shared<const pb::FightResultDTO> result = scene->result;
    const bool inTeam = JovUtility::IsTeamMode();
    cachedRank = result->rank();
    isWin = cachedRank == 1;
    SoundOutcome(isWin);
    killerId = result->whokillyou();
    const bool hasKiller = killerId != JovUtility::GetHostPlayerId() && JovUtility::GetPlayerPm(killerId);
    Widget(EWidget::ComplainBtn)->SetActive(hasKiller);
    Widget<LocalizationText>(EWidget::TitleText)->SetId(isWin ? winTextId : inTeam ? continueTextId : loseTextId);
    ShowCause(*result);
    Widget(EWidget::KillRoot)->SetActive(!inTeam);
    Widget(EWidget::RankRoot)->SetActive(!inTeam);
    watchBtn->SetActive(inTeam && !isWin);
    ShowTeam();

    cachedCash2 = result->cash2();
    cachedExp = result->endexp();
    ShowEarnings();
    OfferDoubleReward();

    ShowNumber(EWidget::KillNumText, result->killcount());
    ShowNumber(EWidget::CurRankText, cachedRank);
    ShowNumber(EWidget::MaxRankText, scene->totalRank + scene->fakePlayerCount / teamCount);
    Widget<Text>(EWidget::AliveTimeText)->SetString(NumericStringManager::GetTime(result->survivaltime()));
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    Widget<Text>(EWidget::PlayerNameText)->SetString(host ? host->name : "");
    Widget<Image>(EWidget::PlayerFlag)->SetSprite(UISpriteUtility::GetNationSprite(Models().PlayerPM()->nation));
    SettleIfTeamIsDead();
}

void SettlementPanel::SettleIfTeamIsDead() {
    if (IsHostTeamDead()) FinalSettle(cachedRank, 0, 0);
}

void SettlementPanel::FinalSettle(int32_t teamRank, int32_t extraSilver, int32_t extraExp) {
    cachedRank = teamRank;
    isFinished = true;
    // His team may have won it without him.
    if (teamRank == 1 && !isWin) SoundOutcome(true);
    isWin = teamRank == 1;
    if (!fakeCount) fakeCount = (FakePlayerManager::instance().miRemain + teamCount - 1) / teamCount;
    watchBtn->SetActive(false);
    Widget(EWidget::RankRoot)->SetActive(true);
    ShowNumber(EWidget::CurRankText, teamRank + *fakeCount);
    Widget<LocalizationText>(EWidget::TitleText)->SetId(isWin ? winTextId : loseTextId);

    cachedCash2 += extraSilver;
    cachedExp += extraExp;
    ShowEarnings();
    ShowTeam();
    EventManager::instance().BroadCast(EventID::Settlement_Ready);
}

void SettlementPanel::ShowNumber(EWidget text, int32_t number) {
    Widget<Text>(text)->SetString(NumericStringManager::GetNumber(number));
}

void SettlementPanel::ShowCause(const pb::FightResultDTO& result) {
    const bool inWords = result.weaponrid() < 1 || result.killby() == pb::KILL_BY_VEHICLE_LEAVE;
    Widget(EWidget::CauseTextRoot)->SetActive(!isWin && inWords);
    Widget(EWidget::CauseRoot)->SetActive(!isWin && !inWords);
    if (isWin) return;
    if (inWords) return DescribeDeath(*Widget<LocalizationText>(EWidget::CauseText), result);
    Lent<BattleKillNotifyInfo> kill(SmartReferencePool::Fetch<BattleKillNotifyInfo>());
    kill->Adapt(result);
    AddWidget<BattleKillNotifyCell>(EWidget::CauseRoot)->SetInfo(std::move(kill));
}

void SettlementPanel::ShowTeam() {
    Widget(EWidget::TeamRoot)->SetActive(JovUtility::IsTeamMode());
    const auto standing = [](const BattlePlayerInfo& info) {
        return std::pair(info.playerId == JovUtility::GetHostPlayerId(), info.killPlayerCount.Value());
    };
    memberList->Sort([&](const BattlePlayerInfo& a, const BattlePlayerInfo& b) { return standing(a) > standing(b); });
    memberList->RefreshWidget(false);
}

// ---- Silver and experience

void SettlementPanel::ShowWeeklyLimit() {
    mvp = Hooks<HudHooks>().getMvp();
    isLimited = Models().FightScenePM()->result->iscash2weeklymax();
    const PlayerPM& player = *Models().PlayerPM();
    const int32_t forAll = StaticDataManager::instance().GetFightSceneConfig()->WeekSilverLimit();
    const int32_t limit = forAll + BonusOfHat(player.hatLevel, player.bestHat).value_or(UpHatInfo()).coinLimitPlus;
    const int32_t extra = ToInteger(static_cast<float>(forAll) * mvp->MaxSilverPlus());
    const int32_t earned = isLimited ? limit + extra : player.weeklyEarnCash2;
    Widget<Text>(EWidget::LimitText)
        ->SetString(extra < 1 ? fmt::format("{}/{}", earned, limit) : fmt::format("{}/{}(+{})", earned, limit, extra));
}

void SettlementPanel::ShowEarnings() {
    ShowNumber(EWidget::ExpCountText, cachedExp);
    if (!mvp || isLimited) return ShowNumber(EWidget::SilverCountText, cachedCash2);

    const auto base = static_cast<float>(cachedCash2 - (hadGetAdvDoubleReward ? cachedCash2UpReward : 0));
    const int32_t ofTheCard = std::min(ToInteger(mvp->EverySilver() * base / (mvp->EverySilver() + 1)), cachedCash2);
    outerCoin = cachedCash2 - ofTheCard;
    if (ofTheCard < 1) return ShowNumber(EWidget::SilverCountText, outerCoin);
    Widget<Text>(EWidget::SilverCountText)->SetString(fmt::format("{}(+{}）", outerCoin, ofTheCard));
}

void SettlementPanel::OfferDoubleReward() {
    const int32_t offer = Models().PlayerPM()->advFightRewardCash2;
    const bool isKnown = hadGetAdvDoubleReward || (offer > 0 && offer == cachedCash2UpReward);
    if (outerCoin == 0 || isKnown) return;
    const bool isGranted = offer == BattleRewardPop::granted;
    if (isGranted && cachedCash2UpReward == 0) {
        if (!BattleRewardPop::IsPaid()) return;
        // He has watched it before he started the game anew.
        cachedCash2UpReward = BattleRewardPop::WorthOfVideo(outerCoin, pb::ADV_VARNO_FIGHT_END_REWARD);
    }
    BattleRewardPop::SetOpenPanel(outerCoin, cachedCash2UpReward, pb::ADV_VARNO_FIGHT_END_REWARD);
    if (cachedCash2UpReward <= 0) return;
    if (isGranted) {
        cachedCash2 += cachedCash2UpReward;
        BattleRewardPop::RememberPaid();
    }
    hadGetAdvDoubleReward = isGranted;
    ShowEarnings();
}

} // namespace varno
