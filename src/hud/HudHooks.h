#pragma once

#include "core/Hooks.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "ui/UIComponent.h"

namespace varno {

// What the HUD needs of the lobby.
struct HudHooks {
    // None for a player without one.
    Hook<Row<fbs::Mvp>()> getMvp{"getMvp"};
    // The screen on which it is bought, still hidden.
    Hook<Ref<UIComponent>()> CreateMonthCardPanel{"CreateMonthCardPanel"};
};

} // namespace varno
