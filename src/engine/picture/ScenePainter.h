#pragma once

// Draws what a camera sees of the world. Light and haze are found at the corners only: that is all a flat face needs,
// and a processor without a graphics card can keep up with it.

#include "engine/picture/GraphicsMemory.h"
#include "engine/picture/SceneList.h"
#include "engine/picture/Shader.h"

namespace engine {

class ScenePainter {
public:
    ScenePainter();
    // Wants an empty stencil buffer, and leaves it so. For `complete` see SceneList.h.
    void Draw(const Camera& camera, GraphicsMemory& memory, bool complete);
    // Draws nothing, in every way in which something may be drawn later (see Picture::Rehearse).
    void Rehearse(GraphicsMemory& memory);

private:
    struct Program {
        Program(const std::string& vertices, const char* pixels);
        Shader shader;
        int32_t toClip, toSun, sun, ambient, haze, hazeEnd, places, tint, rim, share, bloom;
    };
    void DrawPieces(GraphicsMemory& memory);
    void SetLightAndHaze(const Camera& camera);
    void DrawFacets(const SceneList::Piece& piece, GraphicsMemory& memory);
    void DrawQuads(const SceneList::Piece& piece, GraphicsMemory& memory);
    void Use(const Program& program);

    Program rigid, boned, thin, plainQuads, texturedQuads;
    const Program* used = nullptr;
    SceneList list;
};

} // namespace engine
