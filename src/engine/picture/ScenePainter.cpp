/*
 * Paints what one camera sees: it has the list filled and sorted, moves all places so that the eye
 * is at the origin, gives light and haze to every program, and then draws piece by piece. Each
 * change of pass sets the GL state for that pass, which works only because the pieces come grouped
 * by pass. Pieces with places are facets, lit and drawn from one side; those without are quads,
 * unlit and drawn from both. `used` remembers the current program, so that it is switched only
 * when needed.
 */
#include "engine/picture/ScenePainter.h"

#include "engine/land/Light.h"
#include "engine/land/Sky.h"
#include "engine/picture/Bloom.h"
#include "engine/picture/Camera.h"

#include <GLES3/gl3.h>
#include <glm/gtc/type_ptr.hpp>

namespace engine {

namespace {

// All places are seen from the camera, though not turned with it: floats are coarse far from the middle of the world.
constexpr const char* worldVertices = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv0;
layout(location = 3) in vec2 uv1;
uniform mat4 toClip;
uniform vec4 haze; // colour and density
uniform float hazeEnd; // 1 / where the camera's sight ends
out vec4 painted;

float Clearness(float away) { return exp(-away * haze.a) * (1.0 - smoothstep(0.7, 1.0, away * hazeEnd)); }
)";

// The normal comes in uv0 and uv1.x, and uv1.y is a whole number made of marks. Its low bits
// choose the place, so BONES has to be a power of two and at most 32, where the other marks begin:
// 32 glows, 64 takes the tint, 128 is lit more evenly. With 32 bones, 69 = 64 + 5 means place 5
// and tinted; with one, the mask is 0 and the place is always the first.
constexpr const char* facetVertices = R"(
uniform mat4 places[BONES];
uniform vec3 toSun;
uniform vec3 sun;
uniform vec3 ambient;
uniform vec4 tint;
uniform vec4 rim; // colour and glow
uniform float bloom; // 1 where what glows is to be found by its alpha

void main() {
    int marks = int(uv1.y);
    mat4 place = places[marks & (BONES - 1)];
    vec3 seen = vec3(place * vec4(position, 1));
    gl_Position = toClip * vec4(seen, 1);

    vec3 normal = normalize(mat3(place) * vec3(uv0, uv1.x));
    float away = length(seen), sunny = dot(normal, toSun);
    // The sky shines from above and the ground a little from below. No two walls in the shade are quite alike.
    vec3 light = mix(ambient * (1.05 + 0.1 * normal.y + 0.13 * sunny), sun * 1.17, max(sunny, 0.0));
    if ((marks & 128) != 0) light = mix(ambient, sun, 0.55) * (0.7 + 0.13 * sunny + 0.08 * abs(normal.x));
    bool glows = (marks & 32) != 0;
    light = mix(light, vec3(1), glows ? 1.0 : rim.a);
    vec3 lit = color.rgb * ((marks & 64) != 0 ? tint.rgb : vec3(1)) * light;
    lit += rim.rgb * (2.2 - 1.7 * abs(dot(normal, seen)) / away);
    float alpha = color.a * tint.a;
    painted = vec4(mix(haze.rgb, min(lit, 1.0), Clearness(away)), glows && alpha == 1.0 ? 1.0 - 0.04 * bloom : alpha);
})";

// Here `places` is a single offset, not a list of matrices. Haze makes quads fade away instead of
// taking on its colour, since what is behind them has its own haze already.
constexpr const char* quadVertices = R"(
uniform vec3 places;
out vec2 uv;
void main() {
    vec3 seen = position + places;
    gl_Position = toClip * vec4(seen, 1);
    painted = vec4(color.rgb, color.a * exp(-length(seen) * haze.a));
    uv = uv0;
})";

constexpr const char* plainPixels = R"(#version 300 es
precision highp float;
in vec4 painted;
out vec4 pixel;
void main() { pixel = painted; })";

// A share of the pixels, evenly spread. Unlike true transparency it hides what is inside.
constexpr const char* thinPixels = R"(#version 300 es
precision highp float;
uniform float share;
in vec4 painted;
out vec4 pixel;
void main() {
    if (fract(dot(floor(gl_FragCoord.xy), vec2(0.7549, 0.5698))) >= share) discard;
    pixel = painted;
})";

constexpr const char* texturedPixels = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
in vec4 painted;
in vec2 uv;
out vec4 pixel;
void main() { pixel = painted * texture(picture, uv); })";

// The version has to be the very first line of a shader, and BONES must be known before the array
// that it sizes.
std::string WorldProgram(const char* main, int32_t bones = 1) {
    return "#version 300 es\n#define BONES " + std::to_string(bones) + worldVertices + main;
}

