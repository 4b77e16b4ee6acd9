/*
 * Feeds the voice controller service events as comma-separated text and follows its state through
 * a refused join, a join, a leave and a new join.
 */
#include "engine/object/GameObject.h"
#include "services/outside/VoiceService.h"
#include "view/sound/YouMeCtrl.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

TEST(Voice, FollowsTheServiceIntoARoomAndOut) {
    using enum YouMeCtrl::State;
    VoiceStandIn& service = VoiceService::Use();
    YouMeCtrl& voice = GameObject::Create("Voice").Add<YouMeCtrl>();
    voice.OnEvent("0,0,,");

    service.refusal = 7;
    voice.EnterRoom("room", "robin");
    EXPECT_EQ(voice.ChannelState(), Left);
    service.refusal = 0;
    voice.EnterRoom("room", "robin");
    // Too few fields, no number, a number beyond 32 bits and an unknown event: none may disturb
    // the joining.
    for (const char* nonsense : {"", "2", "2,0,", "x,0,,", "2,y,,", "99999999999,0,,", "77,0,,"})
        voice.OnEvent(nonsense);
    EXPECT_EQ(voice.ChannelState(), Joining);

    voice.LeaveRoom();
    // The join is confirmed only after the leave was asked for, so it must not count as joined.
    voice.OnEvent("2,0,room,");
    EXPECT_EQ(voice.ChannelState(), LeavingAll);
    voice.OnEvent("5,0,,");
    voice.EnterRoom("room", "robin");
    voice.OnEvent("2,0,room,");
    EXPECT_EQ(voice.ChannelState(), Joined);
}

} // namespace
