/*
 * Shows pilots, titans and parachutes on three turntables of a rig that is cloned from a prefab on
 * first use in the lobby. The static calls that show a model check Instance() first, which is none
 * outside the lobby, and then hand the model to Show(), which hides the other two turntables.
 * Pilots and titans are made once for each rid and kept in two maps outside the component, so
 * OnDestroyed has to empty them.
 */
#include "economy/showroom/ShopDisplayCamera.h"

#include "battle/actor/JovAvatarPlayer.h"
#include "battle/actor/ParachuteModel.h"
#include "core/objects/Inventory.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "economy/showroom/ShopDisplay.h"
#include "economy/showroom/TitanShowComponent.h"
#include "game/states/GameManager.h"
#include "lobby/shell/LobbyState.h"
#include "lobby/team/TeamMateContainer.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/motion/ShowCharacter.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <functional>

namespace varno {

DESCRIBE(ShopDisplayCamera, Component) {}

namespace {

Ref<ShopDisplayCamera> thePreview;
OrderedMap<int32_t, Ref<JovAvatarPlayer>> heroObjDic;
OrderedMap<int32_t, Ref<TitanShowComponent>> titanObjDic;

// Shows the model of this rid and hides all others. `prepare` is for one that is new.
template<class T> Ref<T> ShowOnly(OrderedMap<int32_t, Ref<T>>& made, int32_t rid, auto prepare) {
    // Indexing adds an empty entry for a new rid. If CreateObject has no model, the entry stays
    // empty, what was visible stays visible, and the next call tries again. The loop below skips
    // such entries.
    if (!made[rid]) {
        const Shared<const GameObject> look = ShowCharacter().CreateObject(rid);
        if (!look) return {};
        made[rid] = look->Clone().template GetOrAdd<T>();
        prepare(*made[rid]);
    }
    for (const auto& [each, model] : made) {
        if (model) model->Object().SetActive(each == rid);
    }
    return made[rid];
}

void Dress(JovAvatarPlayer& hero, int32_t agentRid, int32_t hatRid, int32_t backpackRid) {
    const bool isMale = TeamMateContainer::GetAgentGender(agentRid);
    hero.Wear(JovAvatarPlayer::E_HAT, hatRid, isMale);
    hero.Wear(JovAvatarPlayer::E_BACKPACK, backpackRid, isMale);
}

bool IsInLobbyState() {
    return GameManager::HasInstance() && dynamic_cast<LobbyState*>(GameManager::instance().stateMachine.currentState());
}

} // namespace

Ref<ShopDisplayCamera> ShopDisplayCamera::Instance() {
    if (!IsInLobbyState()) return {};
    if (thePreview) return thePreview;
    const Shared<const GameObject> rig = ResourceManager::instance().GetPrefab(cameraPath);
    if (!rig) return {};
    // Set before Initialize(), which calls SetObj and SetActive. Those come back here through
    // Instance(), and with thePreview still empty they would clone rig after rig without end.
    thePreview = &rig->Clone().Add<ShopDisplayCamera>();
    thePreview->Initialize();
    return thePreview;
}

void ShopDisplayCamera::Initialize() {
    for (const ERoot root : {ParachuteRoot, CharactorRoot, RobotRoot}) {
        // An ERoot is both the slot in the rig's inventory and the index in displays, so the
        // enum's order must match the prefab. Only the parachute may be pitched; yaw is free on
        // all three.
        displays[root] = Object().Get<GameObjectInventory>()->AddComponent<ShopDisplay>(root);
        displays[root]->Init(root != ParachuteRoot, false);
    }
    parachuteModel = ParachuteFactory().CreateParachute(0, 0);
    if (parachuteModel) displays[ParachuteRoot]->SetObj(&parachuteModel->Object());
    SetObj(Models().PlayerPM()->equipAgent);
    // Show() hides the other turntables, so the titan, coming last, is what stands there when the
    // preview is first switched on.
    SetTitanObj(StaticDataManager::instance().GetGameConfig()->DefaultTitan());
    SetActive(false);
}

void ShopDisplayCamera::OnDestroyed() {
    heroObjDic.Clear();
    titanObjDic.Clear();
}

template<class Call> void ShopDisplayCamera::EachDisplay(Call call) {
    if (!Instance()) return;
    for (const Ref<ShopDisplay>& display : thePreview->displays) std::invoke(call, *display);
}

void ShopDisplayCamera::SetActive(bool shown) {
    EachDisplay(&ShopDisplay::ResetModel);
    if (thePreview) thePreview->Object().SetActive(shown);
}

void ShopDisplayCamera::Show(GameObject& model, ERoot kind) {
    for (const Ref<ShopDisplay>& display : displays) {
        if (display != displays[kind]) display->Hide();
    }
    displays[kind]->SetObj(&model);
    // curShowType is empty at first, so the first model counts as a change too. A parachute after
    // a titan is reset, a parachute after a parachute is not.
    if (std::exchange(curShowType, kind) != kind) displays[kind]->ResetModel();
}

Ref<JovAvatarPlayer> ShopDisplayCamera::GetHero(int32_t agentRid) {
    if (!Instance()) return {};
    // The player's own hat and backpack go on only when the model is made. A pilot made earlier
    // keeps what it wore last.
    return ShowOnly(heroObjDic, agentRid, [agentRid](JovAvatarPlayer& hero) {
        Dress(hero, agentRid, Models().PlayerPM()->equipHat, Models().PlayerPM()->equipBackpack);
    });
}

Ref<JovAvatarPlayer> ShopDisplayCamera::SetObj(int32_t agentRid) {
    const Ref<JovAvatarPlayer> hero = GetHero(agentRid);
    if (!hero) return {};
    thePreview->Show(hero->Object(), CharactorRoot);
    thePreview->displays[CharactorRoot]->ResetModel();
    return hero;
}

void ShopDisplayCamera::SetObj(int32_t agentRid, int32_t hatRid, int32_t backpackRid) {
    if (const Ref<JovAvatarPlayer> hero = SetObj(agentRid)) Dress(*hero, agentRid, hatRid, backpackRid);
}

void ShopDisplayCamera::SetAvatar(int32_t rid, bool isMale) {
    const Ref<JovAvatarPlayer> own = GetHero(Models().PlayerPM()->equipAgent);
    if (!own) return;
    const StaticDataManager& data = StaticDataManager::instance();
    if (data.getHatInfo(rid) || data.getBackPackInfo(rid)) {
        const auto type = data.getHatInfo(rid) ? JovAvatarPlayer::E_HAT : JovAvatarPlayer::E_BACKPACK;
        own->Wear(type, rid, isMale);
        // This covers the pilots made so far. One made later is dressed from PlayerPM instead.
        for (const auto& [agentRid, hero] : heroObjDic) {
            if (hero) hero->Wear(type, rid, TeamMateContainer::GetAgentGender(agentRid));
        }
    }
    thePreview->Show(own->Object(), CharactorRoot);
}

void ShopDisplayCamera::SetRotate(float degrees) {
    const Ref<JovAvatarPlayer> own = GetHero(Models().PlayerPM()->equipAgent);
    if (!own) return;
    // The reset comes first, so the angle below is the last thing set on the pilot. Show() is not
    // called, so a titan on display stays there.
    thePreview->displays[CharactorRoot]->ResetModel();
    own->Object().SetLocalEuler({0, degrees, 0});
}

void ShopDisplayCamera::SetParachute(int32_t baseRid, int32_t decalRid) {
    if (!Instance() || !thePreview->parachuteModel) return;
    thePreview->parachuteModel->SetParachute(baseRid, decalRid);
    thePreview->Show(thePreview->parachuteModel->Object(), ParachuteRoot);
}

void ShopDisplayCamera::SetTitanObj(int32_t titanRid) {
    // 0 is sorted out before Instance(), so it does not build a rig. GetTitan does not ask for the
    // lobby itself, so that is done here.
    const Ref<TitanShowComponent> titan = titanRid != 0 && Instance() ? GetTitan(titanRid) : nullptr;
    if (!titan) return;
    thePreview->Show(titan->Object(), RobotRoot);
    thePreview->displays[RobotRoot]->ResetModel();
}

Ref<TitanShowComponent> ShopDisplayCamera::GetTitan(int32_t titanRid) {
    return ShowOnly(titanObjDic, titanRid, [](TitanShowComponent&) {});
}

Ref<TitanShowComponent> ShopDisplayCamera::GetTitanNotUseDic(int32_t titanRid) {
    // Find is used because indexing would leave an empty entry for a titan that was only asked
    // about.
    const Ref<TitanShowComponent>* titan = titanObjDic.Find(titanRid);
    return titan ? *titan : nullptr;
}

void ShopDisplayCamera::HandleDown() { EachDisplay(&ShopDisplay::StopMoving); }

void ShopDisplayCamera::Input(Vec2 delta) {
    EachDisplay([delta](ShopDisplay& display) { display.Input(delta); });
}

void ShopDisplayCamera::HandleUp() { EachDisplay(&ShopDisplay::StartMoving); }

} // namespace varno
