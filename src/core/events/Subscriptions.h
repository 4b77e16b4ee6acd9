#pragma once

// All that somebody listens to, written once: it is taken back by Clear, or when this member ends with its owner.
// A UIComponent has one built in and leaves out the `this`.
//
//     subscriptions.Listen(EventID::Actor_Dead, this, &Score::OnDead);           // the event bus
//     subscriptions.Listen(ProxyModelIndex::PlayerPM_level, this, &Score::Show); // a field of a model
//     subscriptions.Listen(ESettingType::Language, this, [this] { Show(); });    // a setting
//     subscriptions.Listen(player.score, this, &Score::OnScore);                 // a ListenedValue, or any Delegate
//
// A handler takes exactly what its source tells, or nothing. Once taken back it is not called, not even by a broadcast
// that is under way. The source may end first.
//
// A source is whatever has a function `Delegate<...>& ListenersOf(source)` beside it.

#include "core/Engine.h"

namespace varno {

template<class... Args> Delegate<Args...>& ListenersOf(Delegate<Args...>& delegate) { return delegate; }

class Subscriptions {
public:
    template<class Source, class Receiver, class Function>
    void Listen(Source&& source, Receiver* receiver, Function function) {
        auto& listeners = Find(source);
        if constexpr (takesNothing<Function>) {
            Add(listeners, &listeners).plain = Callback<>(receiver, std::move(function));
        } else {
            using Handler = typename std::remove_reference_t<decltype(listeners)>::Entry;
            Add(listeners, &listeners).handler = Handler(receiver, std::move(function));
        }
    }

    // For what shows a field of a model: called when the field changes, and when the server sends the whole model, as
    // it does after a lost link. Not for triggers, which would fire again then.
    template<class Field, class Receiver, class Function>
    void Follow(Field field, Receiver* receiver, Function function) {
        static_assert(takesNothing<Function>, "who follows a field reads it from the model, and takes no arguments");
        const Callback<> redraw(receiver, std::move(function));
        auto& listeners = Find(field);
        Add(listeners, &listeners).plain = redraw;
        if (ModelOf(field) != field) Add(ListenersOf(ModelOf(field)), &listeners).plain = redraw;
    }

    // The same for what is shown of one record among many. `key` says of which, and is asked each time.
    //
    //     subscriptions.FollowRecord(ProxyModelIndex::FightScenePM_remotePlayers_hp, &JovUtility::GetHostPlayerId,
    //                                this, &Bar::Show);
    template<class Field, class Key, class Receiver, class Function>
    void FollowRecord(Field field, Key key, Receiver* receiver, Function function) {
        static_assert(takesNothing<Function>, "who follows a record reads it from the model, and takes no arguments");
        const Callback<> redraw(receiver, std::move(function));
        auto& listeners = Find(field);
        AddOfRecord(listeners, std::move(key), receiver, redraw);
        Add(ListenersOf(ModelOf(field)), &listeners).plain = redraw;
    }

    // Takes back what listens to this source, or follows it.
    template<class Source> void StopListening(Source&& source) { Remove(&Find(source)); }
    void Clear();

private:
    template<class Source> static auto& Find(Source& source) {
        static_assert(
            requires { ListenersOf(source); },
            "an include is missing: \"core/events/EventManager.h\" to listen to an EventID, "
            "\"proxymodel/ProxyModelManager.h\" to a field of a model, \"core/settings/SettingManager.h\" to a "
            "setting");
        return ListenersOf(source);
    }

    template<class Function> static constexpr bool takesNothing = std::is_same_v<CallbackOf<Function>, Callback<>>;

    // A source calls the relay, and the relay the handler. A Delegate forgets receivers that are gone, so to end the
    // relay is to take the subscription back, without touching a source that may be gone itself.
    struct Relay : Trackable {
        virtual ~Relay() = default;
        const void* source = nullptr;
        Callback<> plain;
    };
    template<class... Args> struct RelayOf final : Relay {
        void Call(engine::detail::Passed<Args>... args) { plain ? plain() : handler(args...); }
        Callback<Args...> handler;
    };

    template<class... Args> RelayOf<Args...>& Add(Delegate<Args...>& listeners, const void* source) {
        auto* relay = new RelayOf<Args...>;
        Keep(relay, source);
        listeners.Add(relay, &RelayOf<Args...>::Call);
        return *relay;
    }
    template<class Change, class Key, class Receiver>
    void AddOfRecord(Delegate<Change>& listeners, Key key, Receiver* receiver, const Callback<>& redraw) {
        Add(listeners, &listeners).handler =
            Callback<Change>(receiver, [key = std::move(key), redraw](const Change& change) {
                if (change.IsOf(key())) redraw();
            });
    }
    void Keep(Relay* relay, const void* source);
    void Remove(const void* source);

    std::vector<std::unique_ptr<Relay>> relays;
};

} // namespace varno
