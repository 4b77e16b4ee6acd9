#pragma once

// The base of everything that can be seen in a canvas. A subclass builds its mesh, and may decide which touches meet
// it.

#include "engine/picture/DrawList.h"
#include "engine/time/Tween.h"
#include "engine/ui/UIElement.h"

namespace engine {

class Graphic : public UIElement {
public:
    // Multiplies the picture. Channels may go beyond 1 and are clamped when drawn.
    engine::Color Color() const { return color; }
    void SetColor(engine::Color to);
    // On top of that, for controls that are pressed or can't be used.
    void SetTint(engine::Color to);
    // On top of both, for the game: comes evenly, from wherever the last one has got to. White takes it away.
    void CrossFade(engine::Color to, float seconds);

    // Touches meet it instead of what lies behind it.
    bool touchable = true;

    // Up to date at any time.
    const engine::Mesh& Mesh();

    // Asked for a touchable graphic whose rectangle contains the point; the camera is the canvas's.
    virtual bool IsHit(Vec2 screenPoint, const Ref<Camera>& camera) const { return true; }
    // All together: it is shown, touchable and hit, and no mask above hides that point.
    bool TakesTouch(Vec2 screenPoint, const Ref<Camera>& camera) const;

    // To be done again before the next picture: the mesh; texture and mask; the layout around it.
    void MarkMesh();
    void MarkMaterial();
    void MarkLayout();
    void MarkAll();

    // Who overrides one of these calls it first.
    void OnShown() override;
    void OnHidden() override;
    void OnResized() override;

protected:
    // Fills the empty mesh. Positions are local to the rectangle's pivot.
    virtual void BuildMesh(engine::Mesh& to) = 0;
    // None draws plain colour.
    virtual Shared<Texture> ShownTexture() const { return {}; }
    // Read at the second texture coordinates: what is dark there is not to be seen.
    virtual Shared<Texture> ShownCover() const { return {}; }
    // The same once more, in the texture itself and so far from the first coordinates. Zero is none.
    virtual Vec2 ShownToAlpha() const { return Vec2(0); }

private:
    friend class Canvas;

    void LeaveCanvas();

    engine::Color color;
    engine::Color tint;
    engine::Color fade;
    Ref<Tween> fading;
    // Shared with the draw list.
    std::shared_ptr<engine::Mesh> mesh = std::make_shared<engine::Mesh>();
    uint32_t version = 0;
    bool meshStale = true;
    // Its canvas, once that has taken it into its list, and where it stands there.
    Canvas* canvas = nullptr;
    int32_t place = -1;
    int32_t maskPlace = -1;
    bool waiting = false; // to have its item brought up to date
};

} // namespace engine
