/*
 * Turns a sprite into one textured quad of the scene list, sized by its pixelsPerUnit, tinted by
 * its own colour and the material's, and carried into the world by its object.
 */
#include "engine/picture/SpriteRenderer.h"

#include "engine/picture/SceneList.h"

namespace engine {

DESCRIBE(SpriteRenderer, Renderer) {
    fields("sprite", &SpriteRenderer::sprite);
    fields("color", &SpriteRenderer::color);
    fields("pivot", &SpriteRenderer::pivot);
    fields("order", &SpriteRenderer::order);
}

void SpriteRenderer::Show(SceneList& list) {
    if (!sprite) return;
    const Vec2 size = Vec2(sprite->width, sprite->height) / sprite->pixelsPerUnit;
    const Vec3 place = Object().Position();
    if (!list.Sees(place, glm::length(size * Vec2(Object().Scale())))) return;

    // A sprite sheet shows the part that its material says. An offset of 1 is 0 again.
    const Material& material = ShownMaterial();
    const Vec2 offset = glm::fract(material.TextureOffset(Material::mainTexture)),
               scale = material.TextureScale(Material::mainTexture);
    const Vec4 uv = sprite->OuterUv() * Vec4(scale, scale) + Vec4(offset, offset);
    const Vec4 tinted = Vec4(color.Rgb(), color.a) * material.ToLook().tint;
    // Each order moves the place handed to the list a thousandth of the way to the eye: 10 units
    // away, an order of 5 makes 0.05. The corners themselves stay where they are.
    Mesh& mesh = list.Quads(Lerp(place, list.Eye(), 0.001f * static_cast<float>(order)), sprite->texture);
    mesh.AddQuad({-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}, uv,
                 ToBytes({tinted.r, tinted.g, tinted.b, tinted.a}));
    // Goes over the whole mesh, so it counts on Quads handing out one that holds nothing else.
    for (Vertex& corner : mesh.vertices) corner.position = Object().PointToWorld(corner.position);
}

} // namespace engine
