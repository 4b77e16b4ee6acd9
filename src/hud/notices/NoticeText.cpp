#include "hud/notices/NoticeText.h"

#include "battle/item/ItemDataManager.h"
#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"

namespace varno {

std::string NoticeText(int32_t textId, TextValues values) {
    const std::string_view pattern = StaticDataManager::instance().GetLocalizationText(textId);
    std::optional<std::string> text = TryFormatText(pattern, values);
    if (!text) Faults::Report("text {} does not fit its notice", textId);
    return std::move(text).value_or("");
}

std::string NameOfItem(int32_t rid) {
    const ItemData* item = ItemDataManager::instance().GetData(rid);
    return item ? item->msName : "";
}

} // namespace varno
