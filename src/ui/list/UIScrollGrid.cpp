/*
 * Moves content along one axis by finger, wheel, scrollbar and its own speed, and treats its ends
 * as movementType says. Drag, wheel and glide go through MoveBy and SetContentAnchoredPosition,
 * which let a long list change its lines; corrections at the ends and the scrollbar use MoveTo
 * alone. The corrections rest on m_ViewBounds and m_ContentBounds, so UpdateBounds has to come
 * before them. OnLateFrame glides when no finger drags, and compares with the values kept from
 * before to learn the speed and whether the scrollbar has to follow.
 */
#include "ui/list/UIScrollGrid.h"

#include "core/objects/MonoExtension.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "ui/list/UIGridAdapter.h"

#include <cmath>

namespace varno {

DESCRIBE(UIScrollGrid, UIElement) { UIScrollGrid::Describe(fields); }

void UIScrollGrid::Describe(Fields<UIScrollGrid>& fields) {
    fields("content", &UIScrollGrid::content);
    fields("viewport", &UIScrollGrid::viewport);
    fields("axis", &UIScrollGrid::axis);
    fields("movementType", &UIScrollGrid::movementType);
    fields("elasticity", &UIScrollGrid::elasticity);
    fields("inertia", &UIScrollGrid::inertia);
    fields("decelerationRate", &UIScrollGrid::decelerationRate);
    fields("scrollSensitivity", &UIScrollGrid::scrollSensitivity);
    fields("scrollbar", &UIScrollGrid::scrollbar);
    fields("scrollbarVisibility", &UIScrollGrid::scrollbarVisibility);
    fields("scrollbarSpacing", &UIScrollGrid::scrollbarSpacing);
}

void UIScrollGrid::OnShown() {
    if (scrollbar) scrollbar->changed.Add(this, &UIScrollGrid::OnScrollbarMoved);
    Layout::CallAround(*this);
    SetDirty();
}

void UIScrollGrid::OnHidden() {
    if (scrollbar) scrollbar->changed.Remove(this, &UIScrollGrid::OnScrollbarMoved);
    Layout::DontCallAround(*this);
    m_HasRebuiltLayout = false;
    driven.Clear();
    m_DraggedBy = {};
    velocity = 0;
}

void UIScrollGrid::OnResized() { SetDirty(); }

void UIScrollGrid::SetDirty() {
    // A layout that resizes it comes to it in the same pass.
    if (Shown() && !Layout::Rebuilding()) Layout::MarkForRebuild(Rect());
}

void UIScrollGrid::SetScrollbar(const Ref<Scrollbar>& to) {
    if (scrollbar) scrollbar->changed.Remove(this, &UIScrollGrid::OnScrollbarMoved);
    scrollbar = to;
    if (!Shown()) return;
    if (scrollbar) scrollbar->changed.Add(this, &UIScrollGrid::OnScrollbarMoved);
    Layout::CallAround(*this);
    SetDirty();
}

void UIScrollGrid::OnAfterLayout() {
    m_HasRebuiltLayout = true;
    if (!content) return;
    UpdateBounds();
    UpdateScrollbars(0);
    // Taking the new place as the previous one keeps a shift made by the layout from counting as
    // finger speed in OnLateFrame.
    UpdatePrevData();
}

void UIScrollGrid::EnsureLayoutHasRebuilt() {
    if (!m_HasRebuiltLayout) Canvas::UpdateAll();
}

// Moving.

void UIScrollGrid::OnPotentialDrag(PointerEvent& event) {
    if (event.button == PointerEvent::Button::Left) velocity = 0;
}

void UIScrollGrid::OnDragBegin(PointerEvent& event) {
    if (event.button != PointerEvent::Button::Left || !content) return;
    m_PointerStart = ViewRect().ScreenToLocal(event.position, event.camera).value_or(Vec2(0))[Along()];
    m_ContentStartPosition = Position();
    m_DraggedBy = event.touch;
}

void UIScrollGrid::OnDragEnd(PointerEvent& event) {
    if (event.touch == m_DraggedBy) m_DraggedBy = {};
}

void UIScrollGrid::OnDrag(PointerEvent& event) {
    if (event.touch != m_DraggedBy || !content) return;
    const std::optional<Vec2> pointer = ViewRect().ScreenToLocal(event.position, event.camera);
    if (!pointer) return;
    // The goal is reckoned from the start of the drag, not from the last event, so what the rubber
    // held back isn't lost. Content that began at 100 and stands at 110, with a finger gone from
    // 20 to 50, has to go 100 + 50 - 20 - 110 = 20.
    MoveBy(m_ContentStartPosition + (*pointer)[Along()] - m_PointerStart - Position());
    const float offset = CalculateOffset();
    if (offset == 0) return;
    // The offset alone would bring the content right back to its end; elastic content keeps a part
    // of the pull.
    MoveTo(Position() + offset - (movementType == MovementType::Elastic ? RubberDelta(offset) : 0));
    UpdateBounds();
}

void UIScrollGrid::OnWheel(PointerEvent& event) {
    if (!content) return;
    EnsureLayoutHasRebuilt();
    UpdateBounds();
    const Vec2 wheel = event.wheel;
    // The way that was turned farther counts; the list's own one when both are alike.
    const bool sideways =
        axis == Axis::Horizontal ? std::abs(wheel.x) >= std::abs(wheel.y) : std::abs(wheel.x) > std::abs(wheel.y);
    MoveBy((sideways ? wheel.x : -wheel.y) * scrollSensitivity);
    Clamp();
}

void UIScrollGrid::OnLateFrame() {
    if (!content) return;
    EnsureLayoutHasRebuilt();
    UpdateScrollbarVisibility();
    if (ViewRect().Size() != m_FilledSize) {
        m_FilledSize = ViewRect().Size();
        // There may be room for more lines.
        if (const Ref<UIGridAdapter> list = LongList()) list->Refresh();
    }
    UpdateBounds();
    const float offset = CalculateOffset(), frameTime = Time::RealDelta();
    if (!m_DraggedBy) {
        Glide(offset, frameTime);
    } else if (inertia && frameTime > 0) {
        // Glide runs on with this speed when the finger leaves. In a frame of 0.02 s it takes over
        // a fifth of the difference: 12 units moved are 600 a second, so a speed of 0 becomes 120.
        velocity = Lerp(velocity, (Position() - m_PrevPosition) / frameTime, frameTime * 10);
    }
    if (m_ViewBounds == m_PrevViewBounds && m_ContentBounds == m_PrevContentBounds && Position() == m_PrevPosition) {
        return;
    }
    UpdateScrollbars(offset);
    UpdatePrevData();
}

void UIScrollGrid::Glide(float offset, float frameTime) {
    float position = Position();
    if (movementType == MovementType::Elastic && offset != 0) {
        position = SmoothDamp(position, position + offset, velocity, elasticity, frameTime);
    } else if (inertia) {
        // The power makes the loss independent of the frame rate: at a rate of 0.135, 1000 units a
        // second become 135 after one second, in however many frames.
        velocity *= std::pow(decelerationRate, frameTime);
        if (std::abs(velocity) < 1) velocity = 0;
        position += velocity * frameTime;
    } else {
        velocity = 0;
    }
    if (velocity == 0) return;
    MoveBy(position - Position());
    Clamp();
}

void UIScrollGrid::Clamp() {
    if (movementType != MovementType::Clamped) return;
    // MoveTo doesn't recycle, so this correction can't bring up another line.
    MoveTo(Position() + CalculateOffset());
    UpdateBounds();
}

// Recycle changes at most one line for each call, so a long way is cut up: with lines of 80, a way
// of 200 becomes 80, 80 and 40. Without a list, or with lines of no size, it is a single move.
void UIScrollGrid::MoveBy(float way) {
    const Ref<UIGridAdapter> list = LongList();
    const float line = list ? std::abs(content->Object().Get<UIGrid>()->CellOffset()[Along()]) : 0;
    // In a long list each move is good for one more line. However far the way is, so many lead from beyond one end of
    // the list to the other.
    for (int32_t moves = list ? 2 * list->Count() : 0; moves > 0 && line > 0 && std::abs(way) > line; --moves) {
        SetContentAnchoredPosition(Position() + std::copysign(line, way));
        way -= std::copysign(line, way);
    }
    SetContentAnchoredPosition(Position() + way);
}

void UIScrollGrid::SetContentAnchoredPosition(float position) {
    const float move = position - Position();
    if (std::abs(move) < 1e-5f) return;
    MoveTo(position);
    // Judges by the new position and may shift it by a line, so it belongs between the move and
    // the bounds.
    Recycle(move);
    UpdateBounds();
}

void UIScrollGrid::MoveTo(float position) {
    Vec2 to = content->AnchoredPosition();
    to[Along()] = position;
    content->SetAnchoredPosition(to);
}

Ref<UIGridAdapter> UIScrollGrid::LongList() const {
    const Ref<UIGrid> grid = content->Object().Get<UIGrid>();
    return grid && grid->UseInfinite() ? content->Object().Get<UIGridAdapter>() : nullptr;
}

void UIScrollGrid::Recycle(float move) {
    const Ref<UIGridAdapter> list = LongList();
    if (!list) return;
    const UIGrid& grid = *content->Object().Get<UIGrid>();
    const bool vertical = axis == Axis::Vertical;
    // Later lines come from below, or from the right.
    const float onwards = vertical ? 1 : -1;
    const float way = Position() * onwards;
    const Area& trigger = grid.TriggerRect();
    float line = grid.CellOffset()[Along()] * onwards;
    // The adapter is asked last, because asking already changes the lines. With a cell offset of
    // 80 and trigger.y at 90, a move up to 95 shows the next line and sets the content back to 15.
    // When MoveNext says false nothing is shifted, and the content can run beyond its end.
    if (move * onwards > 0 && way >= (vertical ? trigger.y : trigger.x) && list->MoveNext())
        line = -line;
    else if (move * onwards >= 0 || way > (vertical ? trigger.Top() : trigger.Right()) || !list->MovePre())
        return;
    // The finger and the speed don't notice.
    m_PrevPosition += line;
    m_ContentStartPosition += line;
    MoveTo(Position() + line);
}

// Where the content is.

void UIScrollGrid::UpdateBounds() {
    const Rectangle& view = ViewRect();
    const Area area = view.Local();
    m_ViewBounds = axis == Axis::Horizontal ? Span{area.x, area.Right()} : Span{area.y, area.Top()};
    const std::array<Vec3, 4> corners = content->WorldCorners();
    // Opposite ones.
    const float one = view.Object().PointToLocal(corners[0])[Along()];
    const float other = view.Object().PointToLocal(corners[2])[Along()];
    m_ContentBounds = {std::min(one, other), std::max(one, other)};
    // What is smaller than the view counts as filling it, away from its pivot.
    const float excess = std::max(0.0f, m_ViewBounds.Size() - m_ContentBounds.Size());
    // Otherwise CalculateOffset would pull short content to the far end. In a view from -400 to 0,
    // content from -100 to 0 with pivot 1 lacks 300 and counts as -400 to 0, so its offset is 0
    // and it rests at the top.
    const float pivot = content->Pivot()[Along()];
    m_ContentBounds.from -= excess * pivot;
    m_ContentBounds.to += excess * (1 - pivot);
}

void UIScrollGrid::UpdatePrevData() {
    m_PrevPosition = Position();
    m_PrevViewBounds = m_ViewBounds;
    m_PrevContentBounds = m_ContentBounds;
}

// The result is the move to make, with its sign. Horizontally, in a view from 0 to 400, content
// from 50 to 600 gives -50, and content from -300 to 350 gives 50.
float UIScrollGrid::CalculateOffset() const {
    if (movementType == MovementType::Unrestricted) return 0;
    const float low = m_ContentBounds.from - m_ViewBounds.from;
    const float high = m_ContentBounds.to - m_ViewBounds.to;
    // Its beginning, left or above, counts first.
    if (axis == Axis::Horizontal) return low > 0 ? -low : high < 0 ? -high : 0;
    return high < 0 ? -high : low > 0 ? -low : 0;
}

// Grows ever more slowly and stays below the view's size: in a view of 400, a pull of 100 comes to
// about 48, one of 1000 to about 232.
float UIScrollGrid::RubberDelta(float overStretch) const {
    const float size = m_ViewBounds.Size();
    if (size <= 0 || overStretch == 0) return 0;
    return std::copysign((1 - 1 / (std::abs(overStretch) * 0.55f / size + 1)) * size, overStretch);
}

float UIScrollGrid::NormalizedPosition() {
    if (!content) return 0;
    UpdateBounds();
    const float hidden = m_ContentBounds.Size() - m_ViewBounds.Size();
    const float below = m_ViewBounds.from - m_ContentBounds.from;
    // Content of 600 that begins 150 below a view of 400 gives 150 / 200 = 0.75. Beyond an end the
    // result leaves the range from 0 to 1.
    return hidden > 0 ? below / hidden : below > 0 ? 1 : 0;
}

void UIScrollGrid::SetNormalizedPosition(float value) {
    if (!content) return;
    EnsureLayoutHasRebuilt();
    UpdateBounds();
    const float hidden = m_ContentBounds.Size() - m_ViewBounds.Size();
    // The reverse of NormalizedPosition: with 200 hidden, 0.25 wants the lower end 50 below the
    // view's, so content that reaches 150 below it moves up by 100. A long list keeps its present
    // lines.
    const float move = m_ViewBounds.from - value * hidden - m_ContentBounds.from;
    if (std::abs(move) <= 0.01f) return;
    MoveTo(Position() + move);
    velocity = 0;
    UpdateBounds();
}

// The scrollbar.

void UIScrollGrid::OnScrollbarMoved(float value) {
    // It may have been told just now where the content is, which can be beyond its end.
    if (value != Clamp01(NormalizedPosition())) SetNormalizedPosition(value);
}

void UIScrollGrid::UpdateScrollbars(float offset) {
    if (!scrollbar) return;
    const float size = m_ContentBounds.Size();
    // The handle shrinks while the content is beyond an end: a view of 400 on content of 800 gives
    // 0.5, but with an offset of 100 only 0.375.
    scrollbar->SetSize(size > 0 ? (m_ViewBounds.Size() - std::abs(offset)) / size : 1);
    scrollbar->SetValue(NormalizedPosition());
}

void UIScrollGrid::UpdateScrollbarVisibility() {
    if (scrollbar && scrollbarVisibility != ScrollbarVisibility::Permanent) {
        SetActiveSafely(scrollbar, ScrollingNeeded());
    }
}

void UIScrollGrid::OnPlace(Axis along) {
    // Once its own size holds in both directions.
    if (along == Axis::Vertical && content) UpdateScrollbarLayout();
}

void UIScrollGrid::UpdateScrollbarLayout() {
    driven.Clear();
    if (scrollbarVisibility != ScrollbarVisibility::AutoHideAndExpandViewport || !scrollbar || !viewport) return;
    Rectangle& bar = scrollbar->Rect();
    if (viewport->Parent() != &Rect() || bar.Parent() != &Rect()) return;

    const bool vertical = axis == Axis::Vertical;
    const float thickness = vertical ? bar.Width() : bar.Height();
    driven.Add(bar, DrivenPosition | DrivenAnchors | DrivenSize);
    bar.SetInset(vertical ? Edge::Right : Edge::Bottom, 0, thickness);
    bar.SetInset(vertical ? Edge::Top : Edge::Left, 0, vertical ? Rect().Height() : Rect().Width());

    driven.Add(*viewport, DrivenPosition | DrivenAnchors | DrivenSize);
    const auto leaveRoom = [&](float room) {
        viewport->SetInset(Edge::Left, 0, Rect().Width() - (vertical ? room : 0));
        viewport->SetInset(Edge::Top, 0, Rect().Height() - (vertical ? 0 : room));
        Layout::RebuildNow(*content);
        UpdateBounds();
    };
    // The content's size can depend on the room it gets, so it is first laid out without the bar.
    // Only if it is too long then does the view give way: of a width of 300, a bar of 20 and a
    // spacing of 5 leave 275.
    leaveRoom(0);
    if (ScrollingNeeded()) leaveRoom(thickness + scrollbarSpacing);
}

} // namespace varno
