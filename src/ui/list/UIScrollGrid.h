#pragma once

// Lets a finger scroll what lies in its view, along one axis. When the finger leaves, the content runs on for a while,
// and comes back from beyond its ends.
//
// Content with an infinite UIGrid and a UIGridAdapter may be a list of any length: whenever a line has left the view,
// the few cells show the lines from the next one on, and the content moves back by one line, which nobody can see. The
// content lies directly in the view, at its beginning, and has the size that its grid asks for:
//
//     - name: View
//       components: [Image, Mask]
//       children:
//         - name: Content
//           anchorMin: [0, 1]
//           anchorMax: [1, 1]
//           pivot: [0, 1]
//           components:
//             - UIGrid: { useInfinite: true, constraintCount: 1, cellSize: [300, 80], dynamicCell: Cell }
//             - UIGridAdapter
//             - FitContent: { height: Preferred }

#include "core/Engine.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/Scrollbar.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace varno {

class UIGridAdapter;

class UIScrollGrid final : public UIElement, public TakesDrag, public TakesWheel {
public:
    // What the ends of the content mean.
    enum class MovementType : int32_t { Unrestricted, Elastic, Clamped };
    enum class ScrollbarVisibility : int32_t { Permanent, AutoHide, AutoHideAndExpandViewport };

    Ref<Rectangle> content;
    // What can be seen of it; the object itself when there is none.
    Ref<Rectangle> viewport;
    Rectangle& ViewRect() const { return viewport ? *viewport : Rect(); }
    Axis axis = Axis::Vertical;
    MovementType movementType = MovementType::Elastic;
    // About how long the way back from beyond an end takes, in seconds.
    float elasticity = 0.1f;
    bool inertia = true;
    // What is left of the speed after a second.
    float decelerationRate = 0.135f;
    // Units for each notch of the mouse wheel.
    float scrollSensitivity = 1;

    // The bar is shown always, or only when there is something to scroll; then the view may have its room otherwise.
    const Ref<Scrollbar>& Bar() const { return scrollbar; }
    void SetScrollbar(const Ref<Scrollbar>& to);
    void SetScrollbarVisibility(ScrollbarVisibility to) { SetProperty(scrollbarVisibility, to); }
    void SetScrollbarSpacing(float to) { SetProperty(scrollbarSpacing, to); }

    // Along the axis, up or to the right, in units a second.
    float velocity = 0;
    void StopMovement() { velocity = 0; }

    // Of the content, along the axis. A long list goes on by a line when it is moved far enough.
    void SetContentAnchoredPosition(float position);
    // 0 shows the lower or left end of the content, 1 the other.
    float NormalizedPosition();
    void SetNormalizedPosition(float value);

    void OnPotentialDrag(PointerEvent& event) override;
    void OnDragBegin(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnDragEnd(PointerEvent& event) override;
    void OnWheel(PointerEvent& event) override;

    void OnShown() override;
    void OnHidden() override;
    void OnLateFrame() override;
    void OnResized() override;
    void OnPlace(engine::Axis along) override;
    bool PlacesChildren() const override { return true; }
    void OnAfterLayout() override;

    static void Describe(Fields<UIScrollGrid>& fields);

private:
    // From where to where something reaches along the axis, in the view's space.
    struct Span {
        float from = 0, to = 0;
        float Size() const { return to - from; }
        bool operator==(const Span&) const = default;
    };

    template<class T> void SetProperty(T& property, T to) {
        if (property == to) return;
        property = to;
        SetDirty();
    }
    void SetDirty();

    float Position() const { return content->AnchoredPosition()[Along()]; }
    void MoveTo(float position);
    // However far, without a gap in a long list.
    void MoveBy(float way);
    glm::length_t Along() const { return axis == Axis::Horizontal ? 0 : 1; }

    void EnsureLayoutHasRebuilt();
    void UpdateBounds();
    void UpdatePrevData();
    // The way back for content that has left an end of the view empty.
    float CalculateOffset() const;
    // What a pull beyond the end comes to.
    float RubberDelta(float overStretch) const;
    void Glide(float offset, float frameTime);
    void Clamp();
    // None when the content is no infinite grid.
    Ref<UIGridAdapter> LongList() const;
    // Shows the next line, or the one before, when the content has come far enough by this move.
    void Recycle(float move);

    bool ScrollingNeeded() const { return m_ContentBounds.Size() > m_ViewBounds.Size() + 0.01f; }
    void OnScrollbarMoved(float value);
    void UpdateScrollbars(float offset);
    void UpdateScrollbarVisibility();
    void UpdateScrollbarLayout();

    Ref<Scrollbar> scrollbar;
    ScrollbarVisibility scrollbarVisibility = ScrollbarVisibility::Permanent;
    float scrollbarSpacing = 0;

    // The last finger that began to drag. Others leave the content alone.
    std::optional<int32_t> m_DraggedBy;
    // Where finger and content were when the drag began.
    float m_PointerStart = 0;
    float m_ContentStartPosition = 0;

    Span m_ViewBounds;
    // At least as large as the view.
    Span m_ContentBounds;
    // As of the last frame.
    float m_PrevPosition = 0;
    Span m_PrevViewBounds;
    Span m_PrevContentBounds;
    // Of the view, when the cells were last counted.
    Vec2 m_FilledSize;
    bool m_HasRebuiltLayout = false;
    DrivenRecord driven;
};

} // namespace varno
