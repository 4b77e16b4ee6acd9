#pragma once

// Names of enumeration values at run time, spelled by the compiler: EnumName(EQuality::High) is "High". Looks at the
// values 0 to 127; an enumeration that goes further says so with an EnumEnd of its own.

#include <array>
#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

template<class E> constexpr int64_t EnumEnd = 128;

namespace detail {

// "... [E = varno::EQuality, value = varno::EQuality::High]"; a number without a name is spelled as a cast.
template<class E, E value> constexpr std::string_view Spelled() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_suffix(1);
    text.remove_prefix(text.find_last_of(" :)") + 1);
    return text.front() == '-' || (text.front() >= '0' && text.front() <= '9') ? std::string_view() : text;
}

template<class E, int64_t first, int64_t... offsets>
constexpr std::array<std::string_view, sizeof...(offsets)> SpellAll(std::integer_sequence<int64_t, offsets...>) {
    return {Spelled<E, static_cast<E>(first + offsets)>()...};
}

template<class E, int64_t first = 0, int64_t end = EnumEnd<E>> constexpr auto enumNames =
    SpellAll<E, first>(std::make_integer_sequence<int64_t, end - first>());

} // namespace detail

// Empty for a number that has no name. An enumeration with a gap is asked run by run, from its first value to its end.
template<int64_t first, int64_t end, class E> constexpr std::string_view EnumName(E value) {
    auto index = static_cast<int64_t>(value);
    return index >= first && index < end ? detail::enumNames<E, first, end>[static_cast<size_t>(index - first)]
                                         : std::string_view();
}
template<class E> constexpr std::string_view EnumName(E value) { return EnumName<0, EnumEnd<E>>(value); }

template<class E> constexpr std::optional<E> EnumFromName(std::string_view name) {
    for (size_t i = 0; i < detail::enumNames<E>.size(); ++i) {
        if (!name.empty() && detail::enumNames<E>[i] == name) return static_cast<E>(i);
    }
    return {};
}

} // namespace engine
