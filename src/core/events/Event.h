#pragma once

// An id of the event bus, with the types of its arguments. It is a plain value, so an id that is chosen at run time is
// kept in a field or a table:
//
//     Event<int32_t> id = EventID::None;
//     id = EventID::UpGradeSelected;
//
// Numbers travel as int32_t or float, enumerations as themselves, texts as std::string, records as pointers when they
// are lent for the call and as Shared or Ref when they may be kept.

#include <cstdint>

namespace varno {

// What all ids have, whatever they carry.
struct AnyEvent {
    int32_t number = 0;
    const char* name = "None";

    constexpr explicit operator bool() const { return number != 0; }
    constexpr bool operator==(const AnyEvent& other) const { return number == other.number; }
};

struct NoEvent : AnyEvent {};

template<class... Args> struct Event : AnyEvent {
    constexpr Event() = default;
    constexpr Event(NoEvent) {}
    constexpr Event(int32_t number, const char* name) : AnyEvent{number, name} {}
};

namespace EventID {
// Fits every kind of id. Nothing is sent under it.
inline constexpr NoEvent None;
} // namespace EventID

} // namespace varno

// Declares an id: its number, its name, the types of its arguments.
#define BUS_EVENT(number, name, ...) inline constexpr ::varno::Event<__VA_ARGS__> name(number, #name)
