/*
 * OnCreated finds the texts and the three layouts and ties the buttons to the click handlers. The
 * same button has the same handler in each layout, so a listener need not know which one is shown.
 * A click only calls the delegate; whoever listens has to call Close.
 */
#include "ui/spare/MessageBoxImpl.h"

#include "core/objects/MonoExtension.h"
#include "engine/ui/Text.h"
#include "ui/Slot.h"
#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(MessageBoxImpl, Component) {}

void MessageBoxImpl::OnCreated() {
    constexpr std::array clicks{&MessageBoxImpl::Button1Click, &MessageBoxImpl::Button2Click,
                                &MessageBoxImpl::Button3Click};
    constexpr std::array slots{EWidget::Tab1, EWidget::Tab2, EWidget::Tab3};
    m_caption = Slot(EWidget::Caption).Get<Text>(*this);
    m_context = Slot(EWidget::Context).Get<Text>(*this);
    for (size_t layout = 0; layout < layouts; ++layout) {
        tabs[layout] = Slot(slots[layout]).Get<GameObject>(*this);
        // Layout 2 takes children 0, 1 and 2, so the buttons must be the first children of their
        // tab, in order.
        for (size_t i = 0; i <= layout; ++i) {
            const Ref<GameObject> button = &tabs[layout]->ChildAt(static_cast<int32_t>(i));
            UIEventListener::OfButton(*button).SetEvent(UIEventType::PointerClick, this, clicks[i]);
            captions[layout].push_back(FindChildComponent<Text>(button, "Text"));
        }
    }
    Close();
}

void MessageBoxImpl::setCaption(std::string_view caption) { m_caption->SetString(caption); }

void MessageBoxImpl::setContext(std::string_view context) { m_context->SetString(context); }

void MessageBoxImpl::SetButtonCaption(size_t button, std::string_view caption) {
    for (const auto& ofLayout : captions) {
        // The layouts hold 1, 2 and 3 captions, so the third button, 2, is found in the last one
        // only.
        if (button < ofLayout.size()) ofLayout[button]->SetString(caption);
    }
}

void MessageBoxImpl::Show(int32_t index) {
    if (index < 0 || index >= static_cast<int32_t>(layouts)) return;
    tabs[static_cast<size_t>(index)]->SetActive(true);
    m_isShown = true;
}

void MessageBoxImpl::Close() {
    for (const Ref<GameObject>& tab : tabs) SetActiveSafely(tab, false);
    m_isShown = false;
}

} // namespace varno
