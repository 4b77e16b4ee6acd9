#pragma once

// Bases of screens that open their own window. A screen X derives from UIBase<X> or SingleWindow<X>.

#include "core/objects/Inventory.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"

namespace varno {

// Each CreateWindow takes the window that is open already, or opens it.
template<class T> class UIBase : public UIComponent {
public:
    static Ref<T> CreateWindow(std::string_view windowPath = T::windowPath, bool isImmortal = false) {
        UIWindowManager& manager = UIWindowManager::instance();
        if (const Ref<UIWindow> window = manager.GetWindow(windowPath)) return window->Object().template Get<T>();
        return manager.AddMainComponent<T>(manager.CreateWindow(windowPath, isImmortal));
    }

    // Shows what there is now.
    virtual void Refress() {}

protected:
    bool Init() override {
        inventory = Object().template Get<GameObjectInventory>();
        SetUIObject();
        Refress();
        return true;
    }
    // Fetches the widgets.
    virtual void SetUIObject() {}

    Ref<GameObjectInventory> inventory;
};

// A screen of which there is one for the whole run, in an immortal window. Its template is at T::windowPath.
template<class T> class SingleWindow : public UIComponent {
public:
    // None when it has no template.
    static Ref<T> CreateWindow() {
        UIWindowManager& manager = UIWindowManager::instance();
        if (instance && !instance->Doomed()) return instance;
        // CreateScreen may have made it.
        if ((instance = FindScreen<T>())) return instance;
        Ref<UIWindow> window = manager.GetWindow(T::windowPath);
        if (!window) window = manager.CreateWindow(T::windowPath, true);
        // Before its Init, in which its widgets may ask for it.
        instance = window ? &window->Object().template Add<T>() : nullptr;
        if (!manager.InitializeMain(window, instance)) instance = nullptr;
        return instance;
    }

    WindowKind KindOfWindow() const override { return WindowKind::Immortal; }

    static inline Ref<T> instance;
};

} // namespace varno
