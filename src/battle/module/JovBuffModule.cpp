#include "battle/module/JovBuffModule.h"

#include "battle/actor/JovEffectBodyPart.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/module/BuffKinds.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

void JovBuffModule::BuffEffect::OnRelease() {
    m_buff.reset();
    referenceCnt = 0;
}

void JovBuffModule::Init(JovAbstractPlayer& owner) {
    JovBaseModule::Init(owner);
    const Ref<GameObject> model = owner.IsVehicle() ? nullptr : ActorModel();
    m_effect = model ? model->Get<JovEffectBodyPart>() : nullptr;
    RegisterListeners();
    subscriptions.Listen(EventID::Battle_Start, this, &JovBuffModule::CatchUp);
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, &JovBuffModule::CatchUp);
}

void JovBuffModule::Release() {
    m_buffEffects.Clear();
    JovBaseModule::Release();
}

void JovBuffModule::RegisterListeners() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM_remotePlayers_attachedBuffEffects, this,
                         &JovBuffModule::OnBuffsChanged);
}

void JovVehicleBuffModule::RegisterListeners() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM_vehicles_attachedBuffEffects, this,
                         &JovVehicleBuffModule::OnBuffsChanged);
}

void JovBuffModule::OnBuffsChanged(const ProxyModelUpdateEvent& change) {
    if (!change.IsOf(PlayerId())) return;
    const auto record = change.attachData.Get<BuffEffectPM>();
    if (!record) return;
    if (change.updateWay == CollectionUpdateWayENUM::Add) AddBuff(*record);
    if (change.updateWay == CollectionUpdateWayENUM::Remove) RemoveBuff(record->tag);
}

// What came or went before a rejoin, or while the link was down, is only seen in the whole scene.
void JovBuffModule::CatchUp() {
    for (const auto& [tag, effect] : m_buffEffects) effect->referenceCnt = 0;
    const auto addAll = [this](const auto& bearer) {
        if (!bearer) return;
        for (const auto& [uid, record] : bearer->attachedBuffEffects) AddBuff(*record);
    };
    addAll(JovUtility::GetPlayerPm(PlayerId()));
    addAll(JovUtility::GetVehiclePm(PlayerId()));
    for (const auto& [tag, effect] : m_buffEffects) {
        if (effect->referenceCnt == 0) RemoveBuff(tag);
    }
}

void JovBuffModule::AddBuff(const BuffEffectPM& record) {
    if (Lent<BuffEffect>* known = m_buffEffects.Find(record.tag)) {
        ++(*known)->referenceCnt;
        return;
    }
    const auto tag = static_cast<EBuffType>(record.tag);
    Lent<BuffEffect> effect(SmartReferencePool::Fetch<BuffEffect>());
    effect->m_buff = CreateBuff(tag);
    effect->m_buff->InitBuff(tag, record.rid, *Entity(), record.parameter);
    effect->referenceCnt = 1;
    effect->m_buff->OnAdd();
    m_buffEffects[tag] = std::move(effect);
}

void JovBuffModule::RemoveBuff(int32_t tag) {
    Lent<BuffEffect>* effect = m_buffEffects.Find(tag);
    if (!effect || --(*effect)->referenceCnt > 0) return;
    (*effect)->m_buff->OnRemove();
    m_buffEffects.Remove(tag);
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
