#include "engine/ui/Text.h"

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

void Text::SetString(std::string_view to) {
    if (to == string) return;
    string = to;
    MarkAll();
}

float Text::PreferredWidth() const { return static_cast<float>(string.size()) * fontSize / 2; }
float Text::PreferredHeight() const { return fontSize; }

SizeWish Text::Wish(Axis axis) const {
    return {0, axis == Axis::Horizontal ? PreferredWidth() : PreferredHeight(), -1};
}

Shared<Texture> Text::ShownTexture() const { return {}; }

void Text::BuildMesh(engine::Mesh& to) {}

} // namespace engine
