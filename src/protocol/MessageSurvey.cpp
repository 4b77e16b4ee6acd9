#include "protocol/MessageSurvey.h"

#include "protocol/MessageBudget.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/wire_format_lite.h>

namespace varno {

namespace {

using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using Wire = google::protobuf::internal::WireFormatLite;

// What the library's objects take, with the room that a list leaves behind as it grows.
constexpr size_t costOfListed = 24, costOfUnknown = 48, costOfText = 96;
size_t CostOfObject(const Descriptor* type) { return type ? 32 + 16 * static_cast<size_t>(type->field_count()) : 96; }

// The library keeps a number that is written in another way than its field's among the unknown fields.
size_t CostOfNumber(const FieldDescriptor* field, Wire::WireType written) {
    if (!field || Wire::WireTypeForFieldType(Wire::FieldType(field->type())) != written) return costOfUnknown;
    return field->is_repeated() ? costOfListed : 0;
}

} // namespace

MessageSurvey::MessageSurvey(std::string_view bytes, const Descriptor& type) : bytes(bytes) {
    Input input(reinterpret_cast<const uint8_t*>(bytes.data()), static_cast<int>(bytes.size()));
    isMessage = Fields(input, &type, 0) && input.ConsumedEntireMessage();
}

// Up to the end of a message, or of a group, which has no type.
bool MessageSurvey::Fields(Input& input, const Descriptor* type, int depth) {
    if (depth > maxDepth) return false;
    cost += CostOfObject(type);
    while (const uint32_t tag = input.ReadTag()) {
        if (cost > MessageBudget::limit) return false;
        const int number = Wire::GetTagFieldNumber(tag);
        const FieldDescriptor* field = type ? type->FindFieldByNumber(number) : nullptr;
        switch (const Wire::WireType written = Wire::GetTagWireType(tag)) {
        case Wire::WIRETYPE_LENGTH_DELIMITED:
            if (!Content(input, field, depth)) return false;
            break;
        case Wire::WIRETYPE_START_GROUP:
            if (!Fields(input, nullptr, depth + 1)) return false;
            if (!input.LastTagWas(Wire::MakeTag(number, Wire::WIRETYPE_END_GROUP))) return false;
            break;
        case Wire::WIRETYPE_END_GROUP:
            return true;
        default:
            if (!Wire::SkipField(&input, tag)) return false;
            cost += CostOfNumber(field, written);
        }
    }
    return true;
}

// Of a field that begins with its length.
bool MessageSurvey::Content(Input& input, const FieldDescriptor* field, int depth) {
    int length = 0;
    if (!input.ReadVarintSizeAsInt(&length)) return false;
    const std::string_view content =
        bytes.substr(static_cast<size_t>(input.CurrentPosition()), static_cast<size_t>(length));
    if (content.size() != static_cast<size_t>(length)) return false;
    if (field && field->type() == FieldDescriptor::TYPE_MESSAGE) {
        if (depth > 0 && length > input.BytesUntilLimit()) return false;
        const Input::Limit outer = input.PushLimit(length);
        return Fields(input, field->message_type(), depth + 1) && input.CheckEntireMessageConsumedAndPopLimit(outer);
    }
    if (field && field->type() == FieldDescriptor::TYPE_STRING) Mend(content, *field);
    // Each byte of a packed list may be a number. A text counts twice, since whoever reads it makes a copy.
    cost += costOfText + content.size() * (field && field->is_packable() ? costOfListed : 2);
    return input.Skip(length);
}

void MessageSurvey::Mend(std::string_view text, const FieldDescriptor& field) {
    namespace utf8 = google::protobuf::internal;
    if (utf8::IsStructurallyValidUTF8(text.data(), static_cast<int>(text.size()))) return;
    if (!brokenText) {
        brokenText = &field;
        mended = bytes;
        cost += bytes.size();
    }
    utf8::UTF8CoerceToStructurallyValid({text.data(), text.size()}, &mended[text.data() - bytes.data()], '?');
}

} // namespace varno
