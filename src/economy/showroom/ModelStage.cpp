/*
 * Gives a model its own camera and lets it be turned. Init builds the camera and the rotation,
 * Show swaps the model under that camera, and the camera is switched on and off with the widget.
 */
#include "economy/showroom/ModelStage.h"

#include "core/objects/MonoExtension.h"
#include "economy/showroom/Stand.h"
#include "engine/physics/BoxCollider.h"
#include "engine/ui/Rectangle.h"
#include "ui/UIWindow.h"
#include "ui/motion/ModelRotate.h"

namespace varno {

DESCRIBE(ModelStage, UIComponent) {}

bool ModelStage::Init() {
    cameraHero = mShowCharacter.CreateCamera(camera);
    if (!camera) return false;
    // Out of every scene's sight, and not below the canvas, whose scale changes with the screen.
    cameraHero->SetLocalPosition({0, -1000, 2000});
    cameraHero->SetActive(Shown());
    const Ref<Rectangle> place = Object().Get<Rectangle>();
    const Vec2 corner = place->AnchorMin(), size = place->AnchorMax() - corner;
    // Anchors from (0.25, 0.1) to (0.75, 0.9) give a viewport at (0.25, 0.1) that is 0.5 wide and
    // 0.8 high.
    camera->viewport = {corner.x, corner.y, size.x, size.y};
    modelRotate = &camera->Object().Add<ModelRotate>();
    modelRotate->SetColliderType(Class::Of<BoxCollider>(), camera);
    return true;
}

void ModelStage::Show(const Shared<const GameObject>& look, float scale) {
    if (model) model->Destroy();
    model = nullptr;
    if (!look) return;
    // Read again at each Show, to pick up the window's present depth.
    camera->depth = m_window->GetCamera()->depth + 1;
    model = &look->Clone(cameraHero.Get());
    model->SetLocalScale(Vec3(scale));
    // The divisions cancel the scale just set, which must not be 0: at scale 2, 0.5 and 1 come to
    // 1 and 2.
    GiveGrip(*model, 1 / scale, 2 / scale);
}

void ModelStage::OnShown() { SetActiveSafely(cameraHero, true); }

void ModelStage::OnHidden() { SetActiveSafely(cameraHero, false); }

void ModelStage::OnFrame() {
    // It stays unset when Init gives up for want of a camera.
    if (modelRotate) modelRotate->UpdateModel();
}

void ModelStage::Close() {
    mShowCharacter.Destroy();
    if (cameraHero) cameraHero->Destroy();
    UIComponent::Close();
}

} // namespace varno
