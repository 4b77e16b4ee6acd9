/*
 * Sends what the player buys, equips, switches or rolls, as protobuf messages on a channel for
 * each kind of request. Most go through SendRequest. Switching an agent or a skill, and one kind
 * of chip roll, go through SendSurely with a function that reads a number from the player's or
 * pilot's model. That number must be the one which the request changes, since it is the sign that
 * the server heard it.
 */
#include "net/session/requests/LoadoutRequests.h"

#include "data/StaticDataManager.h"
#include "net/session/requests/SendRequest.h"
#include "net/session/requests/SureRequests.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"

#include "economy_generated.h"

namespace varno {

void FetchTFxShopData(pb::TFxShopENUM shop, bool needData) {
    pb::FetchTFxShopDataParam param;
    param.set_needdata(needData);
    param.set_shoptype(shop);
    param.set_data(100);
    SendRequest(fb::VarnoChannel::TF_FETCH_SHOP_DATA, param);
}

void BuyTFxShopItem(pb::TFxShopENUM shop, int32_t itemRid, int32_t cashRid) {
    using enum fb::VarnoChannel;
    // Indexed by the number of the shop, so the order must follow TFxShopENUM: shop 0 gives
    // TF_BUY_TITAN and shop 3 gives E_AGENT_BUY. A number of 5 or more makes at() throw before
    // anything is sent.
    constexpr std::array byShop{TF_BUY_TITAN, TF_BUY_TITAN_FIREARM, TF_BUY_PILOT_FIREARM, E_AGENT_BUY,
                                TF_BUY_PILOT_EQUIPMENT};
    pb::BuyTFxShopItemParam param;
    param.set_shopitemrid(itemRid);
    param.set_cashrid(cashRid);
    SendRequest(byShop.at(shop), param);
}

void BuyAgent(int32_t agentRid, int32_t cashRid) {
    pb::BuyAgentParam param;
    param.set_agentrid(agentRid);
    param.set_cashrid(cashRid);
    SendRequest(fb::VarnoChannel::E_AGENT_BUY, param);
}

void ChangeActiveTitan(int32_t titanUid) {
    pb::ChangeActiveTitanParam param;
    param.set_titanuid(titanUid);
    SendRequest(fb::VarnoChannel::TF_CHANGE_ACTIVE_TITAN, param);
}

void SwitchAgent(int32_t agentRid) {
    pb::SwitchAgentParam param;
    param.set_agentrid(agentRid);
    SendSurely(fb::VarnoChannel::E_AGENT_SWITCH, param.SerializeAsString(),
               NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::equipAgent>);
}

void EquipPilotFirearm(int32_t firearmUid, int32_t slot) {
    pb::EquipPilotFirearmParam param;
    param.set_firearmuid(firearmUid);
    // The slot is cast as it comes, with no range check, so the caller must pass a number that the
    // enum knows.
    param.set_slottype(pb::PilotFirearmSlotENUM(slot));
    SendRequest(fb::VarnoChannel::TF_EQUIP_PILOT_FIREARM, param);
}

void EquipTitanFirearm(int32_t titanUid, int32_t firearmUid, int32_t slot) {
    pb::EquipTitanFirearmParam param;
    param.set_titanuid(titanUid);
    param.set_firearmuid(firearmUid);
    param.set_slottype(pb::TitanFirearmSlotENUM(slot));
    SendRequest(fb::VarnoChannel::TF_EQUIP_TITAN_FIREARM, param);
}

void EquipPilot(int32_t equipmentUid, int32_t slot) {
    pb::EquipPilotParam param;
    param.set_equipmentuid(equipmentUid);
    param.set_slottype(pb::PilotArmorENUM(slot));
    SendRequest(fb::VarnoChannel::TF_EQUIP_PILOT, param);
}

void SwitchSkill(int32_t skillRid) {
    pb::SwitchSkillParam param;
    param.set_skillrid(skillRid);
    // The message carries only the skill's id. The kind is looked up here just to choose which
    // equipped field to watch, because a passive skill does not show in equipSkill.
    const bool isPassive = StaticDataManager::instance().getSkill(skillRid)->IsPassive();
    SendSurely(fb::VarnoChannel::E_AGENT_SWITCHSKILL, param.SerializeAsString(),
               isPassive ? NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::equipPassiveSkill>
                         : NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::equipSkill>);
}

void SwitchTFxSkill(int32_t skillRid) {
    pb::SwitchTFxSkillParam param;
    param.set_equipskill(skillRid);
    // No look at the kind of skill here: this request is matched against equipSkill in every case.
    SendSurely(fb::VarnoChannel::TF_SWITCH_SKILL, param.SerializeAsString(),
               NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::equipSkill>);
}

void RollTitanChip(pb::RollTitanChipType type) {
    pb::RollTitanChipParam param;
    param.set_rolltype(type);
    // Other rolls are sent plainly and end here. Only ROLLCHIP_CASH2ADV has advRollChipCount to
    // tell whether it was heard.
    if (type != pb::ROLLCHIP_CASH2ADV) return SendRequest(fb::VarnoChannel::TF_ROLL_TITAN_CHIP, param);
    SendSurely(fb::VarnoChannel::TF_ROLL_TITAN_CHIP, param.SerializeAsString(),
               NumberIn<&ProxyModelHandler::PilotPM, &PilotPM::advRollChipCount>);
}

} // namespace varno
