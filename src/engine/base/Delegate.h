#pragma once

// Callback is one call to be made later, Delegate an ordered list of them. Both know whom they call: once the
// receiver is gone, nothing happens.
//
//     Callback<int32_t>(this, &Door::OnOpened)            a member function; equal when object and function are equal
//     Callback<int32_t>(&CountDoors)                      a free function
//     Callback<int32_t>(this, [=](int32_t id) { ... })    a lambda that dies with `this`; equal only to its own copies
//
// Argument types must match exactly, so that an `unsigned` or a `const char*` cannot slip in where an `int32_t` or a
// `std::string` is meant.

#include "engine/base/Ref.h"

#include <array>
#include <cstring>
#include <memory>
#include <vector>

namespace engine {

template<class... Args> class Callback;

namespace detail {

// How an argument of type A travels: small plain values by value, all else by reference.
template<class A> using Passed =
    std::conditional_t<std::is_reference_v<A>, A,
                       std::conditional_t<std::is_trivially_copyable_v<A> && sizeof(A) <= 16, A, const A&>>;

template<class Parameter, class A> constexpr bool takes =
    std::is_same_v<std::remove_cvref_t<Parameter>, std::remove_cvref_t<A>> &&
    (!std::is_lvalue_reference_v<Parameter> || std::is_const_v<std::remove_reference_t<Parameter>> ||
     std::is_same_v<Parameter, A>);

// Of a function, or of a lambda through the operator that it is called by.
template<class Function> struct Signature : Signature<decltype(&Function::operator())> {};
template<class R, class... P> struct Signature<R (*)(P...)> {
    using Made = Callback<std::remove_cvref_t<P>...>;
    template<class... A> static constexpr bool Fits() {
        if constexpr (sizeof...(P) == sizeof...(A)) return (takes<P, A> && ...);
        return false;
    }
};
template<class R, class C, class... P> struct Signature<R (C::*)(P...)> : Signature<R (*)(P...)> {
    using Class = C;
};
template<class R, class C, class... P> struct Signature<R (C::*)(P...) const> : Signature<R (C::*)(P...)> {};
template<class R, class C, class... P> struct Signature<R (C::*)(P...) noexcept> : Signature<R (C::*)(P...)> {};
template<class R, class C, class... P> struct Signature<R (C::*)(P...) const noexcept> : Signature<R (C::*)(P...)> {};

} // namespace detail

template<class... Args> class Callback {
public:
    Callback() = default;

    template<class R, class... P> Callback(R (*function)(P...)) {
        static_assert(detail::Signature<R (*)(P...)>::template Fits<Args...>(), "argument types must match exactly");
        Keep(function);
        call = [](const Callback& self, detail::Passed<Args>... args) { self.Kept<R (*)(P...)>()(args...); };
    }

    template<class Receiver, class Function> Callback(Receiver* receiver, Function function) : life(receiver) {
        static_assert(std::derived_from<Receiver, Trackable>, "a receiver is an engine object or a Trackable");
        if constexpr (std::is_member_function_pointer_v<Function>) {
            using Class = typename detail::Signature<Function>::Class;
            static_assert(detail::Signature<Function>::template Fits<Args...>(), "argument types must match exactly");
            object = const_cast<std::remove_const_t<Class>*>(static_cast<const Class*>(receiver));
            Keep(function);
            call = &CallMember<Class, Function>;
        } else {
            static_assert(detail::Signature<Function>::template Fits<Args...>(), "argument types must match exactly");
            closure = std::make_shared<Function>(std::move(function));
            object = closure.get();
            call = [](const Callback& self, detail::Passed<Args>... args) {
                (*static_cast<Function*>(self.object))(args...);
            };
        }
        if (!receiver) call = nullptr;
    }

    // Does nothing when there is nobody to call.
    void operator()(detail::Passed<Args>... args) const {
        if (!*this) return;
        // A lambda may put another in its place while it runs.
        const std::shared_ptr<void> running = closure;
        call(*this, args...);
    }

    // There is somebody to call.
    explicit operator bool() const { return call && (!life.Known() || life.Alive()); }
    bool ReceiverGone() const { return life.Known() && !life.Alive(); }

    bool operator==(const Callback& other) const {
        return call == other.call && object == other.object && function == other.function;
    }

private:
    template<class...> friend class Delegate;
    // One for each type of function: a base class and a derived one may add and remove the same callback.
    template<class Class, class Function> static void CallMember(const Callback& self, detail::Passed<Args>... args) {
        (static_cast<Class*>(self.object)->*self.Kept<Function>())(args...);
    }
    using Bytes = std::array<uintptr_t, 2>;

    template<class F> void Keep(F value) {
        static_assert(sizeof(F) <= sizeof(Bytes));
        std::memcpy(function.data(), &value, sizeof(F));
    }
    template<class F> F Kept() const {
        F value;
        std::memcpy(&value, function.data(), sizeof(F));
        return value;
    }

    void (*call)(const Callback&, detail::Passed<Args>...) = nullptr;
    void* object = nullptr;
    Bytes function{};
    Life life;
    std::shared_ptr<void> closure;
};

// The Callback that takes what the function takes.
template<class Function> using CallbackOf = typename detail::Signature<Function>::Made;

// Calls its list in order, as it stood when the call began. An exception ends the call and reaches the caller.
template<class... Args> class Delegate {
public:
    using Entry = Callback<Args...>;

    Delegate() = default;
    Delegate(const Delegate& other) : list(other.list) {
        if (list) ++list->users;
    }
    Delegate(Delegate&& other) noexcept : list(std::exchange(other.list, nullptr)) {}
    Delegate& operator=(Delegate other) noexcept {
        std::swap(list, other.list);
        return *this;
    }
    ~Delegate() { Drop(list); }

    void Add(Entry entry) {
        if (!entry) return;
        List& own = Own();
        // The only moment at which the list would grow for receivers that left without a word.
        if (own.entries.size() == own.entries.capacity()) {
            std::erase_if(own.entries, [](const Entry& each) { return each.ReceiverGone(); });
        }
        own.entries.push_back(std::move(entry));
    }
    template<class Receiver, class Function> void Add(Receiver* receiver, Function function) {
        Add(Entry(receiver, std::move(function)));
    }

    // Takes out the last equal entry.
    bool Remove(const Entry& entry) {
        if (!list) return false;
        for (size_t i = list->entries.size(); i-- > 0;) {
            if (!(list->entries[i] == entry)) continue;
            List& own = Own();
            own.entries.erase(own.entries.begin() + static_cast<ptrdiff_t>(i));
            return true;
        }
        return false;
    }
    template<class Receiver, class Function> bool Remove(Receiver* receiver, Function function) {
        static_assert(std::is_member_function_pointer_v<Function>, "keep the Callback of a lambda to remove it");
        return Remove(Entry(receiver, function));
    }

    // Takes out all for which it is true.
    template<class Predicate> void RemoveIf(const Predicate& predicate) {
        if (list) std::erase_if(Own().entries, predicate);
    }

    void Clear() { Drop(std::exchange(list, nullptr)); }

    size_t Count() const {
        size_t count = 0;
        if (list) {
            for (const Entry& entry : list->entries) count += bool(entry);
        }
        return count;
    }
    bool Empty() const { return Count() == 0; }

    template<class... Given> void operator()(Given&&... args) const {
        static_assert(sizeof...(Given) == sizeof...(Args) &&
                          (std::is_same_v<std::remove_cvref_t<Given>, std::remove_cvref_t<Args>> && ...),
                      "argument types must match exactly");
        if (!list) return;
        Pin pin(list);
        for (const Entry& entry : pin.list->entries) {
            if (!entry.ReceiverGone()) entry.call(entry, args...);
        }
    }

private:
    // Shared with the calls that are under way; whoever changes a shared list changes a copy.
    struct List {
        uint32_t users = 1;
        std::vector<Entry> entries;
    };
    struct Pin {
        explicit Pin(List* list) : list(list) { ++list->users; }
        ~Pin() { Drop(list); }
        Pin(const Pin&) = delete;
        List* list;
    };

    static void Drop(List* list) {
        if (list && --list->users == 0) delete list;
    }
    List& Own() {
        if (!list) {
            list = new List;
        } else if (list->users > 1) {
            List* copy = new List{1, list->entries};
            Drop(std::exchange(list, copy));
        }
        return *list;
    }

    List* list = nullptr;
};

} // namespace engine
