/*
 * Plays the pick-up sound for the supply ids listed in a small table, at the place given. 15007
 * and 15009 share one sound, and an id that is not listed stays silent.
 */
#include "battle/item/loot/JovSupplyBase.h"

#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

namespace varno {

void JovSupplyBase::OnPickUp(int32_t rid, Vec3 pos) {
    static constexpr std::pair<int32_t, int32_t> soundOfSupply[] = {{15007, BattleSoundClipPreload::E_TITAN_ENERGE},
                                                                    {15008, BattleSoundClipPreload::E_TITAN_BATTERY},
                                                                    {15009, BattleSoundClipPreload::E_TITAN_ENERGE}};
    for (const auto& [supply, sound] : soundOfSupply) {
        if (supply == rid) SoundManagerEx::instance().PlaySoundEfx(sound, pos);
    }
}

} // namespace varno
