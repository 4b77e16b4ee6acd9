/*
 * Keeps a stack of open panels, the front one last, so that leaving a panel brings back what lay
 * under it. AddComonReturn pushes a panel and hides those that its type replaces; Return pops it
 * and shows the new front. The stack is shared by all callers, and PanelStateChange tells
 * listeners when a panel has been added or returned.
 */
#include "lobby/shell/ReturnPanelContainer.h"

#include "core/events/EventManager.h"
#include "engine/base/Faults.h"

namespace varno {
namespace {

// Whoever is shown, hidden or told of it may use the stack again, so nothing here keeps a position in it over a call.
std::vector<Ref<UIComponent>> backStack;

// A destroyed panel can keep its entry for a while, so entries are tested with this before use.
bool IsGone(const Ref<UIComponent>& panel) { return !panel || panel->Doomed(); }

void TellRootInFront(bool isInFront) { EventManager::instance().BroadCast(EventID::LobbyTopHeadShot, isInFront); }

// The pop-ups in front, and the panel that they lie on.
void SetFrontActive(bool isActive) {
    const std::vector<Ref<UIComponent>> fromFront(backStack.rbegin(), backStack.rend());
    for (const Ref<UIComponent>& panel : fromFront) {
        if (IsGone(panel)) continue;
        const PanelType type = panel->PanelType();
        panel->SetActive(isActive);
        if (type == PanelType::RootPanel) TellRootInFront(isActive);
        // The walk ends at the first panel that is not a pop-up. With root, tertiary and two
        // pop-ups on the stack, the last three are switched and the root is left alone.
        if (type != PanelType::PopupPanel) return;
    }
}

void ReplaceAllAboveRoot(UIComponent& panel) {
    // A secondary panel that is already in the stack loses its old entry but is not hidden, since
    // it is the one about to be shown.
    const bool isSpared = panel.PanelType() == PanelType::SecondaryPanel;
    while (backStack.size() > 1) {
        const Ref<UIComponent> top = backStack.back();
        backStack.pop_back();
        if (!IsGone(top) && !(isSpared && top.Get() == &panel)) top->SetActive(false);
    }
    if (backStack.empty() || IsGone(backStack[0]) || backStack[0]->PanelType() != PanelType::RootPanel) return;
    backStack[0]->SetActive(false);
    panel.SetActive(true);
    TellRootInFront(false);
}

} // namespace

void ReturnPanelContainer::AddComonReturn(UIComponent& panel) {
    if (GetTopUIComponent().Get() == &panel) return;
    const PanelType type = panel.PanelType();
    // A type outside this range is reported and not pushed, but listeners are still told.
    if (type < PanelType::RootPanel || type > PanelType::TransitionPanel) {
        Faults::Report("界面{}未注册返回", static_cast<int32_t>(type));
        EventManager::instance().BroadCast(EventID::PanelStateChange);
        return;
    }

    if (type == PanelType::RootPanel) {
        backStack.clear();
    } else if (!backStack.empty()) {
        if (IsGone(backStack.back())) return backStack.clear();
        if (type == PanelType::SecondaryPanel || type == PanelType::TransitionPanel) ReplaceAllAboveRoot(panel);
        // A tertiary panel hides the pop-ups in front and the panel under them, a full-screen one
        // just the front entry. A pop-up fits none of these cases and hides nothing.
        if (type == PanelType::TertiaryPanel) SetFrontActive(false);
        if (type == PanelType::FullScreenPanel) backStack.back()->SetActive(false);
    }
    backStack.emplace_back(&panel);
    EventManager::instance().BroadCast(EventID::PanelStateChange);
}

void ReturnPanelContainer::Return(UIComponent& panel) {
    if (!panel.Object().Active() || GetTopUIComponent().Get() != &panel) return;
    // The panel must leave first, or SetFrontActive would act on it and not on what lies beneath.
    // Destroyed entries go too, so the new front is a live one.
    backStack.pop_back();
    std::erase_if(backStack, IsGone);
    SetFrontActive(true);
    EventManager::instance().BroadCast(EventID::PanelStateChange);
}

void ReturnPanelContainer::ReturnAndHide(UIComponent& panel) {
    Return(panel);
    // Hidden even when Return declines because the panel is not in front.
    panel.SetActive(false);
}

void ReturnPanelContainer::ForceReturnToRoot() {
    // Counted beforehand: a panel that will not show, or that opens another, must not hold the game here.
    for (size_t left = backStack.size(); left > 1 && backStack.size() > 1; --left) {
        const Ref<UIComponent> top = backStack.back();
        if (IsGone(top)) {
            backStack.pop_back();
            SetFrontActive(true);
        } else {
            // Return ignores an inactive panel, so the top one is shown before it is taken off.
            top->SetActive(true);
            ReturnAndHide(*top);
        }
    }
}

void ReturnPanelContainer::ClearStack() { backStack.clear(); }

Ref<UIComponent> ReturnPanelContainer::GetTopUIComponent() { return backStack.empty() ? nullptr : backStack.back(); }

const std::vector<Ref<UIComponent>>& ReturnPanelContainer::GetUIComponentStack() { return backStack; }

} // namespace varno
