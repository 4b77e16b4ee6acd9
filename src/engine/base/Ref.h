#pragma once

// Ref<T> is how everybody but the owner holds an engine object: it tests false once the object is gone, and using
// it then is a logged error instead of a crash. Whatever derives from Trackable can be held this way.

#include "engine/base/Errors.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <utility>

namespace engine {

class Trackable;

// The little that outlives an object, shared by all who refer to it. Main thread only, so plain counting will do.
class Life {
public:
    Life() = default;
    explicit Life(const Trackable* of);
    Life(const Life& other) : record(other.record) {
        if (record) ++record->holders;
    }
    Life(Life&& other) noexcept : record(std::exchange(other.record, nullptr)) {}
    Life& operator=(Life other) noexcept {
        std::swap(record, other.record);
        return *this;
    }
    ~Life() {
        if (record && --record->holders == 0) delete record;
    }

    bool Alive() const { return record && record->alive; }
    bool Known() const { return record != nullptr; }

private:
    friend class Trackable;
    struct Record {
        uint32_t holders = 1;
        bool alive = true;
    };
    Record* record = nullptr;
};

class Trackable {
public:
    Trackable() = default;
    // A copy is an object of its own: nobody refers to it yet.
    Trackable(const Trackable&) {}
    Trackable& operator=(const Trackable&) { return *this; }

    // From now on every Ref to this object tests false and no Delegate calls it, though its memory may stay a while.
    void EndLife() const {
        if (!life.record) life.record = new Life::Record;
        life.record->alive = false;
    }
    bool LifeEnded() const { return life.record && !life.record->alive; }

protected:
    ~Trackable() {
        if (life.record) life.record->alive = false;
    }

private:
    friend class Life;
    mutable Life life;
};

inline Life::Life(const Trackable* of) {
    if (!of) return;
    if (!of->life.record) of->life.record = new Record;
    record = of->life.record;
    ++record->holders;
}

template<class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object), life(object) {}

    // An interface that is no Trackable itself is held through the object that implements it.
    Ref(T* object, const Trackable& implementer) : object(object), life(&implementer) {}
    // Also from a class to its base or an interface.
    template<class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : object(other.Get()), life(other.life) {}

    // The object, or null once it is gone. For the length of a call only.
    T* Get() const { return life.Alive() ? object : nullptr; }
    explicit operator bool() const { return life.Alive(); }

    T* operator->() const {
        if (!life.Alive()) ThrowNullAccess(typeid(T));
        return object;
    }
    T& operator*() const { return *operator->(); }

    // All that is gone is alike: equal to null.
    template<class U> bool operator==(const Ref<U>& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !life.Alive(); }

private:
    template<class U> friend class Ref;
    T* object = nullptr;
    Life life;
};

} // namespace engine

template<class T> struct std::hash<engine::Ref<T>> {
    size_t operator()(const engine::Ref<T>& ref) const { return std::hash<T*>()(ref.Get()); }
};
