/*
 * Sends requests from the engine's HTTP client to servers on the loopback address and checks how
 * each call ends. A server hands its function a Visitor, who can be answered at once or kept
 * waiting; the reply then lands in a Caller's list or resumes a routine that awaits it. The tests
 * alternate between sending and RunOnline, which gives both ends time to work. Replies are taken
 * out of the list between cases, so that a size of one proves exactly one reply per request.
 */
#include "engine/net/Http.h"

#include "engine/object/GameObject.h"
#include "practice/GameServer.h"
#include "practice/Handmade.h"
#include "support/Online.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace engine;
using practice::HttpServer;
using practice::Visitor;

namespace {

using End = HttpReply::End;

struct Caller : Trackable {
    void OnReply(const HttpReply& reply) { replies.push_back(reply); }
    std::vector<HttpReply> replies;
};

std::string Text(std::span<const uint8_t> bytes) { return {bytes.begin(), bytes.end()}; }
std::vector<uint8_t> BytesOf(std::string_view text) { return {text.begin(), text.end()}; }

// Tells each visitor what it heard from him.
void Repeat(std::unique_ptr<Visitor> visitor) {
    const int32_t status = visitor->Path().starts_with("/missing") ? 404 : 200;
    // A header that did not come leaves its brackets empty, so the expected texts also show what
    // the client must not add: a plain body goes out without a Content-Type.
    visitor->Answer(status, fmt::format("{} {} [{}] [{}] {}", visitor->Method(), visitor->Path(),
                                        visitor->Header("UUID"), visitor->Header("Content-Type"), visitor->Body()));
}

TEST(Http, AsksAndIsAnswered) {
    HttpServer server(0, Repeat);
    struct Case {
        HttpRequest request;
        int32_t status;
        const char* expected;
    };
    const std::string address = fmt::format("http://127.0.0.1:{}", server.Port());
    // "?p=7#part" has no path, so the server must see "/?p=7": the slash is put in and the
    // fragment stays at home. With a formField the body is wrapped as multipart, and its boundary
    // must not occur inside it. The body "1--field2" contains "--field", but not the expected
    // boundary "--field-".
    const Case cases[] = {
        {{.url = address + "/api/login", .headers = {{"UUID", "some one"}}}, 200, "GET /api/login [some one] [] "},
        {{.url = address + "?p=7#part"}, 200, "GET /?p=7 [] [] "},
        {{.url = address + "/missing"}, 404, "GET /missing [] [] "},
        {{.url = address + "/speed", .method = HttpRequest::Method::Post, .body = BytesOf("{\"a\": 1}")},
         200,
         "POST /speed [] [] {\"a\": 1}"},
        {{.url = address, .method = HttpRequest::Method::Post}, 200, "POST / [] [] "},
        {{.url = address, .method = HttpRequest::Method::Post, .body = BytesOf("1--field2"), .formField = "data"},
         200,
         "POST / [] [multipart/form-data; boundary=--field-] ----field-\r\n"
         "Content-Disposition: form-data; name=\"data\"; filename=\"data\"\r\n"
         "Content-Type: application/octet-stream\r\n\r\n1--field2\r\n----field---\r\n"},
    };
    Caller caller;
    for (const Case& each : cases) {
        Ref<HttpCall> call = Http::Send(each.request, {&caller, &Caller::OnReply});
        RunOnline(0.1);
        EXPECT_TRUE(call) << "the server has only just heard of it";
        RunOnline(0.1);
        // The Ref turns false by itself once the call is over; nobody resets it here.
        EXPECT_FALSE(call);
        ASSERT_EQ(caller.replies.size(), 1u) << each.request.url;
        const HttpReply reply = std::exchange(caller.replies, {}).front();
        EXPECT_EQ(reply.end, End::Finished);
        EXPECT_EQ(reply.status, each.status);
        EXPECT_EQ(reply.Success(), each.status == 200);
        EXPECT_EQ(reply.statusText, each.status == 200 ? "OK" : "Not Found");
        EXPECT_EQ(Text(reply.body), each.expected);
    }
}

TEST(Http, EndsInOneOfFiveWays) {
    // Keeping the visitors leaves their requests open, which drives the first case into its
    // timeout. The server's function refers to this list, so it is declared first and destroyed
    // last.
    std::vector<std::unique_ptr<Visitor>> waiting;
    HttpServer server(0, [&](std::unique_ptr<Visitor> visitor) { waiting.push_back(std::move(visitor)); });
    // The kernel completes the connection for a listening socket even if nobody accepts it, but
    // the TLS handshake gets no answer. That is why https runs into the connect timeout of 2 and
    // not the whole timeout of 5.
    Listener silence;
    struct Case {
        std::string url;
        End end;
        double after;
    };
    const Case cases[] = {
        {fmt::format("http://127.0.0.1:{}", server.Port()), End::Timeout, 5},
        {fmt::format("https://127.0.0.1:{}", silence.port), End::ConnectTimeout, 2},
        {"http://127.0.0.1:1", End::Error, 0.1}, // a port that no other test can be given meanwhile
        {"http://", End::Error, 0.1},
        {"ftp://127.0.0.1", End::Error, 0.1},
        {"http://127.0.0.1/a\r\nUUID: other", End::Error, 0.1},
    };
    Caller caller;
    for (const Case& each : cases) {
        Http::Send({.url = each.url, .connectTimeout = 2, .timeout = 5}, {&caller, &Caller::OnReply});
        // Nothing may come early: the first case is still silent at 4.9 and has ended at 5. For
        // the errors this runs for 0, which shows that even an unusable address is not reported
        // from within Send.
        RunOnline(each.after - 0.1);
        EXPECT_TRUE(caller.replies.empty()) << each.url;
        RunOnline(0.1);
        ASSERT_EQ(caller.replies.size(), 1u) << each.url;
        EXPECT_EQ(std::exchange(caller.replies, {}).front().end, each.end) << each.url;
    }

    Ref<HttpCall> call = Http::Send({.url = cases[0].url}, {&caller, &Caller::OnReply});
    RunOnline(0.2);
    call->Abort();
    // Comes too late.
    waiting.back()->Answer(200);
    // Abort does not call back on the spot either; the reply comes with the next run. The long run
    // after it would bring to light a second reply, from the late answer or from a timeout.
    EXPECT_TRUE(caller.replies.empty());
    RunOnline(100);
    ASSERT_EQ(caller.replies.size(), 1u);
    EXPECT_EQ(caller.replies[0].end, End::Aborted);
}

TEST(Http, TakesNoMoreThanAMegabyte) {
    HttpServer server(0, [](std::unique_ptr<Visitor> visitor) {
        // The comparison counts as 0 or 1: "/enough" gets 1048576 bytes, "/more" gets 1048577 and
        // must fail.
        visitor->Answer(200, std::string((1 << 20) + (visitor->Path() == "/more"), 'x'));
    });
    Caller caller;
    for (const auto& [path, end] : {std::pair("/enough", End::Finished), {"/more", End::Error}}) {
        Http::Send({.url = fmt::format("http://127.0.0.1:{}{}", server.Port(), path)}, {&caller, &Caller::OnReply});
        RunOnline(0.5);
        ASSERT_EQ(caller.replies.size(), 1u);
        EXPECT_EQ(std::exchange(caller.replies, {}).front().end, end);
    }
}

class Fetcher : public Component {
public:
    // The address is taken by value, so that it lives in the routine's frame; a reference could
    // dangle after the first co_await.
    Routine Fetch(std::string url) {
        const HttpReply first = co_await HttpFetch({.url = url});
        const HttpReply second = co_await HttpFetch({.url = url + Text(first.body)});
        told = Text(second.body);
    }
    std::string told;
};
DESCRIBE(Fetcher, Component) {}

TEST(Http, IsAwaitedInARoutine) {
    int32_t visits = 0;
    HttpServer server(0, [&](std::unique_ptr<Visitor> visitor) {
        ++visits;
        visitor->Answer(200, std::string(visitor->Path()) + "more");
    });
    const std::string url = fmt::format("http://127.0.0.1:{}/", server.Port());
    Fetcher& fetcher = GameObject::Create("fetcher").Add<Fetcher>();
    fetcher.StartRoutine(fetcher.Fetch(url));
    RunOnline(1);
    // The first visit to "/" is answered with "/more". Put behind the address, that asks for
    // "//more", whose answer is "//moremore".
    EXPECT_EQ(fetcher.told, "//moremore");
    EXPECT_EQ(visits, 2);

    // Whoever is gone before the reply asks no more.
    fetcher.StartRoutine(fetcher.Fetch(url));
    RunOnline(0.1);
    fetcher.Object().Destroy();
    RunOnline(1);
    // The third visit is the first request of the second routine. Its object is destroyed before
    // the reply, so the request that would have been the fourth is never sent.
    EXPECT_EQ(visits, 3);
}

TEST(Http, TheGameServerHasPages) {
    practice::GameServer server;
    // The query plays no part in finding the page, yet Path() still contains it. "/api" is only
    // the beginning of a known path and gets 404.
    server.OnPath("/api/notice", [](Visitor& visitor) { visitor.Answer(200, std::string(visitor.Path())); });
    Caller caller;
    for (const char* path : {"/api/notice?of=today", "/api", "/"}) {
        Http::Send({.url = fmt::format("http://127.0.0.1:{}{}", server.Port(), path)}, {&caller, &Caller::OnReply});
        RunOnline(0.3);
    }
    ASSERT_EQ(caller.replies.size(), 3u);
    EXPECT_EQ(Text(caller.replies[0].body), "/api/notice?of=today");
    EXPECT_EQ(caller.replies[1].status, 404);
    EXPECT_EQ(caller.replies[2].status, 404);
}

} // namespace
