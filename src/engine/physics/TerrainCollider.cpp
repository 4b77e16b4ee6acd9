/*
 * Gives Bullet a height field made from a grid of heights, and answers how high the ground is and
 * which textures cover it. OnCreated lets the files replace the fields. Terrains that are shown
 * stand in one shared list, where Active looks for the first that is not doomed. MakeShape and
 * HeightAt ask Complete before they touch the heights, because Height checks nothing.
 */
#include "engine/physics/TerrainCollider.h"

#include "engine/base/Faults.h"
#include "engine/base/Numbers.h"
#include "engine/object/GameObject.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/platform/BinaryFile.h"

#include <BulletCollision/CollisionShapes/btHeightfieldTerrainShape.h>

#include <algorithm>

namespace engine {

DESCRIBE(TerrainCollider, Collider) {
    fields("extent", &TerrainCollider::extent);
    fields("columns", &TerrainCollider::columns);
    fields("rows", &TerrainCollider::rows);
    fields("heights", &TerrainCollider::heights);
    fields("textures", &TerrainCollider::textures);
    fields("textureColumns", &TerrainCollider::textureColumns);
    fields("textureRows", &TerrainCollider::textureRows);
    fields("textureWeights", &TerrainCollider::textureWeights);
    fields("heightFile", &TerrainCollider::heightFile);
    fields("textureFile", &TerrainCollider::textureFile);
}

namespace {

std::vector<TerrainCollider*>& ShownTerrains() {
    // Never deleted, so a terrain that is hidden while the program ends still finds the list.
    static auto* shown = new std::vector<TerrainCollider*>;
    return *shown;
}

float Highest(const std::vector<float>& heights) {
    // Starts at 1 so that flat land, too, gets a range with some depth, from -1 to 1.
    float highest = 1;
    for (float height : heights) highest = std::max(highest, std::abs(height));
    return highest;
}

// A base and not a member, because bases are constructed in their order: the copy has to exist
// before Bullet's constructor takes a pointer to it.
struct Heights {
    std::vector<float> heights;
};

// Bullet's own shape only refers to its heights; this one brings them along. It is as deep as it is high, so that its
// middle lies at height 0.
struct TerrainShape : private Heights, public btHeightfieldTerrainShape {
    TerrainShape(int columns, int rows, const std::vector<float>& all)
        : Heights{all},
          btHeightfieldTerrainShape(columns, rows, heights.data(), -Highest(all), Highest(all), 1, false) {
        // With a margin, bodies would touch the ground above the heights that HeightAt gives.
        setMargin(0);
        // Lets long rays skip what lies far below them.
        buildAccelerator();
    }
};

} // namespace

Ref<TerrainCollider> TerrainCollider::Active() {
    const auto alive = [](const TerrainCollider* each) { return !each->Doomed(); };
    auto found = std::ranges::find_if(ShownTerrains(), alive);
    return found == ShownTerrains().end() ? nullptr : *found;
}

void TerrainCollider::OnCreated() {
    if (!heightFile.empty()) ReadBinaryFile(heightFile, [&](ByteReader& bytes) { ReadHeights(bytes); });
    if (!textureFile.empty()) ReadBinaryFile(textureFile, [&](ByteReader& bytes) { ReadTextureWeights(bytes); });
}

void TerrainCollider::ReadHeights(ByteReader& bytes) {
    const auto [width, length] = bytes.Read<std::array<int32_t, 2>>();
    const float unit = ReadMetres(bytes);
    // Sides below 2 leave no cell, and negative ones are turned away before they become size_t. 3
    // by 2 points need exactly 12 bytes. Up to here no field has changed, so after a failure the
    // old land stays.
    if (width < 2 || length < 2 || bytes.Left() != size_t(width) * size_t(length) * 2) return bytes.Fail();
    columns = width;
    rows = length;
    heights.resize(bytes.Left() / 2);
    for (float& height : heights) height = bytes.Read<uint16_t>() * unit;
}

void TerrainCollider::ReadTextureWeights(ByteReader& bytes) {
    const auto [width, length] = bytes.Read<std::array<uint32_t, 2>>();
    // A byte for each texture in each cell: 2 by 2 cells with 3 textures need 12. The textures
    // therefore have to be known before this is read.
    if (std::max(width, length) > 1 << 16 || bytes.Left() != size_t(width) * length * textures.size())
        return bytes.Fail();
    textureColumns = static_cast<int32_t>(width);
    textureRows = static_cast<int32_t>(length);
    textureWeights.resize(bytes.Left());
    for (float& weight : textureWeights) weight = bytes.Read<uint8_t>() / 255.0f;
}

void TerrainCollider::OnShown() {
    ShownTerrains().push_back(this);
    Collider::OnShown();
}

void TerrainCollider::OnHidden() {
    std::erase(ShownTerrains(), this);
    Collider::OnHidden();
}

// A cell lies between two points, so each side needs at least 2. The fields are public and can
// disagree at any time.
bool TerrainCollider::Complete() const {
    return columns > 1 && rows > 1 && heights.size() == static_cast<size_t>(columns) * static_cast<size_t>(rows);
}

std::unique_ptr<btCollisionShape> TerrainCollider::MakeShape(Vec3) const {
    if (!Complete()) {
        Faults::Report("the terrain '{}' is {} by {} points large, but has {} heights", Object().Name(), columns, rows,
                       heights.size());
        // Bullet would read past the end of too few heights, so there is no ground at all instead.
        return std::make_unique<btEmptyShape>();
    }
    auto shape = std::make_unique<TerrainShape>(columns, rows, heights);
    // Bullet sets points 1 apart, and there is one cell less than points: 100 m with 5 columns
    // makes cells of 25 m. The heights are in metres already.
    shape->setLocalScaling({extent.x / static_cast<float>(columns - 1), 1, extent.y / static_cast<float>(rows - 1)});
    return shape;
}

Vec3 TerrainCollider::Origin() const { return Object().Position(); }

float TerrainCollider::Height(int32_t column, int32_t row) const {
    return heights[static_cast<size_t>(row) * static_cast<size_t>(columns) + static_cast<size_t>(column)];
}

float TerrainCollider::HeightAt(float x, float z) const {
    const Vec3 origin = Origin();
    if (!Complete()) return origin.y;
    // Counted in cells from the corner: with extent 100 and 5 columns, 30 m along x gives 1.2, so
    // column 1 and right 0.2.
    const float alongX = std::clamp((x - origin.x) / extent.x, 0.0f, 1.0f) * static_cast<float>(columns - 1);
    const float alongZ = std::clamp((z - origin.z) / extent.y, 0.0f, 1.0f) * static_cast<float>(rows - 1);
    // At the far edge of 5 columns alongX is 4, which has no column after it. Column 3 with right
    // = 1 is the same place.
    const int32_t column = std::min(ToInteger(alongX), columns - 2);
    const int32_t row = std::min(ToInteger(alongZ), rows - 2);
    const float right = alongX - static_cast<float>(column), ahead = alongZ - static_cast<float>(row);

    // Each cell is two triangles, which meet between its right and its far corner.
    const float toRight = Height(column + 1, row), toFar = Height(column, row + 1);
    if (right + ahead <= 1) {
        const float near = Height(column, row);
        return origin.y + near + right * (toRight - near) + ahead * (toFar - near);
    }
    // The other triangle is measured back from its own corner. With toFar 2, toRight 3, opposite
    // 4, right 0.75 and ahead 0.5 it gives 4 - 0.5 - 0.5 = 3. On the diagonal both formulas agree,
    // so there is no step.
    const float opposite = Height(column + 1, row + 1);
    return origin.y + opposite + (1 - right) * (toFar - opposite) + (1 - ahead) * (toRight - opposite);
}

std::span<const float> TerrainCollider::TextureWeights(int32_t column, int32_t row) const {
    const size_t count = textures.size();
    // With 3 textures and 4 columns, cell (1, 2) begins at (2 * 4 + 1) * 3 = 27. A negative cell
    // gives nonsense here, but is turned away before it is used.
    const size_t begin =
        (static_cast<size_t>(row) * static_cast<size_t>(textureColumns) + static_cast<size_t>(column)) * count;
    const bool inside = column >= 0 && column < textureColumns && row >= 0 && row < textureRows;
    if (!inside || begin + count > textureWeights.size()) return {};
    // Only a view: it ends when textureWeights is resized.
    return std::span(textureWeights).subspan(begin, count);
}

} // namespace engine
