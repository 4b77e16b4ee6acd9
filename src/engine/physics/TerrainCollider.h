#pragma once

#include "engine/physics/Collider.h"

#include <span>
#include <string>

namespace engine {

class ByteReader;

// The ground of a map: heights on a grid, and which textures cover it. Its object stands upright and unscaled at the
// corner with the lowest x and z.
class TerrainCollider : public Collider {
public:
    // The one that is shown; none where there is no terrain.
    static Ref<TerrainCollider> Active();

    Vec3 Origin() const;
    // In the world, at a place in the world. Outside, the terrain goes on as high as it ends.
    float HeightAt(float x, float z) const;
    // How much of each texture covers a cell of the texture grid.
    std::span<const float> TextureWeights(int32_t column, int32_t row) const;

    // Along x and z.
    Vec2 extent{100, 100};
    int32_t columns = 2;
    int32_t rows = 2;
    // In metres above the object: a row along x, then the next one further along z. Reshape() makes later changes
    // count.
    std::vector<float> heights{0, 0, 0, 0};
    using Collider::Reshape;

    std::vector<std::string> textures;
    int32_t textureColumns = 0;
    int32_t textureRows = 0;
    // Cell after cell, in each a number for every texture.
    std::vector<float> textureWeights;

    // Large ones come from files of content/, little-endian, which take the place of the fields above:
    //     u32 columns, u32 rows, f32 metres a unit, then a u16 for each height
    //     u32 columns, u32 rows, then for each cell a u8 for each texture
    // With a damaged one the land is flat, or bare.
    std::string heightFile;
    std::string textureFile;

    // It has as many heights as it says; and one of them.
    bool Complete() const;
    float Height(int32_t column, int32_t row) const;

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

protected:
    std::unique_ptr<btCollisionShape> MakeShape(Vec3 scale) const override;
    Vec3 ShapeCenter() const override { return {extent.x / 2, 0, extent.y / 2}; }

private:
    void ReadHeights(ByteReader& bytes);
    void ReadTextureWeights(ByteReader& bytes);
};

} // namespace engine
