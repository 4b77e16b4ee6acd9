/*
 * Turns an amount of experience into a level, a bar and a preview of attributes. SetInfo jumps to
 * what the chip has now, StartLerp sets a new goal, and OnFrame moves the shown amount towards it;
 * both ways end in UpdateExp, which does all the drawing that depends on the amount. SetInfo has
 * to come before the others, as UpdateExp reads the levels from the chip it stores.
 */
#include "economy/chips/compose/WaferComposeLevelWidget.h"

#include "economy/chips/face/WaferAttrWidget.h"
#include "economy/chips/model/WaferInfo.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/widget/CountWidget.h"

#include <cmath>

namespace varno {

DESCRIBE(WaferComposeLevelWidget, UIComponent) {}

namespace {

constexpr float countingTime = 0.5f;
const Color wastedExpColor{1, 0, 0, 1};

std::string DisplayOf(const WaferLevelInfo* level) { return level ? level->LevelDisplay() : ""; }

} // namespace

bool WaferComposeLevelWidget::Init() {
    expCount = AddWidget<CountWidget>(EWidget::ExpText);
    attrWidget = AddWidget<WaferAttrWidget>(EWidget::AttrScroll);
    return true;
}

void WaferComposeLevelWidget::SetInfo(const Shared<WaferInfo>& chip) {
    editingWaferInfo = chip;
    Widget<Text>(EWidget::CurLevelText)->SetString(DisplayOf(chip->levelInfo.Value()));
    attrWidget->SetOriginLevel(chip->levelInfo.Value());
    // A count that still runs would overwrite the new chip's amount in the next frame. The value
    // set here is also where the next StartLerp begins.
    expLerp.Stop();
    expLerp.SetCurValue(static_cast<float>(chip->Exp()));
    UpdateExp(chip->Exp());
}

void WaferComposeLevelWidget::StartLerp(float exp) {
    // Starts from the amount shown at this moment, so a choice made during a count goes on from
    // there without a jump.
    expLerp.Start(EStaticLerpMode::Curve3, expLerp.CurValue(), exp, countingTime);
}

void WaferComposeLevelWidget::OnFrame() {
    if (!expLerp.IsStart()) return;
    expLerp.Update(Time::Delta());
    // Rounded up: 120.2 is shown as 121.
    UpdateExp(ToInteger(std::ceil(expLerp.CurValue())));
}

void WaferComposeLevelWidget::UpdateExp(int32_t exp) {
    const WaferLevelInfo* level = editingWaferInfo->staticInfo.GetLevelInfoByExp(exp);
    int32_t base = 0, top = 0;
    if (level && level->IsLastLevel()) {
        // The bar stays that of the level before, full, and what is beyond it is wasted.
        base = level->preLevelInfo ? level->preLevelInfo->minExp : 0;
        // If the level before starts at 600 and the last one at 1000, then 1200 experience gives
        // 600 of 400: a full bar and the colour for waste.
        top = level->minExp;
    } else if (level) {
        base = level->minExp;
        top = level->maxExp;
    }
    // A level from 100 to 300 with 150 experience gives 50 of 200, a quarter of the bar.
    const int32_t cur = exp - base, max = top - base;
    // Without a level both bounds are 0, and the check avoids a division by zero.
    const float fill = max > 0 ? Clamp01(static_cast<float>(cur) / static_cast<float>(max)) : 0;

    Widget<Text>(EWidget::TarLevelText)->SetString(DisplayOf(level));
    // Levels are compared by address, so the target is hidden while the choice does not reach
    // another level.
    Widget(EWidget::TarLevelText)->SetActive(level != editingWaferInfo->levelInfo.Value());
    Widget<Image>(EWidget::Fill)->SetFillAmount(fill);
    expCount->SetCur(cur);
    expCount->SetMax(max);
    cur > max ? expCount->SetCurColor(wastedExpColor) : expCount->ResetCurColor();
    attrWidget->SetTargetLevel(level);
}

} // namespace varno
