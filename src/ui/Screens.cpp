/*
 * Opens, creates, finds and closes screens by class. The overloads for EScreen first turn the name
 * into a class and then call those for Class, which use the class's window path to reach its
 * window in UIWindowManager.
 */
#include "ui/Screens.h"

#include "engine/base/Faults.h"
#include "ui/UIWindowManager.h"

namespace varno {

const Class* ClassOfScreen(EScreen screen) {
    // The enumerator's spelling is the lookup key, so renaming a class without its enumerator
    // makes the screen count as absent. So does a class that is no UIComponent or has no window
    // path.
    const Class* type = Class::Find(EnumName(screen));
    return type && type->IsA(Class::Of<UIComponent>()) && !type->WindowPath().empty() ? type : nullptr;
}

Ref<UIComponent> OpenScreen(const Class& type) {
    return UIWindowManager::instance().OpenWindow(type, type.WindowPath());
}

Ref<UIComponent> CreateScreen(const Class& type) {
    // A screen that already exists is returned as it is, so a second call does not add its
    // component again.
    if (const Ref<UIComponent> open = FindScreen(type)) return open;
    UIWindowManager& manager = UIWindowManager::instance();
    return manager.AddMainComponent(manager.GetWindow(type.WindowPath(), true), type);
}

Ref<UIComponent> FindScreen(const Class& type) {
    const Ref<UIWindow> window = UIWindowManager::instance().GetWindow(type.WindowPath());
    // A window alone is not enough: the result is null too when its object has no component of
    // this type.
    return window ? dynamic_cast<UIComponent*>(window->Object().Get(type).Get()) : nullptr;
}

void CloseScreen(const Class& type) { UIWindowManager::instance().CloseWindow(type.WindowPath()); }

void ReportDeafScreen(const Class& type, const AnyEvent& openedBy) {
    Faults::Report("{} does not listen to {}, which opens it", type.Name(), openedBy.name);
}

Ref<UIComponent> OpenScreen(EScreen screen) {
    const Class* type = ClassOfScreen(screen);
    return type ? OpenScreen(*type) : nullptr;
}

Ref<UIComponent> CreateScreen(EScreen screen) {
    const Class* type = ClassOfScreen(screen);
    return type ? CreateScreen(*type) : nullptr;
}

Ref<UIComponent> FindScreen(EScreen screen) {
    const Class* type = ClassOfScreen(screen);
    return type ? FindScreen(*type) : nullptr;
}

void CloseScreen(EScreen screen) {
    if (const Class* type = ClassOfScreen(screen)) CloseScreen(*type);
}

} // namespace varno
