/*
 * Plays the lobby's chat from both sides: the steps touch and type as the player does, while the
 * practice server lets made-up players write, join or leave. The tests follow a line from its
 * arrival through the unread marks to the frame that shows it. Many of them change the account and
 * send it again with Tell or ShowTo, because marks, lines and half-written words must survive or
 * go when the lists behind them are rebuilt.
 */
#include "practice/lobby/Chat.h"
#include "hud/talk/ChatText.h"
#include "lobby/chat/BubbleCell.h"
#include "lobby/chat/ChatFramePanel.h"
#include "lobby/friends/FriendContainer.h"
#include "practice/lobby/Friends.h"
#include "practice/lobby/MadeUpPlayers.h"
#include "support/InLobby.h"
#include "ui/Screens.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

using namespace varno;

namespace {

using Chat = InLobby;

TEST_F(Chat, TypedLinesAreTidiedAndQuickPhrasesRead) {
    const std::string emoji = "\U0001F600";
    EXPECT_EQ(ChatText::Tidy(" \t gg "), "gg");
    // What no longer fits after the 29 letters is dropped as a whole character, so that no broken
    // piece of the emoji remains.
    EXPECT_EQ(ChatText::Tidy(std::string(29, 'a') + emoji), std::string(29, 'a'));
    // The byte FF can't occur in UTF-8, so U+FFFD takes its place.
    EXPECT_EQ(ChatText::Tidy("a\xFF"), "a\uFFFD");

    // Only a message made like that of QuickPhrase is translated. The marker without a number, a
    // number without the marker, and a number too large for 32 bits are shown as they were
    // written.
    const std::pair<std::string, std::string> read[] = {
        {ChatText::QuickPhrase(920001), "Hello!"},
        {"mail@920001", "mail@920001"},
        {"@_QUICK_CHAT_KEY_@x", "@_QUICK_CHAT_KEY_@x"},
        {"@_QUICK_CHAT_KEY_@99999999999", "@_QUICK_CHAT_KEY_@99999999999"},
    };
    for (const auto& [message, shown] : read) EXPECT_EQ(ChatText::GetTeamMessage(message), shown);
}

TEST_F(Chat, AnUnreadMarkStaysWithItsFriendThroughARebuild) {
    Play(R"(let a line come from Ines "Are you there?"
            wait until ChatRoot/RedPoint
            touch FriendBtn
            touch TitleGroup/Add
            touch "Accept"
            touch UpBtn)");
    FriendContainer& friends = FriendContainer::GetInstance();
    ASSERT_EQ(friends.GetAllElementCount(), 2);
    // Only Ines has written. Her mark must still be there after the accepted invitation has added
    // a second friend to the list.
    EXPECT_TRUE(friends.GetElementByRid(901)->hasRedPoint());
    EXPECT_FALSE(friends.GetElementByRid(902)->hasRedPoint());
    Play(R"(touch ChatRoot/TalkContent
            expect 1 times "Are you there?"
            expect no FriendRedPoint
            touch ChatPanel/CloseBtn
            let a line come from Ines "Hello?"
            wait until ChatRoot/RedPoint
            touch ChatRoot/TalkContent
            expect "Hello?" in BubbleContain
            expect no FriendRedPoint)");

    // Another screen lies over the chat for a while.
    const Ref<UIComponent> chat = FindScreen<ChatFramePanel>();
    // A line that comes while the panel is inactive counts as unread, even though its writer's
    // chat is the chosen one. Showing the panel again is enough to clear the mark.
    chat->SetActive(false);
    Play("let a line come from Ines \"Well?\" \n wait 0.5");
    EXPECT_TRUE(friends.GetElementByRid(901)->hasRedPoint());
    chat->SetActive(true);
    Play("expect no FriendRedPoint");
    EXPECT_FALSE(friends.GetElementByRid(901)->hasRedPoint());
}

TEST_F(Chat, ACardSendsOneInvitationWithOrWithoutTheWindowOfFriends) {
    // Static, so that the handler needs no capture and doesn't depend on a variable of the test's
    // body.
    static int32_t invitations = 0;
    Practice::Server().On(fb::VarnoChannel::E_TEAM_INVITATION,
                          [](practice::Client&, const std::string&) { ++invitations; });
    const std::string invite = R"(touch ChatRoot/TalkContent
                                  touch LeftBubble/FeMaleImg
                                  touch ChatPerson/Invite
                                  touch ChatPanel/CloseBtn)";
    Play("let a line come from Ines \"Hi\" \n wait 1 \n" + invite);
    EXPECT_EQ(invitations, 1);
    // The window of friends has been opened and left by now. If it answered the card as well, the
    // total would be 3 and not 2.
    Play("touch FriendBtn \n touch UpBtn \n" + invite);
    EXPECT_EQ(invitations, 2);
}

TEST_F(Chat, AQuickPhraseMayBeTheFirstLine) {
    // The phrase is sent from the small chat while the large one hasn't been opened yet, and must
    // be found there afterwards.
    Play(R"(let the team be joined by Ines
            wait until ToggleChat/UpBtn
            touch ToggleChat/UpBtn
            touch ToggleChat/TeamBtn
            touch BubbleBtn
            touch "Hello!"
            touch ChatRoot/TalkContent
            expect "Hello!" in TeamFrame)");
}

