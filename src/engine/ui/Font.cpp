/*
 * Finds letters in a list of font files, measures them and draws them into a shared texture with
 * FreeType. Faces remembers for each letter which face has it and how wide it is. Font::Draw looks
 * for a finished picture in the current Sheet, and renders and packs one if there is none. A full
 * sheet is replaced together with its pictures, so references and texture coordinates from before
 * no longer count.
 */
#include "engine/ui/Font.h"

#include "engine/base/Faults.h"
#include "engine/base/Numbers.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <algorithm>
#include <array>
#include <unordered_map>

namespace engine {

namespace {

// A letter is taken from the first one that has it.
constexpr std::array files{
    "/usr/share/fonts/truetype/roboto/unhinted/RobotoTTF/Roboto-Regular.ttf", // Latin and Cyrillic
    "/usr/share/fonts/truetype/tlwg/Loma.ttf",                                // Thai
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",                         // Chinese, Japanese and Korean
};

// Letters are drawn in steps of half a pixel, and scaled where they are larger than this.
constexpr float largest = 100;

// Bold letters are the plain ones with thicker lines.
constexpr float boldness = 1.0f / 28;

struct Drawn {
    FT_Face face = nullptr;
    FT_UInt index = 0;
    float advance = 0;
};

class Faces {
public:
    Faces() {
        FT_Init_FreeType(&library);
        for (const char* file : files) {
            FT_Face face = nullptr;
            if (FT_New_Face(library, file, 0, &face) == 0)
                faces.push_back(face);
            else
                Faults::Report("the font {} can't be read", file);
        }
    }

    // Each letter is looked up once. The references stay good while the map grows, as
    // unordered_map doesn't move its elements. Without any font the face stays null and the
    // advance 0, which Font::Draw has to check.
    const Drawn& Find(char32_t letter) {
        const auto [place, isNew] = known.try_emplace(letter);
        Drawn& drawn = place->second;
        if (!isNew || faces.empty()) return drawn;
        // What none of them has is the first one's empty box.
        drawn.face = faces.front();
        for (FT_Face face : faces) {
            const FT_UInt index = FT_Get_Char_Index(face, letter);
            if (index == 0) continue;
            drawn = {face, index};
            break;
        }
        // Unscaled, the advance comes in the font's own units and doesn't depend on a size: 1024
        // of 2048 units per em is 0.5.
        if (FT_Load_Glyph(drawn.face, drawn.index, FT_LOAD_NO_SCALE) == 0) {
            drawn.advance =
                static_cast<float>(drawn.face->glyph->advance.x) / static_cast<float>(drawn.face->units_per_EM);
        }
        return drawn;
    }

private:
    FT_Library library = nullptr;
    std::vector<FT_Face> faces;
    std::unordered_map<char32_t, Drawn> known;
};

Faces& TheFaces() {
    static auto* faces = new Faces;
    return *faces;
}

// Pictures side by side in rows, each with an empty edge around it.
class Sheet {
public:
    explicit Sheet(int32_t size)
        : texture(MakeShared<Texture>(Texture{.name = "(letters)", .width = size, .height = size, .exact = true})) {
        texture->pixels.resize(static_cast<size_t>(size) * static_cast<size_t>(size) * 4);
    }

