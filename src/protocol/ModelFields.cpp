/*
 * Reads a position out of a FlatBuffers buffer, once the buffer has been verified.
 */
#include "protocol/ModelFields.h"

#include "protocol/FlatMessage.h"

#include "varno_protocol_generated.h"

#include <cmath>

namespace varno {

Position ReadPosition(std::string_view buffer) {
    const auto* place = VerifiedRoot<fb::Vec3>({reinterpret_cast<const uint8_t*>(buffer.data()), buffer.size()});
    // One infinite or NaN coordinate spoils the sum, so one test covers all three.
    if (!place || !std::isfinite(place->X() + place->Y() + place->Z())) return {};
    return Vec3(place->X(), place->Y(), place->Z());
}

} // namespace varno
