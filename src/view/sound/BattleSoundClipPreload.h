#pragma once

// The clips of the table `Sound`, kept for as long as a battle lasts.

#include "core/Singleton.h"
#include "engine/sound/AudioClip.h"

namespace varno {

class BattleSoundClipPreload final : public Singleton<BattleSoundClipPreload> {
public:
    // The rows that every battle needs.
    enum E_AUDIO_CLIP_ID : int32_t {
        E_FOOTSTEP = 1,
        E_AIRPLANE,
        E_BULLET_HIT,
        E_DOOR_OPEN,
        E_DOOR_CLOSE,
        E_OPEN_PARACHUTE,
        E_LAND,
        E_WIND,
        E_EXPLOSION,
        E_MAN_HURT1,
        E_MAN_HURT2,
        E_MAN_HURT3,
        E_WOMAN_HURT1,
        E_WOMAN_HURT2,
        E_WOMAN_HURT3,
        E_TITAN_BATTERY,
        E_TITAN_DROP,
        E_TITAN_ENERGE,
        E_TITAN_EXPLOSION,
        E_TITAN_WALK,
        E_WEAPON_SILENCER,
        E_MAX
    };

    // All of them but the footstep, which comes with the ground that is trodden.
    void Preload();
    // Never loads.
    Shared<AudioClip> GetAudioClip(E_AUDIO_CLIP_ID id);
    // Loads it when it is first asked for. None for a row that is missing or silent.
    Shared<AudioClip> GetAudioClip(int32_t rid);

    struct SoundInfo {
        float volume = 1;
        float maxDistance = 50;
        bool loop = false;
    };
    // That of the row, or else what is given.
    static SoundInfo GetSoundInfo(int32_t rid, const SoundInfo& otherwise);

    // The player's own cry.
    void PlayHurtSE(bool bMale);

private:
    OrderedMap<int32_t, Shared<AudioClip>> mAudioMap;
};

} // namespace varno
