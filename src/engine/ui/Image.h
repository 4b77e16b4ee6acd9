#pragma once

// Shows a sprite in its rectangle, or plain colour without one.

#include "engine/ui/Graphic.h"
#include "engine/ui/Sprites.h"

namespace engine {

class Image : public Graphic {
public:
    enum class Type { Simple, Sliced, Tiled, Filled };
    enum class FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 };

    const Shared<engine::Sprite>& Sprite() const { return sprite; }
    void SetSprite(Shared<engine::Sprite> to);
    // Shown instead, for a while.
    const Shared<engine::Sprite>& OverrideSprite() const { return overrideSprite; }
    void SetOverrideSprite(Shared<engine::Sprite> to);
    const Shared<engine::Sprite>& ShownSprite() const { return overrideSprite ? overrideSprite : sprite; }

    Type DrawnAs() const { return type; }
    void SetDrawnAs(Type to) { SetProperty(type, to); }
    // Simple and filled pictures keep their proportions.
    bool KeepAspect() const { return keepAspect; }
    void SetKeepAspect(bool to) { SetProperty(keepAspect, to); }
    // Sliced and tiled ones may leave out what lies inside the borders.
    bool FillCenter() const { return fillCenter; }
    void SetFillCenter(bool to) { SetProperty(fillCenter, to); }

    FillMethod FilledBy() const { return fillMethod; }
    void SetFilledBy(FillMethod to) { SetProperty(fillMethod, to); }
    // From 0 to 1; whatever is set is brought there, and NaN is 0.
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float to);
    // Where filling begins: 0 left or bottom, 1 right or top. Radial: the corner, counted clockwise from the lower
    // left, or the edge, counted from the bottom: clockwise for Radial180, the other way round for Radial360.
    int32_t FillOrigin() const { return fillOrigin; }
    void SetFillOrigin(int32_t to) { SetProperty(fillOrigin, to); }
    bool FillClockwise() const { return fillClockwise; }
    void SetFillClockwise(bool to) { SetProperty(fillClockwise, to); }

    // Pixels of the sprite on one unit of the canvas.
    float PixelsPerUnit() const;
    // As large as what is shown of the sprite.
    void SetNativeSize();

    SizeWish Wish(Axis axis) const override;

protected:
    // Where the alpha of the shown sprite lies, which is asked only when there is one.
    virtual engine::Sprite::Alpha AlphaOfSprite() const { return ShownSprite()->alpha; }
    void BuildMesh(engine::Mesh& to) override;
    Shared<Texture> ShownTexture() const override;
    Shared<Texture> ShownCover() const override;

    // What is taken from the sprite: all of it, or the half with the colours. Edges are left, bottom, right, top.
    struct Part {
        Vec2 size;     // in pixels, with the edges that were cut off
        Vec4 trim;     // those edges, in pixels
        Vec4 border;   // in pixels
        Vec4 outer;    // in the texture
        Vec4 inner;    // inside the borders
        Vec2 secondUv; // from a corner's first texture coordinate to its second one
    };
    Part ShownPart() const;

    // The four ways to draw it, each into an empty mesh.
    void AddSimple(engine::Mesh& to, const Part& part, bool keepsAspect) const;
    void AddSliced(engine::Mesh& to, const Part& part) const;
    void AddTiled(engine::Mesh& to, const Part& part) const;
    void AddFilled(engine::Mesh& to, const Part& part) const;
    // Where the picture lies in the rectangle.
    Area DrawnArea(const Part& part, bool keepsAspect) const;

private:
    template<class T> void SetProperty(T& property, T to) {
        if (property == to) return;
        property = to;
        MarkMesh();
    }

    Shared<engine::Sprite> sprite;
    Shared<engine::Sprite> overrideSprite;
    Type type = Type::Simple;
    FillMethod fillMethod = FillMethod::Radial360;
    float fillAmount = 1;
    int32_t fillOrigin = 0;
    bool fillClockwise = true;
    bool keepAspect = false;
    bool fillCenter = true;
};

} // namespace engine
