// One line of a chat: who wrote it, and what.
#pragma once

#include "ui/UIBase.h"

namespace varno {

struct PlayerBase;

class BubbleCell final : public UIBase<BubbleCell> {
public:
    enum class EWidget { MaleImg, FeMaleImg, Name, Content, ContentText };

    // Without a sender it is the player's own. Returns the height that it has taken.
    float SetBubble(const Shared<PlayerBase>& sender, const std::string& text);
    const Shared<PlayerBase>& Sender() const { return temp; }
    Rectangle& HeadRect() const { return *Widget<Rectangle>(EWidget::MaleImg); }

private:
    void SetUIObject() override;
    float SetRectHeight();

    Shared<PlayerBase> temp;
};

} // namespace varno
