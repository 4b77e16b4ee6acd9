/*
 * Brings the player down from the first sound of wind to water or ground. UpdateParachute2 looks
 * for water, then for ground, and either one ends the flight through Land. Otherwise it turns the
 * view, lets ParachuteFlight work out the speeds and hands the step to the controller. The id of
 * the wind loop is held from BeginParachute until StopWindSE, which Release calls too.
 */
#include "battle/movement/JovTPCPlayerActivity.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/movement/Body.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/BattleTuning.h"
#include "engine/actor/ActorController.h"
#include "game/commands/JovCommoncmd.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManager.h"

namespace varno {

namespace {

// The player hears it as his own, from no direction.
std::optional<int32_t> PlayInHisEars(BattleSoundClipPreload::E_AUDIO_CLIP_ID id, bool loop) {
    const Shared<AudioClip> clip = BattleSoundClipPreload::instance().GetAudioClip(id);
    if (!clip) return {};
    return SoundManager::instance().PlayUISound(clip, BattleSoundClipPreload::GetSoundInfo(id, {}).volume, loop);
}

} // namespace

void JovTPCPlayerActivity::BeginParachute() {
    // An earlier loop has to stop before its id is overwritten, or nothing here could reach it any
    // more.
    StopWindSE();
    miWindSE_ID = PlayInHisEars(BattleSoundClipPreload::E_WIND, true);
    flight.Begin();
    Place(entityPosition());
}

void JovTPCPlayerActivity::Parachute2LookAt(Vec3 forward) {
    // The body takes the heading without the pitch and so stays upright, while m_viewDir keeps the
    // pitch for VelocityAlong.
    if (_Controller && m_master.playerState() == E_PLAYER_ST_PARACHUTING) {
        _Controller->SetYaw(LookRotation({forward.x, 0, forward.z}));
    }
    m_viewDir = forward;
}

// The controller carries a move out later in the frame, so this one sees where the last has ended.
void JovTPCPlayerActivity::UpdateParachute2(float deltaTime) {
    const Vec3 place = entityPosition();
    if (place.y < JovUtility::c_swim_height) {
        Place({place.x, JovUtility::c_swim_height - 0.05f, place.z});
        return Land(E_PLAYER_ST_SWIM);
    }
    if (isGrounded()) return Land(E_PLAYER_ST_STAND);

    // Turning about Up leaves the pitch alone. It comes before the speeds so that this step
    // already follows the new heading.
    Parachute2LookAt(FromAxisAngle(Up, flight.TurnRate() * deltaTime) * m_viewDir);
    flight.Fly(place.y, deltaTime);
    m_currentVelocity = flight.VelocityAlong(m_viewDir);
    _Controller->Move(m_currentVelocity * deltaTime);
}

void JovTPCPlayerActivity::Land(EPlayerState state) {
    constexpr int32_t firstFirearm = 1;
    JovCommoncmd::SendChangeWeapon(m_master, firstFirearm);
    m_currentVelocity = Vec3(0);
    m_master.SetPlayerState(state);
    TakeShape(*_Controller, state);
    PlayInHisEars(BattleSoundClipPreload::E_LAND, false);
    StopWindSE();
    m_master.WeaponModule().Refresh();
    EventManager::instance().BroadCast(EventID::EVT_PARACHUTE_LANDED);
}

void JovTPCPlayerActivity::StopWindSE() {
    // The id is given up first, so a second call finds nothing to stop.
    const std::optional<int32_t> id = std::exchange(miWindSE_ID, std::nullopt);
    if (!id || !SoundManager::HasInstance()) return;
    if (const Ref<AudioComponent> wind = SoundManager::instance().GetUISoundAudio(*id)) wind->Stop();
}

} // namespace varno
