/*
 * Puts an item's localized title into a localized template and broadcasts the result for the
 * lobby. If the template cannot be formatted, no notice goes out.
 */
#include "economy/loadout/LoadoutNotice.h"

#include "core/events/EventManager.h"
#include "core/text/FormatText.h"
#include "data/StaticDataManager.h"
#include "economy/loadout/items/TFItemSuper.h"

namespace varno {

void NotifyOfItem(int32_t textId, const TFItemSuper& item) {
    const StaticDataManager& data = StaticDataManager::instance();
    const std::string name(data.GetLocalizationText(item.title));
    if (const auto notice = TryFormatText(data.GetLocalizationText(textId), {name})) {
        EventManager::instance().BroadCast(EventID::LobbyStrNotify, *notice);
    }
}

} // namespace varno
