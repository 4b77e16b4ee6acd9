/*
 * Holds values under free names, which come into being when they are first written: reading any
 * other name gives a shared default and adds nothing. When a material is read from a map, the
 * ending of each name decides whether its value is a texture, a colour or a number.
 */
#include "engine/picture/Material.h"

#include "engine/model/Palette.h"
#include "engine/ui/Sprites.h"

namespace engine {

const Material::Property& Material::Get(std::string_view name) const {
    static const Property unwritten;
    const auto found = properties.find(name);
    return found == properties.end() ? unwritten : found->second;
}

Material::Property& Material::At(std::string_view name) {
    const auto found = properties.find(name);
    // Only a new name is made into a string; a known one is found by the view alone.
    return found == properties.end() ? properties[std::string(name)] : found->second;
}

Look Material::ToLook() const {
    const Paint tint = GetColor(color), rim = GetColor(rimColor);
    // An unwritten _RimValue is 0, so a rim colour alone lights nothing.
    return {Vec4(tint.Rgb(), tint.a), rim.Rgb() * GetFloat(rimValue), GetFloat(glow)};
}

void FieldValue<Shared<Material>>::Read(const Value& from, Shared<Material>& to, References& references) {
    to = MakeShared<Material>();
    for (const auto& [name, value] : from.AsMap()) {
        if (name.ends_with("Tex")) {
            to->SetTexture(name, Sprites::Find(value.AsText())->texture);
        } else if (name.ends_with("Color")) {
            Paint color;
            FieldValue<Paint>::Read(value, color, references);
            to->SetColor(name, color);
        } else {
            to->SetFloat(name, value.AsFloat());
        }
    }
}

} // namespace engine
