/*
 * Fills the lines of the killer's card. A line looks its id up in the static data, and only a
 * successful lookup goes on to ShowName, which activates it. The titan and player groups build
 * their lines in Init and leave them open to their owner, who hides all of them and then shows
 * those that apply.
 */
#include "hud/status/BattleRebornEntries.h"

#include "core/text/FormatText.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Text.h"
#include "ui/text/LevelText.h"
#include "ui/widget/ItemIcon.h"

#include "economy_generated.h"
#include "titan_generated.h"

namespace varno {

DESCRIBE(BattleRebornContentWidget, UIComponent) {}
DESCRIBE(BattleRebornTitanWidget, UIComponent) {}
DESCRIBE(BattleRebornPlayerWidget, UIComponent) {}

namespace {

// Items and titans carry a level behind the name; skills are shown by their title alone.
std::string NameWithLevel(int32_t nameId, int32_t level) {
    return FormatText("{0} {1}", std::string(StaticDataManager::instance().GetLocalizationText(nameId)),
                      LevelText(level, LevelForm::Tight));
}

} // namespace

bool BattleRebornContentWidget::Init() {
    nameText = Widget<Text>(EWidget::Name);
    // A line may have no icon. ShowName does not touch it, so a line that is only a name works
    // without one.
    iconImage = OptionalWidget<UIImage>(EWidget::Icon);
    return true;
}

void BattleRebornContentWidget::ShowName(std::string_view name) {
    nameText->SetString(name);
    SetActive(true);
}

void BattleRebornContentWidget::Show(std::string_view name, int32_t iconRid) {
    // The icon is set before ShowName activates the line, so that it does not appear with the icon
    // of its last use.
    SetSpriteByItemRid(iconImage, iconRid);
    ShowName(name);
}

void BattleRebornContentWidget::ShowItem(int32_t rid, int32_t level) {
    const ItemResInfo* item = StaticDataManager::instance().TryGetItemResInfo(rid);
    // An unknown rid changes nothing: the line stays hidden if HideAll ran before.
    if (item) Show(NameWithLevel(item->nameId, level), rid);
}

void BattleRebornContentWidget::ShowSkill(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    if (const Row skill = data.getSkill(rid)) Show(data.GetLocalizationText(skill->Title()), rid);
}

void BattleRebornContentWidget::ShowTitan(int32_t rid, int32_t level) {
    const Row titan = StaticDataManager::instance().TryGetTFTitan(rid);
    // The title comes from the row behind Res(), but the icon goes by the titan's own rid.
    if (titan) Show(NameWithLevel(Row(titan->Res())->Title(), level), rid);
}

bool BattleRebornTitanWidget::Init() {
    killerWidget = AddWidget<BattleRebornContentWidget>(EWidget::KillerRoot);
    weaponWidget = AddWidget<BattleRebornContentWidget>(EWidget::WeaponRoot);
    skillWidget = AddWidget<BattleRebornContentWidget>(EWidget::SkillRoot);
    return true;
}

void BattleRebornTitanWidget::HideAll() {
    // Has to run before a new report is filled in, because the Show methods switch lines on but
    // not off.
    for (const auto& entry : {killerWidget, weaponWidget, skillWidget}) entry->SetActive(false);
}

bool BattleRebornPlayerWidget::Init() {
    killerWidget = AddWidget<BattleRebornContentWidget>(EWidget::KillerRoot);
    weaponWidget = AddWidget<BattleRebornContentWidget>(EWidget::WeaponRoot);
    skillWidget = AddWidget<BattleRebornContentWidget>(EWidget::SkillRoot);
    ammorWidget = AddWidget<BattleRebornContentWidget>(EWidget::AmmorRoot);
    return true;
}

void BattleRebornPlayerWidget::HideAll() {
    for (const auto& entry : {killerWidget, weaponWidget, skillWidget, ammorWidget}) entry->SetActive(false);
}

} // namespace varno
