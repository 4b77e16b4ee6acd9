/*
 * Builds the protobuf messages of a push from short text, so that a test can state each field in
 * one line. WholeModel and Changes put their fields into the frame of one cacheId, and FromText
 * parses the result.
 */
#pragma once

// What servers send to the mirrored models, written as text.

#include "protocol/Messages.h"

#include <fmt/core.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "proxy_model.pb.h"

namespace varno {

template<class Message> Message FromText(const std::string& text) {
    Message message;
    // Text that does not parse fails the test but does not stop it: the message is returned all
    // the same.
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &message)) << text;
    return message;
}

// Each field is written as "fieldIndex: 20013 value { vInt: 5 }".
inline common_pb::PMsDTO WholeModel(int32_t cacheId, std::initializer_list<std::string> fields) {
    std::string text = fmt::format("pms {{ cacheId: {}", cacheId);
    for (const std::string& field : fields) text += " data { " + field + " }";
    return FromText<common_pb::PMsDTO>(text + " }");
}

inline common_pb::PMUpdatesDTO Changes(int32_t cacheId, std::initializer_list<std::string> changes) {
    std::string text = fmt::format("updates {{ cacheId: {}", cacheId);
    for (const std::string& change : changes) text += " updates { " + change + " }";
    return FromText<common_pb::PMUpdatesDTO>(text + " }");
}

} // namespace varno
