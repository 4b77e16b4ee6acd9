#pragma once

namespace varno {

class FriendRootPanel {
public:
    // For what can only be done in the lobby, not in the queue or a match. True when it has told the player so:
    //
    //     if (FriendRootPanel::MatchCheckMessageShow()) return;
    static bool MatchCheckMessageShow();
};

} // namespace varno
