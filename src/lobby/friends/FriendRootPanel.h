// The top bar's button for the friends, with a dot while somebody asks to be one. It lives as long as the lobby, so it
// also sends the invitations to the team, whichever screen they come from.
#pragma once

#include "ui/UIComponent.h"

namespace varno {

class ProxyModelUpdateEvent;

class FriendRootPanel final : public UIComponent {
public:
    // For what can only be done in the lobby, not in the queue or a match. True when it has told the player so:
    //
    //     if (FriendRootPanel::MatchCheckMessageShow()) return;
    static bool MatchCheckMessageShow();

    // Opens the window of friends, or closes it.
    static void FriendClick();
    static void InviteToTeam(int32_t uid);

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowRedPoint();
    void ResultShow(const ProxyModelUpdateEvent& event);
};

} // namespace varno
