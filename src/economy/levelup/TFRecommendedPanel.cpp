/*
 * Chooses one item that can still gain a level and offers it. Recommended weighs the equipped
 * items first and turns to everything owned only when those yield no candidate. InitData keeps the
 * choice in shown and runs again at each change listed in RegisterListener. A touch or a quest's
 * event leads to OnUpgradeBtnClicked, which opens the queue if a level-up is running and the
 * item's upgrade window if not.
 */
#include "economy/levelup/TFRecommendedPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "economy/levelup/TFBaseUpgradePanel.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/levelup/TFUpgradeQueuePanel.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

#include <algorithm>

namespace varno {

DESCRIBE(TFRecommendedPanel, UIComponent) {}

namespace {

struct Candidates : std::vector<OwnedItem> {
    void Add(OwnedItem::ItemType kind, int32_t uid) {
        // An id that yields no item is left out, as is an item at its last level, so callers can
        // pass slots unchecked.
        const std::optional<OwnedItem> item = OwnedItem::Find(kind, uid);
        if (item && !item->bMaxLv()) push_back(*item);
    }
    void AddAll(OwnedItem::ItemType kind, const auto& records) {
        for (const auto& [uid, record] : records) Add(kind, uid);
    }
};

// The lowest goes first: by level, then a titan, then by score.
int32_t RankInUse(const OwnedItem& item) {
    // A titan of level 3 with score 200 gets 2'899'800 and goes before a weapon of level 3 with
    // score 900, at 2'999'100. The level decides while scores differ by less than 900'000, and the
    // titan's lead at equal level holds while they differ by less than 100'000.
    return item.lv * 1'000'000 - item.scoreRank - (item.etype == OwnedItem::ItemType::Titan ? 100'000 : 0);
}

} // namespace

std::optional<OwnedItem> TFRecommendedPanel::Recommended() {
    using enum OwnedItem::ItemType;
    const PilotPM& pilot = *Models().PilotPM();
    Candidates candidates;
    // Without an active titan the pilot's own weapons and armour are not weighed here either, and
    // the choice falls to the whole stock.
    if (const Shared<PilotTitanPM> titan = pilot.titans.Get(pilot.activeTitan)) {
        candidates.Add(Titan, pilot.activeTitan);
        candidates.Add(TitanWeapone, titan->firearmSlot1);
        candidates.Add(TitanWeapone, titan->firearmSlot2);
        candidates.Add(PilotWeapone, pilot.firearmSlot1);
        candidates.Add(PilotWeapone, pilot.firearmSlot2);
        candidates.Add(PilotArmor, pilot.bodySlot);
    }
    if (!candidates.empty()) return std::ranges::min(candidates, {}, RankInUse);

    candidates.AddAll(Titan, pilot.titans);
    candidates.AddAll(TitanWeapone, pilot.titanFirearms);
    candidates.AddAll(PilotWeapone, pilot.pilotFirearms);
    candidates.AddAll(PilotArmor, pilot.equipments);
    // The level no longer counts here: the highest score wins, and of equals the one added first.
    if (!candidates.empty()) return std::ranges::max(candidates, {}, &OwnedItem::scoreRank);
    return {};
}

bool TFRecommendedPanel::Init() {
    OnClick(Object(), &TFRecommendedPanel::OnUpgradeBtnClicked);
    return true;
}

void TFRecommendedPanel::RegisterListener() {
    using enum ProxyModelIndex::Id;
    // What he fights with, what he owns, and its levels. A new level may come only after the end of the level-up has
    // been told.
    for (const auto field : {PilotPM, PilotPM_activeTitan, PilotPM_titans_firearmSlot1, PilotPM_titans_firearmSlot2,
                             PilotPM_firearmSlot1, PilotPM_firearmSlot2, PilotPM_bodySlot, PilotPM_titans,
                             PilotPM_titanFirearms, PilotPM_pilotFirearms, PilotPM_equipments, PilotPM_titans_level,
                             PilotPM_titanFirearms_level, PilotPM_pilotFirearms_level, PilotPM_equipments_level}) {
        Listen(field, &TFRecommendedPanel::InitData);
    }
    Listen(EventID::TF_Task_UPGRADE_CLICK, &TFRecommendedPanel::OnUpgradeBtnClicked);
}

void TFRecommendedPanel::InitData() {
    shown = Recommended();
    // The choice is stored even while a running level-up hides the panel.
    SetActive(shown && !TFUpgradeQueueManager::instance().IsUpgrading());
    if (!shown) return;
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(shown->nameId);
    Widget<Text>(EWidget::LV_TEXT)->SetString(std::to_string(shown->lv));
}

void TFRecommendedPanel::OnUpgradeBtnClicked() {
    // A quest leads here too, and only one can run.
    if (TFUpgradeQueueManager::instance().IsUpgrading()) return TFUpgradeQueuePanel::Open(false);
    // Looked up again, because the stored copy may have an old level or price. An item that is
    // gone opens nothing.
    const std::optional<OwnedItem> item = shown ? OwnedItem::Find(shown->etype, shown->uid) : std::nullopt;
    if (!item) return;
    if (const Ref<TFBaseUpgradePanel> panel = TFBaseUpgradePanel::Open(*item)) panel->mbFromRecommended = true;
    EventManager::instance().BroadCast(EventID::TFX_CLICK_RECOMMAND_LEVELUP_UI);
}

} // namespace varno
