/*
 * Draws one buff. SetBuff has to come first, as it takes the full duration from the static data,
 * and SetTime fills the mask with the share of it that is left.
 */
#include "hud/status/BattleBuffCell.h"

#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "data/StaticDataManager.h"
#include "engine/ui/Text.h"
#include "ui/widget/ItemIcon.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(BattleBuffCell, UIComponent) {}

bool BattleBuffCell::Init() {
    iconImage = Widget<UIImage>(EWidget::Icon);
    maskImage = Widget<Image>(EWidget::Mask);
    timeText = Widget<Text>(EWidget::Time);
    return true;
}

void BattleBuffCell::SetBuff(int32_t rid) {
    // The data counts in milliseconds, SetTime in seconds: 5000 becomes 5.
    totalTime = static_cast<float>(StaticDataManager::instance().TryGetBuffWrapInfo(rid)->Duration()) / 1000;
    // A cell reused from the pool must not keep an earlier buff's count.
    referenceCnt = 0;
    SetSpriteByItemRid(iconImage, rid);
}

void BattleBuffCell::SetTime(int32_t seconds) {
    timeText->SetString(seconds < 1 ? "" : NumericStringManager::GetNumber(seconds));
    maskImage->SetFillAmount(Fraction(seconds, totalTime));
}

} // namespace varno
