/*
 * Hangs one item of each type on a figure, with the objects borrowed from the pool of
 * JovAvatarPlayerManager and given back when taken off. Wear runs UnWear first, so the old item is
 * in the pool before the next one is fetched. Both end in ShowAround, which hides or shows again
 * what lies under the item.
 */
#include "battle/actor/JovAvatarPlayer.h"

#include "battle/actor/JovAvatarPlayerManager.h"
#include "engine/base/Log.h"

namespace varno {

namespace {

Ref<GameObject> OfType(const std::vector<Ref<GameObject>>& objects, size_t type) {
    return type < objects.size() ? objects[type] : nullptr;
}

} // namespace

DESCRIBE(JovAvatarPlayer, Component) {
    fields("parents", &JovAvatarPlayer::mParents);
    fields("covered", &JovAvatarPlayer::mDeactiveGOs);
    fields("bagLines", &JovAvatarPlayer::mBagLines);
}

Ref<GameObject> JovAvatarPlayer::Wear(E_TYPE tt, int32_t rid, bool bMale) {
    JovAvatarPlayerManager& wardrobe = JovAvatarPlayerManager::instance();
    if (!wardrobe.CheckAvatarRid(rid)) return {};
    // After the check of the rid, so that an unknown one leaves the old item on. If no object
    // comes from the pool below, the type stays bare.
    UnWear(tt);
    const Ref<GameObject> part = wardrobe.PopFromPool(rid, bMale);
    if (!part) {
        Log::Warning("Can't Wear: {}", rid);
        return {};
    }
    const Ref<GameObject> anchor = OfType(mParents, tt);
    part->SetParent(anchor ? anchor.Get() : &Object(), false);
    part->SetLocalPosition(Vec3(0));
    part->SetLocalEuler(Vec3(0));
    part->SetLocalScale(Vec3(1));
    part->SetActive(true);
    worn.at(tt) = {rid, bMale, part};
    ShowAround(tt, rid, true);
    return part;
}

void JovAvatarPlayer::UnWear(E_TYPE tt) {
    if (!GetWeared(tt)) return;
    // Emptied first, with a copy kept, because the old rid is still needed for the pool and for
    // ShowAround.
    const Worn was = std::exchange(worn.at(tt), {});
    if (was.object) JovAvatarPlayerManager::instance().PushIntoPool(was.rid, was.male, *was.object);
    ShowAround(tt, was.rid, false);
}

void JovAvatarPlayer::ShowAround(E_TYPE tt, int32_t rid, bool wears) {
    const Ref<GameObject> covered = OfType(mDeactiveGOs, tt);
    if (covered && !JovAvatarPlayerManager::instance().GetRetain(rid)) covered->SetActive(!wears);
    if (tt == E_BACKPACK && mBagLines) mBagLines->SetActive(wears);
}

} // namespace varno
