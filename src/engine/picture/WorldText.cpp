/*
 * Builds a line of text as quads on the font's texture, the shadow first and the letters after it.
 * Width adds up the advances, by which Show culls and centres the line. AddLetters places letters
 * in units of the font size, then turns their corners into places in the world.
 */
#include "engine/picture/WorldText.h"

#include "engine/base/Utf8.h"
#include "engine/object/Objects.h"
#include "engine/picture/SceneList.h"
#include "engine/ui/Font.h"
#include "engine/ui/Text.h"

namespace engine {

DESCRIBE(WorldText, Renderer) {
    fields("text", &WorldText::text);
    fields("color", &WorldText::color);
    fields("fontSize", &WorldText::fontSize);
    fields("shadowed", &WorldText::shadowed);
}

float WorldText::Width() const {
    float width = 0;
    for (std::string_view rest = text; !rest.empty();) width += Font::Advance(TakeCharacter(rest), true);
    return width;
}

void WorldText::Show(SceneList& list) {
    const float width = Width();
    if (text.empty() || !list.Sees(Object().Position(), (width + 1) * fontSize * std::abs(Object().Scale().x))) return;
    const Shared<Texture> letters = Font::Letters();
    Mesh& mesh = list.Quads(Object().Position(), letters);
    const Vec2 pen(-width / 2, (Font::below - Font::above) / 2);
    if (shadowed) AddLetters(mesh, pen + Vec2(0.05f, -0.05f), {0, 0, 0, color.a * 0.7f});
    AddLetters(mesh, pen, color);
    if (letters == Font::Letters()) return;
    // These letters filled the font's texture, and a larger one took its place.
    mesh.Clear();
    // Their meshes may still point into the old texture. The line cleared above stays out of this
    // picture and is built anew by the next Show.
    for (const Ref<Text>& other : Objects::FindAll<Text>()) other->MarkMesh();
}

void WorldText::AddLetters(Mesh& to, Vec2 pen, Color ink) const {
    constexpr float pixels = 32;
    for (std::string_view rest = text; !rest.empty();) {
        const char32_t letter = TakeCharacter(rest);
        if (letter > ' ') {
            const auto& [box, uv] = Font::Draw(letter, true, pixels);
            to.AddQuad({pen.x + box.x, pen.y + box.y, box.width, box.height}, uv, ToBytes(ink));
            // Only the quad just added: the corners before it, the shadow's among them, are in the
            // world already.
            for (Vertex& corner : std::span(to.vertices).last(4)) {
                corner.position = Object().PointToWorld(corner.position * fontSize);
            }
        }
        pen.x += Font::Advance(letter, true);
    }
}

} // namespace engine