void Switch(GLenum what, bool on) { on ? glEnable(what) : glDisable(what); }

void BeginPass(SceneList::Pass pass) {
    using enum SceneList::Pass;
    // Only these two hide what is drawn later; the others are tested against depths but leave
    // none.
    glDepthMask(pass == Opaque || pass == Sea);
    // The sky gets depth 1 everywhere, the value of a cleared buffer, so it passes only where
    // nothing nearer has left a depth.
    glDepthRangef(pass == Sky ? 1 : 0, 1);
    Switch(GL_POLYGON_OFFSET_FILL, pass == Paint || pass == Shade || pass == Sea);
    // Paint and shade are pulled towards the camera to win against the surface they lie on. The
    // sea is pushed back to lose against what is level with it.
    pass == Sea ? glPolygonOffset(2, 16) : glPolygonOffset(-1, -4);
    Switch(GL_STENCIL_TEST, pass == Shade);
    // Shade is drawn only where the count is 0 and raises it there, so a second shadow on the same
    // pixel finds 1 and is dropped.
    glStencilFunc(GL_EQUAL, 0, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
    Switch(GL_BLEND, pass == Shade || pass == SeeThrough);
}

} // namespace

// Not every shader has all of these. GL ignores values for location -1, its answer for a name that
// it can't find, so the drawing code need not tell the programs apart.
ScenePainter::Program::Program(const std::string& vertices, const char* pixels)
    : shader(vertices.c_str(), pixels), toClip(shader.Uniform("toClip")), toSun(shader.Uniform("toSun")),
      sun(shader.Uniform("sun")), ambient(shader.Uniform("ambient")), haze(shader.Uniform("haze")),
      hazeEnd(shader.Uniform("hazeEnd")), places(shader.Uniform("places")), tint(shader.Uniform("tint")),
      rim(shader.Uniform("rim")), share(shader.Uniform("share")), bloom(shader.Uniform("bloom")) {}

ScenePainter::ScenePainter()
    : rigid(WorldProgram(facetVertices), plainPixels), boned(WorldProgram(facetVertices, 32), plainPixels),
      thin(WorldProgram(facetVertices, 32), thinPixels), plainQuads(WorldProgram(quadVertices), plainPixels),
      texturedQuads(WorldProgram(quadVertices), texturedPixels) {}

void ScenePainter::Draw(const Camera& camera, GraphicsMemory& memory, bool complete) {
    list.Fill(camera, complete);
    if (list.pieces.empty()) return;
    // Done before anything reaches the shaders: at 10000.25 with the eye at 10000, only 0.25 is
    // left to calculate with. FromEyeToClip() must therefore not move anything by the eye again.
    for (glm::mat4& place : list.places) place[3] -= Vec4(list.Eye(), 0) * place[3].w;
    SetLightAndHaze(camera);
    DrawPieces(memory);
    list.Clear();
}

