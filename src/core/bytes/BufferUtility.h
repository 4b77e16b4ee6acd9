#pragma once

// Numbers at any place in a buffer, little-endian, by the names that the formats of messages are written down with. For
// records that are written from one end to the other there is MemorySystem.

#include "core/Engine.h"
#include "engine/base/Bytes.h"

namespace varno::BufferUtility {

// Nothing is read or written past the end: that is an error.
template<class T> T Get(std::span<const uint8_t> buffer, size_t offset) {
    ByteReader from(buffer);
    from.MoveTo(offset);
    const T value = from.Read<T>();
    if (from.Failed()) ThrowBadIndex(offset, buffer.size());
    return value;
}
template<class T> void Put(std::span<uint8_t> buffer, size_t offset, T value) {
    ByteWriter to(buffer);
    to.MoveTo(offset);
    to.Write(value);
    if (to.Failed()) ThrowBadIndex(offset, buffer.size());
}

inline void PutShort(std::span<uint8_t> buffer, size_t offset, int16_t value) { Put(buffer, offset, value); }
inline void PutUShort(std::span<uint8_t> buffer, size_t offset, uint16_t value) { Put(buffer, offset, value); }
inline void PutInt(std::span<uint8_t> buffer, size_t offset, int32_t value) { Put(buffer, offset, value); }
inline void PutUInt(std::span<uint8_t> buffer, size_t offset, uint32_t value) { Put(buffer, offset, value); }
inline void PutLong(std::span<uint8_t> buffer, size_t offset, int64_t value) { Put(buffer, offset, value); }
inline void PutULong(std::span<uint8_t> buffer, size_t offset, uint64_t value) { Put(buffer, offset, value); }
inline void PutFloat(std::span<uint8_t> buffer, size_t offset, float value) { Put(buffer, offset, value); }
inline void PutDouble(std::span<uint8_t> buffer, size_t offset, double value) { Put(buffer, offset, value); }

inline int16_t GetShort(std::span<const uint8_t> buffer, size_t offset) { return Get<int16_t>(buffer, offset); }
inline uint16_t GetUShort(std::span<const uint8_t> buffer, size_t offset) { return Get<uint16_t>(buffer, offset); }
inline int32_t GetInt(std::span<const uint8_t> buffer, size_t offset) { return Get<int32_t>(buffer, offset); }
inline uint32_t GetUInt(std::span<const uint8_t> buffer, size_t offset) { return Get<uint32_t>(buffer, offset); }
inline int64_t GetLong(std::span<const uint8_t> buffer, size_t offset) { return Get<int64_t>(buffer, offset); }
inline uint64_t GetULong(std::span<const uint8_t> buffer, size_t offset) { return Get<uint64_t>(buffer, offset); }
inline float GetFloat(std::span<const uint8_t> buffer, size_t offset) { return Get<float>(buffer, offset); }
inline double GetDouble(std::span<const uint8_t> buffer, size_t offset) { return Get<double>(buffer, offset); }

} // namespace varno::BufferUtility
