#pragma once

// The bases of screens: a screen X is a UIBase<X>, or a SingleWindow<X>. Screens.h opens them.

#include "core/objects/Inventory.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"

namespace varno {

template<class T> class UIBase : public UIComponent {
public:
    // Shows what there is now.
    virtual void Refress() {}

    // ---- Not needed at the moment

    // CreateScreen for a template that is not the class's own.
    static Ref<T> CreateWindow(std::string_view windowPath = T::windowPath, bool isImmortal = false) {
        UIWindowManager& manager = UIWindowManager::instance();
        if (const Ref<UIWindow> window = manager.GetWindow(windowPath)) return window->Object().template Get<T>();
        return manager.AddMainComponent<T>(manager.CreateWindow(windowPath, isImmortal));
    }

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

// A screen of which there is one for the whole run, in an immortal window. Its own functions show it: MessageBox::Show.
template<class T> class SingleWindow : public UIComponent {
public:
    // Its widgets may ask for it while it is being made. None when it has no template.
    static Ref<T> CreateWindow() {
        if (!instance || instance->Doomed()) instance = CreateScreen<T>();
        return instance;
    }

    WindowKind KindOfWindow() const override { return WindowKind::Immortal; }

    static inline Ref<T> instance;
};

} // namespace varno
