#pragma once

// Lights the rim of a figure: pulsing while a buff lasts, and red for an enemy in a titan match.

#include "battle/actor/MatLerper.h"
#include "engine/object/GameObject.h"

namespace engine {
class Renderer;
}

namespace varno {

class JovEffectBodyPart final : public Component {
public:
    std::vector<Ref<Renderer>> mBodyParts;
    std::vector<JovEffectArgs> mEffectArgs;

    // By its place among the arguments.
    void Play(int32_t i);
    // An enemy is red again afterwards.
    void StopAll();
    void SetColor(Color c);
    void SetTitanEnemy();

    void OnCreated() override;
    void OnFrame() override;

private:
    std::vector<Shared<Material>> mBodyMats;
    std::vector<MatLerper> mMatLerpers;
    bool isTitanEnemy = false;
};

} // namespace varno
