#pragma once

// The game-wide event bus: whoever listens to an id is called when somebody broadcasts it, at once and in the order of
// registration. An id knows its arguments, so a sender or a handler with others does not compile.
//
//     Listen(EventID::Actor_Hp_Update, &HpWidget::OnHpUpdate); // see Subscriptions.h
//     EventManager::instance().BroadCast(EventID::Actor_Hp_Update, playerId, hp);

#include "core/Singleton.h"
#include "core/events/EventID.h"

namespace varno {

namespace detail {

template<class Given, class Arg> constexpr bool LosesNothing() {
    if constexpr (std::is_same_v<Given, Arg>) {
        return true;
    } else if constexpr (std::is_same_v<Arg, int32_t>) {
        return std::is_same_v<Given, uint8_t> || std::is_same_v<Given, int16_t>;
    } else if constexpr (std::is_same_v<Arg, std::string>) {
        return std::is_same_v<Given, const char*>;
    } else {
        // Pointers and handles, to a base class. Not numbers and vectors, which turn into each other without a word.
        return (std::is_pointer_v<Arg> || !std::is_trivially_destructible_v<Arg>) && std::is_convertible_v<Given, Arg>;
    }
}

} // namespace detail

// What a sender may give for an argument: the type itself, a literal for a text, a small number for an int32_t, a
// derived class or nullptr for a record.
template<class Given, class Arg>
concept SendableAs = detail::LosesNothing<std::decay_t<const Given>, Arg>();

class EventManager final : public Singleton<EventManager> {
public:
    // For those who pair the two calls by hand. Listen needs no second one.
    template<class... Args>
    void RegisterListener(Event<Args...> eventId, const std::type_identity_t<Callback<Args...>>& handler) {
        ListenersOf(eventId).Add(handler);
    }
    template<class... Args, class Receiver, class Function>
    void RegisterListener(Event<Args...> eventId, Receiver* receiver, Function function) {
        ListenersOf(eventId).Add(receiver, std::move(function));
    }
    template<class... Args>
    void RemoveListener(Event<Args...> eventId, const std::type_identity_t<Callback<Args...>>& handler) {
        ListenersOf(eventId).Remove(handler);
    }
    template<class... Args, class Receiver, class Function>
    void RemoveListener(Event<Args...> eventId, Receiver* receiver, Function function) {
        ListenersOf(eventId).Remove(receiver, function);
    }

    // A handler that throws ends the broadcast.
    template<class... Args, class... Given>
        requires(sizeof...(Given) == sizeof...(Args)) && (SendableAs<Given, Args> && ...)
    void BroadCast(Event<Args...> eventId, const Given&... args) {
        const std::unique_ptr<Listeners>* listeners = m_eventDic.Find(eventId.number);
        if (!listeners) return;
        static_cast<ListenersTaking<Args...>&>(**listeners).callbacks(static_cast<Sent<Args>>(args)...);
    }

    template<class... Args> Delegate<Args...>& ListenersOf(Event<Args...> eventId) {
        if (!eventId) return Unheard<Args...>();
        std::unique_ptr<Listeners>& listeners = m_eventDic[eventId.number];
        if (!listeners) listeners.reset(new ListenersTaking<Args...>);
        return static_cast<ListenersTaking<Args...>&>(*listeners).callbacks;
    }

    // Names those who forgot to leave: a line in the log for each id that still has listeners.
    void CheckUnRegis() const;

private:
    // A copy, since a listener may change the variable that the sender passed. A text is only lent: its copy would ask
    // for memory.
    template<class T> using Sent = std::conditional_t<std::is_same_v<T, std::string>, const T&, T>;

    struct Listeners {
        virtual ~Listeners() = default;
        virtual size_t Count() const = 0;
    };
    template<class... Args> struct ListenersTaking final : Listeners {
        size_t Count() const override { return callbacks.Count(); }
        Delegate<Args...> callbacks;
    };

    // Where those go who listen to None.
    template<class... Args> static Delegate<Args...>& Unheard() {
        static Delegate<Args...> unheard;
        unheard.Clear();
        return unheard;
    }

    void UnInit() override;

    OrderedMap<int32_t, std::unique_ptr<Listeners>> m_eventDic;
};

template<class... Args> Delegate<Args...>& ListenersOf(Event<Args...> eventId) {
    return EventManager::instance().ListenersOf(eventId);
}

} // namespace varno
