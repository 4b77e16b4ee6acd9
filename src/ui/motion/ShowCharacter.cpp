/*
 * Finds the models of pilots and titans by id and keeps them until Destroy, and makes the camera
 * that shows them. The camera gets a tag, by which EnableUIShowCamera finds it without knowing the
 * ShowCharacter that made it.
 */
#include "ui/motion/ShowCharacter.h"

#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/object/Objects.h"

#include "economy_generated.h"
#include "titan_generated.h"

namespace varno {

namespace {

constexpr const char* cameraTag = "UIShowRoot";

std::string_view ShowPrefabOf(int32_t heroId) {
    const Row<fbs::Agent> pilot = StaticDataManager::instance().getAgent(heroId);
    // A pilot's own art goes first; an id without it is looked up among the titans.
    if (const Row art = pilot->Art()) return TextOf(art->ShowPrefab());
    return TextOf(Row(StaticDataManager::instance().getTitanInfo(heroId)->Res())->ShowPrefab());
}

} // namespace

Shared<const GameObject> ShowCharacter::CreateObject(int32_t heroId) {
    if (const auto known = heroObjDic.find(heroId); known != heroObjDic.end()) return known->second;
    const std::string_view path = ShowPrefabOf(heroId);
    if (path.empty()) return {};
    // Whatever GetPrefab returns is kept, even nothing, and returned the next time. An id without
    // a path isn't kept and is looked up again.
    return heroObjDic[heroId] = ResourceManager::instance().GetPrefab(path);
}

Ref<GameObject> ShowCharacter::CreateCamera(Ref<Camera>& cameraParam) {
    if (mCamera) mCamera->Destroy();
    // Cleared before the rig is fetched, so that neither reference still names the old camera if
    // there is no rig.
    mCamera = cameraParam = nullptr;
    const Shared<const GameObject> rig = ResourceManager::instance().GetPrefab(msCharacterShowCameraRoot);
    if (!rig) return {};
    GameObject& made = rig->Clone();
    mCamera = cameraParam = made.GetBelow<Camera>();
    if (mCamera) mCamera->Object().SetTag(cameraTag);
    return &made;
}

void ShowCharacter::Show(bool bShow) {
    if (mCamera) mCamera->SetEnabled(bShow);
}

void ShowCharacter::Destroy() {
    heroObjDic.clear();
    if (mCamera) mCamera->Destroy();
    mCamera = nullptr;
}

void ShowCharacter::EnableUIShowCamera(bool able) {
    for (const Ref<Camera>& camera : Objects::FindAll<Camera>()) {
        if (camera->Object().Tag() == cameraTag) return camera->SetEnabled(able);
    }
}

} // namespace varno
