/*
 * Shows the drops of the chest that was clicked and runs the light over them. Show fills the cells
 * and follows the chest's count; the button or a digit key starts the handler, OnFrame drives it,
 * and OnRollEnd shows Landed. Returning lets the chest go and broadcasts the event that brings the
 * list back.
 */
#include "economy/roll/GacyaRollWidget.h"

#include "core/events/EventManager.h"
#include "core/objects/Inventory.h"
#include "economy/roll/GacyaEventInfo.h"
#include "economy/roll/GacyaRollCell.h"
#include "engine/base/Log.h"
#include "engine/platform/Input.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "lobby/LobbyEvents.h"
#include "ui/widget/CountWidget.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(GacyaRollWidget, UIComponent) {}

bool GacyaRollWidget::Init() {
    const Ref<GameObjectInventory> ring = Widget<GameObjectInventory>(EWidget::CellGroupRoot);
    for (int32_t i = 0; i < ring->Count(); ++i) {
        cells.push_back(AddWidget<GacyaRollCell>(ring->Get(i)));
        // The cell's callbacks read the index when they fire, so it can be set after the cell has
        // been added.
        cells.back()->index = i;
    }
    exceptCount = AddWidget<CountWidget>(EWidget::ExceptCount);
    OnClick(EWidget::GacyaBtn, &GacyaRollWidget::OnGacyaBtnClicked);
    OnClick(EWidget::ReturnBtn, &GacyaRollWidget::OnReturnBtnClicked);
    rollHandler.Init(ring->Count());
    rollHandler.OnRollEnd = {this, &GacyaRollWidget::OnRollEnd};
    return true;
}

void GacyaRollWidget::RegisterListener() {
    Listen(EventID::GacyaPanel_EventCell_Clicked, &GacyaRollWidget::Show);
    Listen(EventID::GacyaPanel_RollCell_Clicked, &GacyaRollWidget::OnCellClicked);
}

void GacyaRollWidget::Show(const Shared<GacyaEventInfo>& chest) {
    // The chest shown before would otherwise keep writing to exceptCount.
    if (info) StopListening(info->curExceptCount);
    info = chest;
    Listen(info->curExceptCount, [this] { exceptCount->SetCur(info->curExceptCount.Value()); });
    exceptCount->SetCur(info->curExceptCount.Value());
    exceptCount->SetMax(info->maxExceptCount);

    // Fewer drops than cells go round again.
    const auto& drops = Each(info->chest->Drop());
    // With 12 cells and 5 drops, cell 7 shows drop 7 % 5 = 2. The test of the size also prevents a
    // modulo by zero.
    for (uint32_t i = 0; i < cells.size(); ++i) cells[i]->SetDrop(drops.size() ? drops.Get(i % drops.size()) : nullptr);
    Widget(EWidget::Landed)->SetActive(false);
    SetActive(true);
}

void GacyaRollWidget::OnCellClicked(int32_t index) {
    if (!exceptCount->IsFull()) Log::Error("SendExcept {}", index);
}

void GacyaRollWidget::OnGacyaBtnClicked() { StartRoll(Random::Shared().Int(0, static_cast<int32_t>(cells.size()))); }

void GacyaRollWidget::OnFrame() {
    for (int32_t key = '0'; key <= '8'; ++key) {
        // A number beyond the last cell wraps: in a ring of 6, key 8 rests on cell 2, though
        // OnRollEnd is told 8.
        if (Input::WentDown(key)) StartRoll(key - '0');
    }
    rollHandler.Update(Time::Delta());
}

void GacyaRollWidget::StartRoll(int32_t target) {
    // A new roll may start during another. The earlier target is then dropped without an
    // OnRollEnd, so Landed waits for the new one.
    Widget(EWidget::Landed)->SetActive(false);
    rollHandler.StartRool(target);
}

void GacyaRollWidget::OnRollEnd(int32_t index) {
    Log::Error("Roll on Index {}", index);
    Widget(EWidget::Landed)->SetActive(true);
}

void GacyaRollWidget::OnReturnBtnClicked() {
    // Must come before info is cleared, as the value belongs to the chest.
    StopListening(info->curExceptCount);
    info = nullptr;
    SetActive(false);
    EventManager::instance().BroadCast(EventID::GacyaPanel_RollWidget_ReturnBtn_Clicked);
}

} // namespace varno
