#pragma once

// Reads a binary file of content/ to its end. One that is missing, too short or too long is a fault that names it.
//
//     if (!ReadBinaryFile(name, [&](ByteReader& bytes) { ... })) list.clear();

#include "engine/base/Bytes.h"
#include "engine/base/Faults.h"
#include "engine/platform/Content.h"

namespace engine {

template<class Read> bool ReadBinaryFile(const std::string& name, const Read& read) {
    const std::optional<std::string> text = Content::ReadText(name);
    if (text) {
        ByteReader bytes({reinterpret_cast<const uint8_t*>(text->data()), text->size()});
        read(bytes);
        if (!bytes.Failed() && bytes.Left() == 0) return true;
    }
    Faults::Report("the file {} is {}", name, text ? "damaged" : "missing");
    return false;
}

// A length or a place on a map: what is no number, or lies beyond every map, fails.
inline float ReadMetres(ByteReader& bytes) {
    const auto metres = bytes.Read<float>();
    if (metres > -1e5f && metres < 1e5f) return metres;
    bytes.Fail();
    return 0;
}

} // namespace engine
