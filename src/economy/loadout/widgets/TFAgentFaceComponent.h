#pragma once

// A pilot's name, with his portrait or with a model of him that the player can turn.

#include "economy/loadout/items/TFPolit.h"
#include "ui/UIBase.h"
#include "ui/motion/ModelRotate.h"
#include "ui/motion/ShowCharacter.h"

#include <unordered_map>

namespace varno {

class TFAgentFaceComponent final : public UIBase<TFAgentFaceComponent> {
public:
    enum class EWidget { Title, FaceSp };

    // From now on it shows models, at the right edge of the screen and in front of what the base camera draws.
    void InitCameraModel();
    using UIBase::Refress;
    void Refress(const TFPolit& pilot);

    void Close() override;
    void OnShown() override;
    void OnHidden() override;
    void OnFrame() override;

private:
    Ref<GameObject> GetAgent(int32_t rid);

    ShowCharacter mShowCharacter;
    // Camera and models. None while it shows portraits.
    Ref<GameObject> cameraHero;
    Ref<ModelRotate> modelRotate;
    Ref<GameObject> agentModel;
    std::unordered_map<int32_t, Ref<GameObject>> dicAgent;
};

} // namespace varno
