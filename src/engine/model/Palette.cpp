/*
 * Reads a colour directly or, where the text lacks a leading '#', by its name in the palette,
 * which is parsed on first need and kept; a missing file counts as an empty palette.
 */
#include "engine/model/Palette.h"

#include "engine/platform/Content.h"

namespace engine {

void FieldValue<Paint>::Read(const Value& from, Paint& to, References& references) {
    const Value* written = &from;
    if (from.kind == Value::Kind::Text && !from.text.starts_with('#')) {
        constexpr const char* file = "palette.yaml";
        static const auto* palette = new Value(Value::ReadYaml(Content::ReadText(file).value_or("{}"), file));
        written = palette->Find(from.text);
        if (!written) from.Fail("there is no colour '" + from.text + "' in " + file);
    }
    FieldValue<Color>::Read(*written, to, references);
}

} // namespace engine
