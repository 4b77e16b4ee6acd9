#pragma once

#include <string_view>

namespace google::protobuf {
class Message;
}

namespace varno {

// The one door for protobuf messages from outside. An empty payload is a message with every field at its default; who
// waits for a direct reply asks first whether there is a payload. When the bytes are no message of this type, or
// would take more than is left of the MessageBudget, the result is false, the message empty, and the log says so.
[[nodiscard]] bool ParseMessage(std::string_view bytes, google::protobuf::Message& message);

// The same, several times as fast, for a message that is read once and thrown away: what its schema lacks is still in
// it, out of sight.
[[nodiscard]] bool ParsePassingMessage(std::string_view bytes, google::protobuf::Message& message);

} // namespace varno
