/*
 * Paints a sky over the whole picture, then the triangles of each solid collider in the camera's
 * layers, lit and faded into the horizon by distance. Draw derives the colours of sky and haze
 * from the camera's background, so both meet without an edge. The depth test is off for the sky
 * and on for the solids, which therefore have to come second. The list of colliders is a member
 * only to keep its memory from one call to the next.
 */
#include "engine/picture/ColliderPainter.h"

#include "engine/physics/Physics.h"
#include "engine/physics/TerrainCollider.h"

#include <GLES3/gl3.h>
#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/type_ptr.hpp>

#include <algorithm>
#include <cmath>
#include <string>

namespace engine {

namespace {

// All places are seen from the camera, though not turned with it: floats are coarse far from the middle of the world.

constexpr const char* skyVertices = R"(#version 300 es
uniform mat4 toDirection;
out vec3 seen;
void main() {
    // One triangle around the whole picture.
    vec4 corner = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 1, 1);
    gl_Position = corner;
    seen = vec3(toDirection * corner);
})";

// From the horizon's colour at eye level and below to the full colour at a height of 0.5, which is
// 30 degrees up. Only the direction counts, so `seen` needs no division by w.
constexpr const char* skyPixels = R"(#version 300 es
precision highp float;
uniform vec3 above;
uniform vec3 horizon;
in vec3 seen;
out vec4 pixel;
void main() {
    pixel = vec4(mix(horizon, above, smoothstep(0.0, 0.5, normalize(seen).y)), 1);
})";

// The second input is the vertex colour, used here for a normal: 0 to 1 is spread to -1 to 1, and
// its alpha says whether there is one.
constexpr const char* solidVertices = R"(#version 300 es
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 roundness;
uniform mat4 toCamera;
uniform mat4 toClip;
out vec3 seen;
out vec4 roundNormal;
void main() {
    seen = vec3(toCamera * vec4(position, 1));
    roundNormal = vec4(mat3(toCamera) * (roundness.xyz * 2.0 - 1.0), roundness.a);
    gl_Position = toClip * vec4(seen, 1);
})";

// Without a round normal, the slope of the surface between neighbouring pixels gives a flat one;
// either is turned towards the viewer. Grid lines fade out as squares shrink to six pixels. At
// 3000 units 37 percent of a solid's own colour is left, the rest is haze.
constexpr const char* solidPixels = R"(#version 300 es
precision highp float;
uniform vec3 cameraPlace;
uniform vec3 color;
uniform vec3 horizon;
uniform bool isLandscape;
in vec3 seen;
in vec4 roundNormal;
out vec4 pixel;

const vec3 toSun = normalize(vec3(-0.55, 0.7, -0.4));

// 1 on the lines between squares, 0 beside them and where they would come too close to each other.
float Grid(vec2 square, vec2 width) {
    vec2 line = 1.0 - clamp(abs(fract(square - 0.5) - 0.5) / width, 0.0, 1.0);
    line *= 1.0 - clamp(width * 6.0, 0.0, 1.0);
    return max(line.x, line.y);
}

void main() {
    vec3 normal = normalize(roundNormal.a > 0.5 ? roundNormal.xyz : cross(dFdx(seen), dFdy(seen)));
    if (dot(normal, seen) > 0.0) normal = -normal;
    vec3 light = mix(vec3(0.40, 0.39, 0.42), vec3(0.58, 0.62, 0.68), normal.y * 0.5 + 0.5);
    light += vec3(0.60, 0.55, 0.46) * max(dot(normal, toSun), 0.0);
    if (isLandscape) {
        // Every 10 and every 100 metres.
        vec2 square = (cameraPlace.xz + seen.xz) / 10.0, width = fwidth(square);
        if (normal.y > 0.5) light *= 1.0 - 0.1 * Grid(square, width) - 0.1 * Grid(square / 10.0, width / 10.0);
    }
    pixel = vec4(mix(horizon, color * light, exp(-length(seen) / 3000.0)), 1);
})";

