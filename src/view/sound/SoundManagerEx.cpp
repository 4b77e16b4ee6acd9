/*
 * Plays sounds by id, either on a given object or at a bare position. The positional call lends
 * the sound an emitter object from reversedTrms, then goes through the first overload, which
 * fetches clip and row and leaves the playing to SoundManager. Emitters are kept and used again
 * once their time is up, so the list grows only as far as sounds overlap.
 */
#include "view/sound/SoundManagerEx.h"

#include "engine/time/Time.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManager.h"

#include <algorithm>

namespace varno {

DESCRIBE(SoundManagerEx, Component) {}

Ref<AudioComponent> SoundManagerEx::PlaySoundEfx(int32_t id, const Ref<GameObject>& trm, float fVolumeModifier) {
    const Shared<AudioClip> clip = BattleSoundClipPreload::instance().GetAudioClip(id);
    // Leaves before PlaySoundEx, which would log an error for a null clip.
    if (!clip) return {};
    const BattleSoundClipPreload::SoundInfo info = BattleSoundClipPreload::GetSoundInfo(id, {});
    const Ref<AudioComponent> channel =
        SoundManager::instance().PlaySoundEx(clip, info.volume * fVolumeModifier, info.loop, false, trm);
    if (channel) channel->Set3DMaxDistance(info.maxDistance);
    return channel;
}

void SoundManagerEx::PlaySoundEfx(int32_t id, Vec3 pos) {
    const double now = Time::ExactNow();
    auto emitter = std::ranges::find_if(reversedTrms, [now](const Emitter& each) { return each.busyUntil <= now; });
    if (emitter == reversedTrms.end()) {
        emitter = reversedTrms.insert(emitter, {&GameObject::Create("temp_audioAttach", &Object())});
    }
    // Moving an emitter takes its sound along, so only an idle one may be moved, and the clip must
    // be over by then. A clip of 2 seconds started at 10 keeps its emitter busy until 12.5. If
    // nothing plays, busyUntil stays as it was and the emitter is free at once.
    emitter->object->SetPosition(pos);
    constexpr double rest = 0.5; // seconds
    if (const auto channel = PlaySoundEfx(id, emitter->object)) {
        emitter->busyUntil = now + channel->clip()->Length() + rest;
    }
}

} // namespace varno
