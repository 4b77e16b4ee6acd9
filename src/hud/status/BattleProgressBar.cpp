/*
 * Counts down a wait of the host on a bar. A start event, a titan acknowledgement or first aid
 * leads to StartProgress, which sets both times and raises JovCommoncmd::isProgressBarRunning, the
 * flag shared with the commands. OnFrame lowers the time, and StopProgress clears the flag, hides
 * the bar and tells the listeners.
 */
#include "hud/status/BattleProgressBar.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/item/ItemDataManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(BattleProgressBar, UIComponent) {}

namespace {

Ref<JovAbstractPlayer> WaitingHost() { return JovEntityManager::instance().GetEntity(JovUtility::GetHostPlayerId()); }

} // namespace

bool BattleProgressBar::Init() {
    fillImage = Widget<Image>(EWidget::FillImage);
    progressText = Widget<Text>(EWidget::ProgressText);
    cancelBtn = Widget(EWidget::CancelBtn);
    descRoot = Widget(EWidget::DescRoot);
    descText = Widget<LocalizationText>(EWidget::DescText);
    OnClick(EWidget::CancelBtn, &BattleProgressBar::OnCancelBtnClick);
    SetActive(false);
    return true;
}

void BattleProgressBar::RegisterListener() {
    Listen(EventID::BattleProgressBar_StartProgress, &BattleProgressBar::OnStartProgress);
    // OnDriveTitanAck takes its duration from here, so this event has to come before the
    // acknowledgement that it belongs to.
    Listen(EventID::HostActor_TitanPrepareTime, [this](float time) { prepareTime = time; });
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_driveTitanAck, &BattleProgressBar::OnDriveTitanAck);
    Listen(ProxyModelIndex::FightPlayerPM_startFirstAid, &BattleProgressBar::OnStartAidUpdate);
    Listen(ProxyModelIndex::FightPlayerPM_useItem_ACK, &BattleProgressBar::OnUseItemStateUpdate);
    Listen(ProxyModelIndex::FightPlayerPM_firstAid_ACK, &BattleProgressBar::OnUseItemStateUpdate);
}

void BattleProgressBar::Close() {
    // Or the next match would begin with his hands full.
    JovCommoncmd::isProgressBarRunning = false;
    UIComponent::Close();
}

// ---- What begins and ends it

void BattleProgressBar::OnStartProgress(EProgressBarType type, int32_t id, float time) {
    // First aid given to the host hides the button, so a bar that he starts himself must bring it
    // back.
    cancelBtn->SetActive(true);
    barType = type;
    SetDesc(barType, id);
    StartProgress(time);
}

void BattleProgressBar::OnDriveTitanAck(const ProxyModelUpdateEvent& change) {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    // The change can concern another player; only the host's own moves this bar.
    if (!host || !change.IsOf(host->uid)) return;
    // A value other than 1 stops the bar whatever kind is running, and the stop events go out even
    // if none is.
    if (host->driveTitanAck != 1) return StopProgress();
    barType = EProgressBarType::SumonTitan;
    StartProgress(prepareTime);
    SetDesc(barType, 0);
}

// Somebody helps the host, who has no say in it.
void BattleProgressBar::OnStartAidUpdate() {
    // No description is written for this wait, and the text of an earlier bar would not fit it.
    descRoot->SetActive(false);
    cancelBtn->SetActive(false);
    StartProgress(static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->FirstAidWaitTime()));
}

void BattleProgressBar::OnUseItemStateUpdate() {
    // The content of the answer is not looked at: its arrival ends the bar. The flag keeps the
    // stop events from going out when nothing runs.
    if (JovCommoncmd::isProgressBarRunning) StopProgress();
}

// The bar stays until the server has answered.
void BattleProgressBar::OnCancelBtnClick() {
    // Only sends the request, with barType to tell what is being cancelled; the flag and the
    // countdown stay as they are.
    if (const Ref<JovAbstractPlayer> host = WaitingHost()) JovCommoncmd::SendCancelBar(*host, barType);
}

// ---- The bar

void BattleProgressBar::StartProgress(float time) {
    // totalTime keeps the starting value as the divisor for the fill, while OnFrame lowers
    // curTime.
    curTime = totalTime = time;
    JovCommoncmd::isProgressBarRunning = true;
    SetActive(true);
}

void BattleProgressBar::StopProgress() {
    JovCommoncmd::isProgressBarRunning = false;
    SetActive(false);
    EventManager::instance().BroadCast(EventID::BattleProgressBar_StopProgress);
    // The zeros stand for points, part of the full health and limit, so a forecast of the supply
    // falls back to nothing.
    EventManager::instance().BroadCast(EventID::BattleMainPanel_SupplyUse_Forecast, 0, 0.0f, 0.0f);
}

// Shows the description only once its text is set. An unknown item, an absent player or another
// type returns early and leaves descRoot as it was.
void BattleProgressBar::SetDesc(EProgressBarType type, int32_t id) {
    if (type == EProgressBarType::UseItem) {
        const ItemDataManager::ItemDataCtx* item = ItemDataManager::instance().GetItem(id);
        if (!item) return;
        descText->Format(UseDescId, {item->msName});
    } else if (type == EProgressBarType::Aid) {
        const Shared<RemoteFightPlayerPM> helped = JovUtility::GetPlayerPm(id);
        if (!helped) return;
        descText->Format(AidDescId, {helped->nickname});
    } else if (type == EProgressBarType::SumonTitan) {
        descText->Format(TitanDescId, {});
    } else {
        return;
    }
    descRoot->SetActive(true);
}

void BattleProgressBar::OnFrame() {
    const Ref<JovAbstractPlayer> host = WaitingHost();
    if (!host || host->playerState() == E_PLAYER_ST_DEAD) return StopProgress();
    curTime -= Time::Delta();
    // The added 1 keeps the last second from reading 0: with exactly 2 seconds left the text is 3.
    progressText->SetString(NumericStringManager::GetNumber(ToInteger(curTime) + 1));
    // With 1.5 of 6 seconds left the bar is a quarter full.
    fillImage->SetFillAmount(Fraction(curTime, totalTime));
    if (curTime < 0) StopProgress();
}

} // namespace varno
