/*
 * Carries a component from Initialize to its end and binds clicks for it. Initialize enters it in
 * its window's lists, Close drops its subscriptions and its window, and OnDestroyed takes it off
 * the lists. The click functions resolve a Slot first, so a wrong slot throws while binding, not
 * at the click.
 */
#include "ui/UIComponent.h"

#include "engine/base/Faults.h"
#include "engine/object/Objects.h"
#include "ui/ShowsItsObject.h"
#include "ui/UIHooks.h"
#include "ui/UIWindowManager.h"
#include "ui/text/LocalizationWidget.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(UIComponent, Component) {}
DESCRIBE(ShowsItsObject, UIComponent) {}

void UIComponent::Initialize(const Ref<UIWindow>& window) {
    if (m_isInitialized) return;
    m_window = listedBy = window;
    m_isActive = Object().Active();
    bool canWork = false;
    // canWork stays false when a failure cuts Init short, so that counts the same as returning
    // false.
    Objects::Guard(this, "Init", [&] { canWork = Init(); });
    if (!canWork) {
        Faults::Report("Error: Initialize Failed!!!   {}", GetClass().Name());
        Close();
        Destroy();
        return;
    }
    // Set before the steps below, so that a repeated Initialize from one of them returns at once.
    m_isInitialized = true;
    m_window->AddChildComponent(*this);
    for (const Ref<LocalizationWidget>& widget : Object().GetAllBelow<LocalizationWidget>()) {
        if (!widget || widget->skip) continue;
        // Does nothing for a widget that was initialised earlier; the next line still gives it the
        // language.
        widget->Initialize(m_window);
        m_window->AddLocalizationWidget(*widget);
    }
    RegisterListener();
    OnEndOfInit();
}

void UIComponent::SetPanelType(varno::PanelType type) {
    panelType = type;
    Hooks<UIHooks>().AddComonReturn(*this);
}

// m_isActive records the wish, even where a ShowsItsObject on the same object decides otherwise.
void UIComponent::SetActive(bool isActive) {
    m_isActive = isActive;
    if (const Ref<ShowsItsObject> owner = Object().Get<ShowsItsObject>())
        owner->SetWish(isActive);
    else
        Object().SetActive(isActive);
}

void UIComponent::Close() {
    m_isClosed = true;
    subscriptions.Clear();
    RemoveListener();
    // Last, so that an override of RemoveListener can still reach the window.
    m_window = nullptr;
}

void UIComponent::OnClick(const Slot& slot, Event<> id) {
    UIEventListener::OfButton(slot.Object(*this)).SetEvent(UIEventType::PointerClick, id);
}

void UIComponent::OnClick(const Slot& slot, Event<UIEvent*> id) {
    UIEventListener::OfButton(slot.Object(*this)).SetEvent(UIEventType::PointerClick, id);
}

void UIComponent::CloseOwnWindow() {
    // A copy, since closing clears the field.
    UIWindowManager::instance().CloseWindow(Ref<UIWindow>(m_window));
}

// Only a missing component is made up for; a missing object throws.
Component& UIComponent::GetOrAdd(const Slot& slot, const Class& type) const {
    GameObject& object = slot.Object(*this);
    const Ref<Component> found = object.Get(type);
    return found ? *found : *object.Add(type);
}

void UIComponent::InitializeIfLocalized(UIComponent& widget) const {
    // Those of a new cell would otherwise wait for the end of its Init, and could not be written to before.
    if (m_window && widget.GetClass().IsA(Class::Of<LocalizationWidget>())) widget.Initialize(m_window);
}

// Wraps the handler in one that ignores the event, so both kinds are bound by the overload below.
void UIComponent::BindClick(const Slot& slot, const Callback<>& handler) {
    BindClick(slot, Callback<UIEvent*>(this, [handler](UIEvent*) { handler(); }));
}

void UIComponent::BindClick(const Slot& slot, const Callback<UIEvent*>& handler) {
    UIEventListener::OfButton(slot.Object(*this)).SetEvent(UIEventType::PointerClick, handler);
}

void UIComponent::OnDestroyed() {
    // m_window is empty after Close, which is why listedBy is needed to find the lists.
    if (listedBy) listedBy->RemoveComponent(*this);
    if (m_isInitialized && !m_isClosed) Close();
}

} // namespace varno
