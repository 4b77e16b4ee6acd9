#pragma once

// The base of all that is seen in the world. While it is shown, every camera that sees its layer asks it what there is
// to draw (see SceneList.h); without a picture nobody asks.

#include "engine/object/GameObject.h"
#include "engine/picture/Material.h"

namespace engine {

class SceneList;
class Shadows;

class Renderer : public Component {
public:
    // The one that it shares with its template and with whoever else was given it; may be none.
    const Shared<Material>& SharedMaterial() const { return shared; }
    // Takes the place of its own one too.
    void SetMaterial(Shared<Material> to);
    // A copy for it alone, made when first asked for.
    const Shared<Material>& OwnMaterial();
    const Material& ShownMaterial() const;

    // On the terrain, if it is part of the landscape.
    bool castsShadows = true;

    virtual void Show(SceneList& list) = 0;
    virtual void Cast(Shadows& shadows) const {}

    void OnShown() override;
    void OnHidden() override;
    // Those that are shown, in no order. For walks during which none comes or goes.
    static std::span<Renderer* const> All();

private:
    Shared<Material> shared, own;
    size_t place = 0;
};

} // namespace engine
