/*
 * Runs the offer for a player without a supply. SetUIObject fills the shared supply container,
 * OpenPanel picks texts and list by the family of the mode, and the buttons lead to a video, a
 * purchase or straight into the match. While it is open, a queued match or a newly arrived supply
 * closes it. Close empties the container again.
 */
#include "economy/supply/AdvNoSupplyPanel.h"

#include "core/events/EventManager.h"
#include "economy/supply/AbvBuyComponent.h"
#include "economy/supply/AdvSupplyContainer.h"
#include "economy/supply/AdvSupplyPanel.h"
#include "economy/supply/SupplyTexts.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/shell/rewards/AdvSupplyCell.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"
#include "ui/list/UIGridContainer.h"
#include "ui/text/LocalizationText.h"

#include "varno_pb.pb.h"

namespace varno {

class AdvSupplyContainPanel final : public UIGridContainer<AdvSupply, AdvSupplyCell> {};

DESCRIBE(AdvSupplyContainPanel, UIComponent) {}
DESCRIBE(AdvNoSupplyPanel, UIComponent) {}

void AdvNoSupplyPanel::SetUIObject() {
    // Comes first, since OpenPanel only reads the lists and does not build them.
    AdvSupplyContainer::GetInstance().InitContainer();
    contain = AddWidget<AdvSupplyContainPanel>(EWidget::Contain);
    buyBtn = AddWidget<AbvBuyComponent>(EWidget::BtnBuy);
    OnClick(EWidget::BtnFree, &AdvNoSupplyPanel::ClickFree);
    OnClick(EWidget::BtnFight, &AdvNoSupplyPanel::ClickFight);
    OnClick(EWidget::Close, &AdvNoSupplyPanel::ClickClose);
    // Built hidden; the openedBy event brings it up.
    SetActive(false);
}

void AdvNoSupplyPanel::RegisterListener() {
    Listen(openedBy, &AdvNoSupplyPanel::OpenPanel);
    Listen(EventID::AdvRewardReady, [this] { Widget(EWidget::BtnFree)->SetActive(true); });
    // Another finger may have started a match.
    Listen(ProxyModelIndex::PlayerPM_status, [this] {
        // Without the IsActive test a hidden panel would broadcast AdvNoSupply_Closed at each such
        // change of status.
        if (IsActive() && JovUtility::IsPlayerQueued()) ClickClose();
    });
    // On a slow link he may have asked for one already.
    Listen(ProxyModelIndex::PlayerPM_advSupplyRId, [this] {
        // Each family has its own field. A titan supply that arrives during a solo offer leaves
        // that offer open, and the other way round.
        if (IsActive() && AdvSupplyPanel::IsVarnoModel(fightMode)) ClickClose();
    });
    Listen(ProxyModelIndex::PlayerPM_advSupplyBuffRId, [this] {
        if (IsActive() && AdvSupplyPanel::IsTitanModel(fightMode)) ClickClose();
    });
}

void AdvNoSupplyPanel::Close() {
    UIComponent::Close();
    AdvSupplyContainer::GetInstance().ClearConitainer();
}

void AdvNoSupplyPanel::OpenPanel(pb::FightMode mode) {
    using namespace SupplyTexts;
    fightMode = mode;
    const AdvSupplyContainer& supplies = AdvSupplyContainer::GetInstance();
    // A mode of neither family keeps the texts and cells of the last opening.
    if (AdvSupplyPanel::IsTitanModel(mode)) {
        ShowTexts(titanMode, titanTitle, titanDesc);
        contain->RefressCell(supplies.GetAllTitanAdvSupply());
    } else if (AdvSupplyPanel::IsVarnoModel(mode)) {
        // SOLO gives text 19010, TEAM_2 gives 19011, and what is left of the family gives 19012.
        ShowTexts(mode == pb::SOLO ? soloMode : mode == pb::TEAM_2 ? duoMode : squadMode, varnoTitle, varnoDesc);
        contain->RefressCell(supplies.GetAllElement());
    }
    buyBtn->fressUI(mode, *this);
    // The free button needs both a loaded video and the server's consent. A video that loads later
    // shows it through AdvRewardReady.
    Widget(EWidget::BtnFree)->SetActive(AdmobCtrl::instance().IsRewardVideoReady() && AdvSupplyPanel::SupplyToggle());
    SetActive(true);
}

void AdvNoSupplyPanel::ShowTexts(int32_t mode, int32_t title, int32_t desc) {
    Widget<LocalizationText>(EWidget::ModeText)->SetId(mode);
    Widget<LocalizationText>(EWidget::Title)->SetId(title);
    Widget<LocalizationText>(EWidget::Desc)->SetId(desc);
}

void AdvNoSupplyPanel::ClickFree() {
    // Takes the same route as the gold button, with useCash false, so the request is sent after
    // the mode has been announced.
    AdvSupplyPanel::SendAdvMessge(fightMode, false);
    ClickClose();
}

void AdvNoSupplyPanel::ClickFight() {
    // Starts the match for the mode of this offer without asking about a supply again.
    EventManager::instance().BroadCast(EventID::ReallyMatchStart, fightMode);
    ClickClose();
}

void AdvNoSupplyPanel::ClickClose() {
    // Hidden before the broadcast, so that listeners find the panel already inactive.
    SetActive(false);
    EventManager::instance().BroadCast(EventID::AdvNoSupply_Closed);
}

} // namespace varno
