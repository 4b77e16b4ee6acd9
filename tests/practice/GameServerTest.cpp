// What one client cannot do to the server that all share.
#include "practice/GameServer.h"
#include "practice/Handmade.h"
#include "support/Online.h"

#include <gtest/gtest.h>

namespace {

TEST(PracticeServer, LetsGoOfWhoReadsNoMore) {
    practice::GameServer server;
    // A bare socket stands in for the game's client, because this visitor must send his request
    // and then never call recv.
    const int visitor = ::socket(AF_INET, SOCK_STREAM, 0);
    const sockaddr_in address{
        .sin_family = AF_INET, .sin_port = htons(server.Port()), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    connect(visitor, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    const std::string request = "GET / HTTP/1.1\r\nHost: here\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                                "Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n"
                                "Cookie: PLATFORM_ID=1; TOKEN=\r\n\r\n";
    send(visitor, request.data(), request.size(), 0);
    RunOnline(0.3);
    ASSERT_EQ(server.Clients().size(), 1u);

    const std::string megabyte(1 << 20, 'x');
    int32_t sent = 0;
    // What the visitor leaves unread fills the kernel's socket buffers, and after that it can only
    // pile up on the server's side. Clients() is asked before each round since front() needs a
    // list that is not empty, and the bound of 100 ends the test should the server never let go.
    for (; sent < 100 && !server.Clients().empty(); ++sent) {
        server.Clients().front()->Send(varno::ChannelId(1), megabyte);
        RunOnline(0.1);
    }
    EXPECT_GT(sent, 30) << "whoever is only slow gets it all";
    EXPECT_TRUE(server.Clients().empty());
    close(visitor);
}

} // namespace
