/*
 * Draws one player's head, flag, name and state. The caller passes the state apart from the
 * player, so one who has none can be shown too.
 */
#include "lobby/friends/FriendComponent.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(FriendStateComponent, UIComponent) {}
DESCRIBE(FriendComponent, UIComponent) {}

// None hides the whole group; otherwise the one matching mark is left.
void FriendStateComponent::RefressState(FriendState state) {
    SetActive(state != FriendState::None);
    Widget(EWidget::Online)->SetActive(state == FriendState::online);
    Widget(EWidget::Offline)->SetActive(state == FriendState::offline);
    Widget(EWidget::Bussy)->SetActive(state == FriendState::bussy);
}

// Refress uses stateMarks, so they are made here first.
bool FriendComponent::Init() {
    stateMarks = AddWidget<FriendStateComponent>(EWidget::State);
    return true;
}

void FriendComponent::Refress(const PlayerBase& player, FriendState state) {
    // Gender 0 gets HeadShot, any other value HeadShotFemale.
    Widget(EWidget::HeadShot)->SetActive(player.gender == 0);
    Widget(EWidget::HeadShotFemale)->SetActive(player.gender != 0);
    Widget<Image>(EWidget::Country)->SetSprite(player.country);
    Widget<Text>(EWidget::Name)->SetString(player.name);
    stateMarks->RefressState(state);
}

} // namespace varno
