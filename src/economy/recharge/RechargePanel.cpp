/*
 * Shows the packs and the gold held, and keeps the list in step with the server by its digest.
 * Opening shows what is at hand and asks for the digest; a digest that differs makes UpdateMd5
 * fetch the list, and the container's RefressRechargeList brings it back to OnListReceived. The
 * waiting panel closes once both digests agree.
 */
#include "economy/recharge/RechargePanel.h"

#include "economy/adverts/LobbyAdvBtn.h"
#include "economy/recharge/RechargeCellPanel.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/MoneyRequests.h"
#include "protocol/models/PlayerPM.h"
#include "protocol/models/ShopPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridContainer.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

class RechargeContainerPanel final : public UIGridContainer<Recharge, RechargeCellPanel> {
    // RechargeCellPanel::Buy broadcasts this event with all offers after it has changed the
    // selection.
    void SetEventID() override { id = EventID::CommonSelected; }
};

DESCRIBE(RechargeContainerPanel, UIComponent) {}
DESCRIBE(RechargePanel, UIComponent) {}

void RechargePanel::SetUIObject() {
    grid = AddWidget<RechargeContainerPanel>(EWidget::GridContainer);
    RechargeContainer::GetInstance().InitContainer();
    AddWidget<LobbyAdvBtn>(EWidget::AdvBtn);
    OnClick(EWidget::BtnBack, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    ShowGoldHeld();
    // Runs the override below, which returns early when hiding, so building the panel fetches no
    // list.
    SetActive(false);
}

void RechargePanel::RegisterListener() {
    Listen(openedBy, &RechargePanel::OpenRechargePanel);
    Listen(EventID::RefressRechargeList, &RechargePanel::OnListReceived);
    Listen(ProxyModelIndex::ShopPM_rechargeDataMD5, &RechargePanel::UpdateMd5);
    Follow(ProxyModelIndex::PlayerPM_rechargeRecord, &RechargePanel::OnFirstRechargeUpdate);
    Follow(ProxyModelIndex::PlayerPM_cash1, &RechargePanel::ShowGoldHeld);
}

// Ends the container's own subscription, which InitContainer made in SetUIObject.
void RechargePanel::RemoveListener() { RechargeContainer::GetInstance().ClearMQWhileClose(); }

void RechargePanel::OpenRechargePanel() {
    if (!IsActive()) SetPanelType(PanelType::TertiaryPanel);
    SetActive(true);
    Refress();
}

void RechargePanel::Refress() { FetchRechargeData(false); }

void RechargePanel::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    if (!isActive) return;
    RefressList();
    UpdateMd5();
}

// An equal digest ends the exchange: the server answers each question for the digest with it.
void RechargePanel::UpdateMd5() {
    // Before the first list cachedMd5 holds nothing, which differs from any string, even an empty
    // one, so that list is fetched in any case.
    if (cachedMd5 != Models().ShopPM()->rechargeDataMD5->md5()) return FetchRechargeData(true);
    WaitingPanel::TryClose(WaitingID::Recarge);
}

// Only now is the digest remembered, so that a list which got lost is asked for again.
void RechargePanel::OnListReceived() {
    // Must come before RefressList, which shows Empty only when a digest is held: a first list
    // without packs would otherwise leave it hidden.
    cachedMd5 = Models().ShopPM()->rechargeDataMD5->md5();
    RefressList();
}

void RechargePanel::RefressList() {
    const RechargeContainer& offers = RechargeContainer::GetInstance();
    grid->RefressCell(offers.GetAllElement());
    Widget(EWidget::Empty)->SetActive(cachedMd5 && offers.GetAllElementCount() == 0);
    OnFirstRechargeUpdate();
}

void RechargePanel::OnFirstRechargeUpdate() {
    const auto bought = std::ssize(*Models().PlayerPM()->rechargeRecord);
    // Compares counts only: with 2 packs recorded and 6 on offer the hint shows, with 6 of 6 it
    // goes. Without offers it is hidden too.
    Widget(EWidget::FirstRecharge)->SetActive(bought < RechargeContainer::GetInstance().GetAllElementCount());
}

void RechargePanel::ShowGoldHeld() {
    Widget<Text>(EWidget::Num)->SetString(std::to_string(Models().PlayerPM()->cash1));
}

void RechargePanel::Close() {
    UIComponent::Close();
    RechargeContainer::GetInstance().ClearConitainer();
}

} // namespace varno
