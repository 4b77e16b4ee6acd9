#pragma once

// Shows a text. Mark-up in it: <color=red>, <color=#RRGGBB> or <color=#RRGGBBAA>, <b>, <size=n>, each closed by its
// name with a slash. Switch it off for whatever players wrote.

#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutGroup.h"

namespace engine {

class Text : public Graphic {
public:
    const std::string& String() const { return string; }
    void SetString(std::string_view to);

    // Height of a line's letters in units of the canvas.
    float FontSize() const { return fontSize; }
    void SetFontSize(float to);
    bool Bold() const { return bold; }
    void SetBold(bool to) { SetProperty(bold, to); }
    bool MarkUp() const { return markUp; }
    void SetMarkUp(bool to) { SetProperty(markUp, to); }
    // Lines end at the rectangle's edges. Else they end where the text says so, and shrink where they are too long.
    bool Wrap() const { return wrap; }
    void SetWrap(bool to) { SetProperty(wrap, to); }
    engine::Alignment Alignment() const { return alignment; }
    void SetAlignment(engine::Alignment to) { SetProperty(alignment, to); }
    // As a multiple of the font's own.
    float LineSpacing() const { return lineSpacing; }
    void SetLineSpacing(float to) { SetProperty(lineSpacing, to); }

    // Without wrapping; and at the rectangle's present width.
    float PreferredWidth() const;
    float PreferredHeight() const;

    SizeWish Wish(Axis axis) const override;

protected:
    void BuildMesh(engine::Mesh& to) override;
    Shared<Texture> ShownTexture() const override;

private:
    void AddLetters(engine::Mesh& to) const;
    template<class T> void SetProperty(T& property, T to) {
        if (property == to) return;
        property = to;
        measured = {};
        MarkAll();
    }
    Vec2 Measure(float room) const;

    std::string string;
    float fontSize = 24;
    float lineSpacing = 1;
    engine::Alignment alignment = engine::Alignment::UpperLeft;
    bool bold = false;
    bool markUp = true;
    bool wrap = true;

    // Layouts ask again and again: without an end to the lines, and for the last width.
    struct Measured {
        float room = -1;
        Vec2 size;
    };
    mutable std::array<Measured, 2> measured;
};

} // namespace engine
