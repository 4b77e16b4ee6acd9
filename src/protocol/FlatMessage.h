#pragma once

// The door for FlatBuffers from outside: they are checked once, before the first read. What is no such message costs
// one line in the log and is none; no bytes at all are none without a word.

#include "protocol/FlatBufferBuilderPool.h"

#include <flatbuffers/flatbuffers.h>

#include <cstdint>
#include <span>
#include <typeinfo>
#include <vector>

namespace varno {

void LogUnreadable(size_t length, const std::type_info& message);

// The table at the root of a buffer. The bytes must stay, and begin at an address fit for every number, as the start of
// a vector is.
template<class T> const T* VerifiedRoot(std::span<const uint8_t> bytes) {
    if (bytes.empty()) return nullptr;
    if (flatbuffers::Verifier(bytes.data(), bytes.size()).VerifyBuffer<T>(nullptr)) {
        return flatbuffers::GetRoot<T>(bytes.data());
    }
    LogUnreadable(bytes.size(), typeid(T));
    return nullptr;
}

// A message with bytes of its own, for those that stand somewhere inside others.
template<class T> class FlatMessage {
public:
    explicit FlatMessage(std::span<const uint8_t> source) : bytes(source.begin(), source.end()) {
        if (!VerifiedRoot<T>(bytes)) bytes.clear();
    }
    explicit FlatMessage(const flatbuffers::Vector<int8_t>* source) : FlatMessage(Bytes(source)) {}

    explicit operator bool() const { return !bytes.empty(); }
    const T* operator->() const {
        if (bytes.empty()) ThrowNullAccess(typeid(T));
        return flatbuffers::GetRoot<T>(bytes.data());
    }

private:
    static std::span<const uint8_t> Bytes(const flatbuffers::Vector<int8_t>* source) {
        if (!source) return {};
        return {source->Data(), source->size()};
    }

    std::vector<uint8_t> bytes;
};

// Builds a table on its own and puts the finished buffer into the one around it, as commands carry their data:
//
//     auto data = NestedMessage(*list, [&](auto& builder) { return fb::CreateCMD_AIM_Data(builder, true); });
//     if (!data.IsNull()) fb::CreateCMDData(*list, fb::CMDType::AIM, data);
//
// Null when the pool has no builder left. The command is not sent then: without its data it would say something else.
template<class Build>
flatbuffers::Offset<flatbuffers::Vector<int8_t>> NestedMessage(flatbuffers::FlatBufferBuilder& outer, Build build) {
    auto inner = FlatBufferBuilderPool::instance().Fetch();
    if (!inner) return {};
    inner->Finish(build(*inner));
    return outer.CreateVector(reinterpret_cast<const int8_t*>(inner->GetBufferPointer()), inner->GetSize());
}

} // namespace varno
