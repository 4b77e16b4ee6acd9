/*
 * Runs a WebSocket client against a local server over loopback, and against a bare listener whose
 * bytes the tests write by hand. Each end turns what its socket's signals report into lines of
 * text, and Told hands those lines over and empties the list, so an expectation covers just what
 * came since the call before. A link test opens a connection, acts on one end, runs the online
 * loop for a moment and then compares the lines.
 */
#include "engine/net/WebSocket.h"

#include "engine/base/Faults.h"
#include "engine/net/Io.h"
#include "practice/Handmade.h"
#include "practice/HttpServer.h"
#include "support/Online.h"

#include <boost/asio/post.hpp>
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <future>

using namespace engine;
using practice::HttpServer;
using practice::Visitor;

namespace {

// The span borrows the text's storage, so the text has to outlive the use of the span.
std::span<const uint8_t> Bytes(std::string_view text) {
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// One end of a link, and what it was told.
struct End : Trackable {
    // The handlers are attached before the loop runs again, or an early event would go unrecorded.
    // A socket held before is destroyed here, but its lines stay in the list until Told is called.
    void Take(std::unique_ptr<WebSocket> taken) {
        socket = std::move(taken);
        socket->opened.Add(this, [this] { told.push_back("opened"); });
        socket->received.Add(this, [this](std::span<const uint8_t> bytes) {
            told.emplace_back(reinterpret_cast<const char*>(bytes.data()), bytes.size());
        });
        socket->closed.Add(this, [this](uint16_t code, const std::string& text) {
            told.push_back(fmt::format("closed {} {}", code, text));
        });
        socket->failed.Add(this, [this](const std::string& text) { told.push_back("failed " + text); });
    }
    std::vector<std::string> Told() { return std::exchange(told, {}); }

    std::unique_ptr<WebSocket> socket;
    std::vector<std::string> told;
};

using Lines = std::vector<std::string>;

struct Link : testing::Test {
    // The first run brings the request in and fills visitor through the server's callback; the
    // second lets the client hear that it was accepted. If no request arrives, the host end is
    // left as it was.
    void Open(WebSocket::Opening opening = {}) {
        opening.url = fmt::format("ws://127.0.0.1:{}/link", server.Port());
        client.Take(std::make_unique<WebSocket>(std::move(opening)));
        RunOnline(0.2);
        if (visitor) host.Take(visitor->Accept());
        RunOnline(0.1);
    }

    std::unique_ptr<Visitor> visitor;
    // Declared after visitor, so the callback's target exists before the server does and outlives
    // it. Port 0 lets the system choose a free port, which Port() reports.
    HttpServer server{0, [this](std::unique_ptr<Visitor> asks) { visitor = std::move(asks); }};
    End client, host;
};

TEST_F(Link, CarriesWholeMessagesBothWays) {
    Open({.origin = "http://game", .protocol = "varno", .cookies = {{"TOKEN", "a%2Bb"}, {"PLATFORM_ID", "-7"}}});
    EXPECT_TRUE(visitor->WantsLink());
    EXPECT_EQ(visitor->Path(), "/link");
    EXPECT_EQ(visitor->Header("Origin"), "http://game");
    EXPECT_EQ(visitor->Header("Sec-WebSocket-Protocol"), "varno");
    EXPECT_EQ(visitor->Cookie("TOKEN"), "a%2Bb");
    EXPECT_EQ(visitor->Cookie("PLATFORM_ID"), "-7");
    // PLATFORM_ID ends in ID, so a plain search for the name would wrongly find -7 here.
    EXPECT_EQ(visitor->Cookie("ID"), "");
    EXPECT_EQ(client.Told(), Lines{"opened"});
    EXPECT_TRUE(client.socket->IsOpen());

    // Larger than any buffer on the way.
    const std::string large(3'000'000, 'x');
    client.socket->Send(Bytes("one"));
    client.socket->Send(Bytes(large));
    client.socket->Send(Bytes(""));
    host.socket->Send(Bytes("two"));
    EXPECT_EQ(host.Told(), Lines()) << "everything is told in frames";
    RunOnline(0.1);
    EXPECT_EQ(host.Told(), (Lines{"one", large, ""}));
    EXPECT_EQ(client.Told(), Lines{"two"});
}

TEST_F(Link, EndsWithOneWord) {
    // The last messages still arrive.
    Open();
    client.Told();
    client.socket->Send(Bytes("bye"));
    client.socket->Close(1000, "done");
    EXPECT_FALSE(client.socket->IsOpen());
    RunOnline(0.2);
    EXPECT_EQ(host.Told(), (Lines{"bye", "closed 1000 done"}));
    // The host hears the code and the reason, while the client gets its own code back with an
    // empty text; hence the blank at the end.
    EXPECT_EQ(client.Told(), Lines{"closed 1000 "});

    // Somebody is gone without a word.
    Open();
    client.Told();
    host.socket.reset();
    RunOnline(10);
    EXPECT_EQ(client.Told(), Lines{"failed "});

    // Nothing goes over the network any more.
    Open();
    client.Told();
    std::promise<void> repaired;
    // This handler blocks the thread of the network context until the promise is kept, so no
    // answer to the close can come in.
    boost::asio::post(io::Context(), [&] { repaired.get_future().wait(); });
    client.socket->Close();
    // Nothing is told after 2.9 seconds; at 3.0 the client gives up waiting and reports 1006, the
    // code for an end without a closing handshake.
    RunFor(2.9);
    EXPECT_EQ(client.Told(), Lines());
    RunFor(0.1);
    EXPECT_EQ(client.Told(), Lines{"closed 1006 "});
    repaired.set_value();
    // With the network moving again, a late answer must not cause a second report.
    RunOnline(10);
    EXPECT_EQ(client.Told(), Lines());
}

TEST_F(Link, MayBeRefusedOrGivenUpWhileItOpens) {
    client.Take(
        std::make_unique<WebSocket>(WebSocket::Opening{.url = fmt::format("ws://127.0.0.1:{}", server.Port())}));
    RunOnline(0.2);
    visitor->Answer(503);
    RunOnline(0.1);
    EXPECT_EQ(client.Told(), Lines{"failed Service Unavailable"});

    client.Take(std::make_unique<WebSocket>(WebSocket::Opening{.url = "ws://127.0.0.1:1"}));
    RunOnline(0.1);
    EXPECT_EQ(client.Told(), Lines{"failed "});

    // Never opens afterwards.
    client.Take(
        std::make_unique<WebSocket>(WebSocket::Opening{.url = fmt::format("ws://127.0.0.1:{}", server.Port())}));
    RunOnline(0.2);
    client.socket->Close();
    host.Take(visitor->Accept());
    RunOnline(0.2);
    EXPECT_EQ(client.Told(), Lines{"closed 1006 "});
    EXPECT_EQ(host.Told().back(), "failed ");
}

TEST_F(Link, FailsWhenItsRequestCannotBeWritten) {
    Faults::Expect("field value too large");
    // A cookie is as long as the token that a server has handed out.
    for (const std::string& cookie : {std::string("a\r\nUUID: other"), std::string(70'000, 'a')}) {
        Open({.cookies = {{"TOKEN", cookie}}});
        EXPECT_EQ(client.Told(), Lines{"failed "});
        EXPECT_FALSE(visitor);
    }
}

TEST_F(Link, MayBeDroppedInsideItsOwnCallbacks) {
    Open();
    client.Told();
    // The message is recorded by the handler from Take; this second one then destroys the socket
    // while its signal is still being told. "two" must not arrive after that.
    client.socket->received.Add(&client, [this](std::span<const uint8_t>) { client.socket.reset(); });
    host.socket->Send(Bytes("one"));
    host.socket->Send(Bytes("two"));
    RunOnline(0.2);
    EXPECT_EQ(client.Told(), Lines{"one"});
    EXPECT_EQ(host.Told().back(), "failed ");
}

// With a server that says what it is told to, and never hangs up.
struct StubbornLink : testing::Test {
    StubbornLink() {
        client.Take(
            std::make_unique<WebSocket>(WebSocket::Opening{.url = fmt::format("ws://127.0.0.1:{}", door.port)}));
        RunOnline(0.1);
        host = door.Accept();
        // Zero-filled and one byte longer than what is read, so the request stays a terminated
        // string.
        char request[1000]{};
        recv(host, request, sizeof request - 1, 0);
        Say(Welcome(request));
        EXPECT_EQ(client.Told(), Lines{"opened"});
    }
    ~StubbornLink() override { close(host); }
    void Say(std::string_view bytes) {
        send(host, bytes.data(), bytes.size(), 0);
        RunOnline(0.1);
    }

    Listener door;
    int host = -1;
    End client;
};

TEST_F(StubbornLink, TellsOnlyOfWholeBinaryMessages) {
    Say("\x81\x04text");
    // 0x02 begins a binary message that is not yet final. The ping in between must not disturb it,
    // and 0x80 below brings the final piece: "top" and "most" make "topmost". The text frame
    // before it is ignored.
    Say("\x02\x03top");
    Say("\x89\x04ping");
    EXPECT_EQ(client.Told(), Lines());
    Say("\x80\x04most");
    EXPECT_EQ(client.Told(), Lines{"topmost"});
}

TEST_F(StubbornLink, EndsAfterTheServersFarewell) {
    // 0x88 is a close frame of 8 bytes: the code 0x03E9, which is 1001, and six letters of text.
    Say("\x88\x08\x03\xE9no way");
    RunOnline(4);
    EXPECT_EQ(client.Told(), Lines{"closed 1001 no way"});
}

TEST_F(StubbornLink, EndsWhenNothingCanBeSentAnyMore) {
    Say("\xFF\x01?"); // no frame at all
    // Sending after the broken frame must not add a second report.
    client.socket->Send(Bytes("still there?"));
    RunOnline(4);
    EXPECT_EQ(client.Told(), Lines{"failed "});
}

} // namespace
