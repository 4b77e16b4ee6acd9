#pragma once

// Plays the sounds of the table `Sound` by their id, as loud and as far as their row says. It goes with its battle.
//
//     SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_EXPLOSION, place);

#include "core/MonoSingleton.h"
#include "view/sound/AudioComponent.h"

namespace varno {

class SoundManagerEx final : public MonoSingleton<SoundManagerEx> {
public:
    // It moves with the object. None for a row that is missing or silent.
    Ref<AudioComponent> PlaySoundEfx(int32_t id, const Ref<GameObject>& trm, float fVolumeModifier = 1);
    void PlaySoundEfx(int32_t id, Vec3 pos);

private:
    // Stands where a sound is, for want of an object that does.
    struct Emitter {
        Ref<GameObject> object;
        double busyUntil = 0;
    };
    std::vector<Emitter> reversedTrms;
};

} // namespace varno
