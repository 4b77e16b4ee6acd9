/*
 * Fills the panel that compares an item's present level with the next one. InitData writes the
 * common texts, empties both pools and hands over to ShowTitan, ShowArmour or ShowWeapon, which
 * draw their bars through AddProcessBar. Titans also show the chip slots they gain and a skill
 * that rises. The item should have a level still to gain, since the rows of both level and level +
 * 1 are read.
 */
#include "economy/levelup/TFBaseUpgradeInfo.h"

#include "core/time/LocalTime.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "economy/chips/model/WaferUtility.h"
#include "economy/levelup/LevelUpTexts.h"
#include "economy/levelup/OwnedItem.h"
#include "economy/levelup/TFUpgradeProcessBar.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/items/LevelRows.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/SimpleObjPool.h"

#include "titan_generated.h"

#include <functional>

namespace varno {

DESCRIBE(TFBaseUpgradeInfo, UIComponent) {}

bool TFBaseUpgradeInfo::Init() {
    bars = Widget<SimpleObjPool>(EWidget::ROOT_BAR);
    // The callback decides which component a pooled object stands for, so the type given to
    // FetchComponent has to match it: TFUpgradeProcessBar here, Image for the slots.
    bars->Init(2, [this](GameObject& bar) { return AddWidget<TFUpgradeProcessBar>(bar); });
    chipSlots = Widget<SimpleObjPool>(EWidget::UPGRADE_SLOT);
    chipSlots->Init(2, [](GameObject& icon) { return icon.Get<Image>(); });
    return true;
}

// The figure may be a getter of the level row or a lambda that takes one, as std::invoke accepts
// both. The bar gets its value at this level, at the next and at the last: for level 2 of 5, those
// of levels 2, 3 and 5.
template<class Item, class Figure>
void TFBaseUpgradeInfo::AddProcessBar(int32_t nameId, Row<Item> item, int32_t level, Figure figure) {
    const auto at = [&](int32_t each) { return std::invoke(figure, *LevelRow(item, each)); };
    // The last argument comes from the figure's return type and not from its value, so a float
    // getter counts as fractional even when it yields 3.0.
    bars->FetchComponent<TFUpgradeProcessBar>()->Set(
        nameId, static_cast<float>(at(level)), static_cast<float>(at(level + 1)),
        static_cast<float>(at(LevelCount(item))), std::is_floating_point_v<decltype(at(level))>);
}

// Pilot and titan firearms have level rows of different types. Deducing the type from LevelRow
// lets one body name the getters for both, as long as both tables offer these four.
template<class Firearm> void TFBaseUpgradeInfo::ShowWeapon(Row<Firearm> weapon, int32_t level) {
    using Level = std::remove_cvref_t<decltype(*LevelRow(weapon, level))>;
    AddProcessBar(LoadoutTexts::damage, weapon, level, &Level::Damage);
    AddProcessBar(LoadoutTexts::timeBetweenShots, weapon, level, &Level::TimeBetweenShots);
    AddProcessBar(LoadoutTexts::magazine, weapon, level, &Level::AmmoPerMag);
    // The label depends on how the weapon reloads, while the figure is the same getter for each
    // method.
    AddProcessBar(LoadoutTexts::ReloadTimeOf(weapon->ReloadMethod()), weapon, level, &Level::ReloadTime);
}

void TFBaseUpgradeInfo::InitData(const OwnedItem& item) {
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(item.nameId);
    Widget<Text>(EWidget::LV1_TEXT)->SetString(std::to_string(item.lv));
    Widget<Text>(EWidget::LV2_TEXT)->SetString(std::to_string(item.lv + 1));
    // Without a price there is no time to show, and the text is emptied so that the previous
    // item's does not stay.
    Widget<Text>(EWidget::NEED_TIME)->SetString(item.consume ? JovUtility::TimeFormat(item.consume->Time) : "");
    // Both pools are emptied before anything is fetched, or the bars and icons of the previous
    // item would remain among the new ones.
    bars->ReleaseAll();
    chipSlots->ReleaseAll();

    const StaticDataManager& data = StaticDataManager::instance();
    // Follows the same choice of table as ReadRecord in OwnedItem, with weapons again told apart
    // by rid, so the two must change together.
    if (item.etype == OwnedItem::ItemType::Titan)
        ShowTitan(data.TryGetTFTitan(item.rid), item.lv);
    else if (item.etype == OwnedItem::ItemType::PilotArmor)
        ShowArmour(data.TryGetTFEquiped(item.rid), item.lv);
    else if (OwnedItem::IsTitanFirearms(item.rid))
        ShowWeapon(data.GetTFTitanFirearm(item.rid), item.lv);
    else
        ShowWeapon(data.GetTFPilotFirearm(item.rid), item.lv);
}

void TFBaseUpgradeInfo::ShowTitan(Row<fbs::TFxTitan> titan, int32_t level) {
    AddProcessBar(LevelUpTexts::hitPoints, titan, level, &fbs::TFxTitanAttribute::Hp);
    AddProcessBar(LevelUpTexts::shield, titan, level, &fbs::TFxTitanAttribute::Shield);
    AddProcessBar(LevelUpTexts::shieldRecovery, titan, level, &fbs::TFxTitanAttribute::ShieldRecover);
    AddProcessBar(LevelUpTexts::speed, titan, level, &fbs::TFxTitanAttribute::Speed);
    ShowChipSlots(*LevelRow(titan, level), *LevelRow(titan, level + 1));
    SetSkill(titan, *LevelRow(titan, level), *LevelRow(titan, level + 1));
}

void TFBaseUpgradeInfo::ShowChipSlots(const fbs::TFxTitanAttribute& now, const fbs::TFxTitanAttribute& next) {
    // The rows hold totals, so the difference is what the next level adds. Attack slots going from
    // 2 to 3 with the others unchanged give a single attack icon.
    const std::pair<EWaferType, int32_t> gains[] = {
        {EWaferType::Attack, next.AttackSlotCount() - now.AttackSlotCount()},
        {EWaferType::Defence, next.DefenseSlotCount() - now.DefenseSlotCount()},
        {EWaferType::Task, next.TaskSlotCount() - now.TaskSlotCount()},
    };
    bool gainsAny = false;
    for (const auto& [type, gain] : gains) {
        gainsAny |= gain > 0;
        // A gain of 0 or less draws nothing and does not turn the caption on.
        for (int32_t i = 0; i < gain; ++i) {
            chipSlots->FetchComponent<Image>()->SetSprite(WaferUtility::GetTypeSlotSprite(type));
        }
    }
    Widget(EWidget::SLOT_UNLOCKTXT)->SetActive(gainsAny);
}

void TFBaseUpgradeInfo::SetSkill(Row<fbs::TFxTitan> titan, const fbs::TFxTitanAttribute& now,
                                 const fbs::TFxTitanAttribute& next) {
    const auto &before = Each(now.Skill()), &after = Each(next.Skill());
    // Only the first skill of each row counts. Going from no skill to level 1, or from 2 to 3,
    // shows the icon; 2 to 2 hides it. The size checks come first, so that no empty list is
    // indexed.
    const bool rises = after.size() > 0 && (before.size() == 0 || after[0]->SkillLevel() > before[0]->SkillLevel());
    const Ref<GameObject> skill = Widget(EWidget::SKILL_ICON);
    skill->SetActive(rises);
    // Past this point after[0] is certain to exist, because rises requires it.
    if (!rises) return;
    skill->Child("skill")->Get<Image>()->SetSprite(UISpriteUtility::GetSprite(TextOf(Row(titan->Res())->SkillIcon())));
    skill->Child("lv")->Get<Text>()->SetString(LevelText(after[0]->SkillLevel(), LevelForm::Tight));
}

// Draws one bar for each effect of the present level and finds the same effect in other levels by
// its position, so effects must keep their order from level to level. One that first appears at a
// later level has no bar yet.
void TFBaseUpgradeInfo::ShowArmour(Row<fbs::TFxPilotEquipment> armour, int32_t level) {
    const auto& effects = Each(LevelRow(armour, level)->Effect());
    for (uint32_t i = 0; i < effects.size(); ++i) {
        AddProcessBar(effects[i]->TaxtRid(), armour, level, [i](const fbs::TFxEquipmentAttribute& row) {
            // A level with fewer effects counts as 0 instead of being read past its end.
            return i < Each(row.Effect()).size() ? ToInteger(Row(row.Effect()->Get(i)->Value())->Value()) : 0;
        });
    }
}

} // namespace varno
