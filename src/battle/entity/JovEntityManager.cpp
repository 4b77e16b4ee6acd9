/*
 * Keeps the entities in one map by uid, whose unique pointers own them, while callers get Refs.
 * Spawning clones a body, ties it to the entity, registers the entity and then sends it its spawn
 * event. Removal lets the entity clean up, unties the body, destroys it and drops the entry. The
 * two ticks skip sleepers, but events reach them as well.
 */
#include "battle/entity/JovEntityManager.h"

#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

Ref<JovAbstractPlayer> JovEntityManager::Spawn(std::unique_ptr<JovAbstractPlayer> made, std::string_view resPath,
                                               int32_t entityID, Vec3 pos, Vec3 viewDir,
                                               const EntityAttachableData* attachData) {
    // Looked up before anything is registered, so a missing template leaves the map as it was.
    const Shared<const GameObject> original = ResourceManager::instance().GetPrefab(resPath);
    if (!original) {
        Log::Error("the body '{}' is missing", resPath);
        return {};
    }
    GameObject& body = original->Clone({.position = pos, .rotation = LookRotation(viewDir)});

    const Ref<JovAbstractPlayer> entity = made.get();
    entity->entityUid = entityID;
    entity->Attach(&body, attachData);
    // By now the entity has its uid and its body, and it enters the map before the spawn event
    // below, so whatever handles that event can already find it with GetEntity.
    m_entities.Add(entityID, std::move(made));

    const Lent<JovClientEvent> spawned = JovClientEvent::New(e_event_entity_spawn);
    spawned->Set(EntitySpawnArgs::pos, pos);
    spawned->Set(EntitySpawnArgs::rot, body.Rotation());
    entity->ProcessEvent(*spawned);
    return entity;
}

void JovEntityManager::RemoveEntity(int32_t entityUid) {
    const Ref<JovAbstractPlayer> entity = GetEntity(entityUid);
    if (!entity) return;
    // Held here because the entity is parted from its body below, before the body is destroyed.
    const Ref<GameObject> body = entity->cachedTrans();
    entity->PreDestory();
    entity->Release();
    entity->Attach(nullptr, nullptr);
    if (body) body->Destroy();
    Retire(std::move(m_entities.At(entityUid)));
    m_entities.Remove(entityUid);
}

void JovEntityManager::RemoveAllEntities() {
    for (const auto& [uid, entity] : m_entities) RemoveEntity(uid);
}

Ref<JovAbstractPlayer> JovEntityManager::GetEntity(int32_t entityUid) const {
    const std::unique_ptr<JovAbstractPlayer>* entity = m_entities.Find(entityUid);
    return entity ? entity->get() : nullptr;
}

void JovEntityManager::GetEntities(OwnerEntityFilterCallback cb, JovAbstractPlayer* owner,
                                   std::vector<Ref<JovAbstractPlayer>>& container) const {
    // Without a filter the caller's list stays as it was; it is not even cleared.
    if (!cb) return;
    container.clear();
    for (const auto& [uid, entity] : m_entities) {
        if (cb(*entity, owner)) container.emplace_back(entity.get());
    }
}

void JovEntityManager::Tick(float deltaTime) {
    for (const auto& [uid, entity] : m_entities) {
        if (!entity->isSleep()) entity->Tick(deltaTime);
    }
}

void JovEntityManager::FrameTick(float deltaTime) {
    for (const auto& [uid, entity] : m_entities) {
        if (!entity->isSleep()) entity->FrameTick(deltaTime);
    }
}

void JovEntityManager::ProcessEvent(JovClientEvent& e) {
    for (const auto& [uid, entity] : m_entities) entity->ProcessEvent(e);
}

} // namespace varno
