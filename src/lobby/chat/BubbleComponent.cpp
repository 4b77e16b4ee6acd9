/*
 * Append measures a line with the hidden pattern of its side and stores its top and bottom;
 * OnLateFrame compares these with the scroll position and lets ShowLines fill the cells. Resetting
 * shown makes the next late frame set the content's height anew and fill the cells again. Lines
 * are only appended, so they stay sorted by top and bottom, as the binary searches need.
 */
#include "lobby/chat/BubbleComponent.h"

#include "engine/ui/Rectangle.h"
#include "lobby/chat/BubbleCell.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/team/TeamMateContainer.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

DESCRIBE(BubbleComponent, UIComponent) {}

void BubbleComponent::SetUIObject() {
    sides[0].pattern = AddWidget<BubbleCell>(EWidget::LeftBubble);
    sides[1].pattern = AddWidget<BubbleCell>(EWidget::RightBubble);
    for (const Side& side : sides) side.pattern->SetActive(false);
}

void BubbleComponent::SetLeftBubble(BubbleType type, int32_t uid, const std::string& bubble,
                                    const pb::PlayerPortraitDTO& portrait) {
    Shared<PlayerBase> sender = FriendContainer::GetInstance().GetElementByRid(uid);
    // Replaces the friend's record even with null, so a friend who is not in the team is shown by
    // his portrait.
    if (type == BubbleType::Team) sender = TeamMateContainer::GetInstance().GetElementByRid(uid);
    if (!sender) {
        sender = MakeShared<PlayerBase>();
        sender->SetPortrait(portrait);
    }
    Append(sender, bubble);
}

void BubbleComponent::Append(const Shared<PlayerBase>& sender, const std::string& text) {
    constexpr float gap = 8;
    // Heights of 95 and 60 give a first line from 0 to 95 and a second from 103 to 163.
    const float top = lines.empty() ? 0 : lines.back().bottom + gap;
    // The player's own line brings the view back to the end, even if he was reading older ones.
    followsNewest |= !sender;
    lines.push_back({sender, text, top, top + SideOf(sender).pattern->SetBubble(sender, text)});
    shown.reset();
}

void BubbleComponent::ResetAllMessage() {
    lines.clear();
    followsNewest = true;
    shown.reset();
}

void BubbleComponent::OnLateFrame() {
    Rectangle& content = *Widget<Rectangle>(Object());
    const float view = Widget<Rectangle>(Object().Parent())->Size().y;
    if (!shown) content.SetHeight(lines.empty() ? 0 : lines.back().bottom);
    // Content of 500 in a view of 300 can scroll to 200; content shorter than the view stays at 0.
    const float newest = std::max(0.f, content.Size().y - view);
    if (!shown && followsNewest) content.SetAnchoredPosition({0, newest});
    const float top = content.AnchoredPosition().y;
    // One unit of slack, so that a small deviation at the end still counts as being there.
    followsNewest = top > newest - 1;
    // With lines at 0 to 95, 103 to 163 and 171 to 266, a top of 100 and a view of 60, only the
    // second is visible: the range is 1 to 2, its end excluded.
    const auto first = std::ranges::lower_bound(lines, top, {}, &Line::bottom);
    const auto end = std::ranges::upper_bound(lines, top + view, {}, &Line::top);
    const std::pair<size_t, size_t> visible(first - lines.begin(), end - lines.begin());
    // A reset shown differs from every range, so the cells are filled even if the same lines are
    // visible.
    if (std::exchange(shown, visible) != visible) ShowLines(visible.first, visible.second);
}

void BubbleComponent::ShowLines(size_t first, size_t end) {
    for (Side& side : sides) side.used = 0;
    for (size_t i = first; i < end; ++i) {
        Side& side = SideOf(lines[i].sender);
        // Cells are reused from the start of each side's list, and a new one is cloned only when
        // that side has run out.
        if (side.used == side.cells.size())
            side.cells.push_back(AddWidget<BubbleCell>(side.pattern->Object().Clone(&Object())));
        BubbleCell& cell = *side.cells[side.used++];
        cell.SetBubble(lines[i].sender, lines[i].text);
        // Tops are counted downwards, while the anchored position grows upwards.
        cell.Object().Get<Rectangle>()->SetAnchoredPosition({0, -lines[i].top});
    }
    for (const Side& side : sides) {
        for (size_t i = 0; i < side.cells.size(); ++i) side.cells[i]->SetActive(i < side.used);
    }
}

} // namespace varno
