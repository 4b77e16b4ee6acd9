#pragma once

// The size of an object in a canvas, and how it follows its parent's. Both corners of the rectangle are anchored to
// points of the parent's rectangle, given as fractions of it: anchored to one point it keeps its size, anchored to two
// it stretches with the parent. Everything is up to date at any time, before the first frame and while hidden too.
//
// In content, `size` is the size delta and `at` the anchored position:
//     - Rectangle: { anchorMin: [0, 1], anchorMax: [1, 1], pivot: [0.5, 1], size: [-20, 40], at: [0, -10] }

#include "engine/object/GameObject.h"
#include "engine/ui/Sprite.h"

#include <array>
#include <optional>

namespace engine {

class Camera;

enum class Axis { Horizontal, Vertical };
enum class Edge { Left, Right, Top, Bottom };

// What a layout decides about a rectangle, so that nobody wonders why it won't stay as it was set.
enum DrivenProperty : uint32_t {
    DrivenPosition = 1,
    DrivenAnchors = 2,
    DrivenPivot = 4,
    DrivenSize = 8,
    DrivenScale = 16
};

class Rectangle final : public Component {
public:
    // Between those two points lies the one from which the position is measured: as far from each of them as the pivot
    // is from the corners.
    Vec2 AnchorMin() const { return anchorMin; }
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchorMin(Vec2 to);
    void SetAnchorMax(Vec2 to);
    void SetAnchors(Vec2 min, Vec2 max);

    // The object's own place in its rectangle, as fractions: it turns and grows around it.
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 to);

    // The object's local position, measured from the anchors.
    Vec2 AnchoredPosition() const;
    void SetAnchoredPosition(Vec2 to);

    // How much larger it is than the space between its anchors: the size itself when they are one point.
    Vec2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vec2 to);

    Vec2 Size() const { return size; }
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    void SetSize(Vec2 to);
    void SetWidth(float to) { SetSize({to, size.y}); }
    void SetHeight(float to) { SetSize({size.x, to}); }

    // In the object's own space, where the pivot is (0, 0).
    Area Local() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
    // Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> WorldCorners() const;

    // Anchors it to one edge of the parent, at this distance inside it and with this size across.
    void SetInset(Edge edge, float distance, float across);
    // Lays its x axis along a direction in its parent's plane.
    void TurnAlong(Vec2 direction);

    // None at the top of a canvas.
    Ref<Rectangle> Parent() const { return Above(); }

    // Where a point of the screen, seen through the canvas's camera, lies in the rectangle's plane. None when the line
    // of sight misses the plane. Without a camera the canvas lies on the screen itself.
    std::optional<Vec3> ScreenToWorld(Vec2 screenPoint, const Ref<Camera>& camera) const;
    std::optional<Vec2> ScreenToLocal(Vec2 screenPoint, const Ref<Camera>& camera) const;
    bool ContainsScreenPoint(Vec2 screenPoint, const Ref<Camera>& camera) const;
    static Vec2 WorldToScreen(Vec3 worldPoint, const Ref<Camera>& camera);

    // DrivenProperties, added up.
    uint32_t Driven() const { return driven; }

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

    // The rectangle of an object, or null.
    static Rectangle* Of(const GameObject& object);

private:
    friend class DrivenRecord;
    friend class Layout;
    friend class Objects;
    friend class Transform;

    // Told by the tree: the object came under another parent, and kept its place in the world or among its anchors.
    static void OnMoved(GameObject& object, bool keepsWorldPlace);
    // Others than before are shown below this one, or in another order.
    static void OnTreeChanged(GameObject* parent);

    Rectangle* Above() const;
    Vec2 BetweenAnchors() const;
    // Follows the parent's size. The anchored position is the one given, or comes from where the object stands.
    void Fit(std::optional<Vec2> offset);
    void TellResized();

    Vec2 anchorMin{0.5f, 0.5f};
    Vec2 anchorMax{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 sizeDelta{100, 100};
    Vec2 size{100, 100};
    // Where (0, 0) of the anchored position lies in the parent's space.
    Vec2 reference;
    // The anchored position as it was written, which holds while the object stands where that put it. Without it
    // every change of the parent's size would add a rounding error.
    Vec2 anchored;
    Vec2 placed;
    uint32_t driven = 0;
    bool waitsForLayout = false;
};

// The rectangles that one layout decides about, until it lets go of them.
class DrivenRecord {
public:
    DrivenRecord() = default;
    DrivenRecord(const DrivenRecord&) = delete;
    DrivenRecord& operator=(const DrivenRecord&) = delete;
    ~DrivenRecord() { Clear(); }

    void Add(Rectangle& rectangle, uint32_t properties);
    void Clear();

private:
    std::vector<Ref<Rectangle>> rectangles;
};

} // namespace engine
