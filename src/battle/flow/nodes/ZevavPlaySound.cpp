/*
 * Plays one sound at the caller's transform, and stays silent without a transform or for a row
 * number of 0 or less. OnInitialize already asks for the clip, before Apply needs it.
 */
#include "battle/flow/nodes/ZevavPlaySound.h"

#include "battle/flow/IZevavCaller.h"
#include "engine/object/GameObject.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

namespace varno {

void ZevavPlaySound::OnInitialize() {
    soundRid = Args().GetParam<int32_t>("soundEfx");
    if (soundRid > 0) BattleSoundClipPreload::instance().GetAudioClip(soundRid);
}

void ZevavPlaySound::Apply() {
    const Ref<GameObject> root = source().GetCachedTransform();
    if (root && soundRid > 0) SoundManagerEx::instance().PlaySoundEfx(soundRid, root);
}

} // namespace varno
