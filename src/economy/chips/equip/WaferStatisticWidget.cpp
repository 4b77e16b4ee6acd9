/*
 * Writes the attribute totals of the edited page, then its descriptions, through WaferAttrLines.
 * It redraws the whole list whenever the page, its totals or its descriptions change.
 */
#include "economy/chips/equip/WaferStatisticWidget.h"

#include "lobby/LobbyEvents.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(WaferStatisticWidget, WaferEquipBaseWidget) {}

bool WaferStatisticWidget::Init() {
    lines.Init(Widget<SimpleObjPool>(EWidget::Pool), m_window);
    return true;
}

void WaferStatisticWidget::RegisterListener() {
    Listen(EventID::WaferPage_AnyAttrChanged, &WaferStatisticWidget::OnPageChanged);
    Listen(EventID::WaferPage_AnyDescChanged, &WaferStatisticWidget::OnPageChanged);
}

void WaferStatisticWidget::OnPageChanged(const Shared<WaferPageInfo>& page) {
    // The events come with the page that changed; one that is not being edited has no effect here.
    if (page == EditingPage()) UpdateWidget();
}

void WaferStatisticWidget::UpdateWidget() {
    // Changes are skipped while hidden, and OnShown makes up for them.
    if (!context || !Object().ActiveInTree()) return;
    lines.Clear();
    if (const Shared<WaferPageInfo>& page = EditingPage()) {
        for (const auto& [attributeId, total] : page->AttrMap()) lines.Add(total);
        lines.Add(page->DescList());
    }
    // Judged by the lines written, so a page whose totals are all 0 and that has no descriptions
    // counts as empty too.
    Widget(EWidget::Empty)->SetActive(lines.Count() == 0);
}

} // namespace varno
