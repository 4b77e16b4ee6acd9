/*
 * Follows the equipment slots of one remote player and repeats their changes on his figure. Init
 * subscribes to the slots, and SetCharacter binds the figure and the uid; a change that comes
 * before that finds no wrapper and is dropped. The wrapper is addressed by the type of slot, so
 * Equip and UnEquip first look up the rid in the static data to learn it, and do nothing for an
 * unknown rid.
 */
#include "battle/spare/JovPlayerEquipment.h"

#include "battle/actor/JovCharacterEquipmentWrapper.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"

namespace varno {

void JovPlayerEquipment::Init() {
    for (const auto field : {ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot,
                             ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot_rid}) {
        subscriptions.Listen(field, this, &JovPlayerEquipment::OnEquipmentChange);
    }
}

void JovPlayerEquipment::SetCharacter(GameObject& obj, int32_t uid) {
    mEquipmentWrapper = obj.Get<JovCharacterEquipmentWrapper>();
    miPlayerID = uid;
}

void JovPlayerEquipment::Equip(int32_t rid) {
    const Row<fbs::Equipment> piece = StaticDataManager::instance().GetEquipment(rid);
    if (!piece || !mEquipmentWrapper) return;
    mEquipmentWrapper->Equip(static_cast<fb::EquipmentType>(piece->EquipmentSlotType()), piece->Level());
}

void JovPlayerEquipment::UnEquip(int32_t rid) {
    const Row<fbs::Equipment> piece = StaticDataManager::instance().GetEquipment(rid);
    if (!piece || !mEquipmentWrapper) return;
    mEquipmentWrapper->UnEquip(static_cast<fb::EquipmentType>(piece->EquipmentSlotType()));
}

// curs[0] is the uid of the player and curs[1] the key of the slot, so a change that names no slot
// is ignored.
void JovPlayerEquipment::OnEquipmentChange(const ProxyModelUpdateEvent& e) {
    if (e.curs.size() < 2 || e.curs[0] != miPlayerID || !mEquipmentWrapper) return;
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(miPlayerID);
    const Shared<EquipmentPM> slot = player ? player->equipmentSlot.Get(e.curs[1]) : nullptr;
    if (!slot) return;
    // The slot is emptied first whatever has changed. A swap thus takes off the old piece before
    // the new one goes on, and a rid of 0 leaves the slot bare.
    mEquipmentWrapper->UnEquip(static_cast<fb::EquipmentType>(e.curs[1]));
    if (slot->rid > 0) Equip(slot->rid);
}

} // namespace varno
