#include "engine/ui/Sprites.h"

#include "engine/base/Faults.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"

#include <png.h>

namespace engine {

namespace {

// A white box with a dark cross, to be seen wherever a picture is missing.
Shared<Texture> MarkedBox() {
    constexpr int32_t size = 16;
    auto texture = MakeShared<Texture>(Texture{.name = "(missing)", .width = size, .height = size, .smooth = false});
    for (int32_t y = 0; y < size; ++y) {
        for (int32_t x = 0; x < size; ++x) {
            // Both diagonals and the outer edge are dark: in row 3 these are columns 0, 3, 12 and
            // 15.
            const bool marked = x == y || x == size - 1 - y || x == 0 || y == 0 || x == size - 1 || y == size - 1;
            const uint8_t shade = marked ? 60 : 255;
            texture->pixels.insert(texture->pixels.end(), {shade, shade, shade, 255});
        }
    }
    return texture;
}

// What stands beside a picture.
struct Notes {
    static void Describe(Fields<Notes>& fields) {
        fields("border", &Notes::border);
        fields("pixelsPerUnit", &Notes::pixelsPerUnit);
        fields("alpha", &Notes::alpha);
    }
    Vec4 border{0};
    float pixelsPerUnit = 100;
    Sprite::Alpha alpha = Sprite::Alpha::Within;
};

Shared<Sprite> Read(std::string_view name) {
    const std::string path = fmt::format("sprites/{}", name);
    const std::optional<std::string> picture = Content::ReadText(path + ".png");
    const Shared<Texture> texture = picture ? Sprites::ReadPng(*picture, std::string(name)) : nullptr;
    if (!texture) {
        Faults::Report("the sprite '{}' {}", name, picture ? "is no PNG that can be read" : "is missing");
        return {};
    }
    Shared<Sprite> sprite = Sprites::Whole(texture);
    if (const std::optional<std::string> written = Content::ReadText(path + ".yaml")) {
        try {
            // Filled apart from the sprite, so that an error halfway through the notes leaves the
            // sprite with all its defaults. The picture is still used then.
            Notes notes;
            References none;
            FieldValue<Notes>::Read(Value::ReadYaml(*written, path + ".yaml"), notes, none);
            sprite->border = notes.border;
            sprite->pixelsPerUnit = notes.pixelsPerUnit;
            sprite->alpha = notes.alpha;
        } catch (const ContentError& error) {
            Faults::Report("{}", error.what());
        }
    }
    return sprite;
}

} // namespace

Vec4 Sprite::OuterUv() const {
    // Without a texture of some size there is nothing to divide by, so the whole range is given.
    if (!texture || texture->width <= 0 || texture->height <= 0) return {0, 0, 1, 1};
    const Vec2 size(texture->width, texture->height);
    // In a texture of 256 by 128, an area at (64, 32) of 128 by 64 gives 0.25, 0.25, 0.75, 0.75.
    return {textureArea.x / size.x, textureArea.y / size.y, textureArea.Right() / size.x, textureArea.Top() / size.y};
}

// The texture must not be null. Its name and size are read before it is moved into the sprite.
Shared<Sprite> Sprites::Whole(Shared<Texture> texture) {
    auto sprite = MakeShared<Sprite>();
    sprite->name = texture->name;
    sprite->width = static_cast<float>(texture->width);
    sprite->height = static_cast<float>(texture->height);
    sprite->textureArea = {0, 0, sprite->width, sprite->height};
    sprite->texture = std::move(texture);
    return sprite;
}

Shared<Texture> Sprites::ReadPng(std::string_view file, std::string name) {
    png_image image{};
    // libpng refuses an image whose version is not set.
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) return {};
    // Bounds the pixels to 256 MiB before any memory is taken for them. Leaving before the read is
    // finished means freeing the image by hand.
    if (image.width > 8192 || image.height > 8192) {
        png_image_free(&image);
        return {};
    }
    // Must be set before PNG_IMAGE_SIZE, which counts the bytes by the format; four per pixel also
    // fits the row length below.
    image.format = PNG_FORMAT_RGBA;
    auto texture = MakeShared<Texture>(Texture{.name = std::move(name),
                                               .width = static_cast<int32_t>(image.width),
                                               .height = static_cast<int32_t>(image.height)});
    texture->pixels.resize(PNG_IMAGE_SIZE(image));
    // A negative length of row turns it upside down.
    const int read = png_image_finish_read(&image, nullptr, texture->pixels.data(), -texture->width * 4, nullptr);
    return read ? texture : nullptr;
}

Shared<Sprite> Sprites::Find(std::string_view name) {
    const std::string file = fmt::format("sprites/{}.png", name);
    if (const auto known = Assets::Find<Sprite>(file)) return *known;
    Shared<Sprite> sprite = Read(name);
    if (!sprite) sprite = Whole(MarkedBox());
    // The box takes the requested name too, while its texture is still called "(missing)".
    sprite->name = name;
    Assets::Keep(file, sprite);
    return sprite;
}

void FieldValue<Shared<Sprite>>::Read(const Value& from, Shared<Sprite>& to, References&) {
    to = Sprites::Find(from.AsText());
}

} // namespace engine
