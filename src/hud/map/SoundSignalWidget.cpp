/*
 * Turns sounds of enemies and vehicles into marks that point from the camera's target to the
 * source. Listeners filter out what should not be heard, then Handle checks the range, takes a
 * mark from the pool of its kind and restarts a timer. When the timer runs out, Release gives the
 * mark back. There is one mark for each uid, so a new sound of the same source updates or replaces
 * the old one.
 */
#include "hud/map/SoundSignalWidget.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/Sighting.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "ui/widget/SimpleObjPool.h"
#include "view/camera/CameraSystem.h"

#include <algorithm>

namespace varno {

DESCRIBE(SoundSignalWidget, UIComponent) {}

namespace {

// None for team mates, and for those who walk softly.
Ref<JovAbstractPlayer> AudibleEnemy(int32_t uid) {
    const Ref<JovAbstractPlayer> player = Sighting::Embodied(uid);
    const bool isHeard = player && Sighting::IsNear(uid) && !player->Owner->IsHostTeamReal && player->actionVolume >= 1;
    return isHeard ? player : nullptr;
}

// None while it carries somebody of the team.
Ref<JovAbstractPlayer> AudibleVehicle(int32_t uid) {
    // Compares the vehicle in each team member's record with this one; a member without a record
    // does not count as riding.
    const auto rides = [uid](int32_t member) {
        const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(member);
        return record && record->vehicleState != 0 && record->vehicleUId == uid;
    };
    const bool isOurs = std::ranges::any_of(JovUtility::GetTeamMemberIdList(JovUtility::GetHostPlayerId()), rides);
    return !isOurs && Sighting::IsNear(uid) ? Sighting::Embodied(uid) : nullptr;
}

} // namespace

bool SoundSignalWidget::Init() {
    using Type = ESoundSignalType;
    constexpr std::pair<EWidget, Type> kinds[] = {{EWidget::Foot, Type::Foot},
                                                  {EWidget::TitanFoot, Type::TitanFoot},
                                                  {EWidget::Shot, Type::Shot},
                                                  {EWidget::Car, Type::Vehicle},
                                                  {EWidget::Grenade, Type::Grenade}};
    for (const auto& [slot, type] : kinds) {
        // A pool may be absent, and Handle then ignores sounds of that kind.
        PoolOf(type) = OptionalWidget<SimpleObjPool>(slot);
        if (PoolOf(type)) PoolOf(type)->Init(Capacity);
    }
    timerMap.reset(SmartReferencePool::Fetch<TimerMap>());
    timerMap->SetAutoRemove(true);
    // Release is the timer's end as well as a step of Handle, so it has to bear a uid whose mark
    // is already gone.
    timerMap->OnTimeUp = {this, &SoundSignalWidget::Release};
    return true;
}

void SoundSignalWidget::RegisterListener() {
    using Type = ESoundSignalType;
    Listen(EventID::BattleSoundSource_Foot,
           [this](int32_t uid, float range, float) { OnFootstep(uid, Type::Foot, range); });
    Listen(EventID::BattleSoundSource_TitanFoot,
           [this](int32_t uid, float range, float) { OnFootstep(uid, Type::TitanFoot, range); });
    Listen(EventID::BattleSoundSource_Shot, [this](int32_t uid, float range, float) {
        if (const auto enemy = AudibleEnemy(uid)) Handle(uid, Type::Shot, enemy->cachedTrans()->Position(), range);
    });
    Listen(EventID::BattleSoundSource_Car, [this](int32_t uid, float range, float) {
        if (const auto car = AudibleVehicle(uid)) Handle(uid, Type::Vehicle, car->cachedTrans()->Position(), range);
    });
    Listen(EventID::BattleSoundSource_Grenade, [this](int32_t uid, Vec3 place, float range, float) {
        // The uid decides whether the sound is heard, but the mark points to the place that came
        // with the event.
        if (AudibleEnemy(uid)) Handle(uid, Type::Grenade, place, range);
    });
}

void SoundSignalWidget::UpdateFloat(float deltaTime) {
    // Close drops the timers, hence the test.
    if (timerMap) timerMap->Update(deltaTime);
}

void SoundSignalWidget::Close() {
    timerMap.reset();
    UIComponent::Close();
}

void SoundSignalWidget::OnFootstep(int32_t uid, ESoundSignalType type, float maxDistance) {
    constexpr float quietUpTo = 5; // metres a second
    const Ref<JovAbstractPlayer> enemy = AudibleEnemy(uid);
    const Ref<JovAbstractActivity> activity = enemy ? enemy->Owner->entityActivity() : nullptr;
    // Slower steps are ignored rather than ending the mark, so one that is already shown lasts
    // until its timer runs out.
    if (activity && glm::length(activity->currentVelocity()) > quietUpTo) {
        Handle(uid, type, enemy->cachedTrans()->Position(), maxDistance);
    }
}

void SoundSignalWidget::Handle(int32_t uid, ESoundSignalType type, Vec3 source, float maxDistance) {
    if (!PoolOf(type)) return;
    const Ref<GameObject> followed = CameraSystem::instance().AttachedTarget();
    if (!followed) return timerMap->ForceTimeOut(uid);
    const Vec3 way = source - followed->Position();
    // A range near zero would divide by zero; 1 takes its place, and the distance then counts in
    // plain metres.
    const float partOfRange = glm::length(way) / (std::abs(maxDistance) < 0.001f ? 1 : maxDistance);
    // Put as a negation so that a result that is not a number also counts as out of range.
    if (!(partOfRange >= 0 && partOfRange < GlobalDefine::SoundShowRate)) return timerMap->ForceTimeOut(uid);

    SoundCell& cell = playerMap[uid];
    // A shown mark of a higher kind wins: the lower sound neither replaces it nor prolongs its
    // time.
    if (cell.object && cell.signalType > type) return;
    // Must come before the cell gets its new type, because Release finds the pool by the type in
    // the cell.
    if (cell.signalType != type) Release(uid);
    if (!cell.object) cell = {PoolOf(type)->FetchObj(), type};
    // On the ground plane, although the distance above includes height: a source due east gives
    // 90.
    cell.cachedDir = HeadingOf(GroundOf(way));
    // The weight is 1 at the source and falls evenly with the distance.
    Show(cell, 1 - GlobalDefine::SoundShowRate * partOfRange);
    timerMap->Start(uid, AppearTime);
}

void SoundSignalWidget::Release(int32_t uid) {
    SoundCell* cell = playerMap.Find(uid);
    // Empties the cell but leaves it in the map, since Handle still holds a reference to it. The
    // exchange keeps a second call from returning the same object twice.
    if (cell && cell->object) PoolOf(cell->signalType)->Release(std::exchange(cell->object, nullptr));
}

} // namespace varno
