/*
 * Keeps one player's mark on a map: events set its look, place and heading, and UpdateFloat runs
 * the timers and decides whether it is seen. HandleChange remembers a lasting look in cachedType,
 * while a signal only covers it for a time. A used mark may be handed to another player, so
 * OnIdUpdate clears what belonged to the last one.
 */
#include "hud/map/marks/BattleMapCursorSignalMark.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/Sighting.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(SignalDirectionObj, UIComponent) {}
DESCRIBE(NormalDirectionObj, SignalDirectionObj) {}
DESCRIBE(BattleMapCursorSignalMark, BattleMapBaseSignalMark) {}

// ---- The looks

bool SignalDirectionObj::Init() {
    obj = OptionalWidget(EWidget::DirObj);
    return true;
}

void SignalDirectionObj::SetEulerAngleZ(float angle) {
    // The angle is compared with the last one applied, so small steps add up: from 0, a turn to
    // 0.6 is passed over and one to 1.2 is drawn.
    if (!obj || std::abs(preEulerAngleZ - angle) <= 1) return;
    preEulerAngleZ = angle;
    obj->SetLocalEuler({0, 0, angle});
}

void NormalDirectionObj::Set(int32_t playerId, int32_t teamIndex) {
    const bool isHost = playerId == JovUtility::GetHostPlayerId();
    const bool isEnemy = !JovUtility::IsHostTeam(playerId);
    Widget(EWidget::HostObj)->SetActive(isHost);
    Widget(EWidget::OtherObj)->SetActive(!isHost);
    Widget<Image>(EWidget::BgImage)->SetEnabled(!isHost);
    for (const EWidget part : {EWidget::OtherObj, EWidget::BgImage, EWidget::TitanObj}) {
        Widget<Image>(part)->SetColor(isEnemy ? GlobalDefine::EnemyColor : Color{});
    }
    const bool isNumbered = !isHost && !isEnemy && !JovUtility::IsTitanMode();
    Widget<Text>(EWidget::Text)->SetString(isNumbered ? NumericStringManager::GetNumber(teamIndex + 1) : "");
    ShowTitan(false);
}

// ---- The mark

bool BattleMapCursorSignalMark::Init() {
    objs[0] = normal = AddWidget<NormalDirectionObj>(Object().ChildAt(0));
    // The children must stand in the order of ECursorLook, since ShowCursor picks them by its
    // value.
    for (size_t look = 1; look < objs.size(); ++look) {
        objs[look] = AddWidget<SignalDirectionObj>(Object().ChildAt(static_cast<int32_t>(look)));
    }
    return true;
}

void BattleMapCursorSignalMark::RegisterListener() {
    Listen(EventID::Actor_Titan_DriveState_Update, &BattleMapCursorSignalMark::OnDriveState);
    Listen(EventID::Actor_Bearing_Update, &BattleMapCursorSignalMark::OnBearing);
    Listen(EventID::Actor_Attack, &BattleMapCursorSignalMark::OnAttack);
    Listen(EventID::BattleMap_CursorType_Changed, [this](int32_t playerId, ECursorLook look) {
        if (IsOf(playerId)) HandleChange(look);
    });
    FollowRecord(
        ProxyModelIndex::FightScenePM_remotePlayers_playerState, [this] { return id.value_or(0); },
        &BattleMapCursorSignalMark::UpdatePlayerState);
}

void BattleMapCursorSignalMark::OnIdUpdate() {
    normal->Set(*id, index);
    isEnemy = !JovUtility::IsHostTeam(*id);
    titanId.reset();
    flashLeft = 0;
    SetActive(!isEnemy);
    if (IsOfHost()) Object().MoveLast();
    // This comes before the record is read, as UpdatePlayerState leaves the look alone when there
    // is none.
    HandleChange(ECursorLook::Normal);
    UpdatePlayerState();
}

void BattleMapCursorSignalMark::UpdatePlayerState() {
    const Shared<RemoteFightPlayerPM> record = id ? JovUtility::GetPlayerPm(*id) : nullptr;
    if (!record) return;
    if (record->playerState == E_PLAYER_ST_DEAD) return HandleChange(ECursorLook::Dead);
    HandleChange(record->playerState == E_PLAYER_ST_DYING ? ECursorLook::Dying : ECursorLook::Normal);
}

void BattleMapCursorSignalMark::HandleChange(ECursorLook look) {
    // A dying player who signals Follow shows it for 10 seconds, then Dying again. A change of
    // state in the meantime ends the signal at once.
    if (look == ECursorLook::Flee || look == ECursorLook::Follow) {
        signalLeft = ShowTime;
    } else {
        signalLeft.reset();
        cachedType = look;
    }
    ShowCursor(look);
}

void BattleMapCursorSignalMark::ShowCursor(ECursorLook look) {
    // Dead equals the size of the array, so no index matches it and each look is hidden.
    for (size_t i = 0; i < objs.size(); ++i) objs[i]->SetActive(i == static_cast<size_t>(look));
}

void BattleMapCursorSignalMark::OnBearing(int32_t playerId, Vec3 position, Vec3 euler) {
    if (!IsOf(playerId) || !sheet.mapConfig) return;
    posScale = LandFractionOf(position);
    PlaceInSight();
    // Hidden looks are turned too, so that a change of look shows the right heading at once.
    for (const Ref<SignalDirectionObj>& look : objs) look->SetEulerAngleZ(-euler.y);
}

void BattleMapCursorSignalMark::OnDriveState(int32_t playerId, int32_t titan, bool isActive) {
    if (!IsOf(playerId) || IsOfHost() || !JovUtility::IsTitanMode()) return;
    normal->ShowTitan(isActive);
    if (!isEnemy) return;
    titanId = isActive ? std::optional(titan) : std::nullopt;
    // An old flash ends here, so an enemy who leaves his titan is hidden until he fires again.
    flashLeft = 0;
}

void BattleMapCursorSignalMark::OnAttack(int32_t playerId) {
    if (IsOf(playerId) && sheet.Is(EMapType::MiniMap) && !titanId && JovUtility::IsTitanMode())
        flashLeft = TitanShowTime;
}

void BattleMapCursorSignalMark::UpdateFloat(float deltaTime) {
    if (!id || !sheet.mapConfig) return;
    if (signalLeft && (*signalLeft -= deltaTime) < 0) HandleChange(cachedType);
    if (flashLeft > 0) flashLeft -= deltaTime;
    // There is no early return for a hidden mark, as there is in TimedSignalMark, because this
    // line is what shows it again.
    SetActive(IsSeen());
}

bool BattleMapCursorSignalMark::IsSeen() const {
    if (!isEnemy || (titanId && Sighting::IsNear(*titanId))) return true;
    // Shots from outside the window are left to the arrows of BattleMapAttackWarnWidget. The flash
    // is set only on the mini-map, so elsewhere an enemy needs a near titan to be seen.
    return flashLeft > 0 && sheet.mapConfig->IsInLimitRect(posScale);
}

} // namespace varno
