#include "practice/Refuse.h"
#include "practice/match/Commands.h"
#include "practice/match/Rules.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"

#include "economy_generated.h"

namespace practice {

namespace {

void Pick(Match& match, Fighter& picker, Loot::Source source, fb::WeaponSlotType slot, int32_t wanted) {
    Loot& loot = match.The<Loot>();
    std::optional<Goods> goods = loot.FindFor(picker, source);
    if (!goods) return;
    if (IsCarriedOutside(goods->rid)) {
        goods->count = 1;
    } else {
        const int32_t room = RoomInBackpack(picker, goods->rid);
        if (room == 0) return Refuse(picker.person->account, &fbs::ErrorMapping::TheBackpackIsFull);
        goods->count = std::min({goods->count, wanted, room});
        if (goods->count <= 0) return;
    }
    loot.Take(source, goods->count);
    Give(match, picker, *goods, static_cast<int32_t>(slot));
}

void PickItem(Match& match, Fighter& picker, const fb::CMD_PICK_ITEM_Data& command) {
    Pick(match, picker, {command.SceneItemUId()}, command.WeaponSlot(), command.Count());
}

void PickFromParcel(Match& match, Fighter& picker, const fb::CMD_PICK_PARCEL_Data& command) {
    Pick(match, picker, {command.ParcelItemUId(), command.SceneParcelUId()}, command.WeaponSlot(), command.Count());
}

std::optional<Goods> TakeToDrop(Match& match, Fighter& owner, const fb::CMD_DROP_ITEM_Data& command) {
    const auto weaponSlot = static_cast<int32_t>(command.WeaponSlot());
    const auto armourSlot = static_cast<int32_t>(command.EquipmentSlot());
    if (armourSlot > 0) return TakeArmour(match, owner, armourSlot);
    if (weaponSlot > 0) return TakeWeapon(match, owner, weaponSlot);
    const int32_t count = Unpack(match, owner, command.Rid(), command.Count());
    return count > 0 ? std::optional(Goods{command.Rid(), count}) : std::nullopt;
}

void DropItem(Match& match, Fighter& owner, const fb::CMD_DROP_ITEM_Data& command) {
    if (!owner.CanAct() || owner.IsInTheAir()) return;
    if (const std::optional<Goods> goods = TakeToDrop(match, owner, command))
        match.The<Loot>().LayBeside(owner, *goods);
}

} // namespace

void RulePicking(Match& match) {
    OnCommand(match, fb::CMDType::PICK_ITEM, PickItem);
    OnCommand(match, fb::CMDType::PICK_PARCEL, PickFromParcel);
    OnCommand(match, fb::CMDType::DROP_ITEM, DropItem);
}

} // namespace practice
