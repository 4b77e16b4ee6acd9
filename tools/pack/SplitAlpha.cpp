#include "tools/pack/SplitAlpha.h"

#include "engine/ui/Sprites.h"

#include <png.h>

#include <algorithm>
#include <stdexcept>

namespace varno::pack {

std::string SplitAlpha(const std::string& png, engine::Sprite::Alpha to) {
    const engine::Shared<engine::Texture> picture = engine::Sprites::ReadPng(png, "");
    if (!picture) throw std::runtime_error("this is no PNG that can be read");

    const bool beside = to == engine::Sprite::Alpha::Beside;
    const auto width = static_cast<size_t>(picture->width), height = static_cast<size_t>(picture->height);
    const size_t row = (beside ? 2 : 1) * width * 3;
    const size_t toAlpha = beside ? width * 3 : height * row;
    std::vector<uint8_t> pixels(2 * width * height * 3);
    for (size_t i = 0; i < width * height; ++i) {
        const uint8_t* from = &picture->pixels[i * 4];
        uint8_t* color = &pixels[i / width * row + i % width * 3];
        // It stays dark where nothing is to be seen, or it would shine through at the edge between the halves.
        if (from[3] > 0) std::copy_n(from, 3, color);
        std::fill_n(color + toAlpha, 3, from[3]);
    }

    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(row / 3);
    image.height = static_cast<png_uint_32>(pixels.size() / row);
    image.format = PNG_FORMAT_RGB;
    // A negative length of row says that the lowest one comes first.
    const auto stride = -static_cast<png_int_32>(row);
    std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), '\0');
    png_alloc_size_t size = file.size();
    if (!png_image_write_to_memory(&image, file.data(), &size, 0, pixels.data(), stride, nullptr)) {
        throw std::runtime_error(image.message);
    }
    file.resize(size);
    return file;
}

} // namespace varno::pack
