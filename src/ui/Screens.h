#pragma once

// The one way to open a screen:
//
//     OpenScreen<SignPanel>();
//     OpenScreen<TFEquipedPanel>(TFEquipedPanel::EquipedType::EquipedAgent);
//
// It is made when it is not there yet, and shown. None when that fails, which is in the log then. The class says the
// rest:
//
//     class TFEquipedPanel final : public UIBase<TFEquipedPanel> {
//     public:
//         static constexpr std::string_view windowPath = "...";     // where its template lies
//         static constexpr Event openedBy = EventID::TFEquipedOpen; // if it needs arguments, or others hear of it
//
// Such a screen hides itself in its Init, listens to `openedBy`, and shows itself when it hears it. What does not fit
// the event does not compile.
//
// Bases: a screen is a UIBase (ui/UIBase.h), or a SingleWindow when there is one for the whole run. What stands on a
// screen is a UIComponent, and what a list repeats a UICellTemp (ui/UICell.h).

#include "core/events/EventManager.h"
#include "ui/UIComponent.h"

namespace varno {

// The screens that rooms below them ask for, each spelled as its class. A test holds that all of them exist.
enum class EScreen {
    MarqueePanel,
    LoadingPanel,
    BattleMainPanel,
    BattleTitanMainPanel,
    PackPanel,
    BattleTopPanel,
    TeamNamePanel,
    DamageDisplayPanel,
    TitanBattleInfoPanel,
    StrongholdPanel,
    FirstGuidePanel,
    SettlementPanel,
};

// Null as long as no room of this program has it.
const Class* ClassOfScreen(EScreen screen);

// From a room below, which must not know the class. For a screen that the program does not have, these do nothing.
Ref<UIComponent> OpenScreen(EScreen screen);
Ref<UIComponent> CreateScreen(EScreen screen);
Ref<UIComponent> FindScreen(EScreen screen);
void CloseScreen(EScreen screen);

// What they all do.
Ref<UIComponent> OpenScreen(const Class& type);
Ref<UIComponent> CreateScreen(const Class& type);
Ref<UIComponent> FindScreen(const Class& type);
void CloseScreen(const Class& type);
void ReportDeafScreen(const Class& type, const AnyEvent& openedBy);

template<class T>
concept ScreenClass = std::derived_from<T, UIComponent> && requires { T::windowPath; };
template<class T>
concept OpenedByEvent = ScreenClass<T> && requires { T::openedBy; };

// None unless its window is there, shown or not.
template<ScreenClass T> Ref<T> FindScreen() { return static_cast<T*>(FindScreen(Class::Of<T>()).Get()); }
// Makes it without opening it: for one that has to listen before.
template<ScreenClass T> Ref<T> CreateScreen() { return static_cast<T*>(CreateScreen(Class::Of<T>()).Get()); }
template<ScreenClass T> void CloseScreen() { CloseScreen(Class::Of<T>()); }

template<ScreenClass T>
    requires(!OpenedByEvent<T>)
Ref<T> OpenScreen() {
    return static_cast<T*>(OpenScreen(Class::Of<T>()).Get());
}

template<OpenedByEvent T, class... Args>
    requires requires(EventManager& events, const Args&... args) { events.BroadCast(T::openedBy, args...); }
Ref<T> OpenScreen(const Args&... args) {
    const auto& listeners = EventManager::instance().ListenersOf(T::openedBy);
    const size_t before = FindScreen<T>() ? 0 : listeners.Count();
    const Ref<T> screen = CreateScreen<T>();
    if (screen && listeners.Count() == before) ReportDeafScreen(Class::Of<T>(), T::openedBy);
    EventManager::instance().BroadCast(T::openedBy, args...);
    return screen;
}

} // namespace varno
