#pragma once

// The base of a panel on which the player changes something that is not saved at each touch. It is saved when he leaves
// in whatever way: the panel is hidden, a match closes its window, he closes the game, or a call comes, after which the
// phone may end it.

#include "ui/UIComponent.h"

namespace varno {

class SavingPanel : public UIComponent {
public:
    void OnHidden() final {
        if (IsInitialized()) Save();
    }
    void OnPaused(bool paused) final {
        if (paused) OnQuit();
    }
    void OnQuit() final {
        if (Shown() && IsInitialized()) Save();
    }

private:
    // Called more often than there is something to save.
    virtual void Save() = 0;
};

} // namespace varno
