#include "protocol/ParseMessage.h"

#include <google/protobuf/message.h>

namespace varno {

bool ParseMessage(std::string_view bytes, google::protobuf::Message& message) {
    if (!message.ParseFromArray(bytes.data(), static_cast<int>(bytes.size()))) {
        message.Clear();
        return false;
    }
    message.DiscardUnknownFields();
    return true;
}

} // namespace varno
