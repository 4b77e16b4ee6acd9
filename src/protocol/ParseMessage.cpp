#include "protocol/ParseMessage.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/message.h>
#include <google/protobuf/unknown_field_set.h>

#include "engine/base/Log.h"

namespace varno {

namespace protobuf = google::protobuf;

namespace {

constexpr int maxDepth = 64; // nested messages, against input that would exhaust the stack

// The library complains on its own about broken text, with the name of the field: that belongs in the game's log.
[[maybe_unused]] const auto stderrHandler = protobuf::SetLogHandler(
    [](protobuf::LogLevel, const char*, int, const std::string& text) { engine::Log::Warning("{}", text); });

bool Parse(std::string_view bytes, protobuf::Message& message) {
    protobuf::io::CodedInputStream input(reinterpret_cast<const uint8_t*>(bytes.data()),
                                         static_cast<int>(bytes.size()));
    input.SetRecursionLimit(maxDepth);
    return message.ParseFromCodedStream(&input) && input.ConsumedEntireMessage();
}

// The message with a '?' for every byte that is no UTF-8, in its text fields only; all lengths stay.
std::string WithTextRepaired(const std::string& bytes, const protobuf::Descriptor& type, int depth = 0) {
    protobuf::UnknownFieldSet fields;
    if (depth > maxDepth || !fields.ParseFromString(bytes)) return bytes;
    for (int i = 0; i < fields.field_count(); ++i) {
        protobuf::UnknownField& field = *fields.mutable_field(i);
        const protobuf::FieldDescriptor* known = type.FindFieldByNumber(field.number());
        if (!known || field.type() != protobuf::UnknownField::TYPE_LENGTH_DELIMITED) continue;
        std::string& content = *field.mutable_length_delimited();
        if (known->type() == protobuf::FieldDescriptor::TYPE_STRING) {
            std::string broken = content;
            protobuf::internal::UTF8CoerceToStructurallyValid(broken, content.data(), '?');
        } else if (known->type() == protobuf::FieldDescriptor::TYPE_MESSAGE) {
            content = WithTextRepaired(content, *known->message_type(), depth + 1);
        }
    }
    std::string repaired;
    fields.SerializeToString(&repaired);
    return repaired;
}

} // namespace

bool ParseMessage(std::string_view bytes, protobuf::Message& message) {
    if (!ParsePassingMessage(bytes, message)) return false;
    message.DiscardUnknownFields();
    return true;
}

bool ParsePassingMessage(std::string_view bytes, protobuf::Message& message) {
    // The library refuses a message for one broken text, and a nickname must not cost a player the whole push.
    if (!Parse(bytes, message) && !Parse(WithTextRepaired(std::string(bytes), *message.GetDescriptor()), message)) {
        engine::Log::Warning("{} bytes are no {}", bytes.size(), message.GetTypeName());
        message.Clear();
        return false;
    }
    return true;
}

} // namespace varno
