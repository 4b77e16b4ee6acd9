/*
 * Shows a label and its figure, raised by the active chip page of the active titan.
 */
#include "economy/loadout/list/TFEquipmentDescCell.h"

#include "economy/chips/model/WaferModel.h"
#include "engine/base/Numbers.h"
#include "protocol/models/PilotPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFEquipmentDescCell, UICellTemp) {}

std::string TFEquipmentDescCell::GetTotalNum(const TFDescBase& data) {
    const Shared<WaferTitanInfo> titan = WaferModel::instance().GetTitanInfo(Models().PilotPM()->activeTitan);
    const Shared<WaferPageInfo> page = titan ? titan->activePage.Value() : nullptr;
    // CalculateAttr returns the gain and not the new total: a base of 100 with a gain of 15 shows
    // 115. Without a titan or an active page the base stands alone.
    const float total = data.NumFloat + (page ? page->CalculateAttr(data.DescType, data.NumFloat) : 0);
    // Whole figures are rounded after the gain is added, so 112.5 shows as 112. Others keep up to
    // three decimals.
    return FormatText("{0:0.###}", data.isToInt ? RoundHalfEven(total) : total);
}

void TFEquipmentDescCell::SetCell(const ListItem& item) {
    const Shared<TFDescBase> data = item.Record<TFDescBase>();
    Widget<LocalizationText>(EWidget::Desc)->SetId(data->Desc);
    Widget<Text>(EWidget::Num)->SetString(GetTotalNum(*data));
}

} // namespace varno
