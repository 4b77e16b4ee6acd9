/*
 * Puts the armour in the server's record of a player onto the figure's equipment wrapper. Init
 * subscribes to the slots, finds the wrapper on the model and fills the slots at once; a change
 * then goes through all four again. Each slot is emptied before its new piece goes on. Without a
 * model the wrapper is null and the figure's calls are skipped.
 */
#include "battle/module/JovEquipmentModule.h"

#include "battle/actor/JovCharacterEquipmentWrapper.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "game/utility/Fighters.h"
#include "protocol/AdaptUtility.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace varno {

namespace {

// A pilot's own armour looks like a piece that is found in battle.
Row<fbs::Equipment> ArmourOf(int32_t rid) {
    // An rid found in the TFEquiped table is exchanged for its EquipmentRid; any other is looked
    // up as it is.
    const StaticDataManager& data = StaticDataManager::instance();
    const Row own = data.TryGetTFEquiped(rid);
    return data.GetEquipment(own ? own->EquipmentRid() : rid);
}

fb::EquipmentType SlotOfArmour(const fbs::Equipment& armour) {
    return static_cast<fb::EquipmentType>(armour.EquipmentSlotType());
}

} // namespace

void JovEquipmentModule::Init(JovAbstractPlayer& owner) {
    JovBaseModule::Init(owner);
    // An addition may come without the key of its slot, and four are soon looked at.
    for (const auto field : {ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot,
                             ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot_rid}) {
        subscriptions.FollowRecord(field, [this] { return PlayerId(); }, this, &JovEquipmentModule::InitEquipmenets);
    }

    const Ref<GameObject> model = ActorModel();
    mEquipmentWrapper = model ? model->Get<JovCharacterEquipmentWrapper>() : nullptr;
    if (mEquipmentWrapper) mEquipmentWrapper->InitEquipment();
    // What the record already holds is shown now, without waiting for a change.
    InitEquipmenets();
}

void JovEquipmentModule::InitEquipmenets() {
    using enum EEquipSlotType;
    // The record's slots are keyed by the number of fb::EquipmentType, so each slot is translated
    // first.
    for (const EEquipSlotType slot : {Head, Body, Leg, Foot}) UpdateSlot(AdaptUtility::AdaptEquipSlotType(slot));
}

void JovEquipmentModule::UpdateSlot(fb::EquipmentType slot) {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(PlayerId());
    const Shared<EquipmentPM> worn = player ? player->equipmentSlot.Get(static_cast<int32_t>(slot)) : nullptr;
    // A slot without a record leaves the figure as it is, while a record with rid 0 takes the
    // piece off and puts nothing on.
    if (!worn) return;
    UnEquip(slot);
    if (worn->rid > 0) Equip(worn->rid);
}

void JovEquipmentModule::Equip(int32_t rid) {
    const Row armour = ArmourOf(rid);
    // The slot is read from the armour's own row, not from the record that named the rid.
    if (armour && mEquipmentWrapper) mEquipmentWrapper->Equip(SlotOfArmour(*armour), armour->Level());
}

// Empties the slot that this rid belongs to, without checking that this very piece is in it.
void JovEquipmentModule::UnEquip(int32_t rid) {
    if (const Row armour = ArmourOf(rid)) UnEquip(SlotOfArmour(*armour));
}

void JovEquipmentModule::UnEquip(fb::EquipmentType slot) {
    if (mEquipmentWrapper) mEquipmentWrapper->UnEquip(slot);
}

} // namespace varno
