/*
 * Ties the three fields of a map point to the keys that set them.
 */
#include "view/scene/FunctionalPoint.h"

#include "engine/object/GameObject.h"

namespace varno {

DESCRIBE(FunctionalPoint, Component) {
    fields("meType", &FunctionalPoint::meType);
    fields("miUid", &FunctionalPoint::miUid);
    fields("mfRadius", &FunctionalPoint::mfRadius);
}

} // namespace varno
