#pragma once

// Numbers, colours and textures by name. It keeps whatever is written; the names below also change the picture.
//
//     material: { _Color: red, _RimColor: "#FF0000", _RimValue: 0.3, _MainTex: Smoke }   # ...Tex names a sprite
//     model.OwnMaterial()->SetFloat(Material::rimValue, 0.5f);

#include "engine/object/Fields.h"
#include "engine/ui/Sprite.h"

#include <map>

namespace engine {

// What a material does to a model.
struct Look {
    Vec4 tint{1};
    Vec3 rim{0};
    float glow = 0;
    bool operator==(const Look&) const = default;
};

class Material {
public:
    // Tints the solids that ask for it; its alpha makes the whole model see-through.
    static constexpr std::string_view color = "_Color";
    // Lights the faces that turn away from the camera, so strongly.
    static constexpr std::string_view rimColor = "_RimColor";
    static constexpr std::string_view rimValue = "_RimValue";
    // From 0 to 1: needs no light.
    static constexpr std::string_view glow = "_Glow";
    // For sprite sheets, lines and particles.
    static constexpr std::string_view mainTexture = "_MainTex";

    float GetFloat(std::string_view name) const { return Get(name).number; }
    void SetFloat(std::string_view name, float to) { At(name).number = to; }
    // White until it is written.
    Color GetColor(std::string_view name) const { return Get(name).color; }
    void SetColor(std::string_view name, Color to) { At(name).color = to; }
    const Shared<Texture>& GetTexture(std::string_view name) const { return Get(name).texture; }
    void SetTexture(std::string_view name, Shared<Texture> to) { At(name).texture = std::move(to); }
    Vec2 TextureOffset(std::string_view name) const { return Get(name).offset; }
    void SetTextureOffset(std::string_view name, Vec2 to) { At(name).offset = to; }
    Vec2 TextureScale(std::string_view name) const { return Get(name).scale; }
    void SetTextureScale(std::string_view name, Vec2 to) { At(name).scale = to; }

    Look ToLook() const;

private:
    struct Property {
        float number = 0;
        Color color;
        Shared<Texture> texture;
        Vec2 offset{0};
        Vec2 scale{1};
    };
    const Property& Get(std::string_view name) const;
    Property& At(std::string_view name);

    std::map<std::string, Property, std::less<>> properties;
};

template<> struct FieldValue<Shared<Material>> : PlainValue<Shared<Material>> {
    static void Read(const Value& from, Shared<Material>& to, References&);
};

} // namespace engine
