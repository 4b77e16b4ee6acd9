#pragma once

#include "core/Singleton.h"

#include <flatbuffers/flatbuffer_builder.h>

#include <array>
#include <typeinfo>
#include <utility>

namespace varno {

// Lends out the builders that every FlatBuffers message is written with. They keep the room that they have grown to, so
// that after a while no message asks for memory.
//
//     auto builder = FlatBufferBuilderPool::instance().Fetch();
//     if (!builder) return;
//     builder->Finish(fb::CreateCMD3LogData(*builder, type));
class FlatBufferBuilderPool final : public Singleton<FlatBufferBuilderPool> {
    struct Slot {
        flatbuffers::FlatBufferBuilder builder{1};
        bool leased = false;
    };

public:
    // A builder on loan, or none. It gives itself back, and what was built with it is gone then: copy it first.
    class AutoHandle {
    public:
        AutoHandle() = default;
        AutoHandle(AutoHandle&& other) noexcept : slot(std::exchange(other.slot, nullptr)) {}
        AutoHandle& operator=(AutoHandle other) noexcept {
            std::swap(slot, other.slot);
            return *this;
        }
        ~AutoHandle() { Release(); }

        explicit operator bool() const { return slot != nullptr; }
        flatbuffers::FlatBufferBuilder& Value() const {
            if (!slot) ThrowNullAccess(typeid(flatbuffers::FlatBufferBuilder));
            return slot->builder;
        }
        flatbuffers::FlatBufferBuilder& operator*() const { return Value(); }
        flatbuffers::FlatBufferBuilder* operator->() const { return &Value(); }

        void Release() {
            if (!slot) return;
            slot->builder.Clear();
            slot->leased = false;
            slot = nullptr;
        }

    private:
        friend FlatBufferBuilderPool;
        explicit AutoHandle(Slot& slot) : slot(&slot) { slot.leased = true; }

        Slot* slot = nullptr;
    };

    // Takes the builders in turn. None when all are on loan, and then the message is not sent.
    AutoHandle Fetch() {
        for (size_t tried = 0; tried < slots.size(); ++tried) {
            Slot& slot = slots[next];
            next = (next + 1) % slots.size();
            if (!slot.leased) return AutoHandle(slot);
        }
        return {};
    }

private:
    std::array<Slot, 128> slots;
    size_t next = 0;
};

} // namespace varno
