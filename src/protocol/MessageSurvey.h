#pragma once

// One walk over the bytes of a protobuf message, before the library builds anything from them: what they would cost,
// and the same bytes with their broken texts mended.

#include <string>
#include <string_view>

namespace google::protobuf {
class Descriptor;
class FieldDescriptor;
namespace io {
class CodedInputStream;
}
} // namespace google::protobuf

namespace varno {

class MessageSurvey {
public:
    static constexpr int maxDepth = 64; // nested messages, against input that would exhaust the stack

    // The bytes must stay.
    MessageSurvey(std::string_view bytes, const google::protobuf::Descriptor& type);

    // False too when it costs more than any budget has: the walk ends there.
    bool IsMessage() const { return isMessage; }
    // In bytes of memory, rather too many than too few.
    size_t Cost() const { return cost; }
    // With a '?' for every byte of a text field that is no UTF-8; all lengths stay.
    std::string_view Mended() const { return mended.empty() ? bytes : mended; }
    // A field that needed it; null when none did.
    const google::protobuf::FieldDescriptor* BrokenText() const { return brokenText; }

private:
    using Input = google::protobuf::io::CodedInputStream;

    bool Fields(Input& input, const google::protobuf::Descriptor* type, int depth);
    bool Content(Input& input, const google::protobuf::FieldDescriptor* field, int depth);
    void Mend(std::string_view text, const google::protobuf::FieldDescriptor& field);

    std::string_view bytes;
    std::string mended;
    const google::protobuf::FieldDescriptor* brokenText = nullptr;
    size_t cost = 0;
    bool isMessage = false;
};

} // namespace varno
