/*
 * Turns the marks in the fight scene model into events for maps and notices. Init listens both to
 * the mark and to the scene as a whole; either way OnMarkUpdate drops marks from outside the
 * host's team and picks the events by type. UpdateLogic works apart from this and needs no Init:
 * it reads the remote players afresh at each call and broadcasts their bearings.
 */
#include "battle/signal/BattleSignalSystem.h"

#include "battle/player/JovPlayerManager.h"
#include "battle/signal/SignalTypes.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/ClientEnums.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <cmath>

namespace varno {

namespace {

void TeamNotify(int32_t playerId, ESignalMarkType markType, int32_t extra) {
    // The host needs no notice of his own signal. The maps still get it, as their events are sent
    // outside this check.
    if (playerId == JovUtility::GetHostPlayerId()) return;
    EventManager::instance().BroadCast(EventID::BattleTeamNotify, markType, playerId, extra);
}

void ChangeCursor(int32_t playerId, ECursorLook look) {
    EventManager::instance().BroadCast(EventID::BattleMap_CursorType_Changed, playerId, look);
    TeamNotify(playerId, ESignalMarkType::Cursor, static_cast<int32_t>(look));
}

bool IsOnTheMap(const pb::PlayerMarkDTO& mark) {
    return mark.marktype() == static_cast<int32_t>(ESignalBtnType::MapSignal);
}

void OnMarkUpdate() {
    // A copy, so that the values stay the same if a listener changes the model during the
    // broadcasts.
    const pb::PlayerMarkDTO mark = *Models().FightScenePM()->mark;
    const int32_t uid = mark.playeruid();
    if (uid != JovUtility::GetHostPlayerId() && !JovUtility::IsHostTeam(uid)) return;
    // A mark that lies nowhere counts as withdrawn.
    const Vec2 place = std::isfinite(mark.x()) && std::isfinite(mark.y()) ? Vec2(mark.x(), mark.y()) : Vec2(-1);
    EventManager& events = EventManager::instance();
    switch (static_cast<ESignalBtnType>(mark.marktype())) {
    case ESignalBtnType::MapSignal:
        // A withdrawn mark is sent too: NaN for x with 5 for y arrives as (-1, -1).
        return events.BroadCast(EventID::BattleMap_ClickableSignal_Draw, uid, place);
    case ESignalBtnType::Flee:
        return ChangeCursor(uid, ECursorLook::Flee);
    case ESignalBtnType::Follow:
        return ChangeCursor(uid, ECursorLook::Follow);
    case ESignalBtnType::Alarm:
        events.BroadCast(EventID::BattleMap_WarnSignal_Draw, uid, place, mark.dir());
        return TeamNotify(uid, ESignalMarkType::Alarm, 0);
    case ESignalBtnType::Item:
        events.BroadCast(EventID::BattleMap_ItemSignal_Draw, uid, place, mark.dir());
        // The notice of an item carries dir as well, whereas that of an alarm carries 0.
        return TeamNotify(uid, ESignalMarkType::Item, mark.dir());
    default:
        return;
    }
}

} // namespace

void BattleSignalSystem::Init() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM_mark, this, [] { OnMarkUpdate(); });
    // All others were for that moment.
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, [] {
        if (IsOnTheMap(*Models().FightScenePM()->mark)) OnMarkUpdate();
    });
}

void BattleSignalSystem::UpdateLogic() {
    // Holding the pointer keeps this scene alive through the loop, even if the model is replaced
    // meanwhile.
    const Shared<FightScenePM> scene = Models().FightScenePM();
    if (!scene) return;
    for (const auto& [uid, record] : scene->remotePlayers) {
        const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(uid);
        // A record can be there without a player for it; it is passed over until there is one.
        if (!player) continue;
        Vec3 position, euler;
        JovUtility::TryGetPlayerBearing(player->playerEntity(), position, euler);
        EventManager::instance().BroadCast(EventID::Actor_Bearing_Update, uid, position, euler);
    }
}

} // namespace varno
