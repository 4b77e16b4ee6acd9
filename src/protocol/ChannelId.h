#pragma once

#include <cstdint>
#include <type_traits>

namespace varno {

// Tells what a message is: by its number, or by its name in the protocol.
class ChannelId {
public:
    template<class T>
        requires std::is_enum_v<T> || std::is_integral_v<T>
    constexpr ChannelId(T id) : id(static_cast<uint16_t>(id)) {}
    constexpr operator uint16_t() const { return id; }

private:
    uint16_t id;
};

} // namespace varno
