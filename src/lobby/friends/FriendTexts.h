#pragma once

#include "lobby/match/MatchTexts.h"
#include "ui/window/MessageBox.h"

namespace varno {

namespace FriendTexts {

constexpr int32_t teamIsFull = 18034, noSuchNumber = 18036, requestSent = 18037, friendAlready = 18038;
constexpr int32_t reallyDelete = 18039, inTeam = 19139, invited = 19142, ownNumber = 19171;
constexpr int32_t noFriends = 19172, noRequests = 19173, declined = 19190;

inline void Tell(int32_t textId) { MessageBox::Show(MatchTexts::notice, textId, EMsgBtnType::Confirm, {}); }

} // namespace FriendTexts

} // namespace varno
