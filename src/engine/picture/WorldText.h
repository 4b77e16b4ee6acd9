#pragma once

#include "engine/model/Palette.h"
#include "engine/picture/Renderer.h"
#include "engine/ui/Mesh.h"

namespace engine {

// One line of text that stands in the world: along its object's x, with its middle on the object, read from -z.
class WorldText : public Renderer {
public:
    std::string text;
    Paint color;
    // In metres.
    float fontSize = 0.25f;
    // A dark copy behind the letters keeps them readable before the sky.
    bool shadowed = true;

    void Show(SceneList& list) override;

private:
    float Width() const;
    void AddLetters(Mesh& to, Vec2 pen, Color ink) const;
};

} // namespace engine
