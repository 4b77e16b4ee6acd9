#pragma once

#include "ui/UIComponent.h"

namespace varno {

// A widget that shows and edits something it shares with the other widgets of its screen, such as the page of chips
// that is open. It listens to the values in there and draws itself anew when it is given another one.
template<class T> class ContextHoldWidget : public UIComponent {
public:
    using UIComponent::Initialize;
    void Initialize(const Ref<UIWindow>& window, const Shared<T>& to) {
        Hold(to);
        Initialize(window);
        if (IsInitialized()) OnUpdateContext();
    }

    void SetContext(const Shared<T>& to) {
        Hold(to);
        OnUpdateContext();
    }

    void Close() override {
        if (context) RemoveContextListener();
        UIComponent::Close();
        context = {};
    }

protected:
    // To and from the values in the context.
    virtual void RegisterContextListener() {}
    virtual void RemoveContextListener() {}
    virtual void OnUpdateContext() {}

    Shared<T> context;

private:
    void Hold(const Shared<T>& to) {
        if (context) RemoveContextListener();
        context = to;
        if (context) RegisterContextListener();
    }
};

} // namespace varno
