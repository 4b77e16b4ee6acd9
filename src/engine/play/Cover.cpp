// What lies under something else. Asked of the pictures themselves, since a round or see-through one hides little.
#include "engine/play/Sight.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

#include <algorithm>
#include <array>

namespace engine {

namespace {

// None until it has been in a picture.
const DrawItem* DrawnItem(const Sight& sight) {
    const std::vector<DrawItem>& items = sight.canvas->Drawing().items;
    const auto item = std::ranges::find(items, sight.object->InstanceId(), &DrawItem::objectId);
    return item != items.end() && item->mesh ? &*item : nullptr;
}

struct Plate {
    const Sight* sight;
    const DrawItem* item;
};

bool MayHide(const Sight& front, const Area& area) {
    const Area& own = front.visible;
    return front.drawn && !dynamic_cast<const Text*>(front.drawn) && own.x < area.Right() && area.x < own.Right() &&
           own.y < area.Top() && area.y < own.Top();
}

// Those in front of it that could hide something there.
std::vector<Plate> PlatesOver(const std::vector<Sight>& all, size_t index) {
    std::vector<Plate> plates;
    for (size_t i = index + 1; i < all.size(); ++i) {
        if (!MayHide(all[i], all[index].visible)) continue;
        const DrawItem* item = DrawnItem(all[i]);
        // Pictures that keep their alpha elsewhere are icons.
        if (item && item->alpha >= 1 && !item->cover && item->toAlpha == Vec2(0)) plates.push_back({&all[i], item});
    }
    return plates;
}

// The shares of the corners in a point, none of them below zero inside the triangle.
Vec3 SharesAt(Vec2 point, Vec2 a, Vec2 b, Vec2 c) {
    const auto cross = [](Vec2 u, Vec2 v) { return u.x * v.y - u.y * v.x; };
    const float whole = cross(b - a, c - a);
    if (whole == 0) return Vec3(-1);
    return Vec3(cross(b - point, c - point), cross(c - point, a - point), cross(a - point, b - point)) / whole;
}

bool IsSolid(const Texture& texture, Vec2 uv) {
    const auto texel = [](float part, int32_t size) {
        return static_cast<size_t>(std::clamp(static_cast<int32_t>(part * static_cast<float>(size)), 0, size - 1));
    };
    const size_t place = texel(uv.y, texture.height) * static_cast<size_t>(texture.width) + texel(uv.x, texture.width);
    return place * 4 + 3 < texture.pixels.size() && texture.pixels[place * 4 + 3] > 250;
}

bool Hides(const Plate& plate, Vec2 point) {
    if (!plate.sight->visible.Contains(point)) return false;
    const std::optional<Vec2> local =
        Rectangle::Of(*plate.sight->object)->ScreenToLocal(point, plate.sight->canvas->Camera());
    if (!local) return false;
    const Mesh& mesh = *plate.item->mesh;
    for (size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
        const Vertex &a = mesh.vertices[mesh.triangles[i]], &b = mesh.vertices[mesh.triangles[i + 1]],
                     &c = mesh.vertices[mesh.triangles[i + 2]];
        if (std::min({a.color[3], b.color[3], c.color[3]}) < 255) continue;
        const Vec3 shares = SharesAt(*local, a.position, b.position, c.position);
        if (std::min({shares.x, shares.y, shares.z}) < 0) continue;
        const Texture* texture = plate.item->texture.get();
        if (!texture || IsSolid(*texture, shares.x * a.uv0 + shares.y * b.uv0 + shares.z * c.uv0)) return true;
    }
    return false;
}

// In pixels: the letters of a text, whose rectangle may be much larger; of all else points up to its border.
std::vector<Vec2> PointsOf(const Sight& sight) {
    std::vector<Vec2> points;
    const DrawItem* letters = dynamic_cast<const Text*>(sight.drawn) ? DrawnItem(sight) : nullptr;
    for (size_t i = 0; letters && i + 3 < letters->mesh->vertices.size(); i += 4) {
        const Vec3 middle = (letters->mesh->vertices[i].position + letters->mesh->vertices[i + 2].position) / 2.0f;
        const Vec2 point = Rectangle::WorldToScreen(sight.object->PointToWorld(middle), sight.canvas->Camera());
        if (sight.visible.Contains(point)) points.push_back(point);
    }
    if (!points.empty()) return points;
    // Its outermost pixels too, which may look out.
    const auto along = [](float from, float size) {
        return std::array{from + 0.5f, from + size * 0.25f, from + size * 0.5f, from + size * 0.75f,
                          from + size - 0.5f};
    };
    const Area& area = sight.visible;
    for (const float x : along(area.x, area.width)) {
        for (const float y : along(area.y, area.height)) points.emplace_back(x, y);
    }
    return points;
}

bool LiesUnderPlates(const std::vector<Sight>& all, size_t index) {
    const std::vector<Plate> plates = PlatesOver(all, index);
    return !plates.empty() && std::ranges::all_of(PointsOf(all[index]), [&](Vec2 point) {
        return std::ranges::any_of(plates, [&](const Plate& plate) { return Hides(plate, point); });
    });
}

} // namespace

bool Sight::IsCovered(const std::vector<Sight>& all, size_t index) {
    const int32_t depth = all[index].depth;
    for (size_t i = index; i < all.size() && (i == index || all[i].depth > depth); ++i) {
        if ((all[i].drawn || all[i].control) && !LiesUnderPlates(all, i)) return false;
    }
    return true;
}

} // namespace engine
