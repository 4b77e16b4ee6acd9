#pragma once

// The base of every panel and widget. Whoever owns one calls Initialize, its window or the component around it, and
// that runs in this order:
//
//     Init               fetches widgets and builds the state; false when the component cannot work
//     RegisterListener   subscribes to events, settings and models, with Listen and Follow
//     OnEndOfInit
//
// Close ends what Initialize began. Widgets are fetched by the values of the class's own EWidget (see Slot.h):
//
//     timeText = Widget<Text>(EWidget::TimeText);
//     money = AddWidget<MoneyTopPanel>(EWidget::Money);
//     OnClick(EWidget::SignBtn, &SignPanel::Sign);

#include "core/Engine.h"
#include "core/events/Event.h"
#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"
#include "ui/Slot.h"

namespace varno {

class UIGridAdapter;
class UIWindow;
struct UIEvent;

// The role of a panel in back navigation.
enum class PanelType : int32_t {
    None,
    RootPanel = 100,
    SecondaryPanel,
    TertiaryPanel,
    PopupPanel,
    FullScreenPanel,
    TransitionPanel
};

// Which camera draws a screen, and whether it outlasts the state of the application that opened it.
enum class WindowKind {
    Plain,
    Below,   // the base camera
    OnTop,   // the camera of the immortal ones
    Immortal // that camera, and CloseAllWindow spares it
};

// A component that is one too is called once a frame by its window, shown or not.
class IUpdatable {
public:
    virtual void UpdateFloat(float deltaTime) = 0;

protected:
    ~IUpdatable() = default;
};

class UIComponent : public Component {
public:
    // Once; from then on nothing happens. A component whose Init fails is closed and destroyed.
    void Initialize(const Ref<UIWindow>& window);
    bool IsInitialized() const { return m_isInitialized; }

    // Shown, as far as the component itself knows.
    bool IsActive() const { return m_isActive; }

    varno::PanelType PanelType() const { return panelType; }
    // Puts the panel on the stack of back navigation.
    void SetPanelType(varno::PanelType type);

    // Asked of a screen before its Init.
    virtual WindowKind KindOfWindow() const { return WindowKind::Plain; }

    virtual void OnWindowAppear() {}
    virtual void OnWindowHide() {}
    // Another panel lies on top of this one now, and no longer.
    virtual void OnPushed() { SetActive(false); }
    virtual void OnPoped() { SetActive(true); }
    virtual void SetActive(bool isActive);
    virtual void Close();

    // Who overrides it calls it first.
    void OnDestroyed() override;

protected:
    virtual bool Init() { return true; }
    virtual void OnEndOfInit() {}
    virtual void RegisterListener() {}
    // Only for what did not go through Listen or Follow: Close takes those back by itself.
    virtual void RemoveListener() {}

    // With a member function or a lambda. What can be listened to, and how, is in core/events/Subscriptions.h.
    //
    //     Listen(EventID::MailBox_Opened, &MailPanel::Open);
    //     Follow(ProxyModelIndex::PlayerPM_cash1, &MailPanel::ShowMoney); // also when the whole model comes anew
    template<class Source, class Function> void Listen(Source&& source, Function function) {
        subscriptions.Listen(source, ReceiverOf<Function>(), std::move(function));
    }
    template<class Field, class Function> void Follow(Field field, Function function) {
        subscriptions.Follow(field, ReceiverOf<Function>(), std::move(function));
    }
    template<class Field, class Key, class Function> void FollowRecord(Field field, Key key, Function function) {
        subscriptions.FollowRecord(field, std::move(key), ReceiverOf<Function>(), std::move(function));
    }
    template<class Source> void StopListening(Source&& source) { subscriptions.StopListening(source); }

    // The object in a slot, or its component of this kind. Localised texts come initialised.
    template<class T = GameObject> Ref<T> Widget(const Slot& slot) const {
        const Ref<T> widget = slot.Get<T>(*this);
        if constexpr (std::derived_from<T, UIComponent>) InitializeIfLocalized(*widget);
        return widget;
    }
    // None when the template leaves the slot out.
    template<class T = GameObject> Ref<T> OptionalWidget(const Slot& slot) const {
        return slot.Find(*this) ? Widget<T>(slot) : nullptr;
    }
    int32_t SlotCount() const { return Slot::Count(*this); }

    // The component is added unless the template has it, and initialised with this window and what else it takes.
    template<class T, class... Args> Ref<T> AddWidget(const Slot& slot, Args&&... args) {
        const Ref<T> widget = static_cast<T*>(&GetOrAdd(slot, Class::Of<T>()));
        widget->Initialize(m_window, std::forward<Args>(args)...);
        return widget;
    }
    // A list of such cells, of which so many are made at once. The caller includes "ui/list/UIGridAdapter.h".
    template<class Cell, class Adapter = UIGridAdapter> Ref<Adapter> AddGrid(const Slot& slot, int32_t capacity = 0) {
        const Ref<Adapter> adapter = slot.Get<Adapter>(*this);
        adapter->template Initialize<Cell>(m_window, capacity);
        return adapter;
    }

    // Makes the object a button, which darkens under the finger and sounds when it is clicked. The handler, in place of
    // any before it, is a member of this component, a lambda or a function; it takes a UIEvent* or nothing.
    template<class Handler> void OnClick(const Slot& slot, Handler handler) {
        BindClick(slot, CallbackOf<Handler>(ReceiverOf<Handler>(), std::move(handler)));
    }
    // The click goes out on the event bus, before any handler is called.
    void OnClick(const Slot& slot, Event<> id);
    void OnClick(const Slot& slot, Event<UIEvent*> id);

    // With all that is in it.
    void CloseOwnWindow();

    Ref<UIWindow> m_window;

private:
    // This, as the class that the function belongs to. That of another component fails here, not when it is called.
    template<class Function> auto* ReceiverOf() {
        if constexpr (std::is_member_function_pointer_v<Function>) {
            return &dynamic_cast<typename engine::detail::Signature<Function>::Class&>(*this);
        } else {
            return this;
        }
    }
    Component& GetOrAdd(const Slot& slot, const Class& type) const;
    void InitializeIfLocalized(UIComponent& widget) const;
    void BindClick(const Slot& slot, const Callback<>& handler);
    void BindClick(const Slot& slot, const Callback<UIEvent*>& handler);

    Subscriptions subscriptions;
    // Whose lists it leaves when it is destroyed, closed before or not.
    Ref<UIWindow> listedBy;
    varno::PanelType panelType = PanelType::None;
    bool m_isActive = false;
    bool m_isInitialized = false;
    bool m_isClosed = false;
};

// Like the others in core/objects/MonoExtension.h. It stands here so that nobody who knows a component takes the one
// for plain objects by mistake.
template<std::derived_from<UIComponent> T> void SetActiveSafely(const Ref<T>& component, bool active) {
    if (component) component->SetActive(active);
}

} // namespace varno
