#pragma once

// Owns the entities of a battle, by their uid. It builds, ticks and removes them; who takes part is the business of the
// JovPlayerManager.
//
//     JovEntityManager::instance().SpawnEX<JovRemotePlayer>(path, uid, position, Forward, &attachData);

#include "battle/entity/JovAbstractPlayer.h"
#include "core/Singleton.h"

#include <string_view>

namespace varno {

class JovEntityManager final : public Singleton<JovEntityManager> {
public:
    using OwnerEntityFilterCallback = bool (*)(JovAbstractPlayer& ent, JovAbstractPlayer* owner);

    // With a copy of that template for its body; none when there is no such template. For a uid that is taken, the
    // entity that has it, of whatever class.
    template<class T> Ref<JovAbstractPlayer> SpawnEX(std::string_view resPath, int32_t entityID, Vec3 pos, Vec3 viewDir,
                                                     const EntityAttachableData* attachData = nullptr) {
        if (m_entities.Contains(entityID)) return GetEntity(entityID);
        return Spawn(std::make_unique<T>(), resPath, entityID, pos, viewDir, attachData);
    }
    // Their bodies go with them.
    void RemoveEntity(int32_t entityUid);
    void RemoveAllEntities();

    Ref<JovAbstractPlayer> GetEntity(int32_t entityUid) const;
    // Fills the list anew.
    void GetEntities(OwnerEntityFilterCallback cb, JovAbstractPlayer* owner,
                     std::vector<Ref<JovAbstractPlayer>>& container) const;
    size_t Count() const { return m_entities.Count(); }

    // Of those that are awake.
    void Tick(float deltaTime);
    void FrameTick(float deltaTime);
    // To all. The event stays the sender's.
    void ProcessEvent(JovClientEvent& e);

private:
    Ref<JovAbstractPlayer> Spawn(std::unique_ptr<JovAbstractPlayer> entity, std::string_view resPath, int32_t entityID,
                                 Vec3 pos, Vec3 viewDir, const EntityAttachableData* attachData);

    OrderedMap<int32_t, std::unique_ptr<JovAbstractPlayer>> m_entities;
};

} // namespace varno
