/*
 * Keeps the supply badge of one match button in step with the player's data and opens the fitting
 * offer on a touch. The button's fight mode decides which of two player fields is followed, the
 * titan one or the other. A change of that field reloads the supply and, if it was asked for from
 * this button, opens the supply panel by itself.
 */
#include "economy/supply/AdvFacedComponent.h"

#include "economy/supply/AdvNoSupplyPanel.h"
#include "economy/supply/AdvSupplyContainer.h"
#include "economy/supply/AdvSupplyPanel.h"
#include "economy/supply/SupplyBadge.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/AdmobCtrl.h"

namespace varno {

DESCRIBE(AdvFacedComponent, UIComponent) {}

void AdvFacedComponent::Initialize(const Ref<UIWindow>& window, MatchBtn& button) {
    // Stored before the base class takes over, because Init and RegisterListener both read the
    // mode from it.
    matchRoot = &button;
    UIComponent::Initialize(window);
}

bool AdvFacedComponent::Init() {
    // A video takes some seconds to load, and the first offer should have one.
    AdmobCtrl::instance();
    OnClick(EWidget::NoSupply, &AdvFacedComponent::OnClickNoSupply);
    OnClick(EWidget::Supply, &AdvFacedComponent::OnClickSupply);
    SetSupplyImg();
    return true;
}

void AdvFacedComponent::RegisterListener() {
    // Each request sets this anew on each button, so a request for another mode clears it here.
    Listen(EventID::FightModeWatchTheAdv,
           [this](pb::FightMode mode) { isWatchAdv = mode == matchRoot->getFightMode(); });
    const auto field = IsTitan() ? ProxyModelIndex::PlayerPM_advSupplyBuffRId : ProxyModelIndex::PlayerPM_advSupplyRId;
    Follow(field, &AdvFacedComponent::SetSupplyImg);
    // The panel is given the supply member and not the field, so SetSupplyImg must have refreshed
    // it before this runs.
    Listen(field, [this] {
        const Ref<AdvSupplyPanel> panel = isWatchAdv && supply ? OpenSupplyPanel() : nullptr;
        if (panel) panel->ShieldButtons();
    });
}

bool AdvFacedComponent::IsTitan() const { return AdvSupplyPanel::IsTitanModel(matchRoot->getFightMode()); }

void AdvFacedComponent::SetSupplyImg() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    supply = AdvSupplyContainer::Held(IsTitan() ? player->advSupplyBuffRId : player->advSupplyRId);
    // Not reset when the supply is gone: HasSupply also speaks of the past.
    if (supply) hasSupply = true;
    ShowSupplyBadge(supply, *Widget<Image>(EWidget::Supply), *Widget(EWidget::NoSupply));
    // Sent for none as well, so that the entry above the buttons can go back to its empty sign.
    if (!IsTitan()) EventManager::instance().BroadCast(EventID::VarnoMatchRootChange, supply);
}

void AdvFacedComponent::OnClickNoSupply() {
    if (!matchRoot->IsForbid()) OpenScreen<AdvNoSupplyPanel>(matchRoot->getFightMode());
}

void AdvFacedComponent::OnClickSupply() {
    if (!matchRoot->IsForbid()) OpenSupplyPanel();
}

Ref<AdvSupplyPanel> AdvFacedComponent::OpenSupplyPanel() {
    return OpenScreen<AdvSupplyPanel>(matchRoot->getFightMode(), supply);
}

} // namespace varno
