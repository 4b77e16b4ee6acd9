#include "protocol/ParseMessage.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/message.h>

#include "engine/base/Log.h"
#include "protocol/MessageBudget.h"
#include "protocol/MessageSurvey.h"

namespace varno {

namespace protobuf = google::protobuf;

namespace {

// The library complains on its own about broken text, with the name of the field: that belongs in the game's log.
[[maybe_unused]] const auto stderrHandler = protobuf::SetLogHandler(
    [](protobuf::LogLevel, const char*, int, const std::string& text) { engine::Log::Warning("{}", text); });

bool Parse(std::string_view bytes, protobuf::Message& message) {
    protobuf::io::CodedInputStream input(reinterpret_cast<const uint8_t*>(bytes.data()),
                                         static_cast<int>(bytes.size()));
    input.SetRecursionLimit(MessageSurvey::maxDepth);
    return message.ParseFromCodedStream(&input) && input.ConsumedEntireMessage();
}

// Most messages are so short that the worst they could cost is little. They are charged that, and spared the survey.
bool ParseShort(std::string_view bytes, protobuf::Message& message) {
    constexpr size_t worstOfAByte = 256, little = 4 << 20;
    return MessageBudget::Spend((bytes.size() + 2) * worstOfAByte, little) && Parse(bytes, message);
}

bool ParseSurveyed(std::string_view bytes, protobuf::Message& message) {
    const MessageSurvey survey(bytes, *message.GetDescriptor());
    if (!MessageBudget::Spend(survey.Cost())) {
        engine::Log::Warning("a {} of {} bytes would take too much memory", message.GetTypeName(), bytes.size());
        return false;
    }
    // The library refuses a message for one broken text, and a nickname must not cost a player the whole push.
    if (!survey.IsMessage() || !Parse(survey.Mended(), message)) {
        engine::Log::Warning("{} bytes are no {}", bytes.size(), message.GetTypeName());
        return false;
    }
    if (survey.BrokenText()) engine::Log::Warning("a text in {} is mended", survey.BrokenText()->full_name());
    return true;
}

// Discarding asks for memory even where it finds nothing, and some small messages come all through a match.
bool MayHoldUnknownFields(const protobuf::Message& message) {
    const protobuf::Descriptor& type = *message.GetDescriptor();
    for (int i = 0; i < type.field_count(); ++i) {
        if (type.field(i)->message_type()) return true;
    }
    return !message.GetReflection()->GetUnknownFields(message).empty();
}

} // namespace

bool ParseMessage(std::string_view bytes, protobuf::Message& message) {
    if (!ParsePassingMessage(bytes, message)) return false;
    if (MayHoldUnknownFields(message)) message.DiscardUnknownFields();
    return true;
}

bool ParsePassingMessage(std::string_view bytes, protobuf::Message& message) {
    const MessageBudget budget;
    if (ParseShort(bytes, message) || ParseSurveyed(bytes, message)) return true;
    message.Clear();
    return false;
}

} // namespace varno
