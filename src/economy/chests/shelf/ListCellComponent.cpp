/*
 * Keeps a timed chest's countdown, button text and price up to date. RefressChest takes the record
 * and draws it at once; after that OnFrame repeats the drawing of the time about once a second.
 * The price is written into the shared record itself, where the pop-up finds it when the place is
 * touched.
 */
#include "economy/chests/shelf/ListCellComponent.h"

#include "data/StaticDataManager.h"
#include "economy/chests/ChestPrice.h"
#include "economy/chests/ChestTexts.h"
#include "economy/chests/shelf/ListChest.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "ui/text/LocalizationText.h"

#include "common_generated.h"
#include "economy_generated.h"

namespace varno {

DESCRIBE(ListCellComponent, UIComponent) {}

void ListCellComponent::RefressChest(const Shared<ListChest>& shown) {
    chest = shown;
    RefressTime();
    Widget<Image>(EWidget::ItemImg)->SetSprite(chest->ItemSprite);
}

void ListCellComponent::OnFrame() {
    timeChange += Time::Delta();
    // Frames are added up until a full second has passed, which spares the texts and the price a
    // renewal on each frame.
    if (timeChange < 1) return;
    timeChange = 0;
    if (chest) RefressTime();
}

void ListCellComponent::RefressTime() {
    const LocalTime& time = chest->localTime;
    const Ref<LocalizationText> timeText = Widget<LocalizationText>(EWidget::TimeText);
    time.IsTimeEnd() ? timeText->SetId(ChestTexts::ready) : timeText->SetText(time.GetRemainTimeFormat());
    Widget<LocalizationText>(EWidget::BtnText)->SetId(time.IsTimeEnd() ? ChestTexts::open : ChestTexts::openNow);
    // The remaining time is counted in ticks and cut down to whole seconds, the unit of the bands.
    CalculateMoney(*chest, static_cast<int32_t>(time.GetRemainTime().count() / Time::TicksPerSecond));
}

void ListCellComponent::CalculateMoney(ListChest& chest, int32_t remain) {
    for (const fbs::TimePrice* band : Each(StaticDataManager::instance().GetGameConfig()->TimePrice())) {
        // A band without a positive scale would break the division below, and one without cash has
        // no price to give.
        if (band->Scale() <= 0 || !band->Cash()) continue;
        // A MaxTime of -1 stands for no upper bound.
        const int32_t end = band->MaxTime() == -1 ? std::numeric_limits<int32_t>::max() : band->MaxTime();
        // Both bounds are exclusive: a band from 600 to 3600 takes 601 to 3599 seconds.
        if (remain <= band->MinTime() || remain >= end) continue;
        // Whole units are counted before multiplying. With 3599 seconds, a scale of 60 and a count
        // of 2 it is 59 * 2 = 118.
        chest.UnLockCost = remain / band->Scale() * band->Cash()->Count();
        chest.CostType = band->Cash()->CashType();
        chest.isSiliverCoin = ChestPrice::IsSilver(chest.CostType);
        return;
    }
}

} // namespace varno
