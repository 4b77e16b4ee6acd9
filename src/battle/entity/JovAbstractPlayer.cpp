/*
 * Puts an entity together, then stands between the battle and its parts. The first Attach with a
 * body makes the parts; later ones keep them, but renew the figure, the weapon system and the
 * attach points. From then on ticks and events go down to the activity and the targeting, and an
 * event that neither takes is offered to the owned objects. The part accessors throw until the
 * parts exist, so whatever uses them has to wait for that first Attach. Release winds the parts
 * down without destroying them.
 */
#include "battle/entity/JovAbstractPlayer.h"

#include "battle/actor/JovCollider.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/EntityAttachableData.h"
#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/ShotRecords.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/module/JovBuffModule.h"
#include "battle/module/JovEquipmentModule.h"
#include "battle/module/JovPackModule.h"
#include "battle/module/JvoSkillModule.h"
#include "battle/player/JovPlayerAttachPoint.h"
#include "battle/weapon/JovWeaponModule.h"
#include "core/objects/Inventory.h"
#include "engine/scene/Templates.h"
#include "game/commands/JovClientEvent.h"
#include "game/utility/FightMode.h"
#include "view/bars/ActorNameBar.h"

#include <algorithm>

namespace varno {

namespace {

// A part asked for too early ends in an exception that carries its type, not in a null reference.
template<class T> T& Made(const std::unique_ptr<T>& part) {
    if (!part) ThrowNullAccess(typeid(T));
    return *part;
}

} // namespace

JovAbstractPlayer::JovAbstractPlayer() { syncData.reserve({1, 31}, 0); }
// Defined here because the header only declares the types of the parts, and a unique_ptr needs the
// whole type to delete one.
JovAbstractPlayer::~JovAbstractPlayer() = default;

JovAbstractActivity& JovAbstractPlayer::entityActivity() const { return Made(m_entityActivity); }
JovAbstractEntityDataSheet& JovAbstractPlayer::entityData() const { return Made(m_entityDataSheet); }
JovAbstractEntityTargeting& JovAbstractPlayer::entityTargeting() const { return Made(m_entityTargeting); }
JovAbstractAttachPoint& JovAbstractPlayer::entityAttachPoint() const { return Made(m_entityAttachPoint); }
JovAbstractWeaponSystem& JovAbstractPlayer::WeaponModule() const { return Made(m_weaponModule); }
JovBuffModule& JovAbstractPlayer::BuffModule() const { return Made(m_buffModule); }
JvoSkillModule& JovAbstractPlayer::skillModule() const { return Made(m_skillModule); }

bool JovAbstractPlayer::IsWeakPoint(int32_t part) const {
    return std::ranges::count(WeakPoints, static_cast<EBodyPart>(part)) > 0;
}

Ref<GameObject> JovAbstractPlayer::GetCachedTransform() const { return m_cachedTrans; }

// ---- Getting a body

void JovAbstractPlayer::Attach(GameObject* trans, const EntityAttachableData* attachData) {
    if (attachData) entityRid = attachData->rid;
    m_cachedTrans = trans;
    // The old figure goes even when no new body follows. Its handler belongs to it, so that
    // reference is cleared as well.
    if (m_trans) m_trans->Destroy();
    m_trans = nullptr;
    m_entityHandler = nullptr;
    if (!trans) return;

    // The activity stands for all the lasting parts: once it exists, none of them is made again.
    if (!m_entityActivity) {
        CreateModules();
        CreateParts();
        CreateColliders();
    }
    PostAttach();
    InitModules();
    // The new system is built while the old one is still in its place. The old one is then handed
    // to Retire instead of being deleted by the assignment.
    Retire(std::exchange(m_weaponModule, CreateWeaponSystem(attachData)));
    // Has to follow PostAttach, because a person's attach points read the model from the handler
    // that is set there.
    m_entityAttachPoint = CreateEntityAttachPoint();
}

void JovAbstractPlayer::CreateModules() {
    m_buffModule = std::make_unique<JovBuffModule>();
    if (IsVehicle()) {
        m_skillModule = std::make_unique<JovVehicleSkillModule>();
        // A vehicle gets neither equipment nor pack, so those two pointers stay null and are
        // tested wherever they are used.
        return;
    }
    m_equipmentModule = std::make_unique<JovEquipmentModule>();
    m_packModule = std::make_unique<JovPackModule>();
    m_skillModule = std::make_unique<JvoSkillModule>();
}

void JovAbstractPlayer::CreateParts() {
    m_entityWrapper = CreateEntityWrapper();
    m_entityDataSheet = CreateDataSheet();
    m_entityActivity = CreateActivity();
    m_entityTargeting = CreateTargeting();
}

void JovAbstractPlayer::CreateColliders() {
    const Ref<GameObjectInventory> volumes = m_cachedTrans->Get<GameObjectInventory>();
    if (!volumes) return;
    for (size_t i = 0; i < m_colliders.size(); ++i) {
        // The entry's number is also the collider's type: entry 2 becomes type 2. A volume that is
        // missing leaves a null, which SetIsSleep skips.
        m_colliders[i] = volumes->GetComponent<JovCollider>(i, true);
        if (m_colliders[i]) m_colliders[i]->Attach(*this, static_cast<EEntityColliderType>(i));
    }
}

void JovAbstractPlayer::PostAttach() {
    // The figure hangs under the wrapper's object, or directly under the root when the factory
    // made no wrapper.
    GameObject* parent = m_entityWrapper ? &m_entityWrapper->Object() : m_cachedTrans.Get();
    m_trans = Templates::Clone("ActorRoot", {.parent = parent});
    // Without the template there is no figure and the handler stays null, as Attach left it. The
    // entity still works, unseen.
    if (!m_trans) return;
    m_trans->SetName(std::to_string(entityUid));
    m_entityHandler = m_trans->Get<JovEntityHandler>();
    if (m_entityHandler) m_entityHandler->Init(*this);
    if (IsRemotePlayer() && JovUtility::IsTitanMode() && !JovUtility::IsNewbieGuid()) {
        ActorNameBar::CreateTo(*m_trans, entityUid, true);
    }
}

void JovAbstractPlayer::InitModules() {
    if (m_equipmentModule) m_equipmentModule->Init(*this);
    if (m_packModule) m_packModule->Init(*this);
    m_buffModule->Init(*this);
    m_skillModule->Init(*this);
}

std::unique_ptr<JovAbstractWeaponSystem> JovAbstractPlayer::CreateWeaponSystem(const EntityAttachableData*) {
    // By the protocol's numbers: bare hands, two firearms, the melee weapon, grenades.
    constexpr EntityWeaponSlot::Initializer slots[] = {
        {.creator = &EntityWeaponSlot::Create<JovBlockEntityWeaponSlot>},
        {},
        {},
        {.creator = &EntityWeaponSlot::Create<JovBlockEntityWeaponSlot>},
        {.creator = &EntityWeaponSlot::Create<JovFixedEntityWeaponSlot>}};
    auto weapons = std::make_unique<JovWeaponModule>(*this);
    // No entry names a firearm type, so an empty slot answers -1. Slots 1 and 2 have no creator
    // either and become plain ones.
    weapons->Initialize(slots);
    return weapons;
}

std::unique_ptr<JovAbstractAttachPoint> JovAbstractPlayer::CreateEntityAttachPoint() {
    return std::make_unique<JovPlayerAttachPoint>(*this);
}

void JovAbstractPlayer::Release() {
    // The pointers stay set throughout, so the accessors still work afterwards. Each part is
    // tested first because an entity that never had a body has none.
    StopAllActions();
    if (m_weaponModule) m_weaponModule->Release();
    if (m_equipmentModule) m_equipmentModule->Release();
    if (m_packModule) m_packModule->Release();
    if (m_skillModule) m_skillModule->Release();
    if (m_entityDataSheet) m_entityDataSheet->Release();
    if (m_buffModule) m_buffModule->Release();
    if (m_entityActivity) m_entityActivity->Release();
    // Cleared, not released: hits that nobody has read must not outlast the entity's time in the
    // battle.
    if (m_entityTargeting) m_entityTargeting->Clear();
}

// ---- What it passes on

void JovAbstractPlayer::Tick(float deltaTime) {
    // This also keeps an entity without parts from reaching the accessors below, which would
    // throw.
    if (gameState != E_PLAYER_GS_IN_GAME) return;
    entityActivity().Tick(deltaTime);
    entityTargeting().Tick(deltaTime);
}

void JovAbstractPlayer::FrameTick(float deltaTime) {
    if (gameState != E_PLAYER_GS_IN_GAME) return;
    entityActivity().FrameTick(deltaTime);
    entityTargeting().FrameTick(deltaTime);
    BuffModule().FrameTick(deltaTime);
}

bool JovAbstractPlayer::ProcessEvent(JovClientEvent& e) {
    // These two flags are the entity's own. They are settled before any part sees the event, and
    // so need no body.
    if (e.eventID == e_event_entity_mute || e.eventID == e_event_entity_reduce_recoil) {
        (e.eventID == e_event_entity_mute ? m_isMute : m_reduceRecoil) = e.Get(EntityFlagArgs::flag);
        return true;
    }
    // The activity comes first, and whoever takes the event ends the round.
    if (entityActivity().ProcessEvent(e) || entityTargeting().ProcessEvent(e)) return true;
    // By index, since one of them may add or remove another.
    for (size_t i = 0; i < m_OwnedObjects.size(); ++i) {
        if (m_OwnedObjects[i] && m_OwnedObjects[i]->ProcessEvent(e)) return true;
    }
    return false;
}

void JovAbstractPlayer::SaveSnapshot(JovSnapShotData& args) { entityActivity().SaveSnapshot(args); }

void JovAbstractPlayer::AddOwnedObject(IClientTickable& object) {
    // Held once however often it is added, so that no event is offered to it twice.
    if (!ContainsOwnedObject(object)) m_OwnedObjects.emplace_back(&object);
}

void JovAbstractPlayer::RemoveOwnedObject(const IClientTickable& object) { std::erase(m_OwnedObjects, &object); }

bool JovAbstractPlayer::ContainsOwnedObject(const IClientTickable& object) const {
    return std::ranges::any_of(m_OwnedObjects, [&](const Ref<IClientTickable>& each) { return each == &object; });
}

// ---- Sleep

void JovAbstractPlayer::SetInAOI(bool inside) {
    // It would slide all the way from where it was last seen.
    if (inside && !mbInAOI) entityActivity().SetInitalSnapShot(true);
    // Written only after the test above, which needs the old value to tell an arrival from a
    // repeated call.
    mbInAOI = inside;
    SetIsSleep(!inside);
    if (m_trans) m_trans->SetActive(inside);
}

void JovAbstractPlayer::SetIsSleep(bool asleep) {
    // A repeated call changes nothing. A new entity counts as awake, so waking it first does not
    // touch its colliders.
    if (std::exchange(m_isSleep, asleep) == asleep) return;
    for (const Ref<JovCollider>& collider : m_colliders) {
        if (collider) collider->Object().SetActive(!asleep);
    }
    if (m_entityWrapper) m_entityWrapper->OnSleep(asleep);
}

} // namespace varno
