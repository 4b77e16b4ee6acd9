/*
 * Draws a list's items in order, blended over what is there and cut to their masks by the stencil
 * buffer. For each visible item, Draw first brings the stencil to the item's mask, then picks the
 * simplest of three programs that can show it, and GraphicsMemory supplies the copies to draw
 * from. Work carries what one call must remember between items: the present mask, how many masks
 * are in force, and the program in use. The masks are taken away by drawing them once more, so the
 * stencil ends as empty as it began.
 */
#include "engine/picture/CanvasPainter.h"

#include <GLES3/gl3.h>
#include <glm/gtc/type_ptr.hpp>

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {

// The four inputs stand at the places where GraphicsMemory lays out its vertices, so both must
// change together. Group alpha touches only the alpha, because the blending multiplies the colour
// by it later.
constexpr const char* vertexProgram = R"(#version 300 es
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv0;
layout(location = 3) in vec2 uv1;
uniform mat4 toClip;
uniform float alpha;
out vec4 tint;
out vec2 colorPlace;
out vec2 coverPlace;
void main() {
    gl_Position = toClip * vec4(position, 1);
    tint = vec4(color.rgb, color.a * alpha);
    colorPlace = uv0;
    coverPlace = uv1;
})";

constexpr const char* plainProgram = R"(#version 300 es
precision highp float;
in vec4 tint;
out vec4 pixel;
void main() { pixel = tint; })";

// The smaller copies of a picture are blurred: they wait until every other pixel would be left out.
constexpr const char* texturedProgram = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
in vec4 tint;
in vec2 colorPlace;
out vec4 pixel;
void main() { pixel = texture(picture, colorPlace, -0.5) * tint; })";

// For masks, and for items whose alpha comes from a second place. Brightness times alpha is how
// solid a point is, so plain white changes nothing. A mask's edge becomes about one pixel wide:
// where alpha changes by 0.2 per pixel, 0.5 gives one half and 0.6 already gives 1.
constexpr const char* generalProgram = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform sampler2D cover;
uniform vec2 toAlpha;
uniform bool isCovered;
uniform bool isMask;
uniform bool isSampled;
in vec4 tint;
in vec2 colorPlace;
in vec2 coverPlace;
out vec4 pixel;
void main() {
    vec4 color = texture(picture, colorPlace, -0.5);
    if (toAlpha != vec2(0)) {
        vec4 solid = texture(picture, colorPlace + toAlpha, -0.5);
        color.a *= solid.r * solid.a;
    }
    if (isCovered) {
        vec4 solid = texture(cover, coverPlace, -0.5);
        color.a *= solid.r * solid.a;
    }
    pixel = color * tint;
    if (isMask) {
        // However faintly a mask itself is drawn, its shape counts. The alpha says how much of the pixel is inside.
        pixel.a = clamp((color.a - 0.5) / max(fwidth(color.a), 0.001) + 0.5, 0.0, 1.0);
        if (!isSampled && color.a < 0.5) discard;
    }
})";

// What only catches fingers is often as large as the screen.
bool IsClear(const DrawItem& item) {
    // A mesh without vertices counts as clear too. Skipping an item also spares the change to its
    // mask.
    return item.alpha <= 0 || !item.mesh ||
           std::ranges::all_of(item.mesh->vertices, [](const Vertex& corner) { return corner.color[3] == 0; });
}

// Moves the origin to the nearest corner of a pixel, unless what is drawn is turned.
void LayOnPixels(glm::mat4& toClip, Vec2 size) {
    // Compares how far one axis leans into the other with its own scale, so rounding errors don't
    // count as a turn. A quarter turn has no scale left on its own axis and is caught as well.
    const auto isTurned = [&](int from, int to) {
        return std::abs(toClip[from][to]) > 1e-4f * std::abs(toClip[from][from]);
    };
    // The origin's w: the division by it is still to come, and at 0 or below the origin is not in
    // front of the camera.
    const float depth = toClip[3].w;
    if (isTurned(0, 1) || isTurned(1, 0) || depth <= 0) return;
    for (const int axis : {0, 1}) {
        // From clip space to pixels, and the rounding back again. With a width of 100 and depth 1,
        // 0.005 is pixel 50.25; the shift of -0.25 pixels is -0.005, which puts the origin on
        // pixel 50.
        const float pixel = (toClip[3][axis] / depth + 1) / 2 * size[axis];
        toClip[3][axis] += (std::round(pixel) - pixel) / size[axis] * 2 * depth;
    }
}

} // namespace

CanvasPainter::Program::Program(const char* pixels)
    : shader(vertexProgram, pixels), toClip(shader.Uniform("toClip")), alpha(shader.Uniform("alpha")) {}

// The uniforms are asked of `general`, so it must stay declared before them in the class.
CanvasPainter::CanvasPainter()
    : plain(plainProgram), textured(texturedProgram), general(generalProgram), cover(general.shader.Uniform("cover")),
      toAlpha(general.shader.Uniform("toAlpha")), isCovered(general.shader.Uniform("isCovered")),
      isMask(general.shader.Uniform("isMask")), isSampled(general.shader.Uniform("isSampled")) {}

