/*
 * Shows the held supply with three choices: fight with it, buy another, or watch a video for
 * another. SendAdvMessge is the common way to ask for a supply and serves the other offer and the
 * gold button too. The free button as a whole follows the server's toggle, while its two faces,
 * ready and waiting, follow the state of the video in each frame.
 */
#include "economy/supply/AdvSupplyPanel.h"

#include "core/objects/DelayHide.h"
#include "economy/supply/AbvBuyComponent.h"
#include "economy/supply/AdvSupplyContainer.h"
#include "economy/supply/AdvVarnoComponent.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/LobbyEvents.h"
#include "net/session/requests/RewardRequests.h"
#include "protocol/models/AdvPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "ui/window/WaitingWidget.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(AdvSupplyPanel, UIComponent) {}

// Both tests rely on the modes of a family having consecutive values, ends included.
bool AdvSupplyPanel::IsVarnoModel(int32_t mode) { return mode >= pb::SOLO && mode <= pb::TEAM_4; }
bool AdvSupplyPanel::IsTitanModel(int32_t mode) { return mode >= pb::TITAN_TEAM && mode <= pb::FISH_TITAN_TEAM; }

void AdvSupplyPanel::SendAdvMessge(pb::FightMode mode, bool useCash) {
    const bool titan = IsTitanModel(mode);
    // Modes without supplies end here, before anything is announced or asked for.
    if (!titan && !IsVarnoModel(mode)) return;
    // Sent before the request, so that the badge of this mode has marked itself when the answer
    // changes the player's field.
    EventManager::instance().BroadCast(EventID::FightModeWatchTheAdv, mode);
    if (useCash) return titan ? GainAdvTitanFightSupply(true) : GainAdvVarnoFightSupply(true);
    // Set before the video starts, because PlayRewardVideo is not told what the reward is for.
    AdmobCtrl::instance().advGetType = titan ? pb::ADV_TITAN_SUPPLY : pb::ADV_VARNO_SUPPLY;
    AdmobCtrl::instance().PlayRewardVideo();
}

bool AdvSupplyPanel::SupplyToggle() { return Models().AdvPM()->advData->supplytoggle(); }

void AdvSupplyPanel::SetUIObject() {
    held = AddWidget<AdvVarnoComponent>(EWidget::Varno);
    buyBtn = AddWidget<AbvBuyComponent>(EWidget::BtnBuy);
    freeObj = Widget(EWidget::FreeObj);
    waitingObj = Widget(EWidget::WaitingObj);
    // Turns from the start; OnFrame merely shows or hides it.
    AddWidget<WaitingWidget>(EWidget::WaitingObj)->StartRotate();
    OnClick(EWidget::BtnFree, &AdvSupplyPanel::ClickFree);
    OnClick(EWidget::BtnFight, &AdvSupplyPanel::ClickFight);
    OnClick(EWidget::Close, [this] { SetActive(false); });
    SetActive(false);
    RewardLimit();
}

void AdvSupplyPanel::RegisterListener() {
    Listen(openedBy, &AdvSupplyPanel::OpenPanel);
    Follow(ProxyModelIndex::AdvPM_advData, &AdvSupplyPanel::RewardLimit);
    // Another finger may have started the match without it.
    Listen(ProxyModelIndex::PlayerPM_status, [this] {
        if (JovUtility::IsPlayerQueued()) SetActive(false);
    });
}

void AdvSupplyPanel::OpenPanel(pb::FightMode mode, const Shared<AdvSupply>& supply) {
    fightMode = mode;
    // The supply must not be null here. AdvFacedComponent hides the supply icon when there is
    // none, and tests the supply before it opens the panel by itself.
    held->fressUI(*supply);
    buyBtn->fressUI(mode, *this);
    SetActive(true);
}

void AdvSupplyPanel::ShieldButtons() { DelayHide::ShieldUntilNoticed(*Widget(EWidget::Shield)); }

// Governs the whole button, whereas OnFrame swaps what is seen inside it.
void AdvSupplyPanel::RewardLimit() { Widget(EWidget::BtnFree)->SetActive(SupplyToggle()); }

void AdvSupplyPanel::OnFrame() {
    // Asked in each frame, so a video that loads or runs out while the panel is open changes the
    // button at once.
    const bool ready = AdmobCtrl::instance().IsRewardVideoReady();
    freeObj->SetActive(ready);
    waitingObj->SetActive(!ready);
}

void AdvSupplyPanel::ClickFree() {
    // Without a video the touch asks for nothing and the panel stays open.
    if (AdmobCtrl::instance().IsRewardVideoReady()) {
        SendAdvMessge(fightMode, false);
        SetActive(false);
    }
    // Reports the touch itself, whether or not a video was ready.
    if (IsVarnoModel(fightMode)) EventManager::instance().BroadCast(EventID::TFX_CLICK_WATCH_ADV_VARNO_SUPPLY);
}

void AdvSupplyPanel::ClickFight() {
    EventManager::instance().BroadCast(EventID::ReallyMatchStart, fightMode);
    SetActive(false);
}

} // namespace varno
