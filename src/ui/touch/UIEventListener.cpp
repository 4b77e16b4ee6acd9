#include "ui/touch/UIEventListener.h"

#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "engine/time/Time.h"
#include "engine/ui/control/Button.h"
#include "ui/UIHooks.h"
#include "ui/touch/UITouchArea.h"

namespace varno {

DESCRIBE(UIEventListener, Component) {}
DESCRIBE(UIDragEventListener, UIEventListener) {}

namespace {
// An area that only takes touches has nothing to darken; the icon in it has.
Ref<Graphic> FirstVisibleGraphic(const GameObject& object) {
    for (const Ref<Graphic>& graphic : object.GetAllBelow<Graphic>()) {
        const bool isOn = graphic->Enabled() && (&graphic->Object() == &object || graphic->Object().Active());
        if (isOn && graphic->Color().a > 0 && !dynamic_cast<UITouchArea*>(graphic.Get())) return graphic;
    }
    return {};
}
} // namespace

Ref<UIEventListener> UIEventListener::Get(const Ref<GameObject>& go) {
    return go ? go->GetOrAdd<UIEventListener>() : nullptr;
}

UIEventListener& UIEventListener::OfButton(GameObject& object) {
    if (!object.Get<Control>()) object.Add<Button>().face = FirstVisibleGraphic(object);
    return *Get(&object);
}

Ref<UIDragEventListener> UIDragEventListener::Get(const Ref<GameObject>& go) {
    return go ? go->GetOrAdd<UIDragEventListener>() : nullptr;
}

UIEvent& UIEventListener::GetEvent(UIEventType eventType) {
    auto& event = m_eventInfos.at(static_cast<size_t>(eventType));
    if (!event) {
        event.reset(SmartReferencePool::Fetch<UIEvent>());
        event->m_widget = &Object();
    }
    return *event;
}

void UIEventListener::SetEvent(UIEventType eventType, const Callback<UIEvent*>& callback) {
    GetEvent(eventType);
    m_callbacks[static_cast<size_t>(eventType)] = callback;
}

void UIEventListener::SetEvent(UIEventType eventType, Event<UIEvent*> eventId) {
    UIEvent& event = GetEvent(eventType);
    event.m_eventId = eventId;
    event.m_plainEventId = EventID::None;
}

void UIEventListener::SetEvent(UIEventType eventType, Event<> eventId) {
    UIEvent& event = GetEvent(eventType);
    event.m_eventId = EventID::None;
    event.m_plainEventId = eventId;
}

void UIEventListener::SetParam(UIEventType eventType, ListItem extraParam) {
    GetEvent(eventType).m_extraParam = std::move(extraParam);
}

void UIEventListener::SetEvent(UIEventType eventType, const Callback<UIEvent*>& callback, ListItem extraParam) {
    SetEvent(eventType, callback);
    SetParam(eventType, std::move(extraParam));
}

void UIEventListener::SetEvent(UIEventType eventType, Event<UIEvent*> eventId, ListItem extraParam) {
    SetEvent(eventType, eventId);
    SetParam(eventType, std::move(extraParam));
}

void UIEventListener::LogOut(std::string_view titleStr, const Ref<GameObject>& go) {
    std::string path = go->Name();
    for (Ref<GameObject> above = go->Parent(); above; above = above->Parent()) path = above->Name() + "/" + path;
    Log::Error("{}: {}", titleStr, path);
}

void UIEventListener::HandleEvent(UIEventType eventType, const PointerEvent& eventData) {
    cachedEventData = eventData;
    const auto kind = static_cast<size_t>(eventType);
    UIEvent* const event = m_eventInfos[kind].get();
    if (!event) return;
    if (eventType == UIEventType::PointerClick && Object().Get<Control>()) Hooks<UIHooks>().PlayOkSound();
    event->m_eventData = &eventData;
    Objects::Guard(this, EnumName(eventType), [&] {
        EventManager& bus = EventManager::instance();
        if (event->m_plainEventId) return bus.BroadCast(event->m_plainEventId);
        EventManagerExtension::BroadCast(bus, event->m_eventId, event);
    });
    // A copy, since the callback may set another one.
    const Callback<UIEvent*> callback = m_callbacks[kind];
    Objects::Guard(this, EnumName(eventType), [&] { callback(event); });
    event->m_eventData = nullptr;
}

void UIEventListener::OnPointerDown(PointerEvent& event) {
    event.waitsForDrag = true;
    startCheckClick = true;
    downTime = Time::Now();
    isDown = true;
    HandleEvent(UIEventType::PointerDown, event);
}

void UIEventListener::OnPointerUp(PointerEvent& event) {
    isDown = false;
    const bool isClick =
        startCheckClick && !event.interrupted && event.WithinTap() && Time::Now() - downTime <= ClickTimeTheshold;
    if (isClick) {
        startCheckClick = false;
        HandleEvent(UIEventType::PointerClick, event);
    }
    HandleEvent(UIEventType::PointerUp, event);
}

void UIEventListener::OnHidden() {
    // Switched off by itself, while its object stays.
    if (std::exchange(isDown, false)) HandleEvent(UIEventType::PointerUp, cachedEventData);
}

void UIDragEventListener::OnPointerDown(PointerEvent& event) {
    UIEventListener::OnPointerDown(event);
    event.waitsForDrag = false;
}

} // namespace varno