void CanvasPainter::Draw(const DrawList& list, const glm::mat4& worldToClip, Vec2 size, GraphicsMemory& memory) {
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    // Alpha has a factor of its own, ONE, or the source alpha would be multiplied by itself in the
    // target.
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glStencilFunc(GL_EQUAL, 0, 0xFF);
    general.shader.Use();
    // A uniform goes to the program in use, hence Use just before. `picture` keeps place 0, where
    // every sampler starts.
    glUniform1i(cover, 1);
    GLint samples = 0;
    glGetIntegerv(GL_SAMPLES, &samples);
    // With several samples per pixel a mask's alpha decides how many it covers; with one, the
    // program has to discard instead.
    glUniform1i(isSampled, samples > 1);

    Work work{list, worldToClip, size, memory};
    for (const DrawItem& item : list.items) {
        if (IsClear(item)) continue;
        if (item.mask != work.mask) ChangeMask(work, item.mask);
        Draw(work, item, false);
    }
    // Takes away the masks that are still in force, which empties the stencil for whoever draws
    // next.
    ChangeMask(work, -1);
}

void CanvasPainter::Rehearse(GraphicsMemory& memory) {
    const auto point = std::make_shared<Mesh>();
    // Of full alpha, as IsClear would skip a clear one and its program would never run.
    point->AddQuad({}, {}, {255, 255, 255, 255});
    const std::vector<Shared<Texture>> textures = GraphicsMemory::EveryKindOfTexture();
    DrawList list;
    // Neither mask lies inside the other, so going from 0 to 1 takes one away and adds one, with
    // and without a texture.
    list.masks.push_back({{.mesh = point}});
    list.masks.push_back({{.mesh = point, .texture = textures[1]}});
    for (const int32_t mask : {-1, 0, 1}) {
        list.items.push_back({.mesh = point, .mask = mask});
        for (const Shared<Texture>& texture : textures) {
            list.items.push_back({.mesh = point, .texture = texture, .mask = mask});
            // As icons are that hold their alpha themselves.
            list.items.push_back({.mesh = point, .texture = texture, .cover = texture, .mask = mask});
        }
    }
    Draw(list, glm::mat4(1), {1, 1}, memory);
}

// Each pixel of the stencil buffer holds by how many masks, one inside the other, it is shown.
void CanvasPainter::ChangeMask(Work& work, int32_t to) const {
    // Works only with masks that have one above them; the loop and the recursion both stop at -1.
    const auto above = [&](int32_t mask) { return work.list.masks[static_cast<size_t>(mask)].above; };
    // A mask stands in the list behind those above it.
    while (work.mask > to) {
        // A mask with a higher index than the goal can't be above it, so it has to go. From mask 1
        // to mask 2, both inside 0: the recursion towards 0 removes 1, then 2 is added, and 0
        // stays untouched.
        DrawShape(work, false);
        work.mask = above(work.mask);
    }
    if (work.mask == to) return;
    ChangeMask(work, above(to));
    // Set before the drawing, because DrawShape takes the shape from it.
    work.mask = to;
    DrawShape(work, true);
}

void CanvasPainter::DrawShape(Work& work, bool add) const {
    glEnable(GL_STENCIL_TEST);
    glEnable(GL_SAMPLE_ALPHA_TO_COVERAGE);
    glColorMask(false, false, false, false);
    // Only pixels that equal the present count pass. Adding thus raises just what is inside all
    // masks so far, and removing lowers just what the innermost one had raised.
    glStencilOp(GL_KEEP, GL_KEEP, add ? GL_INCR : GL_DECR);
    Draw(work, work.list.masks[static_cast<size_t>(work.mask)].shape, true);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    glColorMask(true, true, true, true);
    glDisable(GL_SAMPLE_ALPHA_TO_COVERAGE);
    // Only after the drawing, which still had to be compared with the old count.
    work.masks += add ? 1 : -1;
    glStencilFunc(GL_EQUAL, work.masks, 0xFF);
    if (work.masks == 0) glDisable(GL_STENCIL_TEST);
}

void CanvasPainter::Draw(Work& work, const DrawItem& item, bool asMask) const {
    const bool isUnusual = asMask || item.cover || item.toAlpha != Vec2(0);
    const Program& program = isUnusual ? general : item.texture ? textured : plain;
    if (std::exchange(work.used, &program) != &program) program.shader.Use();
    glm::mat4 matrix = work.worldToClip * item.toWorld;
    if (item.texture && item.texture->exact) LayOnPixels(matrix, work.size);
    glUniformMatrix4fv(program.toClip, 1, false, glm::value_ptr(matrix));
    glUniform1f(program.alpha, item.alpha);
    if (isUnusual) {
        glUniform1i(isMask, asMask);
        glUniform2f(toAlpha, item.toAlpha.x, item.toAlpha.y);
        glUniform1i(isCovered, bool(item.cover));
        // Without a cover this binds plain white, so a cover of an earlier item doesn't stay
        // behind.
        work.memory.UseTexture(item.cover, 1);
    }
    // A mask without a texture reads plain white here and so counts with its whole mesh.
    if (&program != &plain) work.memory.UseTexture(item.texture);
    work.memory.Draw(item.mesh, item.version);
}

} // namespace engine
