#include "engine/ui/Sprites.h"

#include "engine/base/Log.h"

#include <map>

namespace engine {

namespace {

// A white box with a dark cross, to be seen wherever a picture is missing.
Shared<Texture> MarkedBox() {
    constexpr int32_t size = 16;
    auto texture = MakeShared<Texture>(Texture{.name = "(missing)", .width = size, .height = size, .smooth = false});
    for (int32_t y = 0; y < size; ++y) {
        for (int32_t x = 0; x < size; ++x) {
            const bool marked = x == y || x == size - 1 - y || x == 0 || y == 0 || x == size - 1 || y == size - 1;
            const uint8_t shade = marked ? 60 : 255;
            texture->pixels.insert(texture->pixels.end(), {shade, shade, shade, 255});
        }
    }
    return texture;
}

} // namespace

Vec4 Sprite::OuterUv() const {
    if (!texture || texture->width <= 0 || texture->height <= 0) return {0, 0, 1, 1};
    const Vec2 size(texture->width, texture->height);
    return {textureArea.x / size.x, textureArea.y / size.y, textureArea.Right() / size.x, textureArea.Top() / size.y};
}

Shared<Sprite> Sprites::Whole(Shared<Texture> texture) {
    auto sprite = MakeShared<Sprite>();
    sprite->name = texture->name;
    sprite->width = static_cast<float>(texture->width);
    sprite->height = static_cast<float>(texture->height);
    sprite->textureArea = {0, 0, sprite->width, sprite->height};
    sprite->texture = std::move(texture);
    return sprite;
}

Shared<Sprite> Sprites::Find(std::string_view name) {
    static auto* known = new std::map<std::string, Shared<Sprite>, std::less<>>;
    if (auto found = known->find(name); found != known->end()) return found->second;
    Log::Error("there is no sprite '{}'", name);
    Shared<Sprite> sprite = Whole(MarkedBox());
    sprite->name = name;
    return known->emplace(name, sprite).first->second;
}

void FieldValue<Shared<Sprite>>::Read(const Value& from, Shared<Sprite>& to, References&) {
    to = Sprites::Find(from.AsText());
}

} // namespace engine
