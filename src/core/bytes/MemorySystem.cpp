/*
 * Handles the values that need more than one plain read or write: counts patched in later, texts
 * behind their length, and checked dates.
 */
#include "core/bytes/MemorySystem.h"

#include <limits>

namespace varno::MemorySystem {

void WriteInt(int32_t value, ByteWriter& to, size_t position) {
    size_t end = to.Position();
    to.MoveTo(position);
    to.Write(value);
    // Back to the end, so that the next write appends instead of running over what follows the
    // patched number.
    to.MoveTo(end);
}

std::string ReadString(ByteReader& from) {
    int16_t length = ReadShort(from);
    if (length < 0) from.Fail();
    return std::string(from.ReadText(static_cast<size_t>(length)));
}

void WriteCount(size_t count, ByteWriter& to) {
    if (count > std::numeric_limits<int16_t>::max()) to.Fail();
    WriteShort(static_cast<int16_t>(count), to);
}

void WriteString(std::string_view text, ByteWriter& to) {
    WriteCount(text.size(), to);
    to.WriteText(text);
}

int64_t ReadDateTime(ByteReader& from) {
    constexpr int64_t last = 3155378975999999999; // a moment before the year 10000
    int64_t ticks = ReadLong(from);
    // Both bounds are excluded, so `last` itself also reads as 0.
    return ticks > 0 && ticks < last ? ticks : 0;
}

} // namespace varno::MemorySystem
