/*
 * Hangs weapons on a titan or pilot model. LookOfWeapon finds the weapon's model and rows in the
 * tables, AddAttachment borrows that model from the pool and stands it at one of the wearer's
 * slots, and ReleaseAttachment gives back all that were borrowed. Adding does not replace what
 * hangs there already, so callers release first.
 */
#include "economy/showroom/TFLobby3DAttachment.h"

#include "core/objects/Inventory.h"
#include "data/StaticDataManager.h"
#include "economy/levelup/OwnedItem.h"
#include "economy/showroom/Stand.h"
#include "economy/showroom/TFLobby3DActorAnimator.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(TFLobby3DAttachment, Component) {}

namespace {

struct WeaponLook {
    std::string_view model;
    Row<fbs::FirearmAction> action;
    Row<fbs::FirearmAttachTag> places;
};

WeaponLook LookOfWeapon(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    if (OwnedItem::IsTitanFirearms(rid)) {
        const Row row = data.GetTFTitanFirearm(rid);
        return {TextOf(Row(row->Res())->Pickup()), row->WeaponAction(), row->AttachTag()};
    }
    const Row row = data.GetTFPilotFirearm(rid);
    return {TextOf(Row(row->Art())->Pickup()), row->WeaponAction(), row->AttachTag()};
}

} // namespace

Ref<GameObject> TFLobby3DAttachment::AddAttachment(E_TYPE type, int32_t rid, bool isOnTitan) {
    const WeaponLook look = LookOfWeapon(rid);
    const int32_t onTitan = type == E_WEAPON_1 ? look.places->TitanFormHand() : look.places->TitanFormBack();
    const Ref<GameObjectInventory> places = Object().Get<GameObjectInventory>();
    // A pilot's slots are the E_TYPE values themselves, 0 for the hand and 1 for the back. On a
    // titan the weapon's own row names the slot.
    const Ref<GameObject> place = places ? places->Get(isOnTitan ? onTitan : type) : nullptr;
    // Checked before the pool is asked, so no weapon is taken that mAttchments would not know of.
    if (!place || look.model.empty()) return {};
    const Shared<LobbyObjectPool::GHandle> weapon = LobbyObjectPool::instance().GetGameObject(rid, look.model);
    if (!weapon) return {};

    mAttchments.push_back(weapon);
    StandOn(*weapon->obj, *place);
    if (type == E_WEAPON_1 && !isOnTitan) {
        Object().GetOrAdd<TFLobby3DActorAnimator>()->SetWeaponType(look.action->ActionType());
    }
    return weapon->obj;
}

void TFLobby3DAttachment::ReleaseAttachment() {
    for (Shared<LobbyObjectPool::GHandle>& weapon : mAttchments) LobbyObjectPool::instance().ReleaseGameObject(weapon);
    mAttchments.clear();
}

} // namespace varno
