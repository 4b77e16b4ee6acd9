/*
 * Ties a module to its owner and unties it. Init clears the subscriptions first, so a second Init
 * for a new body does not leave the old ones listening too.
 */
#include "battle/module/JovBaseModule.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"

namespace varno {

void JovBaseModule::Init(JovAbstractPlayer& owner) {
    subscriptions.Clear();
    entity = &owner;
    playerId = owner.entityUid;
}

// PlayerId keeps its last value afterwards; only Entity becomes null.
void JovBaseModule::Release() {
    subscriptions.Clear();
    entity = nullptr;
}

Ref<GameObject> JovBaseModule::ActorModel() const {
    return entity && entity->entityHandler() ? entity->entityHandler()->ActorModel() : nullptr;
}

} // namespace varno
