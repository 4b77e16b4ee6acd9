#pragma once

// A manager of which there is one, and which is a component because it needs frames, routines or a place in the scene.
// It comes into being on an object of its own when it is first asked for; one that a scene brings along is adopted.
// Either way it survives scene loads.
//
// Those of one family derive through it from a Base of their own, which may give all their objects one name.

#include "core/Engine.h"
#include "engine/object/Objects.h"

namespace varno {

template<class T, class Base = Component> class MonoSingleton : public Base {
public:
    using Base::Base;

    static T& instance() {
        if (!slot) [[unlikely]]
            CreateInstance();
        return *slot;
    }
    static bool HasInstance() { return slot != nullptr; }

    static void CreateInstance() {
        if (!slot) GameObject::Create(ObjectName()).template Add<T>();
    }
    // Gone at the end of the frame, its object too.
    static void DestroyInstance() {
        if (slot) slot->Component::Destroy();
    }

    // A second one of its kind is left alone.
    void OnCreated() final {
        if (slot) return;
        slot = static_cast<T*>(this);
        Init();
        this->Object().KeepAcrossScenes();
    }
    void OnDestroyed() final {
        if (slot != this) return;
        // Whatever happens in there, nobody may find this one afterwards.
        Objects::Guard(this, "UnInit", [this] { UnInit(); });
        this->Object().Destroy();
        slot = nullptr;
    }

protected:
    virtual void Init() {}
    virtual void UnInit() {}

private:
    static std::string ObjectName() {
        if constexpr (requires { Base::objectName; }) {
            return std::string(Base::objectName);
        } else {
            return std::string(Class::Of<T>().Name());
        }
    }

    static inline T* slot = nullptr;
};

} // namespace varno
