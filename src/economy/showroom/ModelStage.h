#pragma once

// A widget that shows one model between its anchors, to be turned with a finger. It is a child of its window, and its
// camera draws right after that window's: only the windows of later cameras can lie over the model.
//
//     stage = AddWidget<ModelStage>(EWidget::Model);
//     stage->Show(stage->LookOf(pilotRid));

#include "ui/UIComponent.h"
#include "ui/motion/ShowCharacter.h"

namespace varno {

class ModelRotate;

class ModelStage final : public UIComponent {
public:
    // Of a pilot or a titan. None when there is none.
    Shared<const GameObject> LookOf(int32_t rid) { return mShowCharacter.CreateObject(rid); }
    // In place of the one before; none leaves the stage empty. Something of a pilot's height fills it.
    void Show(const Shared<const GameObject>& look, float scale = 1);

    void OnShown() override;
    void OnHidden() override;
    void OnFrame() override;
    void Close() override;

private:
    bool Init() override;

    ShowCharacter mShowCharacter;
    Ref<GameObject> cameraHero;
    Ref<Camera> camera;
    Ref<ModelRotate> modelRotate;
    Ref<GameObject> model;
};

} // namespace varno
