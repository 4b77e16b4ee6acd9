/*
 * Sizes the shown canvases, keeps a flat draw list for each and finds the graphic under a touch.
 * UpdateAll first fits the canvases to the screen, then has the layouts rebuilt, and last lets
 * each canvas renew its list. A changed tree makes Collect walk the objects again; a changed
 * graphic only waits in `changed` until Refresh copies its mesh and material. The entries of
 * graphics and drawing.items, and of maskGraphics and drawing.masks, belong together by index, so
 * they have to grow and be cleared together.
 */
#include "engine/ui/Canvas.h"

#include "engine/object/Objects.h"
#include "engine/platform/Screen.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"

#include <algorithm>

namespace engine {

DESCRIBE(Canvas, UIElement) { Canvas::Describe(fields); }

void Canvas::Describe(Fields<Canvas>& fields) {
    fields("camera", &Canvas::camera);
    fields("distance", &Canvas::distance);
    fields("depth", &Canvas::depth);
    fields("referenceSize", &Canvas::referenceSize);
}

namespace {

std::vector<Canvas*>& ShownCanvases() {
    static auto* shown = new std::vector<Canvas*>;
    return *shown;
}

// Begins with the object itself, so whoever looks for the canvas around a canvas has to pass the
// parent. Hidden canvases are passed over.
Canvas* CanvasOf(const GameObject& object) {
    static const Class* type = &Class::Of<Canvas>();
    for (const GameObject* at = &object; at; at = at->Parent().Get()) {
        for (const auto& component : at->Components()) {
            if (&component->GetClass() == type && component->Shown()) return static_cast<Canvas*>(component.get());
        }
    }
    return nullptr;
}

// The screen, or the part of it that the camera draws on.
Area ScreenOf(const Ref<Camera>& camera) {
    if (camera) return camera->Pixels();
    return {0, 0, static_cast<float>(TheScreen().size.width), static_cast<float>(TheScreen().size.height)};
}

// Whether the first stands before the second in the tree.
bool IsBefore(const GameObject& first, const GameObject& second) {
    // The deeper object climbs until both are equally deep. If they meet there, one lies above the
    // other, and the upper one comes first. Otherwise both climb until they share a parent, or
    // have none, and the order of the siblings decides.
    const auto depthOf = [](const GameObject* object) {
        int32_t depth = 0;
        while ((object = object->Parent().Get())) ++depth;
        return depth;
    };
    const GameObject *a = &first, *b = &second;
    const int32_t depthA = depthOf(a), depthB = depthOf(b);
    for (int32_t i = depthB; i < depthA; ++i) a = a->Parent().Get();
    for (int32_t i = depthA; i < depthB; ++i) b = b->Parent().Get();
    if (a == b) return depthA < depthB;
    while (a->Parent() != b->Parent()) {
        a = a->Parent().Get();
        b = b->Parent().Get();
    }
    return a->SiblingIndex() < b->SiblingIndex();
}

bool DrawnBefore(const Canvas* a, const Canvas* b) {
    if (a->Camera().Get() != b->Camera().Get()) {
        return a->Camera() && (!b->Camera() || a->Camera()->DrawsBefore(*b->Camera()));
    }
    if (a->depth != b->depth) return a->depth < b->depth;
    return a != b && IsBefore(a->Object(), b->Object());
}

} // namespace

void Canvas::SetCamera(const Ref<engine::Camera>& to) {
    camera = to;
    if (Shown()) FillScreen();
}

void Canvas::OnCreated() { FillScreen(); }

void Canvas::OnShown() {
    ShownCanvases().push_back(this);
    // A canvas inside another one takes its graphics over from it.
    if (const Ref<GameObject> parent = Object().Parent()) MarkTree(*parent);
    treeChanged = true;
}

// The canvas has to be off the list and its graphics let go before the one around it is marked,
// which then collects them for itself.
void Canvas::OnHidden() {
    std::erase(ShownCanvases(), this);
    Clear();
    if (const Ref<GameObject> parent = Object().Parent()) MarkTree(*parent);
}

// The span looks into the list itself, so it holds only until a canvas is shown or hidden. Sorting
// is left out while the order still fits.
std::span<Canvas* const> Canvas::All() {
    std::vector<Canvas*>& all = ShownCanvases();
    std::erase_if(all, [](const Canvas* canvas) { return canvas->Doomed(); });
    if (!std::ranges::is_sorted(all, DrawnBefore)) std::ranges::sort(all, DrawnBefore);
    return all;
}

void Canvas::MarkTree(const GameObject& object) {
    if (Canvas* canvas = CanvasOf(object)) canvas->treeChanged = true;
}

// The smaller ratio wins, so that the whole reference size fits. For 1000 by 500 on a screen of
// 2000 by 2000 it is min(2, 4) = 2, and the canvas becomes 1000 by 1000 units. An inner canvas
// takes the scale of the outer one.
float Canvas::Scale() const {
    const Ref<GameObject> parent = Object().Parent();
    if (const Canvas* outer = parent ? CanvasOf(*parent) : nullptr) return outer->Scale();
    const Area screen = ScreenOf(camera);
    if (referenceSize.x <= 0 || referenceSize.y <= 0 || screen.width <= 0 || screen.height <= 0) return 1;
    return std::min(screen.width / referenceSize.x, screen.height / referenceSize.y);
}

bool Canvas::SeenAt(Vec2 screenPoint) const {
    return !camera ||
           (camera->Shown() && (camera->layerMask >> Object().Layer() & 1) && camera->Pixels().Contains(screenPoint));
}

void Canvas::FillScreen() {
    const float scale = Scale();
    // This comes before the way out for inner canvases, as their meshes depend on the scale as
    // well.
    if (std::exchange(shownScale, scale) != scale) {
        for (Graphic* graphic : graphics) {
            if (graphic) graphic->MarkMesh();
        }
    }
    // An inner canvas takes over the camera but keeps its own size and place. A camera given to it
    // by SetCamera is therefore replaced here.
    const Ref<GameObject> parent = Object().Parent();
    if (const Canvas* around = parent ? CanvasOf(*parent) : nullptr) {
        camera = around->camera;
        return;
    }
    const Area screen = ScreenOf(camera);
    Rectangle& rectangle = Rect();
    rectangle.SetSize(screen.Size() / scale);

    const Vec2 pivot = Vec2(screen.x, screen.y) + screen.Size() * rectangle.Pivot();
    float unitsOnPixel = 1;
    if (camera) {
        // Two points at the canvas's distance, at the lower and upper edge of the picture, tell
        // how much of the world a pixel covers. If they are 10 apart on 1000 pixels, that is 0.01,
        // and with a scale of 2 a canvas unit becomes 0.02 long.
        const Vec3 bottom = camera->ScreenToWorld({screen.x, screen.y, distance});
        const Vec3 top = camera->ScreenToWorld({screen.x, screen.Top(), distance});
        unitsOnPixel = screen.height > 0 ? glm::length(top - bottom) / screen.height : 1;
        Object().SetPosition(camera->ScreenToWorld({pivot, distance}));
        Object().SetRotation(camera->Object().Rotation());
    } else {
        Object().SetPosition({pivot, 0});
        Object().SetRotation(Quat(1, 0, 0, 0));
    }
    // The parent's scale is divided out, so that it doesn't change the size on the screen. Only x
    // is looked at, and a scale of 0 counts as 1 to avoid dividing by it.
    const float outer = parent ? parent->Scale().x : 1;
    Object().SetLocalScale(Vec3(scale * unitsOnPixel / (outer == 0 ? 1 : outer)));
}

void Canvas::UpdateAll() {
    if (Layout::Rebuilding()) return;
    // Whoever hears of new sizes may open and close windows.
    const std::vector<Canvas*>& all = ShownCanvases();
    // Counting by index and asking for the size each time allows the list to change during a call;
    // an iterator could be left dangling.
    for (size_t i = 0; i < all.size(); ++i) all[i]->FillScreen();
    Layout::RebuildMarked();
    for (size_t i = 0; i < all.size(); ++i) all[i]->Update();
}

void Canvas::Update() {
    // A mesh that is being built asks for it.
    if (!refreshed.empty()) return;
    if (treeChanged) Collect();
    // What changes meanwhile has its turn in the next frame.
    std::swap(changed, refreshed);
    for (Graphic* graphic : refreshed) Refresh(*graphic);
    refreshed.clear();
    // Matrices are read again only if some transform has moved since the last update. The count is
    // one for all transforms, so a single move anywhere renews the matrices of the whole list.
    if (std::exchange(moves, Transform::Moves()) == Transform::Moves()) return;
    for (size_t i = 0; i < graphics.size(); ++i) {
        if (graphics[i]) drawing.items[i].toWorld = graphics[i]->Object().ToWorld();
    }
    for (size_t i = 0; i < maskGraphics.size(); ++i) {
        if (maskGraphics[i]) drawing.masks[i].shape.toWorld = maskGraphics[i]->Object().ToWorld();
    }
}

void Canvas::Collect() {
    Clear();
    treeChanged = false;
    Collect(Object(), {});
}

// Graphics must forget this canvas before the lists go, or LeaveCanvas would later write to a
// place that is no longer theirs.
void Canvas::Clear() {
    for (Graphic* graphic : graphics) {
        if (graphic) graphic->canvas = nullptr;
    }
    graphics.clear();
    maskGraphics.clear();
    changed.clear();
    drawing.Clear();
}

// `above` is a copy, so alpha and mask reach the object's own graphic and everything below it, but
// not its siblings. A group of 0.5 inside another of 0.5 gives 0.25. Only the first shown graphic
// of an object is taken.
void Canvas::Collect(GameObject& object, Above above) {
    static const Class* canvasClass = &Class::Of<Canvas>();
    static const Class* graphicClass = &Class::Of<Graphic>();
    static const Class* maskClass = &Class::Of<Mask>();
    static const Class* groupClass = &Class::Of<GroupAlpha>();
    if (!object.ActiveInTree() || object.Doomed()) return;
    Graphic* shape = nullptr;
    const Mask* mask = nullptr;
    for (const auto& component : object.Components()) {
        if (!component->Shown() || component->Doomed()) continue;
        const Class& type = component->GetClass();
        // A canvas inside this one has a list of its own.
        if (&type == canvasClass && component.get() != this) return;
        if (&type == groupClass) above.alpha *= static_cast<GroupAlpha&>(*component).Alpha();
        if (&type == maskClass) mask = static_cast<Mask*>(component.get());
        if (!shape && type.IsA(*graphicClass)) shape = static_cast<Graphic*>(component.get());
    }
    if (shape) {
        // It may have been moved here from another one.
        shape->LeaveCanvas();
        shape->canvas = this;
        shape->place = static_cast<int32_t>(graphics.size());
        shape->maskPlace = mask ? static_cast<int32_t>(maskGraphics.size()) : -1;
        // The item is made with the mask from above, before the object's own mask takes over, so a
        // mask doesn't cut itself. Its copy in drawing.masks is stored before alpha may become 0,
        // and so keeps the shape's alpha.
        DrawItem item{
            .toWorld = object.ToWorld(), .alpha = above.alpha, .mask = above.mask, .objectId = object.InstanceId()};
        if (mask) {
            maskGraphics.push_back(shape);
            drawing.masks.push_back({item, above.mask});
            above.mask = shape->maskPlace;
            // It can still be touched.
            if (!mask->ShowsGraphic()) item.alpha = 0;
        }
        graphics.push_back(shape);
        drawing.items.push_back(item);
        // Queued by hand, as a graphic may have been marked while it had no canvas. The flag keeps
        // MarkMaterial from adding it a second time.
        shape->waiting = true;
        changed.push_back(shape);
    }
    for (GameObject* child : object.Children()) Collect(*child, above);
}

// The flag is cleared before the mesh is built, so that a change made during building queues the
// graphic again. Mesh() is called for its effect: it brings mesh and version up to date before
// they are copied.
void Canvas::Refresh(Graphic& graphic) {
    graphic.waiting = false;
    graphic.Mesh();
    // Hidden meanwhile.
    if (graphic.canvas != this) return;
    const auto refresh = [&](DrawItem& item) {
        item.mesh = graphic.mesh;
        item.version = graphic.version;
        item.texture = graphic.ShownTexture();
        item.cover = graphic.ShownCover();
        item.toAlpha = graphic.ShownToAlpha();
    };
    refresh(drawing.items[static_cast<size_t>(graphic.place)]);
    if (graphic.maskPlace >= 0) refresh(drawing.masks[static_cast<size_t>(graphic.maskPlace)].shape);
}

Ref<Graphic> Canvas::TouchedAt(Vec2 screenPoint) {
    // A hit test may hide objects and whole canvases.
    const std::vector<Canvas*>& shown = ShownCanvases();
    // All() sorts the list and drops doomed canvases first. Then it goes from the last drawn to
    // the first, in the canvases and in their graphics, so the foremost one that takes the touch
    // ends the search.
    for (size_t i = All().size(); i-- > 0;) {
        if (i >= shown.size() || shown[i]->Doomed()) continue;
        Canvas& canvas = *shown[i];
        if (!canvas.SeenAt(screenPoint)) continue;
        if (canvas.treeChanged) canvas.Collect();
        for (size_t place = canvas.graphics.size(); place-- > 0;) {
            if (place >= canvas.graphics.size()) continue;
            Graphic* graphic = canvas.graphics[place];
            if (graphic && graphic->TakesTouch(screenPoint, canvas.camera)) return graphic;
        }
    }
    return {};
}

} // namespace engine
