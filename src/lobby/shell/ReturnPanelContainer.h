#pragma once

// The lobby's one way back. A panel says what kind it is each time it opens; from that the stack knows which panels to
// hide, and which to show again when this one goes.
//
//     SetPanelType(PanelType::SecondaryPanel);     on opening
//     ReturnPanelContainer::ReturnAndHide(*this);  on its return button
//
//     Root                    the stack begins anew with it
//     Secondary, Transition   takes the place of all that lies on the root, and hides the root
//     Tertiary                hides the pop-ups in front and the panel behind them
//     FullScreen              hides the panel in front
//     Popup                   hides nothing

#include "ui/UIComponent.h"

#include <vector>

namespace varno {

class ReturnPanelContainer {
public:
    // What SetPanelType does.
    static void AddComonReturn(UIComponent& panel);
    // Shows what the panel had covered, if it is shown and in front. It stays shown itself.
    static void Return(UIComponent& panel);
    static void ReturnAndHide(UIComponent& panel);
    static void ForceReturnToRoot();
    static void ClearStack();

    // None when the stack is empty.
    static Ref<UIComponent> GetTopUIComponent();
    // From the bottom to the front.
    static const std::vector<Ref<UIComponent>>& GetUIComponentStack();
};

} // namespace varno
