/*
 * Sets the three bars anew in each frame from the record of the host's titan, and keeps no values
 * of its own. While there is no record, the bars stay as they were last.
 */
#include "hud/titan/BattleTitanHpWidget.h"

#include "core/values/Fraction.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Image.h"
#include "game/utility/Fighters.h"
#include "hud/notices/BattleRecoverNotifyWidget.h"
#include "protocol/models/FightVehiclePM.h"

#include "titan_generated.h"

namespace varno {

DESCRIBE(BattleTitanHpWidget, UIComponent) {}

bool BattleTitanHpWidget::Init() {
    hpBarImage = Widget<Image>(EWidget::HpBarImage);
    shieldBarImage = Widget<Image>(EWidget::EpBarImage);
    oilBarImage = Widget<Image>(EWidget::OilBarImage);
    AddWidget<BattleRecoverNotifyWidget>(EWidget::RecoverNotify);
    return true;
}

// From the server's record, which is there before the titan's entity, and whichever titan is his by now.
void BattleTitanHpWidget::OnFrame() {
    const Shared<FightVehiclePM> titan = JovUtility::GetPlayerTitanVehiclePm(JovUtility::GetHostPlayerId());
    // The images are only looked up in Init, so a frame before that must stop here.
    if (!titan || !IsInitialized()) return;
    // What was added to the maximum counts as well: 600 of 1000 + 200 fills half the bar.
    hpBarImage->SetFillAmount(Fraction(titan->hp, titan->max_hp + titan->maxHpAdd));
    shieldBarImage->SetFillAmount(Fraction(titan->shield, titan->max_shield + titan->maxShieldAdd));
    const Row attr = StaticDataManager::instance().TryGetTFTitan(titan->rid)->VarnoAttr();
    // The divisor is at least 1, so an InitialFuel of 0 cannot cause a division by zero.
    oilBarImage->SetFillAmount(Fraction(titan->gasAmount, std::max(1.0f, attr->InitialFuel())));
}

} // namespace varno
