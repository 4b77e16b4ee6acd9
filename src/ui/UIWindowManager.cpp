/*
 * Opens, finds and closes windows, with at most one registered per template path. m_windowDic maps
 * a path to its window and m_windowCompoMap to the main component that OpenWindow added; entries
 * may outlive what they point to, so lookups go through Alive. OpenWindow reuses what is there or
 * goes through CreateWindow and AddMainComponent. Closing unregisters first and then closes the
 * window. Window groups hide what is visible and bring it back later by id.
 */
#include "ui/UIWindowManager.h"

#include "core/objects/MonoExtension.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"

#include <algorithm>

namespace varno {

namespace {
// Not even given up in this frame.
template<class T> bool Alive(const Ref<T>* component) { return component && *component && !(*component)->Doomed(); }
} // namespace

// Without the Immortal object the flag stays false, so the next CreateWindow tries again.
void UIWindowManager::Init() {
    if (m_isInitialized) return;
    const Ref<GameObject> immortal = Objects::Find("Immortal");
    if (!immortal) return;
    m_uiRoot = FindChild(immortal, "UIRoot");
    m_uiCamera = FindChildComponent<Camera>(immortal, "WindowCamera");
    m_uiBaseCamera = FindChildComponent<Camera>(immortal, "WindowCameraBase");
    m_uiImmortalCamera = FindChildComponent<Camera>(immortal, "WindowCameraImmortal");
    m_isInitialized = true;
}

Ref<UIWindow> UIWindowManager::CreateWindow(std::string_view windowPath, bool isImmortal) {
    Init();
    if (!m_isInitialized) {
        Faults::Report("UIWindowManager: Not initialized!");
        return {};
    }
    // A path that is open already yields none, not the existing window; callers that want that one
    // ask GetWindow first.
    if (GetWindow(windowPath)) return {};
    const Shared<const GameObject> prefab = ResourceManager::instance().GetPrefab(windowPath);
    if (!prefab) {
        Log::Error("Resource is not Find!!!: {}", windowPath);
        return {};
    }
    // The canvas finds its place and size by itself.
    const Ref<UIWindow> window = prefab->Clone(m_uiRoot.Get()).GetOrAdd<UIWindow>();
    window->SetIsImmortal(isImmortal);
    window->Initialize(windowPath);
    // Only after Initialize, which fetches the canvas that SetCamera writes to.
    window->SetCamera(isImmortal ? m_uiImmortalCamera : m_uiCamera);
    window->Appear();
    // What is in it may have closed it by now, or opened the same one.
    if (window->Doomed()) return {};
    // The window opened from inside keeps the path, and this later one gives way.
    if (GetWindow(windowPath)) {
        window->Close();
        return {};
    }
    // Registered only now, so GetWindow does not find the window while its components are being
    // initialised. An entry left by a dead window is overwritten.
    AddWindow(windowPath, window);
    return window;
}

Ref<UIComponent> UIWindowManager::AddMainComponent(const Ref<UIWindow>& window, const Class& type) {
    if (!window) return {};
    // A type that is not a UIComponent becomes null here, and InitializeMain then closes the
    // window.
    const Ref<UIComponent> component(dynamic_cast<UIComponent*>(window->Object().Add(type).Get()));
    return InitializeMain(window, component) ? component : nullptr;
}

// On false the window has been closed as well, so the caller must not go on using it.
bool UIWindowManager::InitializeMain(const Ref<UIWindow>& window, const Ref<UIComponent>& component) {
    if (component) {
        // Before Initialize, so that Init already runs with the final camera and immortality.
        Place(*window, component->KindOfWindow());
        component->Initialize(window);
    }
    // One that failed is given up, and so is one that has closed its window already.
    if (Alive(&component)) return true;
    CloseWindow(window);
    return false;
}

void UIWindowManager::Place(UIWindow& window, WindowKind kind) const {
    // A plain one stays as whoever opened it wanted it.
    if (kind == WindowKind::Plain) return;
    // OnTop and Immortal share a camera; only Immortal also escapes CloseAllWindow. The flag is
    // never cleared here, so a window created immortal stays so.
    window.SetCamera(kind == WindowKind::Below ? m_uiBaseCamera : m_uiImmortalCamera);
    if (kind == WindowKind::Immortal) window.SetIsImmortal(true);
}

// Tries the remembered main component, then one of this type on the open window, and only then
// adds a new one, creating the window if there is none. attachCamera and isImmortal count only for
// a window created here; one that is open keeps its own.
Ref<UIComponent> UIWindowManager::OpenWindow(const Class& type, std::string_view windowPath,
                                             const Ref<Camera>& attachCamera, bool isImmortal) {
    Ref<UIWindow> window = GetWindow(windowPath);
    const Ref<UIComponent>* main = m_windowCompoMap.Find(windowPath);
    Ref<UIComponent> component = Alive(main) && (*main)->GetClass().IsA(type) ? *main : nullptr;
    if (!component && window) component = dynamic_cast<UIComponent*>(window->Object().Get(type).Get());
    if (!component) {
        if (!window) {
            window = CreateWindow(windowPath, isImmortal);
            // Before AddMainComponent, so a screen whose kind is not Plain still replaces this
            // camera with its own.
            if (window && attachCamera) window->SetCamera(attachCamera);
        }
        component = AddMainComponent(window, type);
        // With several main components on one window, the one added last is remembered, and
        // IsOpened answers for it.
        if (component) m_windowCompoMap[std::string(windowPath)] = component;
    }
    // Shows a reused screen again if it was switched off. This is not Appear, so OnWindowAppear is
    // not called.
    if (component) component->SetActive(true);
    return component;
}

Ref<UIComponent> UIWindowManager::OpenWindow(std::string_view className, std::string_view windowPath,
                                             const Ref<Camera>& attachCamera, bool isImmortal) {
    const Class* type = Class::Find(className);
    // Checked here because the name is free text: an unknown class or one that is no UIComponent
    // is reported and gives none.
    if (type && type->IsA(Class::Of<UIComponent>())) return OpenWindow(*type, windowPath, attachCamera, isImmortal);
    Faults::Report("there is no screen '{}' to be opened", className);
    return {};
}

Ref<UIWindow> UIWindowManager::GetWindow(std::string_view windowPath, bool bForce) {
    const Ref<UIWindow>* window = m_windowDic.Find(windowPath);
    if (Alive(window)) return *window;
    // A forced window is not immortal and gets no main component.
    return bForce ? CreateWindow(windowPath, false) : nullptr;
}

// Covers windows whose component did not come through OpenWindow and so is missing from
// m_windowCompoMap.
Ref<UIComponent> UIWindowManager::FirstComponent(std::string_view windowPath) {
    const Ref<UIWindow> window = GetWindow(windowPath);
    return window ? window->Object().Get<UIComponent>() : nullptr;
}

bool UIWindowManager::IsOpened(std::string_view windowPath) {
    const Ref<UIComponent>* main = m_windowCompoMap.Find(windowPath);
    const Ref<UIComponent> component = Alive(main) ? *main : FirstComponent(windowPath);
    // Goes by the component's own state, which UIWindow::Hide does not touch. A screen hidden with
    // its group therefore still counts as opened, unless it switches itself off, while
    // GetOpenedWindowCount leaves it out.
    return component && component->IsActive();
}

int32_t UIWindowManager::GetOpenedWindowCount() const {
    int32_t count = 0;
    // The condition adds 0 or 1: three living windows, one of them hidden, give 2.
    for (const auto& [path, window] : m_windowDic) count += Alive(&window) && window->IsVisible();
    return count;
}

void UIWindowManager::AddWindow(std::string_view windowPath, const Ref<UIWindow>& window) {
    m_windowDic[std::string(windowPath)] = window;
}

// Both maps are cleared together, or a later OpenWindow could pick up the main component of a
// window that is on its way out.
void UIWindowManager::RemoveWindow(std::string_view windowPath) {
    m_windowDic.Remove(windowPath);
    m_windowCompoMap.Remove(windowPath);
}

// Finds the path by the window itself. One that closes while CreateWindow is still building it is
// not registered yet, so nothing is removed, and another window under the same path keeps its
// entry.
void UIWindowManager::RemoveWindow(const Ref<UIWindow>& window) {
    for (const auto& [path, registered] : m_windowDic) {
        if (registered == window) return RemoveWindow(path);
    }
}

void UIWindowManager::CloseWindow(std::string_view path) {
    if (const Ref<UIWindow> window = GetWindow(path)) CloseWindow(window);
}

void UIWindowManager::CloseWindow(const Ref<UIWindow>& window) {
    if (!window) return;
    // First, so that what opens this path meanwhile gets a new window.
    RemoveWindow(window);
    window->Close();
}

void UIWindowManager::CloseAllWindow(std::initializer_list<std::string_view> excepts) {
    // What callbacks open meanwhile stays open.
    const OrderedMap<std::string, Ref<UIWindow>> opened = m_windowDic;
    // Alive is asked anew for each window, since closing one may have closed another. The
    // exceptions must match the whole path.
    for (const auto& [path, window] : opened) {
        if (!Alive(&window) || window->IsImmortal() || std::ranges::find(excepts, path) != excepts.end()) continue;
        CloseWindow(window);
    }
}

void UIWindowManager::Update(float deltaTime) {
    for (const auto& [path, window] : m_windowDic) {
        // Hidden windows are updated too.
        if (Alive(&window)) window->UpdateAlways(deltaTime);
    }
}

// Returns the place of the group in the stack as its id: 0 for the first push, 1 for the next. An
// empty group also gets one.
int32_t UIWindowManager::PushWindowGroup() {
    std::vector<Ref<UIWindow>> group;
    for (const auto& [path, window] : m_windowDic) {
        // A message box that has nothing to ask would come back with an empty question.
        if (Alive(&window) && window->IsVisible() && window->Object().Active()) group.push_back(window);
    }
    for (const Ref<UIWindow>& window : group) {
        // Checked again, because a callback of a window hidden just before may have closed this
        // one.
        if (Alive(&window)) window->Hide();
    }
    m_windowGroupStack.push_back(std::move(group));
    // PopWindowGroup does not shrink the stack, so ids stay valid in whatever order groups are
    // popped.
    return static_cast<int32_t>(m_windowGroupStack.size()) - 1;
}

void UIWindowManager::PopWindowGroup(int32_t& id) {
    if (id < 0) return;
    // The caller's id becomes -1 before anything appears, so a second pop with the same variable
    // does nothing, even from a callback.
    const auto popped = static_cast<size_t>(std::exchange(id, -1));
    if (popped >= m_windowGroupStack.size()) return;
    // A copy, since a screen that appears may push a group itself.
    const std::vector<Ref<UIWindow>> group = m_windowGroupStack[popped];
    for (const Ref<UIWindow>& window : group) {
        // Windows closed since the push are passed over; the rest appear in the order in which
        // they were hidden.
        if (Alive(&window)) window->Appear();
    }
}

} // namespace varno
