#pragma once

// The picture of a frame: the scene through every enabled camera, each with its canvases, and in front of all that the
// canvases that lie on the screen itself. It is as large as TheScreen() says, whatever it is shown in.

#include "engine/picture/BloomPainter.h"
#include "engine/picture/CanvasPainter.h"
#include "engine/picture/ColliderPainter.h"
#include "engine/picture/ScenePainter.h"
#include "engine/platform/Screen.h"

#include <string>

namespace engine {

class Picture : public Trackable {
public:
    // Needs an open Display for as long as it lives.
    Picture();
    ~Picture();

    // Smooth edges take a processor several times as long: where there is no graphics card, only pictures to keep have
    // them. In passing ones, new land may be coarse for a moment.
    enum class Use { Passing, Kept };
    void Draw(Use use = Use::Passing);

    // Stretched over the whole window.
    void CopyToWindow(Screen::Size window) const;
    Texture Read() const;
    // As a PNG file; false, and a log line, when that can't be written.
    bool Save(const std::string& file) const;

    // How many meshes and textures had to be handed to the graphics card so far.
    int32_t Uploads() const { return memory.Uploads(); }

private:
    // Somewhere to draw to: with smooth edges, or else with colours that can be read, as a texture too.
    struct Target {
        uint32_t id = 0;
        uint32_t color = 0;
        uint32_t depth = 0;
        uint32_t texture = 0;
    };
    static Target MakeTarget(Screen::Size size, int32_t samples);
    static void Delete(Target& target);
    void Prepare(Screen::Size newSize, int32_t newSamples);

    void Rehearse();
    void DrawCamera(const Camera& camera, Use use);
    void DrawBloom(const Camera& camera, float strength);
    void Finish();
    void DrawCanvases(const Camera* camera, const glm::mat4& worldToClip, Vec2 viewport);

    GraphicsMemory memory;
    ScenePainter scenePainter;
    std::optional<ColliderPainter> colliderPainter;
    std::optional<BloomPainter> bloomPainter;
    CanvasPainter canvasPainter;
    Screen::Size size{};
    int32_t samples = 0;
    int32_t mostSamples = 0;
    bool drawnByProcessor = false;
    bool rehearsed = false;
    Target drawn, finished;
};

} // namespace engine
