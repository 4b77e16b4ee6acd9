/*
 * Holds what the marks share: whose they are, what they are drawn on and where on the land they
 * lie. Initialize gives the sheet, Set the player, and a subclass then calls Draw or one of the
 * Place methods. The latter read the stored posScale, so it must be set first.
 */
#include "hud/map/marks/BattleMapBaseSignalMark.h"

#include "game/utility/Fighters.h"
#include "hud/map/MapGeometry.h"

namespace varno {

DESCRIBE(BattleMapBaseSignalMark, UIComponent) {}
DESCRIBE(TimedSignalMark, BattleMapBaseSignalMark) {}

void BattleMapBaseSignalMark::Initialize(const Ref<UIWindow>& window, const MarkSheet& drawnOn) {
    sheet = drawnOn;
    UIComponent::Initialize(window);
}

void BattleMapBaseSignalMark::Set(int32_t playerId, int32_t teamIndex) {
    id = playerId;
    index = teamIndex;
    OnIdUpdate();
}

void BattleMapBaseSignalMark::Forget() {
    id.reset();
    SetActive(false);
}

bool BattleMapBaseSignalMark::IsOfHost() const { return IsOf(JovUtility::GetHostPlayerId()); }

bool BattleMapBaseSignalMark::Draw(Vec2 landFraction) {
    posScale = landFraction;
    SetActive(!IsWithdrawn(posScale));
    return IsActive();
}

void BattleMapBaseSignalMark::PlaceOnLand() {
    if (sheet.mapConfig) Object().SetLocalPosition({sheet.mapConfig->initSize * posScale, 0});
}

void BattleMapBaseSignalMark::PlaceInSight() {
    const Vec2 before = Object().LocalPosition();
    // The compass gives only an offset along its strip, so the mark keeps its own height.
    const Vec2 place = sheet.mapConfig ? sheet.mapConfig->PlaceInSight(posScale)
                                       : Vec2(sheet.roolContext->OffsetOfPlace(posScale), before.y);
    if (place != before) Object().SetLocalPosition({place, 0});
}

void TimedSignalMark::UpdateFloat(float deltaTime) {
    // The time stands still while the mark is hidden.
    if (!IsActive()) return;
    timeLeft -= deltaTime;
    if (timeLeft < 0) SetActive(false);
}

} // namespace varno
