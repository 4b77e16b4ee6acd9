/*
 * Fills one chat bubble, fits it to its text and returns the height, from which BubbleComponent
 * stacks the lines. A null sender stands for the player, whose name and gender then come from
 * PlayerPM. A tap on a head broadcasts the cell itself, so that the listener can read both the
 * sender and the place of the head from it.
 */
#include "lobby/chat/BubbleCell.h"

#include "core/events/EventManager.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/team/PlayerBase.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BubbleCell, UIComponent) {}

void BubbleCell::SetUIObject() {
    for (const EWidget head : {EWidget::MaleImg, EWidget::FeMaleImg}) {
        OnClick(head, [this] {
            // Nothing can be done with one who has gone.
            if (temp && temp->GetUniqueID() != 0)
                EventManager::instance().BroadCast(EventID::ChatPersonShow, Ref<BubbleCell>(this));
        });
    }
}

float BubbleCell::SetBubble(const Shared<PlayerBase>& sender, const std::string& text) {
    temp = sender;
    const int32_t gender = sender ? sender->gender : Models().PlayerPM()->gender;
    Widget(EWidget::MaleImg)->SetActive(gender == 0);
    Widget(EWidget::FeMaleImg)->SetActive(gender != 0);
    Widget<Text>(EWidget::Name)->SetString(sender ? sender->name : Models().PlayerPM()->nickname);
    Widget<Text>(EWidget::ContentText)->SetString(text);
    return SetRectHeight();
}

// Must run after the texts are set, as it measures them. A name of 20 and a text of 40 give a
// content of 62 and a whole of 95.
float BubbleCell::SetRectHeight() {
    constexpr float aroundText = 22, aroundBoth = 35;
    const float text = Widget<Text>(EWidget::ContentText)->PreferredHeight();
    const float whole = Widget<Text>(EWidget::Name)->PreferredHeight() + text + aroundBoth;
    Widget<Rectangle>(EWidget::Content)->SetHeight(text + aroundText);
    Widget<Rectangle>(Object())->SetHeight(whole);
    return whole;
}

} // namespace varno
