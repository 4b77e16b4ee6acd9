/*
 * Builds what is seen of a player and what can be hit. InitActor runs once from Init, when uid and
 * own are known, and clones the agent's model below this object. It then sorts the model's parts
 * into layers, registers their trigger colliders under his uid and dresses him. The parachute and
 * the swim effect are hung on hidden, and CheckGameState shows them later.
 */
#include "battle/handler/JovEntityHandler.h"

#include "battle/actor/JovAvatarPlayer.h"
#include "battle/actor/JovPlayerInCamera.h"
#include "battle/actor/ParachuteModel.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/ShotRecords.h"
#include "battle/handler/JovAnimEventNotifier.h"
#include "battle/player/JovPlayerManager.h"
#include "core/objects/Inventory.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/object/Layers.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/SphereCollider.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "view/sound/footsteps/CharacterFootsteps.h"

#include "economy_generated.h"

namespace varno {

namespace {

// Changes nothing if the collider has another shape. A radius of 0.5 becomes 0.6, while a capsule
// keeps its height setting.
template<class Shape> void WidenIfRound(Collider& collider) {
    if (auto* round = dynamic_cast<Shape*>(&collider))
        round->SetRadius(round->Radius() * JovEntityHandler::ColliderRate);
}

} // namespace

void JovEntityHandler::InitActor() {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(uid);
    // Without a record there is no agent to look up, so he stays without model, parachute and swim
    // effect.
    if (!record) return Log::Error("Can't Find remote player when loading");
    const Row<fbs::Agent> agent = StaticDataManager::instance().getAgent(record->rid);
    const Row art = agent->Art();
    const Shared<const GameObject> prefab =
        art ? ResourceManager::instance().GetPrefab(TextOf(art->GamePrefab())) : nullptr;
    if (prefab) {
        // The prefab is shared and constant; the clone belongs to this player, so layers and radii
        // can be changed on it.
        actorModel = &prefab->Clone(&Object());
        m_inventory = actorModel->Get<GameObjectInventory>();
        // Walks the model as it is now. What is hung on later is not reached, which is why Dress
        // and HangParachute set layers themselves.
        SortParts();
        actorModel->Add<JovAnimEventNotifier>().Init(uid);
        if (const auto footstep = actorModel->Get<CharacterFootsteps>()) footstep->SetPlayer(*m_player);
        Dress(*record, agent->Gender() == 0);
    }
    if (JovUtility::IsVarnoMode()) HangParachute(*record);
    HangSwimEffect();
    if (const auto shadows = own ? Object().GetBelow<JovPlayerInCamera>() : nullptr) shadows->SetLocal();
}

Ref<GameObject> JovEntityHandler::GetAttachPointFromInventory(EBodyPart part) const {
    // Empty without a model or an inventory on it, so callers need a fallback, as HangParachute
    // has.
    return m_inventory ? m_inventory->Get(part) : nullptr;
}

// The host's own shots and his camera leave out one layer, and with it all of him.
int32_t JovEntityHandler::LayerOf(bool solid) const {
    // For the host the argument makes no difference. For others it separates parts with colliders
    // from those without.
    return Layers::Find(own ? "Player" : solid ? "RemoteCollider" : "RemoteBody");
}

// From the trunk outwards, which is the order in which his hit parts are known.
void JovEntityHandler::SortParts() {
    const int32_t solidLayer = LayerOf(true), otherLayer = LayerOf(false);
    std::vector<GameObject*> parts{actorModel.Get()};
    // The list grows while it is walked, which gives the trunk first, then its children, then
    // theirs. It goes by index because the insert below may move the storage and would invalidate
    // iterators.
    for (size_t i = 0; i < parts.size(); ++i) {
        GameObject& part = *parts[i];
        const std::vector<Ref<Collider>> colliders = part.GetAll<Collider>();
        for (const Ref<Collider>& collider : colliders) {
            // Only triggers are hit parts. Other colliders are neither widened nor registered,
            // though they still put their part on the solid layer below.
            if (!collider->Trigger()) continue;
            if (JovUtility::IsTitanMode()) {
                WidenIfRound<CapsuleCollider>(*collider);
                WidenIfRound<SphereCollider>(*collider);
            }
            JovPlayerManager::instance().RegisterCollide(collider, uid);
        }
        part.SetLayer(colliders.empty() ? otherLayer : solidLayer);
        parts.insert(parts.end(), part.Children().begin(), part.Children().end());
    }
}

void JovEntityHandler::Dress(const RemoteFightPlayerPM& record, bool male) {
    const Ref<JovAvatarPlayer> avatar = actorModel->Get<JovAvatarPlayer>();
    // A model without this component stays as the prefab made it.
    if (!avatar) return;
    for (const Ref<GameObject>& worn : {avatar->Wear(JovAvatarPlayer::E_HAT, record.hatRId, male),
                                        avatar->Wear(JovAvatarPlayer::E_BACKPACK, record.backpackRId, male)}) {
        // Either piece may be missing, so each is tested on its own.
        if (worn) worn->SetLayer(LayerOf(false), true);
    }
}

void JovEntityHandler::HangParachute(const RemoteFightPlayerPM& record) {
    const Ref<ParachuteModel> parachute =
        ParachuteFactory().CreateParachute(record.parachuteBaseRId, record.parachuteRId);
    if (!parachute) return;
    m_parachuteObj = &parachute->Object();
    m_parachuteObj->SetActive(false);
    const Ref<GameObject> root = GetAttachPointFromInventory(EBodyPart::ParachuteRoot);
    // Without the slot it hangs on this object itself, and the position and angles set below then
    // count from there.
    m_parachuteObj->SetParent(root ? root.Get() : &Object(), false);
    m_parachuteObj->SetLocalPosition(Vec3(0));
    m_parachuteObj->SetLocalEuler({0, 90, 0});
    // Puts the host's parachute on his own layer with the rest of him; for other players the
    // prefab's layers stay.
    if (own) m_parachuteObj->SetLayer(LayerOf(false), true);
}

// Under the root it follows him, sleeps with him and goes with him.
void JovEntityHandler::HangSwimEffect() {
    const Shared<const GameObject> splash = ResourceManager::instance().GetPrefab("Exporter/Common/Effect/Swim");
    if (!splash) return;
    // Starts hidden, because CheckGameState switches it only when his state changes.
    m_swimWaterEffectObj = &splash->Clone({.parent = &Object(), .hidden = true});
    m_swimWaterEffectObj->SetLocalPosition(Up);
}

} // namespace varno