TEST_F(Chat, AWholeModelBringsWhatIsNewAndNothingTwice) {
    Play(R"(let the team be joined by Ines
            wait until ToggleChat/UpBtn
            let a line come from Ines to the team "Ready?"
            wait until ChatRoot/RedPoint
            touch ToggleChat/UpBtn
            touch ToggleChat/TeamBtn
            touch ChatRoot/TalkContent)");
    // Sends the whole model again though nothing in it has changed, so "Ready?" must still be
    // there just once.
    Account().chat.ShowTo(Client());
    Play("wait 0.5 \n expect 1 times \"Ready?\" in TeamFrame");
    // A copy that differs only in its text, so the repeated fields must not make it pass for the
    // line already shown.
    pb::ChatDTO line = *Account().chat->chatLobby;
    line.set_msg("Let's go.");
    Account().chat->chatLobby = line;
    Account().chat.ShowTo(Client());
    Play("wait 0.5 \n expect 1 times \"Let's go.\" in TeamFrame");

    // A closed chat shows nobody anything, whichever tab it was left on.
    Play(R"(touch ChatPanel/CloseBtn
            expect no ChatRoot/RedPoint
            let a line come from Ines to the team "Where are you?"
            wait until ChatRoot/RedPoint
            touch ChatRoot/TalkContent
            expect "Where are you?" in TeamFrame
            expect no TeamRedPoint)");
    // While the link was away, he has left that team for another.
    ++Account().team->uid;
    // The new uid makes it another team. Its member Ines is still shown, but the lines of the old
    // team must be gone.
    Account().team.ShowTo(Client());
    Play("wait 0.5 \n expect \"Ines\" in TeamFrame \n expect no \"Where are you?\"");
}

TEST_F(Chat, ALineMayComeBeforeTheWordThatItsWriterIsAFriend) {
    practice::Account& quill = practice::MadeUpPlayer(Practice::Server(), "Quill");
    // Quill isn't a friend yet, so his line must not raise a mark. It has to be kept, though,
    // since nothing is said again after he becomes one.
    practice::Say(Practice::Server(), quill, pb::FRIEND, "Hi", Client().userId);
    Play("wait 0.5 \n expect no ChatRoot/RedPoint");
    const int32_t uid = quill.player->uid;
    Account().friends->friends[uid] =
        MakeShared<SNSFriendPM>(SNSFriendPM{.uid = uid, .data = practice::PortraitOf(quill)});
    Account().friends.Tell();
    Play("wait until ChatRoot/RedPoint");
}

TEST_F(Chat, AHalfWrittenLineGoesToNobodyElseWhenItsFriendEndsTheFriendship) {
    Play(R"(touch FriendBtn
            touch TitleGroup/Add
            touch "Accept"
            touch UpBtn
            touch ChatRoot/TalkContent
            touch "Marlo" in GridContain
            touch ChatPanel/InputField
            type "Only you know")");
    // Marlo is the chosen friend and the words in the field are meant for him. When he is gone and
    // Ines remains, the field must be empty, or they could be sent to her.
    Account().friends->friends.Remove(practice::MadeUpPlayer(Practice::Server(), "Marlo").player->uid);
    Account().friends.Tell();
    Play(R"(wait until no "Marlo" in GridContain
            expect "Ines" in GridContain
            expect no "Only you know")");
}

TEST_F(Chat, AThousandLinesTakeNoMoreCellsThanTen) {
    practice::Account& ines = practice::MadeUpPlayer(Practice::Server(), "Ines");
    // Sends the lines numbered from `from` up to but without `to`, waits until the last is shown,
    // and counts the cells in the panel. The same count for 10 and 1000 lines means that cells are
    // used again.
    const auto cellsAfter = [&](int32_t from, int32_t to) {
        for (int32_t i = from; i < to; ++i)
            practice::Say(Practice::Server(), ines, pb::FRIEND, std::to_string(i), Client().userId);
        Play("wait until \"" + std::to_string(to - 1) + "\" in BubbleContain");
        return FindScreen<ChatFramePanel>()->Object().GetAllBelow<BubbleCell>().size();
    };
    Play("touch ChatRoot/TalkContent");
    const size_t forTen = cellsAfter(0, 10);
    EXPECT_EQ(cellsAfter(10, 1000), forTen);
    // Who reads old lines is left there by new ones, until he writes himself.
    Play("roll FriendFrame/Lines up 10 \n wait 1 \n expect \"990\" in BubbleContain");
    // Comes while the list is rolled up, so it must stay out of sight. Writing "1001" brings the
    // list to its end, where both are seen.
    practice::Say(Practice::Server(), ines, pb::FRIEND, "1000", Client().userId);
    Play(R"(wait 1
            expect "990" in BubbleContain
            expect no "1000" in BubbleContain
            touch ChatPanel/InputField
            type "1001"
            strike enter
            wait until "1001" in BubbleContain
            expect "1000" in BubbleContain)");
}

} // namespace
