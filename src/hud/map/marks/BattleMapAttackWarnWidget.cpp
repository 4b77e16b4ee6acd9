/*
 * Puts up an arrow when an enemy fires from outside the mini-map's window, and turns it as the
 * followed player moves. It points to where the shot was fired, not to where the shooter has gone
 * since.
 */
#include "hud/map/marks/BattleMapAttackWarnWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerHandle.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/Sighting.h"

namespace varno {

DESCRIBE(BattleMapAttackWarnWidget, FleetingMarks) {}

void BattleMapAttackWarnWidget::RegisterListener() {
    Listen(EventID::Actor_Attack, &BattleMapAttackWarnWidget::OnAttack);
}

void BattleMapAttackWarnWidget::OnAttack(int32_t uid) {
    const Ref<JovAbstractPlayer> shooter = Sighting::Embodied(uid);
    if (!shooter || shooter->Owner->IsHostTeam()) return;
    const Vec2 posScale = LandFractionOf(shooter->cachedTrans()->Position());
    if (!config->IsInLimitRect(posScale)) Show(uid, posScale, VisibleTime);
}

void BattleMapAttackWarnWidget::UpdatePos(Vec2 hostPosScale) {
    for (const auto& [uid, arrow] : marks) {
        // Two equal places give no direction, so the arrow then keeps the turn it had.
        if (arrow.posScale != hostPosScale) arrow.object->Get<Rectangle>()->TurnAlong(arrow.posScale - hostPosScale);
    }
}

} // namespace varno
