/*
 * Shows a card about the writer of a tapped chat line and offers to befriend or invite him. The
 * event brings the cell, ShowChatPerson keeps the writer's id and fills the widgets, and the
 * buttons act on that id and hide the card. The cell must have a sender, which BubbleCell checks
 * before it broadcasts.
 */
#include "lobby/chat/ChatPersonShow.h"

#include "core/events/EventManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/chat/BubbleCell.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/team/TeamMateContainer.h"
#include "net/session/requests/FriendRequests.h"

#include <algorithm>

namespace varno {

DESCRIBE(ChatPersonShow, UIComponent) {}

void ChatPersonShow::SetUIObject() {
    OnClick(EWidget::AddFriend, [this] {
        AddInvitation(uid);
        SetActive(false);
    });
    OnClick(EWidget::Invite, [this] {
        EventManager::instance().BroadCast(EventID::InviteFriendToTeam, uid);
        SetActive(false);
    });
    OnClick(EWidget::Close, [this] { SetActive(false); });
    SetActive(false);
}

void ChatPersonShow::RegisterListener() { Listen(EventID::ChatPersonShow, &ChatPersonShow::ShowChatPerson); }

void ChatPersonShow::ShowChatPerson(const Ref<BubbleCell>& cell) {
    const PlayerBase& info = *cell->Sender();
    uid = info.GetUniqueID();
    SetActive(true);
    Widget(EWidget::Female)->SetActive(info.gender != 0);
    Widget(EWidget::Male)->SetActive(info.gender == 0);
    Widget<Text>(EWidget::Name)->SetString(info.name);
    Widget<Image>(EWidget::Country)->SetSprite(info.country);

    // The type of the record decides the offer: a TeamPlayer can be befriended, another one
    // invited. Each offer is dropped if he is already in the container concerned, so at most one
    // button is shown.
    const bool wroteToTeam = dynamic_cast<const TeamPlayer*>(&info) != nullptr;
    Widget(EWidget::Invite)->SetActive(!wroteToTeam && !TeamMateContainer::GetInstance().HasSameRidInContainer(uid));
    Widget(EWidget::AddFriend)->SetActive(wroteToTeam && !FriendContainer::GetInstance().HasSameRidInContainer(uid));
    PlaceBeside(cell->HeadRect());
}

// The card's pivot is its upper right corner.
void ChatPersonShow::PlaceBeside(Rectangle& head) {
    constexpr float aboveContain = 85, highest = 365, lowest = -60;
    Rectangle& contain = *Widget<Rectangle>(EWidget::Contain);
    Rectangle& card = *Widget<Rectangle>(Object());
    // Without this the size read next could still be that of the person shown before.
    engine::Layout::RebuildNow(contain);
    card.SetHeight(contain.Size().y + aboveContain);
    const Vec3 at = Object().Parent()->PointToLocal(head.Object().Position());
    // With the head at x 100 and 60 wide, and a card of 300, the card's right edge is at 460 and
    // its left at 160, just past the head. A y of 400 is lowered to 365, one of -100 raised to
    // -60.
    card.SetAnchoredPosition({at.x + card.Size().x + head.Size().x, std::clamp(at.y, lowest, highest)});
}

} // namespace varno
