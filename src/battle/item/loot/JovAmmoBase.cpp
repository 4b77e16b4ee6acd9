/*
 * Takes the ammo data out of the event for ProcessStackEvent and answers true whatever the event
 * was.
 */
#include "battle/item/loot/JovAmmoBase.h"

#include "battle/item/data/JovAmmoData.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

bool JovAmmoBase::ProcessEvent(JovClientEvent& e) {
    ProcessStackEvent(e, e.Get<JovAmmoData*>("ammodata"));
    return true;
}

} // namespace varno
