#include "economy/loadout/widgets/TFAgentFaceComponent.h"

#include "core/objects/MonoExtension.h"
#include "economy/showroom/Stand.h"
#include "engine/physics/BoxCollider.h"
#include "ui/MonoExtension.h"

namespace varno {

DESCRIBE(TFAgentFaceComponent, UIComponent) {}

void TFAgentFaceComponent::InitCameraModel() {
    Ref<Camera> camera;
    cameraHero = mShowCharacter.CreateCamera(camera);
    if (!camera) return;
    // Out of the hangar's sight, and not below the canvas, whose scale changes with the screen.
    cameraHero->SetLocalPosition({0, 0, 2000});
    cameraHero->SetActive(Shown());
    camera->viewport = {0.79f, 0.15f, 1, 1};
    camera->depth = 9;
    camera->fieldOfView = 37.8f;
    modelRotate = &camera->Object().Add<ModelRotate>();
    modelRotate->SetColliderType(Class::Of<BoxCollider>(), camera);
}

void TFAgentFaceComponent::Refress(const TFPolit& pilot) {
    Widget<LocalizationText>(EWidget::Title)->SetId(pilot.title);
    if (!cameraHero) return SetSpriteSafely(OptionalWidget<Image>(EWidget::FaceSp), pilot.sprite());
    const Ref<GameObject> before = std::exchange(agentModel, GetAgent(pilot.rid));
    if (before != agentModel) SetActiveSafely(before, false);
    SetActiveSafely(agentModel, true);
}

Ref<GameObject> TFAgentFaceComponent::GetAgent(int32_t rid) {
    Ref<GameObject>& model = dicAgent[rid];
    if (model) return model;
    const Shared<const GameObject> look = mShowCharacter.CreateObject(rid);
    if (!look) return {};
    model = &look->Clone(cameraHero.Get());
    GiveGrip(*model, 1, 2);
    return model;
}

void TFAgentFaceComponent::OnShown() { SetActiveSafely(cameraHero, true); }

void TFAgentFaceComponent::OnHidden() { SetActiveSafely(cameraHero, false); }

void TFAgentFaceComponent::OnFrame() {
    if (modelRotate) modelRotate->UpdateModel();
}

void TFAgentFaceComponent::Close() {
    mShowCharacter.Destroy();
    dicAgent.clear();
    if (cameraHero) cameraHero->Destroy();
    UIComponent::Close();
}

} // namespace varno
