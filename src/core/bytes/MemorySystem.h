#pragma once

// The values that the game's own records and packed files are made of, by the names that their formats are written
// down with. All are little-endian. The cursor remembers when something was not there; ask it once, at the end.

#include "core/Engine.h"
#include "engine/base/Bytes.h"

#include <string>

namespace varno::MemorySystem {

inline uint8_t ReadByte(ByteReader& from) { return from.Read<uint8_t>(); }
inline int16_t ReadShort(ByteReader& from) { return from.Read<int16_t>(); }
inline int32_t ReadInt(ByteReader& from) { return from.Read<int32_t>(); }
inline int64_t ReadLong(ByteReader& from) { return from.Read<int64_t>(); }
inline float ReadFloat(ByteReader& from) { return from.Read<float>(); }

inline void WriteByte(uint8_t value, ByteWriter& to) { to.Write(value); }
inline void WriteShort(int16_t value, ByteWriter& to) { to.Write(value); }
inline void WriteInt(int32_t value, ByteWriter& to) { to.Write(value); }
inline void WriteLong(int64_t value, ByteWriter& to) { to.Write(value); }
inline void WriteFloat(float value, ByteWriter& to) { to.Write(value); }
// Over what stands at a place further back, for counts that are known late.
void WriteInt(int32_t value, ByteWriter& to, size_t position);

// A text is its number of bytes, 2 bytes wide, and its UTF-8. One of more than 32767 bytes is a failure.
std::string ReadString(ByteReader& from);
void WriteString(std::string_view text, ByteWriter& to);

// How many of something follow, 2 bytes wide. More than 32767 are a failure.
void WriteCount(size_t count, ByteWriter& to);

// A date and time in steps of 100 nanoseconds since the year 1. Reads 0 for what lies outside the years 1 to 9999.
int64_t ReadDateTime(ByteReader& from);
inline void WriteDateTime(int64_t ticks, ByteWriter& to) { to.Write(ticks); }

} // namespace varno::MemorySystem
