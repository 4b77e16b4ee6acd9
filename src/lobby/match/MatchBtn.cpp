/*
 * A press passes two gates, the supply first and the cover second, before ReallyMatchStart carries
 * the button's mode to MatchRootPanel.
 */
#include "lobby/match/MatchBtn.h"

#include "core/events/EventManager.h"
#include "economy/supply/AdvFacedComponent.h"

namespace varno {

DESCRIBE(MatchBtn, UIComponent) {}

void MatchBtn::Initialize(const Ref<UIWindow>& window, pb::FightMode mode) {
    // Stored before the base call, so that the mode is in place for whatever that sets off.
    fightMode = mode;
    UIComponent::Initialize(window);
}

bool MatchBtn::Init() {
    forbidRoot = Widget(EWidget::Forbid);
    OnClick(Object(), &MatchBtn::OnClicked);
    faced = AddWidget<AdvFacedComponent>(Object(), *this);
    return true;
}

void MatchBtn::OnClicked() {
    if (!faced->HasSupply()) return faced->OnClickNoSupply();
    if (!IsForbid()) EventManager::instance().BroadCast(EventID::ReallyMatchStart, fightMode);
}

} // namespace varno
