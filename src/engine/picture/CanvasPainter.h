#pragma once

// Draws the lists of canvases: flat pictures on top of each other, without regard to depth.

#include "engine/picture/DrawList.h"
#include "engine/picture/GraphicsMemory.h"
#include "engine/picture/Shader.h"

namespace engine {

class CanvasPainter {
public:
    CanvasPainter();

    // Wants an empty stencil buffer, and leaves it so. The size is that of the viewport, in pixels.
    void Draw(const DrawList& list, const glm::mat4& worldToClip, Vec2 size, GraphicsMemory& memory);
    // Draws nothing, in every way in which something may be drawn later (see Picture::Rehearse).
    void Rehearse(GraphicsMemory& memory);

private:
    struct Program {
        explicit Program(const char* pixels);
        Shader shader;
        int32_t toClip, alpha;
    };
    struct Work {
        const DrawList& list;
        const glm::mat4& worldToClip;
        Vec2 size;
        GraphicsMemory& memory;
        // The innermost mask that things are cut to at present, and how many there are.
        int32_t mask = -1;
        int32_t masks = 0;
        const Program* used = nullptr;
    };
    void ChangeMask(Work& work, int32_t to) const;
    void DrawShape(Work& work, bool add) const;
    void Draw(Work& work, const DrawItem& item, bool asMask) const;

    // A processor goes down every branch of a program for every pixel, so the usual cases have programs of their own.
    Program plain, textured, general;
    int32_t cover, toAlpha, isCovered, isMask, isSampled;
};

} // namespace engine
