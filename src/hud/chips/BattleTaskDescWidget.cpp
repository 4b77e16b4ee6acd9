/*
 * Fills the description of a task chip when the show event brings its rid, level and touch, and
 * hides it on the hide event. The words come from the static tables and the count from the
 * player's model. The rid is kept, so that a later change of the overlay can redraw the count
 * without a new touch.
 */
#include "hud/chips/BattleTaskDescWidget.h"

#include "data/StaticDataManager.h"
#include "engine/ui/Rectangle.h"
#include "hud/HudEvents.h"
#include "hud/chips/BattleWaferTaskWidget.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEvent.h"
#include "ui/widget/CountWidget.h"
#include "ui/widget/TextDisplayWidget.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(BattleTaskDescWidget, UIComponent) {}

bool BattleTaskDescWidget::Init() {
    countWidget = AddWidget<CountWidget>(EWidget::Count);
    descWidget = AddWidget<TextDisplayWidget>(EWidget::DescText);
    SetActive(false);
    return true;
}

void BattleTaskDescWidget::RegisterListener() {
    Listen(EventID::BattleTaskWaferDesc_Show, &BattleTaskDescWidget::Show);
    Listen(EventID::BattleTaskWaferDesc_Hide, [this] { SetActive(false); });
    Listen(ProxyModelIndex::FightScenePM_vehicles_taskChipInvoke_overlay, &BattleTaskDescWidget::ShowCount);
}

void BattleTaskDescWidget::Show(int32_t rid, int32_t level, UIEvent* touch) {
    taskRid = rid;
    const Row chip = StaticDataManager::instance().TryGetTitanChip(rid);
    Widget<LocalizationText>(EWidget::NameText)->SetId(Row(chip->Res())->Title());
    // Emptied first, since a level without an entry in the table sets no text and would leave the
    // words of the chip shown before.
    descWidget->SetEmpty();
    for (const fbs::TFxTitanChipTaskPlus* each : Each(chip->LevelTaskPlus())) {
        if (each->Level() == level) descWidget->SetText(Each(each->Description()));
    }
    ShowCount();
    SetActive(true);
    PlaceBeside(*touch->m_widget);
}

void BattleTaskDescWidget::ShowCount() {
    const Shared<TaskChipInvokePM> task = HostsChipTask(taskRid);
    // The overlay listener can also run before a chip was touched, with taskRid still 0. When no
    // task is found, the old figures stay.
    if (!task) return;
    countWidget->SetCur(task->overlay);
    countWidget->SetMax(task->overlayMax);
}

// It hangs from the lower left corner of the chip, and its template makes it as high as its words need.
void BattleTaskDescWidget::PlaceBeside(const GameObject& pressed) {
    const Area area = pressed.Get<Rectangle>()->Local();
    // The corner is known in the chip's own space. It goes through world space, so the two objects
    // need not share a parent.
    Object().SetPosition(pressed.PointToWorld({area.x, area.y, 0}));
}

} // namespace varno
