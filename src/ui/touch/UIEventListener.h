#pragma once

// Lets a screen know what fingers do to an object. For each kind of event it can name a callback, an id under which the
// event goes out on the event bus, or both; the bus comes first.
//
//     UIEventListener::Get(Widget(EWidget::FireBtn))->SetEvent(UIEventType::PointerDown, this, &Trigger::OnDown);
//
// A click is a release less than 15 pixels from where the press began. Screens bind it with UIComponent::OnClick.
// That of a button makes its sound here, so no handler plays one.

#include "ui/touch/UIEvent.h"

#include <array>

namespace varno {

class UIEventListener : public Component, public TakesPress, public TakesEntry {
public:
    // That of an object, which gets one if it has none. None for none.
    static Ref<UIEventListener> Get(const Ref<GameObject>& go);
    // The same, and the object becomes a Button unless it is a control already.
    static UIEventListener& OfButton(GameObject& object);

    // In place of what there was. An empty callback is none.
    void SetEvent(UIEventType eventType, const Callback<UIEvent*>& callback);
    void SetEvent(UIEventType eventType, Event<UIEvent*> eventId);
    void SetEvent(UIEventType eventType, Event<> eventId);
    template<class Receiver, class Function>
    void SetEvent(UIEventType eventType, Receiver* receiver, Function function) {
        SetEvent(eventType, Callback<UIEvent*>(receiver, std::move(function)));
    }
    // The event brings this along.
    void SetParam(UIEventType eventType, ListItem extraParam);
    void SetEvent(UIEventType eventType, const Callback<UIEvent*>& callback, ListItem extraParam);
    void SetEvent(UIEventType eventType, Event<UIEvent*> eventId, ListItem extraParam);

    // The record of a kind, made when it is first asked for.
    UIEvent& GetEvent(UIEventType eventType);

    // Into the log: the title, and where in the tree the object stands.
    static void LogOut(std::string_view titleStr, const Ref<GameObject>& go);

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    // Who wants no clicks is held.
    bool IsHeld() const override { return !m_eventInfos[static_cast<size_t>(UIEventType::PointerClick)]; }
    void OnPointerEnter(PointerEvent& event) override { HandleEvent(UIEventType::PointerEnter, event); }
    void OnPointerExit(PointerEvent& event) override { HandleEvent(UIEventType::PointerExit, event); }
    void OnHidden() override;

protected:
    void HandleEvent(UIEventType eventType, const PointerEvent& eventData);

private:
    static constexpr float ClickTimeTheshold = 100; // seconds
    static constexpr auto kinds = static_cast<size_t>(UIEventType::Count);

    std::array<Lent<UIEvent>, kinds> m_eventInfos;
    std::array<Callback<UIEvent*>, kinds> m_callbacks;
    bool startCheckClick = false;
    float downTime = 0;
    bool isDown = false;
    PointerEvent cachedEventData;
};

// Also hears when a finger moves on the object, from the first pixel on.
class UIDragEventListener final : public UIEventListener, public TakesDrag {
public:
    static Ref<UIDragEventListener> Get(const Ref<GameObject>& go);

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override { HandleEvent(UIEventType::Drag, event); }
};

} // namespace varno
