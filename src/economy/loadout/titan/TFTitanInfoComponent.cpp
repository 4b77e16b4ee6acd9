/*
 * Writes a titan's title, level and three figures into text widgets. The Refress that takes a
 * titan stores it and calls the one without arguments, which also runs on
 * WaferPage_AnyAttrChanged, so that changed attributes show up for the stored titan.
 */
#include "economy/loadout/titan/TFTitanInfoComponent.h"

#include "core/events/EventManager.h"
#include "core/text/NumberText.h"
#include "economy/loadout/list/TFEquipmentDescCell.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFTitanInfoComponent, UIComponent) {}

void TFTitanInfoComponent::RegisterListener() {
    Listen(EventID::WaferPage_AnyAttrChanged, [this] { Refress(); });
}

void TFTitanInfoComponent::Refress(const Shared<TFTitan>& titan) {
    titanInfo = titan;
    Refress();
}

void TFTitanInfoComponent::Refress() {
    // The event may come before a titan has been set.
    if (!titanInfo) return;
    Widget<LocalizationText>(EWidget::Title)->SetId(titanInfo->title);
    Widget<Text>(EWidget::Level)->SetString(LevelText(titanInfo->level) + "/" + std::to_string(titanInfo->levelLimit));
    Widget<Text>(EWidget::ValueOne)->SetString(ShowInfo(titanInfo->HP));
    Widget<Text>(EWidget::ValueTwo)->SetString(ShowInfo(titanInfo->defend));
    Widget<Text>(EWidget::ValueThree)->SetString(ShowInfo(titanInfo->speed));
}

std::string TFTitanInfoComponent::ShowInfo(const TFDescBase& desc) const {
    // Reads titanInfo without a check, so it may be called only after the test in Refress.
    return titanInfo->isEquiped ? TFEquipmentDescCell::GetTotalNum(desc) : NumberText(desc.NumFloat);
}

} // namespace varno
