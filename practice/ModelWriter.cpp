/*
 * Packs a position as a finished FlatBuffers buffer of its own, which the model writer puts into a
 * bytes value.
 */
#include "practice/ModelWriter.h"

#include "varno_protocol_generated.h"

namespace practice {

std::string WritePosition(const Vec3& position) {
    flatbuffers::FlatBufferBuilder builder;
    builder.Finish(fb::CreateVec3(builder, position.x, position.y, position.z));
    return {reinterpret_cast<const char*>(builder.GetBufferPointer()), builder.GetSize()};
}

} // namespace practice
