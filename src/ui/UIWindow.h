#pragma once

// Stands on the root object of every opened screen. It knows the components that were initialised for the screen, and
// tells them when it is shown, hidden and closed, when the player changes the language, and that a frame has passed.

#include "core/text/I18NType.h"
#include "engine/ui/Canvas.h"
#include "ui/UIComponent.h"

#include <string>

namespace varno {

class LocalizationWidget;

class UIWindow final : public Component {
public:
    // The kinds of components that every window initialises by itself, in this order, wherever they stand in its tree.
    // Rooms above add theirs.
    static std::vector<const Class*>& AutoInitTypes();

    void Initialize(std::string_view path);
    // Its steps, and the end of the last one.
    void InitComponent();
    void OnLanguageChanged();
    void RegisterListener();
    void RemoveListener() { subscriptions.Clear(); }

    const std::string& Path() const { return m_windowPath; }

    // Survives UIWindowManager::CloseAllWindow.
    bool IsImmortal() const { return m_isImmortal; }
    void SetIsImmortal(bool immortal) { m_isImmortal = immortal; }

    Ref<Camera> GetCamera() const { return m_canvas->Camera(); }
    void SetCamera(const Ref<Camera>& camera) { m_canvas->SetCamera(camera); }

    // As of the last Appear or Hide.
    bool IsVisible() const { return m_isVisible; }
    void Appear();
    void Hide();
    void Close();
    void UpdateAlways(float deltaTime);

    void AddChildComponent(UIComponent& component);
    void RemoveComponent(UIComponent& component);
    // Gets the language, now and whenever the player changes it.
    void AddLocalizationWidget(LocalizationWidget& widget);

    // Its components hear of the end even when nobody closed it.
    void OnDestroyed() override { Close(); }

private:
    struct Updatable {
        Ref<UIComponent> component;
        IUpdatable* updatable = nullptr;
    };

    void TellAll(std::string_view callback, void (UIComponent::*call)());

    Ref<Canvas> m_canvas;
    Subscriptions subscriptions;
    std::string m_windowPath;
    bool m_isImmortal = false;
    bool m_isVisible = false;
    bool m_isClosed = false;
    // By instance id. Callbacks may change these lists while they are walked.
    OrderedMap<int32_t, Ref<UIComponent>> componentList;
    OrderedMap<int32_t, Updatable> updatableList;
    OrderedMap<int32_t, Ref<LocalizationWidget>> localizationList;
};

} // namespace varno
