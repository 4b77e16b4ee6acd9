/*
 * Adds to the shown buff what some kinds must tell the entity: that its sound is muted or its
 * recoil reduced. Each sends a flag event, true when added and false when removed, after the base
 * class has done its part; the speed buff only writes to the log. CreateBuff picks the class by
 * tag.
 */
#include "battle/module/BuffKinds.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/base/Log.h"
#include "engine/time/Time.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

namespace {

void TellBuffFlag(JovAbstractPlayer& entity, EClientEvent id, bool flag) {
    const Lent<JovClientEvent> e = JovClientEvent::New(id);
    e->Set(EntityFlagArgs::flag, flag);
    // The event is handled during this call, while the Lent above still holds it.
    entity.ProcessEvent(*e);
}

void LogBuff(std::string_view what, const JovAbstractPlayer& entity) {
    // By his short number in this match: a person's uid is that of his account.
    Log::Info("[Buff] {} playerID:{} time:{}", what,
              JovPlayerManager::instance().GetPlayerObjIDFromUId(entity.entityUid), Time::Now());
}

} // namespace

void BuffSoundMute::OnAdd() {
    BuffBase::OnAdd();
    TellBuffFlag(*player, e_event_entity_mute, true);
    LogBuff("BuffSoundMute Add", *player);
}

void BuffSoundMute::OnRemove() {
    BuffBase::OnRemove();
    // JovBuffModule::Show leads here once no record with the tag is left. The module's Release
    // drops the buff without calling OnRemove, so no false flag is sent then.
    TellBuffFlag(*player, e_event_entity_mute, false);
    LogBuff("BuffSoundMute Remove", *player);
}

void BuffReduceRecoil::OnAdd() {
    BuffBase::OnAdd();
    TellBuffFlag(*player, e_event_entity_reduce_recoil, true);
    LogBuff("BuffReduceRecoil Add", *player);
}

void BuffReduceRecoil::OnRemove() {
    BuffBase::OnRemove();
    TellBuffFlag(*player, e_event_entity_reduce_recoil, false);
    LogBuff("BuffReduceRecoil Remove", *player);
}

void BuffSpeedChange::OnAdd() {
    BuffBase::OnAdd();
    LogBuff("BuffSpeedChange Add", *player);
}

void BuffSpeedChange::OnRemove() {
    BuffBase::OnRemove();
    LogBuff("BuffSpeedChange Remove", *player);
}

std::unique_ptr<BuffBase> CreateBuff(EBuffType tag) {
    switch (tag) {
    case E_BUFF_MOD_SOUND_VOLUME:
        return std::make_unique<BuffSoundMute>();
    case E_BUFF_MOD_MOVEMENT_SPEED:
        return std::make_unique<BuffSpeedChange>();
    case E_BUFF_REDUCE_RECOIL:
        return std::make_unique<BuffReduceRecoil>();
    default:
        // Tags without a class of their own still need an object, because AddBuff calls InitBuff
        // on the result at once.
        return std::make_unique<BuffBase>();
    }
}

} // namespace varno
