/*
 * Fills the pages about a titan. The base class hides a page at the start and hands it the titan
 * from each TitanInfoShow event, while TitanShowRootComponent decides which pages are visible. A
 * page that is opened later therefore already holds the current titan.
 */
#include "economy/shop/titans/TitanPages.h"

#include "economy/shop/model/TitanItem.h"
#include "engine/ui/Image.h"
#include "engine/ui/control/Slider.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TitanPage, UIComponent) {}
DESCRIBE(TitanInfoPanel, TitanPage) {}
DESCRIBE(TitanHitDamagePanel, TitanPage) {}
DESCRIBE(TitanWeaponInfoPanel, TitanPage) {}
DESCRIBE(TitanSpSkillPanel, TitanPage) {}

bool TitanPage::Init() {
    SetActive(false);
    return true;
}

void TitanPage::RegisterListener() {
    // The cast is to a reference, so an item that is not a titan throws std::bad_cast; this event
    // must carry titans.
    Listen(EventID::TitanInfoShow,
           [this](const Shared<ShopItemBase>& item) { TitanInfoShow(dynamic_cast<const TitanItem&>(*item)); });
}

void TitanInfoPanel::TitanInfoShow(const TitanItem& titan) {
    // The values are already fractions from TitanItem::Adapt, so nothing is scaled here.
    Widget<Slider>(EWidget::Attack)->SetValue(titan.attack);
    Widget<Slider>(EWidget::Defend)->SetValue(titan.defend);
    Widget<Slider>(EWidget::Protect)->SetValue(titan.protect);
    Widget<Slider>(EWidget::Speed)->SetValue(titan.speed);
}

void TitanHitDamagePanel::TitanInfoShow(const TitanItem& titan) {
    constexpr int32_t weakSpotTakes = 19377;
    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::HitPoint);
    text->Format(weakSpotTakes, {titan.HitPoint});
    // Works on the finished text, so it has to follow Format, which would otherwise overwrite the
    // line breaks.
    text->SetString(WithLineBreaks(text->Text()));
}

void TitanWeaponInfoPanel::TitanInfoShow(const TitanItem& titan) {
    Widget<LocalizationText>(EWidget::NameText)->SetId(titan.WeaponTitle);
    Widget<Slider>(EWidget::Attack)->SetValue(titan.weaponAttack);
    Widget<Slider>(EWidget::ShootSpeed)->SetValue(titan.shootSpeed);
    Widget<Slider>(EWidget::FillSpeed)->SetValue(titan.fillSpeed);
    Widget<LocalizationText>(EWidget::SpecialDesc)->SetId(titan.weaponDesc);
}

void TitanSpSkillPanel::TitanInfoShow(const TitanItem& titan) {
    Widget<LocalizationText>(EWidget::Name)->SetId(titan.SkillTitle);
    Widget<LocalizationText>(EWidget::Desc)->SetId(titan.SkillDesc);
    // Set even when the titan has no sprite, so that the picture of the one before does not stay.
    Widget<Image>(EWidget::Image)->SetSprite(titan.SkillSprite);
}

} // namespace varno
