#include "lobby/friends/FriendRootPanel.h"

#include "lobby/match/MatchTexts.h"
#include "lobby/match/PlayerStatus.h"
#include "ui/window/MessageBox.h"

namespace varno {

bool FriendRootPanel::MatchCheckMessageShow() {
    if (PlayerStatus::InLobby()) return false;
    MessageBox::Show(MatchTexts::notice, MatchTexts::notNow, EMsgBtnType::Confirm, {});
    return true;
}

} // namespace varno
