/*
 * Draws the load of the backpack as a ring on the button that opens it. UpdateWeight runs once at
 * Init and is tied to both the current and the greatest load, since a change of either one shifts
 * the ratio.
 */
#include "hud/backpack/BattlePackBtn.h"

#include "core/events/EventManager.h"
#include "core/values/Fraction.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattlePackBtn, UIComponent) {}

bool BattlePackBtn::Init() {
    circleImage = Widget<Image>(EWidget::Circle);
    OnClick(Object(), EventID::PackPanel_Opened);
    UpdateWeight();
    return true;
}

void BattlePackBtn::RegisterListener() {
    Follow(ProxyModelIndex::FightPlayerPM_backpack_maxLoad, &BattlePackBtn::UpdateWeight);
    Follow(ProxyModelIndex::FightPlayerPM_backpack_currentLoad, &BattlePackBtn::UpdateWeight);
}

void BattlePackBtn::UpdateWeight() {
    const BackpackPM& backpack = *Models().FightPlayerPM()->backpack;
    SetBagPercentage(Fraction(backpack.currentLoad, backpack.maxLoad));
}

void BattlePackBtn::SetBagPercentage(float ratio) {
    constexpr Color green{0, 1, 0, 1}, yellow{1, 0.92f, 0.016f, 1}, red{1, 0, 0, 1};
    circleImage->SetFillAmount(ratio);
    // Each bound belongs to the colour above it: a load of 60 out of 100 gives 0.6 and yellow,
    // exactly 0.5 is yellow too, and exactly 0.75 is red.
    circleImage->SetColor(ratio < 0.5f ? green : ratio < 0.75f ? yellow : red);
}

} // namespace varno
