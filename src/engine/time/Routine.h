#pragma once

// A routine is a function that works over many frames: it runs until it waits for something, and goes on once that
// has come.
//
//     Routine Door::Open(float speed) {
//         co_await Seconds(0.5f);
//         for (; angle < 90; angle += speed * Time::Delta()) co_await NextFrame();
//         co_await Creak(); // another routine; this one goes on in the very frame in which that one ends
//     }
//
//     RoutineHandle opening = StartRoutine(Open(90));
//
// The caller has long moved on when a routine reads its parameters, so they are values, and a Ref where the thing may
// die. For the same reason a routine is no lambda: its captures would be gone. The object whose member it is must be
// Trackable, as every engine object is, and the routine ends with it.

#include "engine/object/Component.h"

#include <coroutine>
#include <source_location>
#include <string_view>

namespace engine {

class [[nodiscard]] Routine {
public:
    struct Promise;
    using Body = std::coroutine_handle<Promise>;

    // One that has nothing to do.
    Routine() = default;
    explicit Routine(Body body) : body(body) {}
    Routine(Routine&& other) noexcept : body(std::exchange(other.body, nullptr)) {}
    Routine& operator=(Routine other) noexcept {
        std::swap(body, other.body);
        return *this;
    }
    ~Routine() {
        if (body) body.destroy();
    }

    // For co_await.
    bool await_ready() const { return !body || body.done(); }
    void await_suspend(Body outer);
    void await_resume() const {}

private:
    friend struct StartedRoutine;
    Body body;
};

// What a routine can wait for: it is asked once a frame, from the next one on, whether it is done. A request that
// brings a reply derives from this and returns the reply from its own await_resume.
class Wait {
public:
    virtual ~Wait() = default;
    virtual bool Done() = 0;

    bool await_ready() const { return false; }
    void await_suspend(Routine::Body routine);
    void await_resume() const {}

    // Asked after the picture instead of after the frame callbacks.
    const bool atEndOfFrame = false;

protected:
    explicit Wait(bool atEndOfFrame = false) : atEndOfFrame(atEndOfFrame) {}
};

class NextFrame final : public Wait {
public:
    bool Done() override { return true; }
};

// The end of this frame; for one that runs there already, of the next.
class EndOfFrame final : public Wait {
public:
    EndOfFrame() : Wait(true) {}
    bool Done() override { return true; }
};

class Seconds final : public Wait {
public:
    explicit Seconds(float seconds);
    bool Done() override;

private:
    double until;
};

// Whatever the time scale.
class RealSeconds final : public Wait {
public:
    explicit RealSeconds(float seconds);
    bool Done() override;

private:
    double until;
};

// All routines that were started.
class Routines {
public:
    static RoutineHandle Start(Component& owner, Routine routine);
    static void Stop(const RoutineHandle& routine);
    static void Stop(Component& owner);

    // Those whose wait is over go on, in the order in which they were started.
    static void Run() { Run(false); }
    static void RunAtEndOfFrame() { Run(true); }

private:
    static void Run(bool atEndOfFrame);
};

// What the compiler asks of a coroutine.
struct Routine::Promise {
    Promise() = default;
    template<std::derived_from<Trackable> Object, class... Parameters>
    explicit Promise(const Object& object, const Parameters&...) : object(&object) {}

    Routine get_return_object() { return Routine(Body::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception(std::source_location thrownIn = std::source_location::current());

    bool ObjectLives() const { return !object.Known() || object.Alive(); }

    // Unknown for a function that is no member.
    Life object;
    StartedRoutine* started = nullptr;
    // The one that waits for this one.
    Body outer;
};

namespace detail {
template<class P> constexpr bool lasts =
    !std::is_reference_v<P> && !std::is_pointer_v<P> && !std::is_same_v<std::remove_cv_t<P>, std::string_view>;
// Inside a lambda, its own type has no size yet.
template<class P>
concept TrackedObject =
    requires { sizeof(std::remove_cvref_t<P>); } && std::derived_from<std::remove_cvref_t<P>, Trackable>;

template<class...> constexpr bool allLast = true;
// The first one may be the object whose member the routine is.
template<class First, class... Rest> constexpr bool allLast<First, Rest...> =
    (lasts<First> || TrackedObject<First>) && (lasts<Rest> && ...);
} // namespace detail

} // namespace engine

template<class... Parameters> struct std::coroutine_traits<engine::Routine, Parameters...> {
    static_assert(engine::detail::allLast<Parameters...>,
                  "a routine takes only values and Refs; it may be a member of a Trackable, but never a lambda");
    using promise_type = engine::Routine::Promise;
};
