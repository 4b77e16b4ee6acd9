#pragma once

// The colours of content/palette.yaml, which everything in the world is painted with.

#include "engine/object/Fields.h"

namespace engine {

// A colour that content may write by its name in the palette too.
struct Paint : Color {
    Paint(Color color = {}) : Color(color) {}
    Vec3 Rgb() const { return {r, g, b}; }
};

template<> struct FieldValue<Paint> : PlainValue<Paint> {
    static void Read(const Value& from, Paint& to, References&);
};

} // namespace engine
