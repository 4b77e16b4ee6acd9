/*
 * Makes a cell for each task chip of the host's titan and keeps its ring and number current. The
 * chips are gone through once, in Init, and later changes in the model only redraw the cells that
 * exist. A cell keeps no task but only its rid, and finds the task again through HostsChipTask at
 * every redraw. Pressing a cell broadcasts what the description needs, and letting go hides it.
 */
#include "hud/chips/BattleWaferTaskWidget.h"

#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "hud/HudEvents.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/touch/UIEventListener.h"
#include "ui/widget/SimpleObjPool.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(BattleWaferTaskWidget, UIComponent) {}
DESCRIBE(BattleWaferTaskCell, UIComponent) {}

Shared<TaskChipInvokePM> HostsChipTask(int32_t rid) {
    const Shared<FightVehiclePM> titan = JovUtility::GetPlayerTitanVehiclePm(JovUtility::GetHostPlayerId());
    // A missing titan gives nullptr just as a missing chip does, so callers need a single test.
    return titan ? titan->taskChipInvoke.Get(rid) : nullptr;
}

bool BattleWaferTaskWidget::Init() {
    const Ref<SimpleObjPool> pool = Widget<SimpleObjPool>(Object());
    pool->Init(0, [this](GameObject& copy) -> Ref<Component> { return AddWidget<BattleWaferTaskCell>(copy); });
    const Shared<FightVehiclePM> titan = JovUtility::GetPlayerTitanVehiclePm(JovUtility::GetHostPlayerId());
    // Having no titan is no failure: the widget is ready, but without cells.
    if (!titan) return true;
    for (const auto& [rid, task] : titan->taskChipInvoke) pool->FetchComponent<BattleWaferTaskCell>()->SetTask(*task);
    return true;
}

bool BattleWaferTaskCell::Init() {
    const Ref<UIEventListener> finger = UIEventListener::Get(&Object());
    // The handler captures the cell and not the values, so it sends the rid and level that SetTask
    // has stored by the time of the press.
    finger->SetEvent(UIEventType::PointerDown, this, [this](UIEvent* touch) {
        EventManager::instance().BroadCast(EventID::BattleTaskWaferDesc_Show, taskRid, level, touch);
    });
    finger->SetEvent(UIEventType::PointerUp, EventID::BattleTaskWaferDesc_Hide);
    return true;
}

void BattleWaferTaskCell::RegisterListener() {
    Follow(ProxyModelIndex::FightScenePM_vehicles_taskChipInvoke_taskProgress, &BattleWaferTaskCell::ShowProgress);
    Listen(ProxyModelIndex::FightScenePM_vehicles_taskChipInvoke_overlay, &BattleWaferTaskCell::ShowProgress);
}

void BattleWaferTaskCell::SetTask(const TaskChipInvokePM& task) {
    taskRid = task.rid;
    level = task.level;
    // For a chip unknown to the tables, the icon and maxProgress stay as they were.
    if (const Row chip = StaticDataManager::instance().TryGetTitanChip(taskRid)) {
        Widget<Image>(EWidget::Icon)->SetSprite(UISpriteUtility::GetSprite(TextOf(Row(chip->Res())->IconS())));
        maxProgress = chip->TaskChipConditionValue();
    }
    // Comes last, because it needs both taskRid to find the task and maxProgress as the whole of
    // the ring.
    ShowProgress();
}

void BattleWaferTaskCell::ShowProgress() {
    const Shared<TaskChipInvokePM> task = HostsChipTask(taskRid);
    if (!task) return;
    // With a progress of 3 and a maxProgress of 12 the ring is a quarter full.
    Widget<Image>(EWidget::CircleImage)->SetFillAmount(Fraction(task->taskProgress, maxProgress));
    const Ref<Text> overlayText = Widget<Text>(EWidget::OverlayText);
    // Below 1 the text is emptied, so a chip whose task was not yet done shows no 0.
    task->overlay < 1 ? overlayText->SetString("")
                      : overlayText->SetString(NumericStringManager::GetNumber(task->overlay));
}

} // namespace varno
