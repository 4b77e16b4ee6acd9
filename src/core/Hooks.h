#pragma once

// The one way up: what a room needs from a room above it, without knowing that room.
//
//     struct UIHooks { Hook<void()> PlayOkSound{"PlayOkSound"}; }; // declared below,
//     Hooks<UIHooks>().PlayOkSound();                              // called below,
//     Hooks<UIHooks>().PlayOkSound = [] { ... };                   // and filled above, in Install<Room>()
//
// Rooms on one floor call each other instead. tests/app/HooksTest.cpp holds that the game leaves no hook empty.

#include <functional>
#include <string_view>
#include <utility>
#include <vector>

namespace varno {

class HookBase {
public:
    HookBase(const HookBase&) = delete;
    HookBase& operator=(const HookBase&) = delete;

    // The names of all hooks in this program that nobody has filled.
    static std::vector<std::string_view> Unfilled();

protected:
    explicit HookBase(std::string_view name);
    ~HookBase() = default;

    bool filled = false;

private:
    std::string_view name;
};

template<class Signature> class Hook;
template<class Result, class... Args> class Hook<Result(Args...)> final : public HookBase {
public:
    using Function = std::function<Result(Args...)>;

    // Until it is filled it does nothing and answers zero, or does what it is given here.
    explicit Hook(std::string_view name, Function neutral = {}) : HookBase(name), neutral(std::move(neutral)) {}

    // With nullptr it is empty again.
    void operator=(Function with) {
        function = std::move(with);
        filled = function != nullptr;
    }

    Result operator()(Args... args) const {
        const Function& called = filled ? function : neutral;
        return called ? called(std::forward<Args>(args)...) : Result();
    }

private:
    Function function, neutral;
};

template<class Set> Set& Hooks();
// Makes each set at the start of the program, so that Unfilled also knows those that nobody has called yet.
template<class Set> inline const Set* const hooksFromTheStart = &Hooks<Set>();

template<class Set> Set& Hooks() {
    static_cast<void>(hooksFromTheStart<Set>);
    static Set* set = new Set; // never ends: singletons still call up while the program does
    return *set;
}

} // namespace varno
