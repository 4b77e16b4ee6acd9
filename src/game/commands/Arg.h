#pragma once

// A value that comes with a client event. It knows its name, its type and its events: another name or type does not
// compile, and a value of another event is an error.
//
//     struct EntityMoveArgs : ArgsOf<e_event_entity_move> {
//         static constexpr Arg<Vec2> dir{"dir"};
//     };
//
//     e->Set(EntityMoveArgs::dir, stick);
//     Move(e.Get(EntityMoveArgs::dir));

#include <array>
#include <cstdint>
#include <span>

namespace varno {

// Events tell values apart by the place of the constant, so there are no copies.
struct AnyArg {
    consteval AnyArg(const char* name, std::span<const int32_t> events) : name(name), events(events) {}
    AnyArg(const AnyArg&) = delete;

    const char* name;
    std::span<const int32_t> events;
};

template<class T> struct Arg : AnyArg {
    using AnyArg::AnyArg;
};

// Without an id they are of every event.
template<int32_t... ids> struct ArgsOf {
    static constexpr std::array<int32_t, sizeof...(ids)> events{ids...};

    template<class T> struct Arg : varno::Arg<T> {
        consteval Arg(const char* name) : varno::Arg<T>(name, events) {}
    };
};

} // namespace varno
