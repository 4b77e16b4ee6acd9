/*
 * Reads the envelopes that clients send and writes those that go to them, both FlatBuffers; only
 * the outgoing ones are wrapped in gzip. Gzip resets and reuses one zlib state for the whole
 * process, so it must not run on two threads at once.
 */
#include "practice/Frames.h"

#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include <zlib.h>

#include "common_protocol_generated.h"

using namespace varno;

namespace practice {

// Kept from one message to the next, because its tables take 260 KB.
static z_stream& Deflater() {
    static z_stream* state = [] {
        auto* made = new z_stream{};
        deflateInit2(made, Z_BEST_SPEED, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY); // 16: gzip
        return made;
    }();
    return *state;
}

std::vector<uint8_t> Gzip(std::span<const uint8_t> data, int level) {
    z_stream& state = Deflater();
    deflateReset(&state);
    // Right after the reset there is no input to flush, so this changes the level and writes
    // nothing.
    deflateParams(&state, level, Z_DEFAULT_STRATEGY);
    // Room for the worst case, so that a single call with Z_FINISH gets through the whole input.
    std::vector<uint8_t> packed(deflateBound(&state, data.size()));
    state.next_in = const_cast<uint8_t*>(data.data());
    state.avail_in = static_cast<uInt>(data.size());
    state.next_out = packed.data();
    state.avail_out = static_cast<uInt>(packed.size());
    deflate(&state, Z_FINISH);
    packed.resize(state.total_out);
    return packed;
}

std::optional<Message> ReadFrame(std::span<const uint8_t> frame) {
    const FlatMessage<common_fb::NetMessageI> read(frame);
    // Without Identify there is neither user id nor number. A missing payload is no reason to
    // refuse: it stays empty.
    if (!read || !read->Identify()) return {};
    Message message{.channel = static_cast<uint16_t>(read->Channel()),
                    .userId = read->Identify()->UserId(),
                    .number = read->Identify()->MessageUId()};
    if (const auto* param = read->Param()) message.payload.assign(param->begin(), param->end());
    return message;
}

std::vector<uint8_t> WriteFrame(ChannelId channel, int32_t number, std::string_view payload) {
    flatbuffers::FlatBufferBuilder builder;
    const auto data = builder.CreateVector(reinterpret_cast<const int8_t*>(payload.data()), payload.size());
    // The cast to a signed field keeps the 16 bits: channel 40000 travels as -25536.
    builder.Finish(common_fb::CreateNetMessageO(builder, static_cast<int16_t>(uint16_t(channel)), number, data));
    // What never leaves the device is sent sooner than packed.
    return Gzip({builder.GetBufferPointer(), builder.GetSize()}, 0);
}

} // namespace practice
