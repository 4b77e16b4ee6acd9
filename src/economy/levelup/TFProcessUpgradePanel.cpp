/*
 * Shows the name, level and clock of the running level-up; the texts are read from the queue
 * manager's mUpgradeCtx when the pilot's data comes, while the clock is drawn on every frame.
 */
#include "economy/levelup/TFProcessUpgradePanel.h"

#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/levelup/TFUpgradeQueuePanel.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFProcessUpgradePanel, UIComponent) {}

bool TFProcessUpgradePanel::Init() {
    clock = {Widget<Text>(EWidget::TIME_TEXT), Widget<Slider>(EWidget::SLIDER)};
    OnClick(Object(), [] {
        // A touch may come after the level-up has ended, and then it opens nothing.
        if (TFUpgradeQueueManager::instance().IsUpgrading()) TFUpgradeQueuePanel::Open(false);
    });
    return true;
}

void TFProcessUpgradePanel::RegisterListener() { Listen(ProxyModelIndex::PilotPM, &TFProcessUpgradePanel::InitData); }

void TFProcessUpgradePanel::InitData() {
    const TFUpgradeQueueManager::TFUpgradeCtx& item = TFUpgradeQueueManager::instance().mUpgradeCtx;
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(item.miNameId);
    Widget<Text>(EWidget::LV_TEXT)->SetString(std::to_string(item.miLv));
    clock.Show();
}

} // namespace varno