// The same for all objects of one name, today and tomorrow. What moves stands out from the landscape.
Vec3 ColorOf(const Collider& collider, bool isLandscape) {
    if (dynamic_cast<const TerrainCollider*>(&collider)) return {0.58f, 0.66f, 0.50f};
    const size_t number = std::hash<std::string>()(collider.Object().Name());
    // One of 1000 places on the colour circle. 250 is a quarter turn and gives about (0, 0.87,
    // -0.87): the three parts always add up to 0, so names differ in hue rather than in
    // brightness.
    const float turn = static_cast<float>(number % 1000) / 1000 * 2 * Pi;
    const Vec3 hue(std::cos(turn), std::cos(turn - 2 * Pi / 3), std::cos(turn + 2 * Pi / 3));
    // The factors keep the sums within 0 to 1: what has a body ranges from 0.34 to 0.90.
    return isLandscape ? Vec3(0.68f, 0.66f, 0.62f) + hue * 0.06f : Vec3(0.62f) + hue * 0.28f;
}

} // namespace

ColliderPainter::Sky::Sky()
    : shader(skyVertices, skyPixels), toDirection(shader.Uniform("toDirection")), above(shader.Uniform("above")),
      horizon(shader.Uniform("horizon")) {}

ColliderPainter::Solids::Solids()
    : shader(solidVertices, solidPixels), toCamera(shader.Uniform("toCamera")), toClip(shader.Uniform("toClip")),
      cameraPlace(shader.Uniform("cameraPlace")), color(shader.Uniform("color")), horizon(shader.Uniform("horizon")),
      isLandscape(shader.Uniform("isLandscape")) {}

ColliderPainter::ColliderPainter() = default;

void ColliderPainter::Draw(const Camera& camera, GraphicsMemory& memory) {
    const Vec3 place = camera.Object().Position();
    const glm::mat4 toClip = camera.FromEyeToClip();
    const Vec3 above(camera.background.r, camera.background.g, camera.background.b);
    // Halfway to the grey of the brightest channel, then lighter, at most 1. A background of
    // (0.45, 0.62, 0.78) gives about (0.71, 0.81, 0.90).
    const Vec3 horizon = glm::min(glm::mix(above, Vec3(std::max({above.r, above.g, above.b})), 0.5f) * 1.15f, Vec3(1));
    glDisable(GL_BLEND);

    // An orthographic camera looks the same way at every pixel, so there is no sky to spread out.
    // Without the depth test nothing is written to the depth buffer either, and the solids find it
    // as it was.
    if (camera.clears && !camera.orthographic) {
        glDisable(GL_DEPTH_TEST);
        sky.shader.Use();
        glUniformMatrix4fv(sky.toDirection, 1, false, glm::value_ptr(glm::inverse(toClip)));
        glUniform3fv(sky.above, 1, glm::value_ptr(above));
        glUniform3fv(sky.horizon, 1, glm::value_ptr(horizon));
        // The corners come from gl_VertexID alone, so no mesh's layout may stay bound.
        glBindVertexArray(0);
        glDrawArrays(GL_TRIANGLES, 0, 3);
    }

    glEnable(GL_DEPTH_TEST);
    solids.shader.Use();
    glUniformMatrix4fv(solids.toClip, 1, false, glm::value_ptr(toClip));
    glUniform3fv(solids.cameraPlace, 1, glm::value_ptr(place));
    glUniform3fv(solids.horizon, 1, glm::value_ptr(horizon));
    // Takes the camera's place off within the matrix, before any corner is multiplied: for a
    // camera at 5000 and a collider at 5003 only 3 remains.
    const glm::mat4 fromPlace = glm::translate(glm::mat4(1), -place);
    Physics::ListColliders(colliders);
    for (const Collider* collider : colliders) {
        // A layer's bit is moved to the lowest place: layer 3 is seen if bit 3 of the mask is set.
        if (collider->Trigger() || !(camera.layerMask >> collider->Object().Layer() & 1)) continue;
        // What has no body counts as landscape: it gets the grid and the paler colours.
        const bool isLandscape = !collider->Body();
        glUniformMatrix4fv(solids.toCamera, 1, false, glm::value_ptr(fromPlace * collider->TrianglesToWorld()));
        glUniform3fv(solids.color, 1, glm::value_ptr(ColorOf(*collider, isLandscape)));
        glUniform1i(solids.isLandscape, isLandscape);
        // The version is the same every time, so a collider whose triangles change must hand out a
        // new mesh to be copied again.
        memory.Draw(collider->Triangles(), 0);
    }
}

} // namespace engine
