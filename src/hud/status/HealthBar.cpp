/*
 * Draws one player's health as fill, colour, shine and, where the layout has it, a number. It
 * listens to nothing itself, so its owner has to call Show after each change.
 */
#include "hud/status/HealthBar.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/text/NumericStringManager.h"
#include "core/values/Fraction.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

DESCRIBE(HealthBar, UIComponent) {}

namespace {

struct HpColorInfo {
    float value; // from this part of the full health upwards
    Color color;
};
constexpr Color dyingColor{1, 0, 0};
// Must stay in ascending order, because the last entry that Show finds reached wins.
constexpr HpColorInfo hpColorInfos[] = {
    {0, dyingColor},
    {0.2f, {0.8901961f, 0.4509804f, 0.43529412f}},
    {0.75f, {1, 1, 1}},
    {1, {0.4980392f, 0.4980392f, 0.4980392f}},
};

} // namespace

bool HealthBar::Init() {
    image = Widget<Image>(Object());
    shine = Widget(EWidget::Shine);
    points = OptionalWidget<Text>(EWidget::Points);
    return true;
}

void HealthBar::Show(const JovAbstractPlayer& player) {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(player.entityUid);
    // A record that says dead counts as 0, whatever the entity's data still holds.
    const int32_t hp = record && record->playerState == E_PLAYER_ST_DEAD ? 0 : player.entityData().Hp;
    const float rate = Fraction(hp, player.entityData().MaxHp);
    const bool isDying = player.playerState() == E_PLAYER_ST_DYING;

    Color color = image->Color();
    for (const HpColorInfo& step : hpColorInfos) {
        // At 30 of 100 the rate is 0.3, which passes 0 and 0.2 but not 0.75, so the second colour
        // stays.
        if (step.value <= rate) color = step.color;
    }
    image->SetFillAmount(rate);
    // Dying overrides the colour from the table, however high the rate is.
    image->SetColor(isDying ? dyingColor : color);
    shine->SetActive(rate >= 1 && !isDying);
    if (points) points->SetString(NumericStringManager::GetNumber(hp));
}

} // namespace varno
