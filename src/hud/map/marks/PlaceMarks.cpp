/*
 * Shows marks at places on a map or the compass, most of them for one player each.
 * RegisterListener subscribes to the event or record that drives a mark, and the handlers of the
 * players' marks drop what concerns somebody else before they store the place and show the mark.
 * The alarm and the death are placed by their handlers, the others from OnLateFrame. A mark that
 * is given another player goes through OnIdUpdate, which hides it until something is drawn for
 * him.
 */
#include "hud/map/marks/PlaceMarks.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemSprites.h"
#include "core/events/EventID.h"
#include "engine/ui/Image.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/Sighting.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/input/JoystickContext.h"

namespace varno {

DESCRIBE(BattleMapSafeSignalMark, BattleMapBaseSignalMark) {}
DESCRIBE(BattleMapClickableSignalMark, BattleMapBaseSignalMark) {}
DESCRIBE(BattleMapItemSignalMark, TimedSignalMark) {}
DESCRIBE(BattleMapWarnSignalWidget, TimedSignalMark) {}
DESCRIBE(BattleMapDeadSignalMark, BattleMapBaseSignalMark) {}

// ---- The safe zone

void BattleMapSafeSignalMark::RegisterListener() {
    // The zone belongs to nobody, so there is no player to compare, and the mark is shown at each
    // draw.
    Listen(EventID::BattleMap_SafeSignal_Draw, [this](Vec2 place) {
        posScale = place;
        SetActive(true);
    });
}

// ---- A touch of the map

bool BattleMapClickableSignalMark::Init() {
    // Only on the big map does the mark answer a touch; elsewhere it merely shows the place.
    if (sheet.Is(EMapType::BigMap)) OnClick(EWidget::Btn, EventID::BattleMap_ClickableSignal_TryClick);
    return true;
}

void BattleMapClickableSignalMark::RegisterListener() {
    Listen(EventID::BattleMap_ClickableSignal_Draw, [this](int32_t playerId, Vec2 place) {
        if (IsOf(playerId)) Draw(place);
    });
}

void BattleMapClickableSignalMark::OnIdUpdate() {
    const Ref<Image> image = Widget<Image>(EWidget::Btn);
    // A teammate's mark lets touches through, so only the host's own one can raise TryClick.
    image->touchable = IsOfHost() && sheet.Is(EMapType::BigMap);
    if (const auto color = JovUtility::GetColorOfPlace(index)) image->SetColor(*color);
    SetActive(false);
}

// ---- An item

void BattleMapItemSignalMark::RegisterListener() {
    Listen(EventID::BattleMap_ItemSignal_Draw, [this](int32_t playerId, Vec2 place, int32_t rid) {
        // When Draw refuses the place, the time and the picture stay as they were.
        if (!IsOf(playerId) || !Draw(place)) return;
        timeLeft = ShowTime;
        Widget<Image>(EWidget::IconImage)->SetSprite(UISpriteUtility::GetItemIconSprite(rid));
    });
}

void BattleMapItemSignalMark::OnIdUpdate() {
    // Added to each channel to lift the team colour towards white: 0.2 becomes about 0.87.
    constexpr float paler = 2.f / 3;
    SetActive(false);
    if (const auto color = JovUtility::GetColorOfPlace(index)) {
        Widget<Image>(EWidget::BgImage)->SetColor({color->r + paler, color->g + paler, color->b + paler});
    }
}

void BattleMapItemSignalMark::OnLateFrame() {
    if (sheet.mapConfig) PlaceInSight();
}

// ---- An alarm

void BattleMapWarnSignalWidget::RegisterListener() {
    Listen(EventID::BattleMap_WarnSignal_Draw, [this](int32_t playerId, Vec2 place, int32_t angle) {
        if (!IsOf(playerId) || !Draw(place)) return;
        timeLeft = ShowTime;
        // Placed here, before it is turned, since this class has no frame step of its own that
        // would do it.
        PlaceOnLand();
        Object().SetLocalEuler({0, 0, static_cast<float>(angle)});
    });
    // He aims a new one.
    Listen(EventID::Joystick_Alarm_StateChanged, [this](JoystickContext* stick) {
        if (IsOfHost() && stick->state == EInputState::Down) SetActive(false);
    });
}

// ---- A death

void BattleMapDeadSignalMark::RegisterListener() {
    // The key is a function because the id may be empty now and change later; without an id it is
    // 0.
    FollowRecord(
        ProxyModelIndex::FightScenePM_remotePlayers_playerState, [this] { return id.value_or(0); },
        &BattleMapDeadSignalMark::OnPlayerStateChanged);
}

void BattleMapDeadSignalMark::OnPlayerStateChanged() {
    if (!id) return;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(*id);
    const Ref<JovAbstractPlayer> player = Sighting::Embodied(*id);
    // Without a record or a body there is no place to show, and the mark stays as it is.
    if (!record || !player) return;
    // Any state but dead hides the mark again, and without a mapConfig, as on the compass, it is
    // never shown.
    SetActive(record->playerState == E_PLAYER_ST_DEAD && sheet.mapConfig);
    posScale = LandFractionOf(player->cachedTrans()->Position());
    PlaceOnLand();
}

} // namespace varno
