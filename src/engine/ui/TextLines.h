#pragma once

// A text broken into lines: which letter stands where. Lengths are units of the canvas.

#include "engine/ui/Text.h"

namespace engine {

class TextLines {
public:
    struct Letter {
        char32_t character;
        float size;
        bool bold;
        // From mark-up, in place of the text's own.
        std::optional<Color> color;
        // From where its line begins.
        float x = 0;
    };
    struct Line {
        size_t begin;
        size_t end;
        // Without the spaces at its end.
        float width = 0;
        float height = 0;
        // From its upper edge to where the letters stand.
        float ascent = 0;
    };

    // Broken where a line would grow wider than this. Good until the next call.
    static const TextLines& Of(const Text& text, float room);

    std::vector<Letter> letters;
    std::vector<Line> lines;
    float width = 0;
    float height = 0;

private:
    void Read(const Text& text);
    void Break(const Text& text, float room);
    void AddLine(size_t begin, size_t end, const Text& text);
};

} // namespace engine
