#pragma once

// Reading and writing of little-endian binary records. Both sides stop at the end of their bytes and remember it:
// read or write a whole record, then ask once whether it was all there.

#include <cstdint>
#include <cstring>
#include <span>
#include <string_view>
#include <type_traits>

namespace engine {

template<class Byte> class ByteCursor {
public:
    ByteCursor() = default;
    explicit ByteCursor(std::span<Byte> bytes) : bytes(bytes) {}

    void MoveTo(size_t position) {
        failed = failed || position > bytes.size();
        if (!failed) at = position;
    }

    size_t Position() const { return at; }
    size_t Left() const { return failed ? 0 : bytes.size() - at; }
    // Something was asked for that was not there. Stays so.
    bool Failed() const { return failed; }
    // For callers that find a value that cannot be.
    void Fail() { failed = true; }

protected:
    bool Take(size_t count) {
        if (failed || count > bytes.size() - at) {
            failed = true;
            return false;
        }
        at += count;
        return true;
    }

    std::span<Byte> bytes;
    size_t at = 0;
    bool failed = false;
};

class ByteReader : public ByteCursor<const uint8_t> {
public:
    using ByteCursor::ByteCursor;

    // Zero once the bytes have run out.
    template<class T> T Read() {
        static_assert(std::is_trivially_copyable_v<T>);
        T value{};
        if (Take(sizeof(T))) std::memcpy(&value, bytes.data() + at - sizeof(T), sizeof(T));
        return value;
    }
    // Several values, one after another.
    template<class... T> void ReadTo(T&... values) { ((values = Read<T>()), ...); }
    std::span<const uint8_t> ReadBytes(size_t count) {
        return Take(count) ? bytes.subspan(at - count, count) : std::span<const uint8_t>();
    }
    std::string_view ReadText(size_t count) {
        std::span<const uint8_t> read = ReadBytes(count);
        return {reinterpret_cast<const char*>(read.data()), read.size()};
    }

    void Skip(size_t count) { Take(count); }
};

class ByteWriter : public ByteCursor<uint8_t> {
public:
    using ByteCursor::ByteCursor;

    template<class T> void Write(T value) {
        static_assert(std::is_trivially_copyable_v<T>);
        if (Take(sizeof(T))) std::memcpy(bytes.data() + at - sizeof(T), &value, sizeof(T));
    }
    template<class... T> void WriteAll(T... values) { (Write(values), ...); }
    void WriteBytes(std::span<const uint8_t> source) {
        if (!source.empty() && Take(source.size())) {
            std::memcpy(bytes.data() + at - source.size(), source.data(), source.size());
        }
    }
    void WriteText(std::string_view text) { WriteBytes({reinterpret_cast<const uint8_t*>(text.data()), text.size()}); }
};

} // namespace engine
