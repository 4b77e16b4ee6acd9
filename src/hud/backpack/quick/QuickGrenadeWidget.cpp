/*
 * Runs the quick bar for grenades: one cell for the kind in the grenade slot and a grid for the
 * others carried. RefreshPanel builds both from the player's records, so a touch changes nothing
 * here directly; it sends a command, and the bar follows when the records change. The cells tell
 * the bar of a touch through QuickGrenade_Selected, on which it folds.
 */
#include "hud/backpack/quick/QuickGrenadeWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventManager.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/Belongings.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

namespace {

bool GrenadeIsInHand() {
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    return host && host->activeWeaponSlot == Belongings::grenadeSlot;
}

} // namespace

DESCRIBE(QuickGrenadeItemCell, QuickItemCell) {}

void QuickGrenadeItemCell::SetSelected(bool selected) {
    constexpr Color yellow{1, 0.92f, 0.016f, 1}, white{1, 1, 1, 1};
    bgImage->SetColor(selected ? yellow : white);
}

void QuickGrenadeItemCell::OnClicked() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    // A cell without a grenade has a rid below 1 and does not react, so the bar does not fold
    // either.
    if (!host || Rid() < 1) return;
    const Shared<WeaponPM> slot = Belongings::RecordOf(Belongings::grenadeSlot);
    // Another kind than the one in the slot has to be equipped first. If it is the same kind, only
    // a change of weapon is sent, and nothing at all if it is already in hand.
    if (!slot || slot->rid != Rid())
        JovCommoncmd::SendEquipGrenade(*host, Rid());
    else if (!GrenadeIsInHand())
        JovCommoncmd::SendChangeWeapon(*host, Belongings::grenadeSlot);
    // Sent even when no command was needed, so that touching the grenade in hand still folds the
    // bar.
    EventManager::instance().BroadCast(EventID::QuickGrenade_Selected);
}

DESCRIBE(QuickGrenadeWidget, QuickItemBar) {}

bool QuickGrenadeWidget::Init() {
    selectedCell = AddWidget<QuickGrenadeItemCell>(EWidget::SelectedCell);
    gridAdapter = AddGrid<QuickGrenadeItemCell>(EWidget::GridAdapter);
    return QuickItemBar::Init();
}

void QuickGrenadeWidget::RegisterListener() {
    QuickItemBar::RegisterListener();
    Listen(EventID::QuickGrenade_Selected, &QuickGrenadeWidget::Fold);
    Listen(ProxyModelIndex::FightScenePM, &QuickGrenadeWidget::RefreshPanel);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_activeWeaponSlot, &QuickGrenadeWidget::OnWeaponSlotUpdate);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_rest_ammo, &QuickGrenadeWidget::OnWeaponSlotUpdate);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_rid, &QuickGrenadeWidget::OnWeaponSlotUpdate);
}

// Every shot of everybody comes by here.
void QuickGrenadeWidget::OnWeaponSlotUpdate(const ProxyModelUpdateEvent& e) {
    if (!e.IsOf(JovUtility::GetHostPlayerId())) return;
    // The second index is the weapon slot. A shot from slot 1 is passed over, while one from slot
    // 4 refreshes the bar. Updates with fewer than two indices name no slot and always refresh;
    // testing the size first also keeps curs[1] within bounds.
    if (e.curs.size() < 2 || e.curs[1] == Belongings::grenadeSlot) RefreshPanel();
}

void QuickGrenadeWidget::RefreshPanel() {
    Infos others = Carried(ItemDataManager::E_GRENADE);
    // Stays null when the slot has no record or its rid is below 1.
    Shared<QuickItemInfo> selected;
    if (const Shared<WeaponPM> slot = Belongings::RecordOf(Belongings::grenadeSlot); slot && slot->rid > 0) {
        const Shared<QuickItemInfo> spare = TakeOut(others, slot->rid);
        // The grenade in the slot and its spares in the backpack appear as one entry: a rest_ammo
        // of 1 and 3 spares show 4, and without spares it shows 1.
        selected = MakeShared<QuickItemInfo>(slot->rid, slot->rest_ammo + (spare ? spare->count : 0));
    }
    // Marks the cell only while the grenade is really in hand; lying ready in the slot is not
    // enough.
    selectedCell->SetSelected(GrenadeIsInHand());
    Show(selected, std::move(others), EHideFlagType::HostActor_HasOtherGrenade);
}

} // namespace varno
