#include "engine/ui/Text.h"

#include "engine/object/Objects.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Font.h"
#include "engine/ui/TextLines.h"

#include <cmath>
#include <limits>

namespace engine {

DESCRIBE(Text, Graphic) {
    fields("text", &Text::String, &Text::SetString);
    fields("fontSize", &Text::FontSize, &Text::SetFontSize);
    fields("bold", &Text::Bold, &Text::SetBold);
    fields("markUp", &Text::MarkUp, &Text::SetMarkUp);
    fields("wrap", &Text::Wrap, &Text::SetWrap);
    fields("alignment", &Text::Alignment, &Text::SetAlignment);
    fields("lineSpacing", &Text::LineSpacing, &Text::SetLineSpacing);
}

namespace {

constexpr float endless = std::numeric_limits<float>::infinity();

// Of letters whose lines are wider than their room. In few steps, since each size is drawn anew.
float ScaleToFit(float width, float room) {
    constexpr float steps = 16, least = 0.4f, rounding = 0.5f;
    if (width <= room + rounding || room <= 0) return 1;
    return std::max(least, std::floor(room / width * steps) / steps);
}

} // namespace

void Text::SetString(std::string_view to) {
    if (to == string) return;
    string = to;
    measured = {};
    MarkAll();
}

void Text::SetFontSize(float to) { SetProperty(fontSize, std::isfinite(to) ? std::max(0.0f, to) : 0); }

float Text::PreferredWidth() const { return Measure(endless).x; }

float Text::PreferredHeight() const { return Measure(wrap ? Rect().Width() : endless).y; }

Vec2 Text::Measure(float room) const {
    Measured& known = measured[room == endless ? 0 : 1];
    if (known.room != room) {
        const TextLines& lines = TextLines::Of(*this, room);
        known = {room, {lines.width, lines.height}};
    }
    return known.size;
}

SizeWish Text::Wish(Axis axis) const {
    return {0, axis == Axis::Horizontal ? PreferredWidth() : PreferredHeight(), -1};
}

Shared<Texture> Text::ShownTexture() const { return Font::Letters(); }

void Text::BuildMesh(engine::Mesh& to) {
    Shared<Texture> letters = Font::Letters();
    AddLetters(to);
    if (letters == Font::Letters()) return;
    // The texture was full and gave way to a larger one, of which all texts that are shown need their part. That one
    // may be full too, but they don't grow without end.
    for (int32_t tries = 0; tries < 4 && letters != Font::Letters(); ++tries) {
        letters = Font::Letters();
        to.Clear();
        AddLetters(to);
    }
    for (const Ref<Text>& text : Objects::FindAll<Text>()) {
        if (text != this) text->MarkMesh();
    }
}

void Text::AddLetters(engine::Mesh& to) const {
    const Ref<Canvas> canvas = InCanvas();
    const float pixelsPerUnit = canvas ? canvas->Scale() : 1;
    // Lines begin on whole pixels, or their letters were blurred.
    const auto onPixel = [&](float at) { return std::round(at * pixelsPerUnit) / pixelsPerUnit; };
    const Area area = Rect().Local();
    const TextLines& text = TextLines::Of(*this, wrap ? area.width : endless);

    const float scale = wrap ? 1 : ScaleToFit(text.width, area.width);

    float top = area.Top() - (area.height - text.height * scale) * AlignedFraction(alignment, Axis::Vertical);
    for (const TextLines::Line& line : text.lines) {
        const float free = area.width - line.width * scale;
        const float left = onPixel(area.x + free * AlignedFraction(alignment, Axis::Horizontal));
        const float bottom = onPixel(top - line.ascent * scale);
        for (size_t i = line.begin; i < line.end; ++i) {
            const TextLines::Letter& letter = text.letters[i];
            const float size = letter.size * scale;
            if (letter.character <= ' ' || size <= 0) continue;
            engine::Color color = letter.color.value_or(Color());
            if (letter.color) color.a *= Color().a;
            const Font::Picture& picture = Font::Draw(letter.character, letter.bold, size * pixelsPerUnit);
            const Area& box = picture.box;
            to.AddQuad(
                {left + letter.x * scale + box.x * size, bottom + box.y * size, box.width * size, box.height * size},
                picture.uv, ToBytes(color));
        }
        top -= line.height * scale;
    }
}

} // namespace engine
