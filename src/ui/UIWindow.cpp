/*
 * Keeps the components of one screen in lists by instance id and passes events on to them.
 * Initialize sets up the canvas and the components that initialise themselves; others enter
 * through AddChildComponent when their own Initialize succeeds. Calls to components run under
 * Objects::Guard one by one, so that a failing one does not keep the rest from being told.
 */
#include "ui/UIWindow.h"

#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "engine/object/Objects.h"
#include "ui/text/LocalizationWidget.h"

namespace varno {

DESCRIBE(UIWindow, Component) {}

std::vector<const Class*>& UIWindow::AutoInitTypes() {
    // Allocated once and not freed, so the list stays usable during shutdown. Callers get the list
    // itself and can append to it.
    static auto* types = new std::vector<const Class*>{&Class::Of<LocalizationWidget>()};
    return *types;
}

void UIWindow::Initialize(std::string_view path) {
    // Before the components, because a slot that fails in their Init names this path in its
    // message.
    m_windowPath = path;
    m_canvas = Object().GetOrAdd<Canvas>();
    InitComponent();
    RegisterListener();
}

void UIWindow::InitComponent() {
    for (const Class* type : AutoInitTypes()) {
        for (const Ref<UIComponent>& component : Object().GetAllBelow<UIComponent>()) {
            // An earlier Initialize in this loop may have destroyed a component that was already
            // collected, hence the null check.
            if (!component || !component->GetClass().IsA(*type)) continue;
            // A failure that got through here would leave a window that nobody can close.
            Objects::Guard(component.Get(), "Initialize", [&] { component->Initialize(this); });
        }
    }
    OnLanguageChanged();
}

void UIWindow::RegisterListener() { subscriptions.Listen(ESettingType::Language, this, &UIWindow::OnLanguageChanged); }

void UIWindow::OnLanguageChanged() {
    const auto language = SettingManager::instance().GetEnum<I18NType>(ESettingType::Language);
    for (const auto& [id, widget] : localizationList) {
        if (widget) Objects::Guard(widget.Get(), "SetLanguage", [&] { widget->SetLanguage(language); });
    }
}

void UIWindow::AddChildComponent(UIComponent& component) {
    componentList.Add(component.InstanceId(), &component);
    // The cast is made once here, not every frame. The raw pointer is only good while the
    // component lives, so it is stored beside a Ref that UpdateAlways checks first.
    if (auto* updatable = dynamic_cast<IUpdatable*>(&component)) {
        updatableList.Add(component.InstanceId(), Updatable{&component, updatable});
    }
}

void UIWindow::RemoveComponent(UIComponent& component) {
    componentList.Remove(component.InstanceId());
    updatableList.Remove(component.InstanceId());
    localizationList.Remove(component.InstanceId());
}

void UIWindow::AddLocalizationWidget(LocalizationWidget& widget) {
    // A widget that joins after the window was set up would otherwise keep its old text until the
    // next language change.
    widget.SetLanguage(GameSettings::instance().Language());
    localizationList.Add(widget.InstanceId(), &widget);
}

void UIWindow::Appear() {
    Object().SetActive(true);
    m_isVisible = true;
    TellAll("OnWindowAppear", &UIComponent::OnWindowAppear);
}

void UIWindow::Hide() {
    Object().SetActive(false);
    m_isVisible = false;
    TellAll("OnWindowHide", &UIComponent::OnWindowHide);
}

void UIWindow::Close() {
    // A component that closes has been known to close its window.
    if (std::exchange(m_isClosed, true)) return;
    // First, while all that is in it still works: what saves when it is hidden does so now.
    Object().SetActive(false);
    // Before the components close, so that a language change no longer reaches them through this
    // window.
    RemoveListener();
    TellAll("Close", &UIComponent::Close);
    componentList.Clear();
    updatableList.Clear();
    // The destruction calls Close again through OnDestroyed, which returns at the m_isClosed
    // check.
    Object().Destroy();
}

void UIWindow::UpdateAlways(float deltaTime) {
    for (const auto& [id, each] : updatableList) {
        // A component can be given up by one that was updated earlier in the same frame.
        if (!each.component || each.component->Doomed()) continue;
        Objects::Guard(each.component.Get(), "UpdateFloat", [&] { each.updatable->UpdateFloat(deltaTime); });
    }
}

void UIWindow::TellAll(std::string_view callback, void (UIComponent::*call)()) {
    // The call goes through a pointer to a virtual function, so overrides are reached.
    for (const auto& [id, component] : componentList) {
        if (component) Objects::Guard(component.Get(), callback, [&] { (component.Get()->*call)(); });
    }
}

} // namespace varno
