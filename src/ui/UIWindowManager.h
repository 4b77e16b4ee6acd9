#pragma once

// Opens the game's screens from their templates, one window for each template, and knows which are open. Screens.h
// is the short way here; a class that has several templates names the one it wants:
//
//     UIWindowManager::instance().OpenWindow<TFUpgradeQueuePanel>(UIStaticDataPath::TFBattleMechaupgradepanelPath);
//
// A scene provides the object "Immortal" with "UIRoot", under which all windows hang, and the cameras that show them.

#include "core/Singleton.h"
#include "ui/UIWindow.h"

namespace varno {

class UIWindowManager final : public Singleton<UIWindowManager> {
public:
    // Finds root and cameras. As long as there is no "Immortal", each new window tries it again.
    void Init() override;
    bool IsInitialized() const { return m_isInitialized; }

    // Shows the window of a template with this component on its root object, and makes what is missing. None when that
    // fails.
    template<class T>
    Ref<T> OpenWindow(std::string_view windowPath, const Ref<Camera>& attachCamera = {}, bool isImmortal = false) {
        return As<T>(OpenWindow(Class::Of<T>(), windowPath, attachCamera, isImmortal));
    }
    template<class T> Ref<T> OpenWindow(std::string_view windowPath, bool isImmortal) {
        return OpenWindow<T>(windowPath, {}, isImmortal);
    }
    Ref<UIComponent> OpenWindow(const Class& type, std::string_view windowPath, const Ref<Camera>& attachCamera = {},
                                bool isImmortal = false);
    // For content that names a class. Code says EScreen, which is checked.
    Ref<UIComponent> OpenWindow(std::string_view className, std::string_view windowPath,
                                const Ref<Camera>& attachCamera = {}, bool isImmortal = false);

    // A window by itself. None when it is open already, or has no template.
    Ref<UIWindow> CreateWindow(std::string_view windowPath, bool isImmortal);
    // Gives a new window its main component. A window whose component fails is closed again.
    template<class T> Ref<T> AddMainComponent(const Ref<UIWindow>& window) {
        return As<T>(AddMainComponent(window, Class::Of<T>()));
    }
    Ref<UIComponent> AddMainComponent(const Ref<UIWindow>& window, const Class& type);
    // The same for a component that stands there already. False when the window is closed.
    bool InitializeMain(const Ref<UIWindow>& window, const Ref<UIComponent>& component);

    // Forced, it is created when it isn't open.
    Ref<UIWindow> GetWindow(std::string_view windowPath, bool bForce = false);
    // The first component on the window's root object, when it is a T.
    template<class T> Ref<T> GetUIComponent(std::string_view windowPath) { return As<T>(FirstComponent(windowPath)); }
    bool IsOpened(std::string_view windowPath);
    int32_t GetOpenedWindowCount() const;

    void AddWindow(std::string_view windowPath, const Ref<UIWindow>& window);
    // Forgets it without closing it.
    void RemoveWindow(std::string_view windowPath);
    void RemoveWindow(const Ref<UIWindow>& window);

    void CloseWindow(std::string_view path);
    void CloseWindow(const Ref<UIWindow>& window);
    // Without the immortal ones and those of these paths.
    void CloseAllWindow(std::initializer_list<std::string_view> excepts = {});

    // Once a frame.
    void Update(float deltaTime);

    // Hides all that is visible. Popping the returned id shows it again and makes the id -1.
    int32_t PushWindowGroup();
    void PopWindowGroup(int32_t& id);

    Ref<GameObject> m_uiRoot;
    Ref<Camera> m_uiCamera;
    Ref<Camera> m_uiBaseCamera;
    Ref<Camera> m_uiImmortalCamera;

private:
    template<class T> static Ref<T> As(const Ref<UIComponent>& component) {
        return Ref<T>(dynamic_cast<T*>(component.Get()));
    }
    void Place(UIWindow& window, WindowKind kind) const;
    Ref<UIComponent> FirstComponent(std::string_view windowPath);

    OrderedMap<std::string, Ref<UIWindow>> m_windowDic;
    // The main components of those that OpenWindow opened.
    OrderedMap<std::string, Ref<UIComponent>> m_windowCompoMap;
    std::vector<std::vector<Ref<UIWindow>>> m_windowGroupStack;
    bool m_isInitialized = false;
};

} // namespace varno
