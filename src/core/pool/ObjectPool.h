#pragma once

// Copies of templates that come and go all the time: muzzle flashes, shells, decals, dropped magazines. Who is done
// with a copy gives it back, and the next one who asks for a copy of that template gets it.
//
//     GameObject& flash = ObjectPool::Instantiate(*muzzleFlash, muzzle.Position(), muzzle.Rotation());
//     ObjectPool::Destroy(flash);

#include "core/MonoSingleton.h"

#include <vector>

namespace varno {

class ObjectPool final : public MonoSingleton<ObjectPool> {
public:
    // An active copy at that place in the world, under the parent or at the top of the scene.
    static GameObject& Instantiate(const GameObject& original, Vec3 position, Quat rotation,
                                   GameObject* parent = nullptr);
    // Gives a copy back. Any other object only costs a line in the log.
    static void Destroy(GameObject& instantiatedObject);

    // Makes copies ahead of the battle, until this many are free.
    static void Reserve(const GameObject& original, int32_t count);
    // The battle is over: forgets all copies, free or not, and destroys them a little later.
    static void ReleaseAll();

    // It is a copy that was not given back yet.
    static bool SpawnedWithPool(const GameObject& instantiatedObject);
    // Of such a copy's template; otherwise -1 and a line in the log.
    static int32_t OriginalInstanceID(const GameObject& instantiatedObject);

private:
    struct Copy {
        Ref<GameObject> object;
        int32_t original = 0;
        bool handedOut = false;
    };
    using FreeCopies = std::vector<Ref<GameObject>>;

    GameObject& HandOut(const GameObject& original, GameObject& copy, Vec3 position, Quat rotation, GameObject* parent);
    // None when it is free, or no copy at all.
    Copy* FindHandedOut(const GameObject& object);

    // By the instance id of the template, and of the copy.
    OrderedMap<int32_t, FreeCopies> m_GameObjectPool;
    OrderedMap<int32_t, Copy> m_copies;
};

} // namespace varno
