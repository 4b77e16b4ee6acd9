// What the server has mounted on a person's firearms.

#include "battle/weapon/JovWeaponModule.h"

#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/commands/JovCommoncmd.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

// Goes through the five places and changes only those that differ from the record, so it can be
// run again on the same weapon. A place with a fixed component is never touched.
void JovWeaponModule::AttachSlots(JovBaseHotWeapon& firearm, const WeaponPM& record) {
    using enum fb::FirearmsAccessoriesType;
    ItemDataManager& items = ItemDataManager::instance();
    for (const fb::FirearmsAccessoriesType type : {MUZZLE, SIGHT, BUTTSTOCK, MAZAZINE, GRIP}) {
        if (firearm.WeaponData()->mFixedComponentData.Contains(type)) continue;
        const Shared<WeaponAccessoriesPM> wanted = record.slots.Get(static_cast<int32_t>(type));
        const Ref<JovWeaponComponentBase> mounted = firearm.GetWeaponComponent(type);
        if (mounted && wanted && mounted->Rid() == wanted->rid) continue;

        // The old part goes first, even when nothing follows it: a record without a sight leaves
        // that place empty.
        items.RecycleRid(firearm.UnAttachComponent(type));
        const auto* data = wanted ? items.GetData<JovWeaponComponentData>(wanted->rid) : nullptr;
        // A part is mounted only where its own data says it belongs; an unknown rid or one of
        // another type leaves the place free.
        if (data && data->meType == type) {
            firearm.AttachComponent(*ItemAs<JovWeaponComponentBase>(items.GetFromRecycleRid(wanted->rid)));
        }
    }
}

void JovWeaponModule::OnEquipWeaponAccessory(int32_t slot) {
    const Shared<WeaponPM> record = RecordOf(slot);
    auto* firearm = dynamic_cast<JovBaseHotWeapon*>(GetWeapon(slot).Get());
    // The record may already describe the weapon that is to replace this one, whose parts must not
    // go onto the old.
    if (!record || !firearm || firearm->Uid() != record->uid) return;
    AttachSlots(*firearm, *record);
    if (IsHost()) EventManager::instance().BroadCast(EventID::HostActor_WeaponComponent_Update);
}

// For each free place on a firearm that he has just taken, the first in his backpack that fits.
void JovWeaponModule::AutoEquipComponent(int32_t slot, const JovBaseHotWeapon& firearm) {
    std::vector<fb::FirearmsAccessoriesType> asked;
    for (const auto& [key, item] : Models().FightPlayerPM()->backpack->items) {
        const auto* data = ItemDataManager::instance().GetData<JovWeaponComponentData>(item->rid);
        if (!data || !firearm.WeaponData()->Takes(*data)) continue;
        // Requests are answered later, so a place that was just asked for still looks free. The
        // list of asked types stops a second sight in the backpack from being requested too.
        if (firearm.GetWeaponComponent(data->meType) || std::ranges::count(asked, data->meType) > 0) continue;
        JovCommoncmd::SendEquipWeaponComponent(m_entity, item->rid, 0, 0, 0, slot, static_cast<int32_t>(data->meType));
        asked.push_back(data->meType);
    }
}

} // namespace varno
