#pragma once

// The pool of records that come and go many times a second: packets, client events, commands, timer sets. Whoever
// fetches one gives it back exactly once and does not touch it afterwards: by then it may be somebody else's.
//
//     Packet* packet = SmartReferencePool::Fetch<Packet>();
//     PoolHandleExtension::Release(packet);

#include "core/Engine.h"

#include <vector>

namespace varno {

class AbstractSmartObj;

class SmartReferencePool {
public:
    // A free record, after its Reset. The sizes count when it is the first of its type: how many are built at once,
    // and how many more whenever all are in use.
    template<class T> static T* Fetch(int32_t autoCreateSize = 32, int32_t allocGran = 4) {
        if (!poolOf<T>) [[unlikely]]
            poolOf<T> = new PoolHandle(&Build<T>, autoCreateSize, allocGran);
        T* object = static_cast<T*>(poolOf<T>->Fetch());
        object->Reset();
        return object;
    }

    // Builds the first records ahead of use.
    template<class T> static void CreatePool(int32_t autoCreateSize, int32_t allocGran) {
        if (!poolOf<T> && autoCreateSize > 0) poolOf<T> = new PoolHandle(&Build<T>, autoCreateSize, allocGran);
    }

    template<class T> static int32_t UsedObjectAmount() { return poolOf<T> ? poolOf<T>->UsedObjectAmount() : 0; }

    // The records of one type.
    class PoolHandle {
    public:
        using Builder = std::unique_ptr<AbstractSmartObj> (*)();
        PoolHandle(Builder build, int32_t size, int32_t allocGran);

        AbstractSmartObj* Fetch() {
            if (usedObjects == slots.size()) Grow(allocGran);
            // Goes on from the last one handed out, so that a record rests for as long as possible.
            while (slots[fetchIndex].used) Advance();
            Slot& slot = slots[fetchIndex];
            Advance();
            slot.used = true;
            ++usedObjects;
            return slot.object.get();
        }

        // False when it was free already.
        bool Release(size_t index) {
            if (!slots[index].used) return false;
            slots[index].used = false;
            --usedObjects;
            return true;
        }

        int32_t UsedObjectAmount() const { return static_cast<int32_t>(usedObjects); }

    private:
        struct Slot {
            std::unique_ptr<AbstractSmartObj> object;
            bool used = false;
        };
        void Advance() { fetchIndex = fetchIndex + 1 < slots.size() ? fetchIndex + 1 : 0; }
        void Grow(int32_t count);

        Builder build;
        int32_t allocGran;
        std::vector<Slot> slots;
        size_t fetchIndex = 0;
        size_t usedObjects = 0;
    };

private:
    template<class T> static std::unique_ptr<AbstractSmartObj> Build() { return std::make_unique<T>(); }

    // They stay to the end of the process.
    template<class T> static inline PoolHandle* poolOf = nullptr;
};

// The base of every record that comes from the pool.
class AbstractSmartObj {
public:
    AbstractSmartObj() = default;
    AbstractSmartObj(const AbstractSmartObj&) = delete;
    AbstractSmartObj& operator=(const AbstractSmartObj&) = delete;
    virtual ~AbstractSmartObj() = default;

    // Each time it is handed out.
    virtual void Reset() {}
    // Each time it is given back.
    virtual void OnRelease() = 0;

private:
    friend class SmartReferencePool::PoolHandle;
    friend class PoolHandleExtension;
    SmartReferencePool::PoolHandle* handle = nullptr;
    size_t index = 0;
};

class PoolHandleExtension {
public:
    // Gives a record back; none is fine. One that no pool has lent is a line in the log and nothing else.
    static void Release(AbstractSmartObj* object) {
        if (!object) return;
        if (object->handle && object->handle->Release(object->index)) {
            object->OnRelease();
        } else {
            LogStranger(*object);
        }
    }

private:
    static void LogStranger(const AbstractSmartObj& object);
};

// A record that is given back by itself, for owners that keep it longer than a call.
struct GiveBack {
    void operator()(AbstractSmartObj* object) const { PoolHandleExtension::Release(object); }
};
template<class T> using Lent = std::unique_ptr<T, GiveBack>;

} // namespace varno
