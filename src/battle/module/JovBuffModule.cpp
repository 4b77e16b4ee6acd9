/*
 * Keeps one shown buff for each tag and matches them to the server's list. Show sets all counts to
 * zero, lets AddBuff count each record or create a buff for a new tag, and then removes those
 * still at zero. The buffs call back into PlayEffect and StopEffect to light the rim.
 */
#include "battle/module/JovBuffModule.h"

#include "battle/actor/JovEffectBodyPart.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/module/BuffKinds.h"
#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

// The object comes from a pool, so it must not carry its buff or count into its next use.
void JovBuffModule::BuffEffect::OnRelease() {
    m_buff.reset();
    referenceCnt = 0;
}

void JovBuffModule::Init(JovAbstractPlayer& owner) {
    JovBaseModule::Init(owner);
    const Ref<GameObject> model = owner.IsVehicle() ? nullptr : ActorModel();
    // When this is null, PlayEffect and StopEffect do nothing.
    m_effect = model ? model->Get<JovEffectBodyPart>() : nullptr;
}

void JovBuffModule::Release() {
    m_buffEffects.Clear();
    JovBaseModule::Release();
}

void JovBuffModule::Show(const Elements<BuffEffectPM>& attached) {
    // Two records with tag 12 give a count of 2. If the next list has one of them, the count is 1
    // and the buff stays; with none it is 0 and the buff goes.
    for (const auto& [tag, effect] : m_buffEffects) effect->referenceCnt = 0;
    for (const auto& [uid, record] : attached) AddBuff(*record);
    for (const auto& [tag, effect] : m_buffEffects) {
        if (effect->referenceCnt > 0) continue;
        // This must come first, since removing the entry lets go of the buff.
        effect->m_buff->OnRemove();
        m_buffEffects.Remove(tag);
    }
}

void JovBuffModule::AddBuff(const BuffEffectPM& record) {
    if (Lent<BuffEffect>* known = m_buffEffects.Find(record.tag)) {
        // For a known tag only the count changes; the new record's rid and parameter are not used.
        ++(*known)->referenceCnt;
        return;
    }
    const auto tag = static_cast<EBuffType>(record.tag);
    Lent<BuffEffect> effect(SmartReferencePool::Fetch<BuffEffect>());
    effect->m_buff = CreateBuff(tag);
    effect->m_buff->InitBuff(tag, record.rid, *Entity(), record.parameter);
    effect->referenceCnt = 1;
    effect->m_buff->OnAdd();
    // The buff is stored only after OnAdd, so GetBuff does not find it while OnAdd runs.
    m_buffEffects[tag] = std::move(effect);
}

void JovBuffModule::FrameTick(float deltaTime) {
    for (const auto& [tag, effect] : m_buffEffects) effect->m_buff->Update(deltaTime);
}

const BuffBase* JovBuffModule::GetBuff(EBuffType tag) const {
    const Lent<BuffEffect>* effect = m_buffEffects.Find(tag);
    return effect ? (*effect)->m_buff.get() : nullptr;
}

void JovBuffModule::PlayEffect(int32_t rim) {
    if (m_effect) m_effect->Play(rim);
}

void JovBuffModule::StopEffect() {
    if (m_effect) m_effect->StopAll();
}

} // namespace varno
