#pragma once

// The game-wide event bus: whoever listens to an id is called when somebody broadcasts it, at once and in the order of
// registration.
//
//     EventManager::instance().RegisterListener(EventID::Actor_Hp_Update, this, &HpWidget::OnHpUpdate);
//     EventManager::instance().BroadCast(EventID::Actor_Hp_Update, playerId, hp);
//
// All who use an id use the same argument types, to the letter. Numbers travel as int32_t or float, enumerations as
// int32_t, texts as std::string, records as pointers when they are lent for the call and as Shared when they may be
// kept.

#include "core/Singleton.h"
#include "core/events/EventID.h"

#include <vector>

namespace varno {

// What an event may carry. The rest (literals, unsigned numbers) would quietly make an argument list of its own.
template<class T>
concept EventArgument =
    std::is_same_v<T, bool> || std::is_same_v<T, int32_t> || std::is_same_v<T, float> || std::is_enum_v<T> ||
    std::is_class_v<T> || (std::is_pointer_v<T> && std::is_class_v<std::remove_pointer_t<T>>);

class EventManager final : public Singleton<EventManager> {
public:
    // A handler that takes other arguments than those already there is refused without a word.
    template<EventArgument... Args> void RegisterListener(EventID eventId, const Callback<Args...>& handler) {
        if (eventId == EventID::None) return;
        Event& event = Find(eventId, typeid(Callback<Args...>));
        if (event.Count() == 0) event.listeners = std::make_unique<ListenersTaking<Args...>>();
        if (auto* callbacks = event.Callbacks<Args...>()) callbacks->Add(handler);
    }
    template<class Receiver, class Function>
    void RegisterListener(EventID eventId, Receiver* receiver, Function function) {
        RegisterListener(eventId, CallbackOf<Function>(receiver, std::move(function)));
    }

    template<EventArgument... Args> void RemoveListener(EventID eventId, const Callback<Args...>& handler) {
        if (eventId == EventID::None) return;
        if (auto* callbacks = Find(eventId, typeid(Callback<Args...>)).template Callbacks<Args...>()) {
            callbacks->Remove(handler);
        }
    }
    template<class Receiver, class Function>
    void RemoveListener(EventID eventId, Receiver* receiver, Function function) {
        static_assert(std::is_member_function_pointer_v<Function>, "keep the Callback of a lambda to remove it");
        RemoveListener(eventId, CallbackOf<Function>(receiver, function));
    }

    // A handler that throws ends the broadcast.
    template<EventArgument... Args> void BroadCast(EventID eventId, const Args&... args) {
        if (eventId == EventID::None) return;
        Event& event = Find(eventId, typeid(Callback<Args...>));
        if (!event.listeners) return;
        if (auto* callbacks = event.Callbacks<Args...>()) {
            (*callbacks)(Sent<Args>(args)...);
        } else if (event.Count() > 0) {
            WarnOfArguments(eventId, event, {&typeid(Args)...});
        }
    }

    // Names those who forgot to leave: a line in the log for each id that still has listeners.
    void CheckUnRegis() const;

private:
    // A copy, since a listener may change the variable that the sender passed. A text is only lent: its copy would ask
    // for memory.
    template<class T> using Sent = std::conditional_t<std::is_same_v<T, std::string>, const T&, T>;

    // The listeners of one id, all with the same arguments.
    struct Listeners {
        explicit Listeners(const std::type_info* type) : type(type) {}
        virtual ~Listeners() = default;
        virtual size_t Count() const = 0;
        const std::type_info* const type;
    };
    template<class... Args> struct ListenersTaking final : Listeners {
        ListenersTaking() : Listeners(&typeid(Callback<Args...>)) {}
        size_t Count() const override { return callbacks.Count(); }
        Delegate<Args...> callbacks;
    };
    struct Event {
        size_t Count() const { return listeners ? listeners->Count() : 0; }
        // None when the listeners take other arguments.
        template<class... Args> Delegate<Args...>* Callbacks() const {
            if (!listeners || listeners->type != &typeid(Callback<Args...>)) return nullptr;
            return &static_cast<ListenersTaking<Args...>&>(*listeners).callbacks;
        }
        std::unique_ptr<Listeners> listeners;
        // The first arguments that anybody used, and whether others have come since.
        const std::type_info* firstType = nullptr;
        bool mixed = false;
    };

    Event& Find(EventID eventId, const std::type_info& type) {
        Event& event = m_eventDic[eventId];
        if (event.firstType != &type) NoteType(eventId, event, type);
        return event;
    }
    static void NoteType(EventID eventId, Event& event, const std::type_info& type);
    static void WarnOfArguments(EventID eventId, const Event& event,
                                std::initializer_list<const std::type_info*> given);

    void UnInit() override;

    OrderedMap<EventID, Event> m_eventDic;
};

// The ids that were used with two different argument lists since the last call. Somebody is not heard then, a dead
// button for example, and so every test ends in failure that has one and does not take it from here itself.
std::vector<std::string> TakeMixedEvents();

} // namespace varno
