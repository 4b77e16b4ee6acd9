#pragma once

// A manager of which there is one. It comes into being when it is first asked for, and stays until DestroyInstance or
// the end of the process. Fetch it at each use: a battle's managers go with their battle.
//
//     class EntityManager final : public Singleton<EntityManager> { ... };
//     EntityManager::instance().Remove(id);

#include "core/Engine.h"

namespace varno {

template<class T> class Singleton : public Trackable {
public:
    static T& instance() {
        if (!slot) [[unlikely]]
            CreateInstance();
        return *slot;
    }
    static T& GetInstance() { return instance(); }
    static bool HasInstance() { return slot != nullptr; }

    // In its place before Init runs, so that whoever Init calls finds it.
    static void CreateInstance() {
        if (slot) return;
        slot = new T;
        static_cast<Singleton*>(slot)->Init();
    }

    // May be called from one of its own operations.
    static void DestroyInstance() {
        if (!slot) return;
        static_cast<Singleton*>(slot)->UnInit();
        Retire(std::unique_ptr<T>(std::exchange(slot, nullptr)));
    }

    virtual ~Singleton() = default;

protected:
    virtual void Init() {}
    virtual void UnInit() {}

private:
    static inline T* slot = nullptr;
};

} // namespace varno
