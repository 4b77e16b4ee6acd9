/*
 * Plays a list of effects in the order they were added, each as a pooled copy under its attach
 * point. An effect played once reports its end through its remover's callback, which leads to
 * PlayNext; a loop sets no callback and holds its place until PlayNext or Finish is called.
 * FinishCurrent clears the state of the current entry before another one starts.
 */
#include "view/effects/JovEffectSequence.h"

#include "view/effects/ParticleRemover.h"
#include "view/effects/PooledEffect.h"

namespace varno {

void JovEffectSequence::AddEffect(Shared<const GameObject> original, Ref<GameObject> attachPoint, bool isLoop) {
    if (!original) return;
    m_effectList.push_back(
        {std::move(original), attachPoint, isLoop ? EEffectStyle::E_EFT_LOOP : EEffectStyle::E_EFT_STYL_ONCE});
}

bool JovEffectSequence::PlayFirst() {
    if (m_effectList.empty()) return false;
    if (m_pos > 0) Finish();
    PlayCurrent();
    return true;
}

bool JovEffectSequence::PlayNext() {
    // Written as a sum because m_effectList.size() - 1 would wrap around to a huge number for an
    // empty list.
    if (m_pos + 1 >= m_effectList.size()) return false;
    FinishCurrent();
    ++m_pos;
    PlayCurrent();
    return true;
}

void JovEffectSequence::Finish() {
    FinishCurrent();
    m_pos = 0;
}

void JovEffectSequence::PlayCurrent() {
    const auto& [original, attachPoint, style] = m_effectList.at(m_pos);
    if (m_isPlayed || !attachPoint || attachPoint->Doomed()) return;
    GameObject& effect =
        ObjectPool::Instantiate(*original, attachPoint->Position(), attachPoint->Rotation(), attachPoint.Get());
    effect.SetLocalScale(Vec3(1));
    if (style == EEffectStyle::E_EFT_LOOP) {
        // A reused copy may still carry the remover from being played once, and that would end the
        // loop when its time is up.
        if (const Ref<ParticleRemover> unwanted = effect.Get<ParticleRemover>()) unwanted->Destroy();
        efxObj = &effect;
    } else {
        remover = effect.GetOrAdd<ParticleRemover>();
        remover->mOnRemoveCallback = {this, &JovEffectSequence::OnEfxFinished};
    }
    m_isPlayed = true;
}

void JovEffectSequence::FinishCurrent() {
    m_isPlayed = false;
    if (efxObj) ReturnEffect(*efxObj);
    // It may long be playing for somebody else.
    if (remover && remover->mOnRemoveCallback == Callback<>(this, &JovEffectSequence::OnEfxFinished)) {
        remover->mOnRemoveCallback = {};
    }
    efxObj = nullptr;
    remover = nullptr;
}

} // namespace varno
