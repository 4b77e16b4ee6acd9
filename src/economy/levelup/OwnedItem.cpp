/*
 * Takes a snapshot of something the player owns, joined with its static data. Find picks the
 * collection for the kind, ReadRecord copies uid, rid and level from the record, and ReadRow adds
 * the name, level count, rank score and price from the table row. InSlot translates a slot kind
 * into those lookups. Nothing stays bound to the model, so a caller has to look again after a
 * change.
 */
#include "economy/levelup/OwnedItem.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/items/LevelRows.h"
#include "engine/base/Log.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

// One template serves all the tables: a row with a title of its own gives the name directly, any
// other gives it through its resource row.
template<class Table> void ReadRow(OwnedItem& item, Row<Table> row) {
    if constexpr (requires { row->Title(); })
        item.nameId = row->Title();
    else
        item.nameId = Row(row->Res())->Title();
    item.lvMax = LevelCount(row);
    item.scoreRank = row->RankScore();
    // A level without a price leaves consume empty, which differs from a price of 0.
    if (const Row price = LevelRow(row, item.lv)->Consume()) item.consume = {price->Time(), price->Cash2()};
}

template<class Record>
std::optional<OwnedItem> ReadRecord(OwnedItem::ItemType kind, const Elements<Record>& owned, int32_t uid) {
    const Shared<Record> record = owned.Get(uid);
    // Uids start at 1, so 0 and below mean nothing is there, whatever the collection returns.
    if (uid < 1 || !record) return {};
    OwnedItem item{.etype = kind, .uid = uid, .rid = record->rid, .lv = record->level};
    const StaticDataManager& data = StaticDataManager::instance();
    if (kind == OwnedItem::ItemType::Titan)
        ReadRow(item, data.TryGetTFTitan(item.rid));
    else if (kind == OwnedItem::ItemType::PilotArmor)
        ReadRow(item, data.TryGetTFEquiped(item.rid));
    else if (OwnedItem::IsTitanFirearms(item.rid))
        ReadRow(item, data.GetTFTitanFirearm(item.rid));
    else
        ReadRow(item, data.GetTFPilotFirearm(item.rid));
    return item;
}

} // namespace

std::optional<OwnedItem> OwnedItem::Find(ItemType kind, int32_t uid) {
    const PilotPM& pilot = *Models().PilotPM();
    switch (kind) {
    case ItemType::Titan:
        return ReadRecord(kind, pilot.titans, uid);
    case ItemType::TitanWeapone:
        return ReadRecord(kind, pilot.titanFirearms, uid);
    case ItemType::PilotWeapone:
        return ReadRecord(kind, pilot.pilotFirearms, uid);
    case ItemType::PilotArmor:
        return ReadRecord(kind, pilot.equipments, uid);
    // Kinds that have no collection here yield none, without a log entry.
    default:
        return {};
    }
}

std::optional<OwnedItem> OwnedItem::InSlot(int32_t slotKind, int32_t uid) {
    if (slotKind == pb::TITAN) return Find(ItemType::Titan, uid);
    if (slotKind == pb::PILOT_EQUIPMENT) return Find(ItemType::PilotArmor, uid);
    if (slotKind != pb::PILOT_FIREARM && slotKind != pb::TITAN_FIREARM) return {};
    // Both collections are searched whichever weapon slot was named, the pilot's first. Only when
    // neither has the uid is it logged; a missing titan or piece of armour just gives none.
    std::optional<OwnedItem> weapon = Find(ItemType::PilotWeapone, uid);
    if (!weapon) weapon = Find(ItemType::TitanWeapone, uid);
    if (!weapon) Log::Error("Invalid Uid: {}", uid);
    return weapon;
}

} // namespace varno