void ScenePainter::DrawPieces(GraphicsMemory& memory) {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);

    // Empty at first, so that the first piece begins its pass whichever it is.
    std::optional<SceneList::Pass> pass;
    bool shaded = false;
    for (const SceneList::Piece& piece : list.pieces) {
        if (piece.pass != std::exchange(pass, piece.pass)) BeginPass(piece.pass);
        shaded = shaded || piece.pass == SceneList::Pass::Shade;
        const bool adds = piece.blend == SceneList::Blend::Add;
        // The picture's alpha stays as it was: 0 times the new plus 1 times the old. Blended
        // pieces thus leave the 0.96 by which glowing facets are marked for bloom.
        glBlendFuncSeparate(GL_SRC_ALPHA, adds ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
        piece.placeCount ? DrawFacets(piece, memory) : DrawQuads(piece, memory);
    }

    // Depth writing has to be on again, since clearing depths obeys it too; after a see-through
    // piece, the next clear would leave them as they are. Blending, offset and stencil test go off
    // as well.
    BeginPass(SceneList::Pass::Opaque);
    glDisable(GL_CULL_FACE);
    // The depths are of no more use, and it is quicker to clear both.
    if (shaded) glClear(GL_STENCIL_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

// Draws one small mesh in each pass with each facet program, then as quads with both blends and
// each kind of texture, because a driver may finish a program anew for each such state. It goes
// through DrawPieces() so that the states are the real ones.
void ScenePainter::Rehearse(GraphicsMemory& memory) {
    const auto point = std::make_shared<Mesh>();
    point->AddQuad({}, {}, {255, 255, 255, 255});
    // Enough for the largest piece below; all of them start at place 0.
    list.places.resize(2);
    using enum SceneList::Pass;
    for (const SceneList::Pass pass : {Opaque, Paint, Sea, Shade, Sky, SeeThrough}) {
        // One place takes `rigid`, two take `boned`. The share of 0 below takes `thin`, which then
        // discards every pixel.
        for (const size_t places : {1, 2}) list.pieces.push_back({.pass = pass, .mesh = point, .placeCount = places});
        list.pieces.push_back({.pass = pass, .mesh = point, .placeCount = 1, .share = 0});
    }
    for (const SceneList::Blend blend : {SceneList::Blend::Cover, SceneList::Blend::Add}) {
        list.pieces.push_back({.pass = SeeThrough, .mesh = point, .blend = blend});
        for (const Shared<Texture>& texture : GraphicsMemory::EveryKindOfTexture()) {
            list.pieces.push_back({.pass = SeeThrough, .mesh = point, .texture = texture, .blend = blend});
        }
    }
    DrawPieces(memory);
    list.Clear();
}

void ScenePainter::SetLightAndHaze(const Camera& camera) {
    const Sunlight light = Light::Now();
    const Ref<Sky> sky = Sky::Active();
    const bool hazy = sky && sky->fog && !camera.orthographic && (camera.layerMask >> sky->Object().Layer() & 1);
    // Haze lies low: from a plane one looks through less of it.
    const float thinness = 1 + std::max(camera.Object().Position().y - 100, 0.0f) / 300;
    // At a height of 400 the thinness is 1 + 300 / 300 = 2, which halves the density; up to 100 it
    // stays 1.
    const Vec4 haze = hazy ? Vec4(sky->horizon.Rgb(), sky->fogDensity / thinness) : Vec4(0);
    // Other painters may have switched programs since, and Use() would then wrongly skip its work.
    used = nullptr;
    // Uniforms belong to their program, so each needs its own copy. `rigid` comes last and is
    // still in use when drawing begins.
    for (const Program* program : {&texturedQuads, &plainQuads, &thin, &boned, &rigid}) {
        Use(*program);
        glUniformMatrix4fv(program->toClip, 1, false, glm::value_ptr(camera.FromEyeToClip()));
        glUniform3fv(program->toSun, 1, glm::value_ptr(light.toSun));
        glUniform3fv(program->sun, 1, glm::value_ptr(light.color));
        glUniform3fv(program->ambient, 1, glm::value_ptr(light.ambient));
        glUniform4fv(program->haze, 1, glm::value_ptr(haze));
        // With a sight of 1000, things fade into the haze from 700 on and are gone at 1000.
        // Without haze both this and the density are 0, which makes Clearness() 1 at any distance.
        glUniform1f(program->hazeEnd, hazy ? 1 / camera.farthest : 0);
        glUniform1f(program->bloom, Bloom::Of(camera) > 0);
    }
}

void ScenePainter::Use(const Program& program) {
    if (std::exchange(used, &program) == &program) return;
    program.shader.Use();
    // Quads are seen from both sides, so nothing of them may be culled.
    Switch(GL_CULL_FACE, &program == &rigid || &program == &boned || &program == &thin);
}

void ScenePainter::DrawFacets(const SceneList::Piece& piece, GraphicsMemory& memory) {
    // A share below 1 goes first: `thin` can do bones, but `boned` can't leave out pixels.
    Use(piece.share < 1 ? thin : piece.placeCount > 1 ? boned : rigid);
    const glm::mat4& place = list.places[piece.firstPlace];
    // A mirrored place, such as a scale of (-1, 1, 1), turns the corners the other way round;
    // without this, culling would take the outside and leave the inside.
    glFrontFace(glm::determinant(glm::mat3(place)) < 0 ? GL_CCW : GL_CW);
    // The piece's places stand one after another in the list, so the first one's address serves
    // for all.
    glUniformMatrix4fv(used->places, static_cast<GLsizei>(piece.placeCount), false, glm::value_ptr(place));
    glUniform1f(used->share, piece.share);
    glUniform4fv(used->tint, 1, glm::value_ptr(piece.look.tint));
    glUniform4fv(used->rim, 1, glm::value_ptr(Vec4(piece.look.rim, piece.look.glow)));
    memory.Draw(piece.mesh, piece.version);
}

void ScenePainter::DrawQuads(const SceneList::Piece& piece, GraphicsMemory& memory) {
    Use(piece.texture ? texturedQuads : plainQuads);
    if (piece.texture) memory.UseTexture(piece.texture);
    // Quads stand in the world, so the eye is taken off in the shader, where facets had it taken
    // off beforehand.
    glUniform3fv(used->places, 1, glm::value_ptr(-list.Eye()));
    memory.Draw(piece.mesh, piece.version);
}

} // namespace engine
