/*
 * Runs a server inside the test and gives Practice its port, so that Start() must return false. A
 * request to the lobby's address then has to be answered all the same.
 */
#include "app/Practice.h"

#include "core/system/Deployment.h"
#include "engine/net/Http.h"
#include "practice/GameServer.h"

#include "support/Online.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

TEST(Practice, ASecondGameWithTheSamePortLogsInAtTheServerOfTheFirst) {
    // With port 0 the system picks a free one.
    practice::GameServer first(0);
    Practice::Address().port = first.Port();
    EXPECT_FALSE(Practice::Start());

    struct Caller : Trackable {
        int32_t status = 0;
        void OnReply(const HttpReply& reply) { status = reply.status; }
    } caller;
    Http::Send({.url = "http://" + Deployment::Get("lobby") + "/service_list"}, {&caller, &Caller::OnReply});
    RunOnline(1);
    EXPECT_EQ(caller.status, 200);
}

} // namespace
} // namespace varno
