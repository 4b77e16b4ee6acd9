/*
 * Starts the program a second time as a child process that joins the server of this one, and plays
 * the first player here while a script plays the second. The two meet only through the server, so
 * the waits here must leave the other time to start and to answer. The paced frame has to be in
 * place before the child starts.
 */
#include "support/InLobby.h"

#include <cstdio>
#include <thread>

using namespace varno;

namespace {

using TwoPlayers = InLobby;

TEST_F(TwoPlayers, InTwoProgramsBecomeFriendsAndTalk) {
    // The other one lives by the clock, so the server must not run ahead of it.
    engine::Play::Frame() = [] {
        std::this_thread::sleep_for(std::chrono::milliseconds(1000 / 30));
        engine::Loop::Frame(1.0 / 30);
    };
    const std::string command = "'" VARNO_PROGRAM
                                "' --headless --script tests/journeys/steps/second-player.play --join " +
                                std::to_string(Practice::Server().Port());
    FILE* other = popen(command.c_str(), "w");
    ASSERT_TRUE(other);
    Play(R"(touch FriendBtn
            touch TitleGroup/Add
            touch "Decline"
            wait until "Wren" within 200
            touch "Accept"
            touch TitleGroup/All
            wait until 2 times "Online"
            touch UpBtn
            touch ChatRoot/TalkContent
            touch "Wren"
            touch ChatPanel/InputField
            type "Who are you?"
            touch SendBtn
            wait until "A real player" within 120
            wait 3
            touch ChatPanel/InputField
            type "Bye"
            touch SendBtn
            wait until "Offline" within 120)");
    // Waits until the other program has ended, and fails if it reports an error.
    EXPECT_EQ(pclose(other), 0);
}

} // namespace
