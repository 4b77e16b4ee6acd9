/*
 * Keeps clips by their row number and loads each when it is first asked for by number. Preload
 * does so ahead of time, and the overload for the enum only looks into the map, so it finds
 * nothing that was not loaded before. Volume, distance and loop are read from the table each time.
 */
#include "view/sound/BattleSoundClipPreload.h"

#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/time/Random.h"
#include "view/sound/SoundManager.h"

#include "common_generated.h"

namespace varno {

void BattleSoundClipPreload::Preload() {
    // The type of rid matters: an int32_t picks the overload that loads.
    for (int32_t rid = E_AIRPLANE; rid < E_MAX; ++rid) GetAudioClip(rid);
}

Shared<AudioClip> BattleSoundClipPreload::GetAudioClip(E_AUDIO_CLIP_ID id) {
    const Shared<AudioClip>* clip = mAudioMap.Find(static_cast<int32_t>(id));
    return clip ? *clip : nullptr;
}

Shared<AudioClip> BattleSoundClipPreload::GetAudioClip(int32_t rid) {
    if (const Shared<AudioClip>* known = mAudioMap.Find(rid)) return *known;
    const std::string_view path = TextOf(StaticDataManager::instance().getSound(rid)->Path());
    const Shared<AudioClip> clip = path.empty() ? nullptr : ResourceManager::instance().GetAudioClip(path);
    // A failed load is not kept, so the next call tries again.
    if (clip) mAudioMap.Add(rid, clip);
    return clip;
}

BattleSoundClipPreload::SoundInfo BattleSoundClipPreload::GetSoundInfo(int32_t rid, const SoundInfo& otherwise) {
    const Row<fbs::Sound> row = StaticDataManager::instance().getSound(rid);
    return row ? SoundInfo{row->Volume(), row->MaxDistance(), row->Loop() != 0} : otherwise;
}

void BattleSoundClipPreload::PlayHurtSE(bool bMale) {
    // The three cries of a voice must stay side by side in the enum: 10 to 12 for a man, 13 to 15
    // for a woman.
    const int32_t first = bMale ? E_MAN_HURT1 : E_WOMAN_HURT1;
    SoundManager::instance().PlayUISound(GetAudioClip(Random::Shared().IntUpTo(first, first + 2)));
}

} // namespace varno
