/*
 * Makes a collider known to the JovDoorManager when it is created, provided that it has a uid by
 * then.
 */
#include "battle/house/PhysxDynamicWrapper.h"

#include "battle/house/JovDoorManager.h"

namespace varno {

DESCRIBE(PhysxDynamicWrapper, Component) {
    fields("meType", &PhysxDynamicWrapper::meType);
    fields("miUid", &PhysxDynamicWrapper::miUid);
}

void PhysxDynamicWrapper::OnCreated() {
    if (miUid != 0) JovDoorManager::instance().AddDoor(miUid, *this);
}

} // namespace varno
