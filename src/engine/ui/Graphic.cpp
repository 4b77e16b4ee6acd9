/*
 * Keeps a graphic's mesh, colours and place in its canvas, and decides whether it takes a touch.
 * Changes only set meshStale and queue the graphic once; the canvas later calls Mesh(), which
 * builds what is stale. `canvas`, `place` and `maskPlace` are set by Canvas::Collect and hold
 * until LeaveCanvas or Canvas::Clear.
 */
#include "engine/ui/Graphic.h"

#include "engine/base/Numbers.h"
#include "engine/object/Objects.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"

namespace engine {

DESCRIBE(Graphic, UIElement) {
    fields("color", &Graphic::Color, &Graphic::SetColor);
    fields("touchable", &Graphic::touchable);
}

std::array<uint8_t, 4> ToBytes(Color color) {
    const auto byte = [](float channel) { return static_cast<uint8_t>(RoundToInt(Clamp01(channel) * 255)); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

void Graphic::SetColor(engine::Color to) {
    if (to == color) return;
    color = to;
    MarkMesh();
}

void Graphic::SetTint(engine::Color to) {
    if (to == tint) return;
    tint = to;
    MarkMesh();
}

void Graphic::CrossFade(engine::Color to, float seconds) {
    if (fading) fading->End();
    // It starts from the fade as it is now, so breaking off a running one causes no jump.
    const auto show = [this, from = fade, to](float part) {
        fade = Lerp(from, to, part);
        MarkMesh();
    };
    if (seconds > 0)
        fading = Tween::Start(0, 1, seconds, {this, show});
    else
        show(1);
}

const Mesh& Graphic::Mesh() {
    // Nobody tells a hidden one of new sizes, scales or letters.
    if (!meshStale && Shown()) return *mesh;
    // Cleared before building, so that a mark set by BuildMesh itself is not lost.
    meshStale = false;
    ++version;
    mesh->Clear();
    Objects::Guard(this, "BuildMesh", [&] { BuildMesh(*mesh); });
    for (const engine::Color& over : {tint, fade}) {
        if (over == engine::Color()) continue;
        const std::array<uint8_t, 4> factors = ToBytes(over);
        for (Vertex& vertex : mesh->vertices) {
            // Each factor is multiplied in and rounded down: 200 with a factor of 128 becomes 100.
            for (size_t i = 0; i < 4; ++i) vertex.color[i] = static_cast<uint8_t>(vertex.color[i] * factors[i] / 255);
        }
    }
    return *mesh;
}

bool Graphic::TakesTouch(Vec2 screenPoint, const Ref<Camera>& camera) const {
    if (!Shown() || !touchable || !Rect().ContainsScreenPoint(screenPoint, camera)) return false;
    // The walk begins at the object itself and goes up to the root, past canvases as well. One
    // untouchable group or one mask that misses the point is enough to refuse.
    for (const GameObject* above = &Object(); above; above = above->Parent().Get()) {
        for (const auto& component : above->Components()) {
            if (!component->Shown()) continue;
            const Class& type = component->GetClass();
            if (&type == &Class::Of<GroupAlpha>() && !static_cast<GroupAlpha&>(*component).touchable) return false;
            const Rectangle* rectangle = &type == &Class::Of<Mask>() ? Rectangle::Of(*above) : nullptr;
            if (rectangle && !rectangle->ContainsScreenPoint(screenPoint, camera)) return false;
        }
    }
    bool hit = false;
    Objects::Guard(this, "IsHit", [&] { hit = IsHit(screenPoint, camera); });
    return hit;
}

void Graphic::MarkMesh() {
    meshStale = true;
    MarkMaterial();
}

void Graphic::MarkMaterial() {
    // Without a canvas there is nothing to do, as Collect queues each graphic that it takes in.
    if (!canvas || waiting) return;
    waiting = true;
    canvas->changed.push_back(this);
}

void Graphic::MarkLayout() {
    if (Shown()) Layout::MarkForRebuild(Rect());
}

void Graphic::MarkAll() {
    MarkMesh();
    MarkLayout();
}

void Graphic::OnShown() {
    // Whatever lies in a canvas has a rectangle.
    Rect();
    Canvas::MarkTree(Object());
    MarkAll();
}

void Graphic::OnHidden() {
    // If the canvas was hidden first, it has already let go of the graphic, and no layout is
    // marked.
    if (!canvas) return;
    LeaveCanvas();
    Layout::MarkForRebuild(Rect());
}

void Graphic::LeaveCanvas() {
    if (!canvas) return;
    // The slots are emptied, not erased, as the other graphics find theirs by index. An entry in
    // `changed` may stay behind; treeChanged has the canvas clear that list before it is used
    // again.
    canvas->graphics[static_cast<size_t>(place)] = nullptr;
    if (maskPlace >= 0) canvas->maskGraphics[static_cast<size_t>(maskPlace)] = nullptr;
    canvas->treeChanged = true;
    canvas = nullptr;
}

void Graphic::OnResized() { MarkMesh(); }

} // namespace engine
