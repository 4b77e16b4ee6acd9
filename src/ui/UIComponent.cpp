#include "ui/UIComponent.h"

#include "engine/base/Faults.h"
#include "engine/object/Objects.h"
#include "ui/UIHooks.h"
#include "ui/UIWindow.h"
#include "ui/text/LocalizationWidget.h"

namespace varno {

DESCRIBE(UIComponent, Component) {}

void UIComponent::Initialize(const Ref<UIWindow>& window) {
    if (m_isInitialized) return;
    m_window = listedBy = window;
    m_isActive = Object().Active();
    bool canWork = false;
    Objects::Guard(this, "Init", [&] { canWork = Init(); });
    if (!canWork) {
        Faults::Report("Error: Initialize Failed!!!   {}", GetClass().Name());
        Close();
        Destroy();
        return;
    }
    m_isInitialized = true;
    m_window->AddChildComponent(*this);
    for (const Ref<LocalizationWidget>& widget : Object().GetAllBelow<LocalizationWidget>()) {
        if (!widget || widget->skip) continue;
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

void UIComponent::SetActive(bool isActive) {
    m_isActive = isActive;
    Object().SetActive(isActive);
}

void UIComponent::Close() {
    m_isClosed = true;
    subscriptions.Clear();
    RemoveListener();
    m_window = nullptr;
}

void UIComponent::OnDestroyed() {
    if (listedBy) listedBy->RemoveComponent(*this);
    if (m_isInitialized && !m_isClosed) Close();
}

} // namespace varno
