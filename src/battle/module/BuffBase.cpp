/*
 * Starts what is seen of a buff, its rim and its flows, and counts its time down. InitBuff must
 * come before OnAdd, which uses the player, rim and effect set there. When the time reaches zero,
 * Update turns the state off but leaves the rim lit until OnRemove.
 */
#include "battle/module/BuffBase.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/module/JovBuffModule.h"
#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace varno {

void BuffBase::InitBuff(EBuffType tag, int32_t rid, JovAbstractPlayer& entity, int32_t parameter) {
    buffState = BuffState::E_Off;
    player = &entity;
    paramType = tag;
    buffParam = parameter;

    const Row wrap = StaticDataManager::instance().GetBuffWrapInfo(rid);
    // Without this row the buff has no time, rim or effect, yet PlayFlows can still act on its tag
    // and parameter.
    if (!wrap) return;
    // The cast comes before the division, so 2500 milliseconds become 2.5 seconds and not 2.
    lastTime = static_cast<float>(wrap->Duration()) / 1000;
    const Row art = StaticDataManager::instance().GetBuffArtInfo(wrap->Art());
    if (!art) return;
    if (art->Rim() >= 0) rimID = art->Rim();
    if (art->Effect() > 0) m_effectZevavRId = art->Effect();
}

void BuffBase::OnAdd() {
    buffState = BuffState::E_On;
    if (rimID != RIM_NONE) {
        player->BuffModule().StopEffect();
        player->BuffModule().PlayEffect(rimID);
    }
    PlayFlows();
}

void BuffBase::PlayFlows() {
    const int32_t tag = paramType;
    // The tag is added to the base channel, so buffs with different tags play their effects on
    // different channels.
    if (m_effectZevavRId > 0) player->PlayAction(m_effectZevavRId, E_CHN_BUFF_EFFECT + tag, true);
    if (paramType == E_BUFF_PLAY_ZEVAV) player->PlayAction(buffParam, E_CHN_BUFF_ACTION, true);
    if (paramType != E_BUFF_PLAY_ZEVAV_INJECTOR_DATA) return;
    if (const Row injector = StaticDataManager::instance().TryGetZevavDataInjector(buffParam)) {
        player->PlayAction(injector->FlowRId(), E_CHN_BUFF_META_EFFECT + tag, true, injector->Rid());
    }
}

void BuffBase::OnRemove() {
    buffState = BuffState::E_Off;
    if (rimID != RIM_NONE) player->BuffModule().StopEffect();
}

void BuffBase::Update(float deltaTime) {
    if (buffState == BuffState::E_Off) return;
    // Stopping at zero makes the exact comparison below work: 0.01 left and a frame of 0.03 give
    // 0, not -0.02.
    lastTime = std::max(lastTime - deltaTime, 0.0f);
    if (lastTime == 0) buffState = BuffState::E_Off;
}

} // namespace varno
