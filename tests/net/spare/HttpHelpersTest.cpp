/*
 * Runs a download task and a request handler against two local servers and compares what their
 * callbacks report. Each callback appends a line to `told`, so one list shows the outcome, the
 * order and that nothing else was reported. One server answers by path; the other takes visitors
 * in and leaves them without an answer, which brings about the time outs. Time has to pass in
 * RunOnline between a request and the look at `told`.
 */
#include "engine/object/GameObject.h"
#include "net/spare/HttpHandler.h"
#include "net/spare/WWWTaskRoutine.h"
#include "practice/GameServer.h"
#include "support/Online.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace varno {
namespace {

using practice::Visitor;
using testing::ElementsAre;

struct HttpHelpers : testing::Test, Trackable {
    static std::string Address(uint16_t port, std::string_view path) {
        return fmt::format("http://127.0.0.1:{}{}", port, path);
    }
    Ref<WWWTaskRoutine> Download(const std::string& url, std::vector<uint8_t> postData = {}) {
        return WWWTaskRoutine::StartTask(
            url,
            {this,
             [this](WWWTaskRoutine*, std::span<const uint8_t> data) { told.emplace_back(data.begin(), data.end()); }},
            {this, [this](WWWTaskRoutine*, const std::string& error) { told.push_back("error " + error); }}, true, 3000,
            std::move(postData));
    }
    uint32_t Ask(const std::string& url) {
        return HttpHandler::instance().Request(
            url, {}, HttpHandler::GET,
            {this, [this](const std::any& data) { told.push_back("data " + std::any_cast<std::string>(data)); }},
            {this, [this](int32_t error) { told.push_back(fmt::format("error {}", error)); }},
            {this, [this] { told.push_back("time out"); }});
    }

    practice::GameServer server{0};
    // Holds the visitors so that their requests stay open. It is declared before `silent` and so
    // outlives the server whose callback fills it.
    std::vector<std::unique_ptr<Visitor>> keptWaiting;
    practice::HttpServer silent{
        0, [this](std::unique_ptr<Visitor> visitor) { keptWaiting.push_back(std::move(visitor)); }};
    std::vector<std::string> told;
};

TEST_F(HttpHelpers, AFileComesFromThePracticeServer) {
    server.OnPath(
        "/file", [](Visitor& visitor) { visitor.Answer(200, fmt::format("{} {}", visitor.Method(), visitor.Path())); });
    server.OnPath("/gone", [](Visitor& visitor) { visitor.Answer(404, "not here"); });
    // An empty address starts no task and calls neither callback, so it adds no line to the list
    // checked below.
    EXPECT_FALSE(Download(""));
    const Ref<WWWTaskRoutine> task = Download(Address(server.Port(), "/file?v=2"));
    RunOnline(1);
    // The Ref doesn't keep the task alive: once the answer is delivered the task is gone and the
    // Ref turns false.
    EXPECT_FALSE(task);
    Download(Address(server.Port(), "/file"), {1, 2});
    RunOnline(1);
    Download(Address(server.Port(), "/gone"));
    RunOnline(1);
    // A body makes the request a POST, and without one it is a GET. Both file addresses get a
    // `?p=` part, even the one that already has a query. For a status of 404 the error line
    // carries the status text and then the body.
    EXPECT_THAT(told, ElementsAre(testing::MatchesRegex("GET /file\\?v=2\\?p=6[0-9]{17}"),
                                  testing::StartsWith("POST /file?p="), "error 404: Not Found\r\nnot here"));
}

TEST_F(HttpHelpers, ADownloadTimesOutOrIsStoppedInSilence) {
    const Ref<WWWTaskRoutine> stopped = Download(Address(silent.Port(), "/")),
                              late = Download(Address(silent.Port(), "/"));
    stopped->Stop();
    RunOnline(4);
    // The single line belongs to `late`. The stopped task reports neither data nor an error, yet
    // its Ref ends up false as well.
    EXPECT_THAT(told, ElementsAre("error Request time out."));
    EXPECT_FALSE(stopped || late);
}

TEST_F(HttpHelpers, OnlyAnAnswerOfTheRightFormSucceeds) {
    // Success takes status 200, an object, a numeric error of 0 and data that can be decoded;
    // empty data will do. Another number is handed on as the error, held to the int32_t range, so
    // 1e99 becomes 2147483647. The remaining cases, such as the error written as the text "0", end
    // in -1.
    const struct {
        int32_t status;
        const char *body, *expected;
    } cases[] = {{200, R"({"error": 0, "data": "aGk="})", "data hi"},
                 {200, R"({"error": 0, "data": ""})", "data "},
                 {200, R"({"error": 3})", "error 3"},
                 {200, R"({"error": 1e99})", "error 2147483647"},
                 {200, R"({"error": "0", "data": ""})", "error -1"},
                 {200, R"({"data": "aGk="})", "error -1"},
                 {200, R"({"error": 0})", "error -1"},
                 {200, R"({"error": 0, "data": "!?"})", "error -1"},
                 {200, "[0]", "error -1"},
                 {200, "<html>", "error -1"},
                 {500, R"({"error": 0, "data": ""})", "error -1"}};
    // Passes the decoded data on unchanged, so `told` shows what the handler itself made of the
    // answer.
    HttpHandler::instance().evt_CustomDataHandle = [](const std::string&, std::string_view data) {
        return std::string(data);
    };
    for (const auto& each : cases) {
        // The handler holds `each` by reference, which is good because its request is finished
        // within the same round.
        server.OnPath("/api", [&](Visitor& visitor) { visitor.Answer(each.status, each.body); });
        Ask(Address(server.Port(), "/api"));
        RunOnline(1);
        // Emptying `told` here keeps the cases apart and makes each one give exactly one line.
        EXPECT_THAT(std::exchange(told, {}), ElementsAre(each.expected)) << each.body;
    }
}

TEST_F(HttpHelpers, AnAbortedRequestGivesItsContextBack) {
    const uint32_t aborted = Ask(Address(silent.Port(), "/")), late = Ask(Address(silent.Port(), "/"));
    EXPECT_NE(aborted, late);
    HttpHandler::instance().RequestObj(aborted)->Abort();
    RunOnline(11);
    EXPECT_THAT(told, ElementsAre("time out"));
    // The aborted request reported nothing, and its number is free again: the next request gets
    // it.
    EXPECT_EQ(Ask(Address(silent.Port(), "/")), aborted);
}

} // namespace
} // namespace varno
