#pragma once

// Effects one after the other: one that is played once starts the next when it is over, a loop stays until it is told.
//
//     charging.AddEffect(charge, muzzle, false);
//     charging.AddEffect(chargeLoop, muzzle, true);
//     charging.PlayFirst();

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class ParticleRemover;

class JovEffectSequence : public Trackable {
public:
    // No template adds nothing.
    void AddEffect(Shared<const GameObject> original, Ref<GameObject> attachPoint, bool isLoop);

    // False when there is none. While the first is playing it changes nothing.
    bool PlayFirst();
    // False at the last one, which plays on.
    bool PlayNext();
    // A loop ends at once; any other effect plays to its end, but starts no next one.
    void Finish();

private:
    enum class EEffectStyle { E_EFT_STYL_ONCE, E_EFT_LOOP };
    struct EffectContext {
        Shared<const GameObject> original;
        Ref<GameObject> attachPoint;
        EEffectStyle style = EEffectStyle::E_EFT_STYL_ONCE;
    };

    void PlayCurrent();
    void FinishCurrent();
    void OnEfxFinished() { PlayNext(); }

    std::vector<EffectContext> m_effectList;
    size_t m_pos = 0;
    // Of the current one: a loop's object, or the remover of any other.
    bool m_isPlayed = false;
    Ref<GameObject> efxObj;
    Ref<ParticleRemover> remover;
};

} // namespace varno
