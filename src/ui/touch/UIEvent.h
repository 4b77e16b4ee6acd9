#pragma once

#include "core/events/EventManager.h"
#include "core/pool/SmartReferencePool.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "ui/ListItem.h"

namespace varno {

enum class UIEventType {
    PointerClick, // before the PointerUp that ends it
    PointerDown,
    PointerUp, // also when the object is hidden meanwhile
    PointerEnter,
    PointerExit,
    Drag, // by a UIDragEventListener only
    Count
};

// What a handler learns about a touch. Lent for the call, and used again for the next event of its kind. On the event
// bus it travels as a UIEvent* too.
struct UIEvent final : AbstractSmartObj {
    // It goes out under one of the two at most: with this record, or with nothing.
    Event<UIEvent*> m_eventId;
    Event<> m_plainEventId;
    Ref<GameObject> m_widget;
    // While handlers run.
    const PointerEvent* m_eventData = nullptr;
    // Whatever the screen wanted to be told.
    ListItem m_extraParam;

    void OnRelease() override {
        m_eventId = EventID::None;
        m_plainEventId = EventID::None;
        m_widget = nullptr;
        m_eventData = nullptr;
        m_extraParam = {};
    }
};

// The event bus for them.
struct EventManagerExtension {
    static void RegisterListener(EventManager& ins, Event<UIEvent*> eventId, const Callback<UIEvent*>& handler) {
        ins.RegisterListener(eventId, handler);
    }
    static void RemoveListener(EventManager& ins, Event<UIEvent*> eventId, const Callback<UIEvent*>& handler) {
        ins.RemoveListener(eventId, handler);
    }
    static void BroadCast(EventManager& ins, Event<UIEvent*> eventId, UIEvent* e) { ins.BroadCast(eventId, e); }
};

} // namespace varno
