#pragma once

// The one way to a screen: by its class, whose `windowPath` says where its template lies.
//
//     OpenScreen<SignPanel>();                  made when it is not there yet, and shown
//     CreateScreen<UpLevelPanel>();             the same, but one that has hidden itself stays so
//     OpenScreen(EScreen::LoadingPanel);        from a room below, which must not know the class
//
// Opening yields none when that fails, which is in the log then.

#include "ui/UIComponent.h"

namespace varno {

// The screens that rooms below them ask for, each spelled as its class. A test holds that all of them exist.
enum class EScreen {
    MarqueePanel,
    LoadingPanel,
    BattleMainPanel,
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

Ref<UIComponent> OpenScreen(const Class& type);
Ref<UIComponent> CreateScreen(const Class& type);
// None unless its window is there, shown or not.
Ref<UIComponent> FindScreen(const Class& type);
void CloseScreen(const Class& type);

// For a screen that the program does not have, these do nothing.
Ref<UIComponent> OpenScreen(EScreen screen);
Ref<UIComponent> CreateScreen(EScreen screen);
Ref<UIComponent> FindScreen(EScreen screen);
void CloseScreen(EScreen screen);

template<class T>
concept ScreenClass = std::derived_from<T, UIComponent> && requires { T::windowPath; };

template<ScreenClass T> Ref<T> OpenScreen() { return static_cast<T*>(OpenScreen(Class::Of<T>()).Get()); }
template<ScreenClass T> Ref<T> CreateScreen() { return static_cast<T*>(CreateScreen(Class::Of<T>()).Get()); }
template<ScreenClass T> Ref<T> FindScreen() { return static_cast<T*>(FindScreen(Class::Of<T>()).Get()); }
template<ScreenClass T> void CloseScreen() { CloseScreen(Class::Of<T>()); }

} // namespace varno
