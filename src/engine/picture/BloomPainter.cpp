/*
 * Adds a glow to a picture in four passes. The first gathers the glowing light into a small
 * texture, two more blur it along x into the second texture and along y back into the first, and
 * the last adds the result to the target. Each pass reads what the one before has written, so
 * their order is fixed. Draw puts the viewport back, but leaves the depth test off and blending
 * on.
 */
#include "engine/picture/BloomPainter.h"

#include <GLES3/gl3.h>

namespace engine {

namespace {

// The shaders repeat these as plain numbers, 128 by 72 and, halved, 64 by 36. Change them
// together.
constexpr GLsizei width = 128, height = 72;

// One triangle with its corners at (-1, -1), (3, -1) and (-1, 3) covers the whole viewport, and
// within it "at" runs from 0 to 1.
constexpr const char* wholeViewport = R"(#version 300 es
out vec2 at;
void main() {
    at = vec2(gl_VertexID == 1 ? 2 : 0, gl_VertexID == 2 ? 2 : 0);
    gl_Position = vec4(at * 2.0 - 1.0, 0, 1);
})";

// Looks into each row and column of what becomes one pixel, or a narrow light would flicker as it moves.
constexpr const char* gatherPixels = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform vec4 part;
in vec2 at;
out vec4 pixel;
void main() {
    vec3 light = vec3(0);
    for (int i = 0; i < 8; ++i) {
        vec2 inside = (vec2(i, i * 3 + 1 & 7) - 3.5) / 8.0 / vec2(128, 72);
        vec4 seen = texture(picture, part.xy + (at + inside) * part.zw);
        light += seen.rgb * clamp((0.99 - seen.a) * 33.0, 0.0, 1.0);
    }
    pixel = vec4(light / 8.0, 1);
})";

// A bell curve over 9 pixels. Between two, the driver mixes them. What nobody would see ends at once.
constexpr const char* blurPixels = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform vec2 way;
in vec2 at;
out vec4 pixel;
void main() {
    vec3 light = texture(picture, at).rgb * 0.227;
    light += (texture(picture, at + way * 1.385).rgb + texture(picture, at - way * 1.385).rgb) * 0.316;
    light += (texture(picture, at + way * 3.231).rgb + texture(picture, at - way * 3.231).rgb) * 0.0703;
    pixel = vec4(max(light - 0.008, 0.0), 1);
})";

// To look up the light for every pixel would take longer than all the rest. So it is found at the corners of cells, and
// cells without any are left out.
constexpr GLsizei cells = width / 2 * height / 2;
// Six vertices make a cell of 2 by 2 pixels: vertex 13 is corner 1 of cell 2. The middle of a cell
// lies where its four pixels meet, so one look there mixes them all. All corners of a dark cell
// fall on one point outside the view, and nothing is drawn.
constexpr const char* litCells = R"(#version 300 es
uniform sampler2D picture;
uniform float strength;
out vec3 light;
void main() {
    const ivec2 count = ivec2(64, 36);
    int number = gl_VertexID / 6, corner = gl_VertexID % 6;
    vec2 cell = vec2(number % count.x, number / count.x);
    vec2 toCorner = vec2(corner == 1 || corner == 2 || corner == 4, corner == 2 || corner == 4 || corner == 5);
    vec2 at = (cell + toCorner) / vec2(count);
    light = textureLod(picture, at, 0.0).rgb * strength;
    bool dark = textureLod(picture, (cell + 0.5) / vec2(count), 0.0).rgb == vec3(0);
    gl_Position = dark ? vec4(2, 2, 0, 1) : vec4(at * 2.0 - 1.0, 0, 1);
})";

constexpr const char* addPixels = R"(#version 300 es
precision highp float;
in vec3 light;
out vec4 pixel;
void main() { pixel = vec4(light, 1); })";

void DrawFrom(uint32_t texture, GLsizei corners = 3) {
    glBindTexture(GL_TEXTURE_2D, texture);
    glDrawArrays(GL_TRIANGLES, 0, corners);
}

} // namespace

// The places of the uniforms are asked from finished shaders, so the shaders have to stay declared
// before them.
BloomPainter::BloomPainter()
    : gather(wholeViewport, gatherPixels), blur(wholeViewport, blurPixels), add(litCells, addPixels),
      gatheredPart(gather.Uniform("part")), blurredWay(blur.Uniform("way")), addedStrength(add.Uniform("strength")) {
    for (Small& small : smalls) {
        glGenTextures(1, &small.texture);
        glBindTexture(GL_TEXTURE_2D, small.texture);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
        // The blur looks between pixels, for example 1.385 away, and counts on this to mix the
        // neighbours.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        // By default a texture repeats, and light at one edge would spread in from the opposite
        // one.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glGenFramebuffers(1, &small.framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, small.framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, small.texture, 0);
    }
}

BloomPainter::~BloomPainter() {
    for (const Small& small : smalls) {
        glDeleteFramebuffers(1, &small.framebuffer);
        glDeleteTextures(1, &small.texture);
    }
}

void BloomPainter::Draw(uint32_t texture, Area part, uint32_t framebuffer, float strength) {
    std::array<GLint, 4> viewport;
    glGetIntegerv(GL_VIEWPORT, viewport.data());
    glDisable(GL_DEPTH_TEST);
    // The small pictures are never cleared: each pass has to overwrite what the last Draw left
    // there.
    glDisable(GL_BLEND);
    glActiveTexture(GL_TEXTURE0);
    glBindVertexArray(0);

    glViewport(0, 0, width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, smalls[0].framebuffer);
    // The 8 looks take rows 1, 4, 7, 2, 5, 0, 3, 6, so each row and column comes once. An alpha of
    // 0.96 counts as 0.03 * 33 = 0.99, and one of 1 counts as nothing.
    gather.Use();
    glUniform4f(gatheredPart, part.x, part.y, part.width, part.height);
    DrawFrom(texture);
    blur.Use();
    glBindFramebuffer(GL_FRAMEBUFFER, smalls[1].framebuffer);
    glUniform2f(blurredWay, 1.0f / width, 0);
    // Goes to the other texture, because a pass must not read the one it draws into.
    DrawFrom(smalls[0].texture);
    glBindFramebuffer(GL_FRAMEBUFFER, smalls[0].framebuffer);
    glUniform2f(blurredWay, 0, 1.0f / height);
    DrawFrom(smalls[1].texture);

    glViewport(viewport[0], viewport[1], viewport[2], viewport[3]);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE);
    add.Use();
    glUniform1f(addedStrength, strength);
    // 64 * 36 cells with 6 corners each: 13824 vertices.
    DrawFrom(smalls[0].texture, 6 * cells);
}

} // namespace engine
