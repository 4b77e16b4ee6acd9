#include "protocol/ParseMessage.h"

#include <gtest/gtest.h>

#include "message_pb.pb.h"

namespace {

TEST(ParseMessage, AnEmptyPayloadHoldsTheDefaults) {
    io::quillharbor::common_protocol::pb::PingTimeDTO message;
    message.set_ping(3);
    EXPECT_TRUE(varno::ParseMessage("", message));
    EXPECT_EQ(message.ping(), 0);
}

} // namespace
