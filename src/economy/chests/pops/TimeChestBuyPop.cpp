/*
 * Shows the picture and the text of a chest just received, from the ChestLink that
 * ShopChestContainer broadcasts. Both buttons merely hide it.
 */
#include "economy/chests/pops/TimeChestBuyPop.h"

#include "data/StaticDataManager.h"
#include "economy/chests/ShopChest.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TimeChestBuyPop, UIComponent) {}

void TimeChestBuyPop::SetUIObject() {
    OnClick(EWidget::close, [this] { SetActive(false); });
    OnClick(EWidget::confirm, [this] { SetActive(false); });
    SetActive(false);
}

void TimeChestBuyPop::RegisterListener() { Listen(EventID::ChestBuyTimeChestPop, &TimeChestBuyPop::OpenPop); }

void TimeChestBuyPop::OpenPop(const Shared<ChestLink>& link) {
    SetActive(true);
    Widget<Image>(EWidget::imageIcon)->SetSprite(link->sprite);
    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::confirmtext);
    // With no title to fill in, the text goes out unformatted.
    if (link->chestDesc == 0) return text->SetId(link->Description);
    // chestDesc is itself a text id, so it is turned into words before it can be an argument.
    text->Format(link->Description, {std::string(StaticDataManager::instance().GetLocalizationText(link->chestDesc))});
}

} // namespace varno