    // Null when there is no room for it.
    const Font::Picture* Draw(uint64_t key, const FT_Bitmap& bitmap, int32_t left, int32_t top, float size) {
        const auto width = static_cast<int32_t>(bitmap.width), height = static_cast<int32_t>(bitmap.rows);
        // The 2 is one empty pixel on either side. A picture that doesn't fit beside the others
        // opens a new row above the highest one of this row.
        if (x + width + 2 > texture->width) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (y + height + 2 > texture->height) return nullptr;
        for (int32_t row = 0; row < height; ++row) {
            const unsigned char* from = bitmap.buffer + row * bitmap.pitch;
            uint8_t* to = &texture->pixels[static_cast<size_t>((y + height - row) * texture->width + x + 1) * 4];
            for (int32_t column = 0; column < width; ++column) {
                *to++ = 255;
                *to++ = 255;
                *to++ = 255;
                *to++ = from[column];
            }
        }
        ++texture->version;

        const auto part = [&](int32_t pixels) { return static_cast<float>(pixels) / size; };
        const auto uv = [&](int32_t pixel) { return static_cast<float>(pixel) / static_cast<float>(texture->width); };
        // The box includes the empty edge. At size 20, with left 1, top 15, width 10 and height
        // 15, it begins at (0, -0.05) and measures 0.6 by 0.85.
        const Font::Picture picture{{part(left - 1), part(top - height - 1), part(width + 2), part(height + 2)},
                                    {uv(x), uv(y), uv(x + width + 2), uv(y + height + 2)}};
        x += width + 2;
        rowHeight = std::max(rowHeight, height + 2);
        return &pictures.emplace(key, picture).first->second;
    }

    const Font::Picture* Find(uint64_t key) const {
        const auto found = pictures.find(key);
        return found == pictures.end() ? nullptr : &found->second;
    }

    const Shared<Texture> texture;

private:
    std::unordered_map<uint64_t, Font::Picture> pictures;
    int32_t x = 0;
    int32_t y = 0;
    int32_t rowHeight = 0;
};

std::unique_ptr<Sheet>& TheSheet() {
    static auto* sheet = new std::unique_ptr<Sheet>(std::make_unique<Sheet>(512));
    return *sheet;
}

} // namespace

float Font::Advance(char32_t letter, bool bold) {
    const float advance = TheFaces().Find(letter).advance;
    // Letters that take no room of their own, such as combining marks, must not get any by being
    // bold.
    return bold && advance > 0 ? advance + boldness : advance;
}

const Font::Picture& Font::Draw(char32_t letter, bool bold, float pixels) {
    static const Picture empty;
    // 13.3 pixels become 27 half pixels, that is 13.5, so sizes close to each other share a
    // picture.
    const int32_t halfPixels = RoundToInt(std::clamp(pixels, 4.0f, largest) * 2);
    // The letter lies below bit 31, which is free as Unicode needs only 21 bits; bold is bit 31
    // and the size begins at bit 32.
    const uint64_t key = letter | uint64_t(bold) << 31 | static_cast<uint64_t>(halfPixels) << 32;
    if (const Picture* known = TheSheet()->Find(key)) return *known;

    const Drawn& drawn = TheFaces().Find(letter);
    const float size = static_cast<float>(halfPixels) / 2;
    // FreeType counts in 64ths of a point, and at 72 dpi a point is a pixel: 27 half pixels times
    // 32 is 864, or 13.5 times 64.
    if (!drawn.face || FT_Set_Char_Size(drawn.face, 0, halfPixels * 32, 72, 72) != 0 ||
        FT_Load_Glyph(drawn.face, drawn.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) {
        return empty;
    }
    FT_GlyphSlot slot = drawn.face->glyph;
    // The outline has to be thickened before it is rendered. The strength is in 64ths of a pixel
    // too, about one pixel at size 28.
    if (bold) FT_Outline_Embolden(&slot->outline, static_cast<FT_Pos>(boldness * size * 64));
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0) return empty;
    while (true) {
        const Picture* picture = TheSheet()->Draw(key, slot->bitmap, slot->bitmap_left, slot->bitmap_top, size);
        if (picture) return *picture;
        // The new sheet is twice as wide, up to 4096, and starts empty. The rendered letter is
        // still in the slot, so the next round only has to place it. Pictures handed out earlier
        // are gone with the old sheet.
        TheSheet() = std::make_unique<Sheet>(std::min(4096, TheSheet()->texture->width * 2));
    }
}

const Shared<Texture>& Font::Letters() { return TheSheet()->texture; }

} // namespace engine
