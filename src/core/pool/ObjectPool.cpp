/*
 * Lends copies of templates and takes them back. m_copies records each copy under its own id, with
 * its template's id and whether it is lent; m_GameObjectPool holds the free ones under the
 * template's id. Instantiate and Reserve both go through HandOut, which marks a copy as lent, and
 * Destroy accepts only copies so marked. ReleaseAll empties both tables.
 */
#include "core/pool/ObjectPool.h"

#include "engine/base/Faults.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(ObjectPool, Component) {}

namespace {
// Whoever has a copy may have destroyed it, or what it hung under.
bool Usable(const Ref<GameObject>& copy) { return copy && !copy->Doomed(); }
} // namespace

GameObject& ObjectPool::Instantiate(const GameObject& original, Vec3 position, Quat rotation, GameObject* parent) {
    ObjectPool& pool = instance();
    FreeCopies& free = pool.m_GameObjectPool[original.InstanceId()];
    Ref<GameObject> copy;
    // Takes from the back and drops the unusable copies it meets there, so it ends with a usable
    // one or an empty list, and then a clone is made.
    while (!copy && !free.empty()) {
        if (Usable(free.back())) copy = free.back();
        free.pop_back();
    }
    return pool.HandOut(original, copy ? *copy : original.Clone({.hidden = true}), position, rotation, parent);
}

GameObject& ObjectPool::HandOut(const GameObject& original, GameObject& copy, Vec3 position, Quat rotation,
                                GameObject* parent) {
    m_copies[copy.InstanceId()] = {&copy, original.InstanceId(), true};
    copy.SetPosition(position);
    copy.SetRotation(rotation);
    copy.SetLocalScale(original.LocalScale());
    copy.SetParent(parent);
    // One that comes from under the pool would go on surviving scene loads with it.
    if (!parent) copy.MoveToScene(Objects::RunningScene());
    copy.SetActive(true);
    return copy;
}

void ObjectPool::Destroy(GameObject& object) {
    ObjectPool& pool = instance();
    Copy* copy = pool.FindHandedOut(object);
    if (!copy) {
        Faults::Report("Unable to pool {} (instance {}): ObjectPool::Instantiate did not hand it out. Time: {}",
                       object.Name(), object.InstanceId(), Time::Now());
        return;
    }
    // With the mark gone, a second Destroy of the same copy ends in the report above instead of
    // listing it as free twice.
    copy->handedOut = false;
    object.SetActive(false);
    object.SetParent(&pool.Object());
    object.SetLocalScale(Vec3(1));
    pool.m_GameObjectPool[copy->original].push_back(&object);
}

void ObjectPool::Reserve(const GameObject& original, int32_t count) {
    ObjectPool& pool = instance();
    FreeCopies& free = pool.m_GameObjectPool[original.InstanceId()];
    std::erase_if(free, [](const Ref<GameObject>& copy) { return !Usable(copy); });
    // With a count of 5 and 2 usable copies free, 3 are made; with 5 or more free, none.
    for (int32_t missing = count - static_cast<int32_t>(free.size()); missing > 0; --missing) {
        // Switched on once, so that nothing is left to be done for the first time in battle.
        Destroy(pool.HandOut(original, original.Clone({.hidden = true}), {}, {}, &pool.Object()));
    }
}

void ObjectPool::ReleaseAll() {
    ObjectPool& pool = instance();
    pool.m_GameObjectPool.Clear();
    constexpr float delay = 5;
    // The exchange empties m_copies at once, not after the delay: a copy given back in the
    // meantime is unknown here and only reported, and the callback destroys it.
    pool.CallLater(delay, [copies = std::exchange(pool.m_copies, {})] {
        for (const auto& [id, copy] : copies) {
            if (copy.object) copy.object->Destroy();
        }
    });
}

ObjectPool::Copy* ObjectPool::FindHandedOut(const GameObject& object) {
    Copy* copy = m_copies.Find(object.InstanceId());
    return copy && copy->handedOut ? copy : nullptr;
}

bool ObjectPool::SpawnedWithPool(const GameObject& object) { return instance().FindHandedOut(object) != nullptr; }

int32_t ObjectPool::OriginalInstanceID(const GameObject& object) {
    if (const Copy* copy = instance().FindHandedOut(object)) return copy->original;
    Faults::Report(
        "Unable to get the original instance ID of {}: has the object already been placed in the ObjectPool?",
        object.Name());
    return -1;
}

} // namespace varno
