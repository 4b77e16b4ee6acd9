/*
 * Sorts a reported hit by its damage type and plays the matching effects. OnReceiveHit first makes
 * sure that both the target and the host have bodies, because ShowShot works on references to
 * them. Most effects then depend on whether the host is struck himself or sits at the wheel of the
 * vehicle that is.
 */
#include "battle/player/HitFeedback.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "engine/time/Time.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"
#include "protocol/Quantisers.h"
#include "view/effects/ScreenEffectCamera.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManager.h"

#include "varno_pb.pb.h"

#include <utility>

namespace varno {

namespace {

bool IsDrivenByHost(int32_t uid) { return JovUtility::GetVehicleDriver(uid) == JovUtility::GetHostPlayerId(); }
bool IsFeltByHost(int32_t uid) { return uid == JovUtility::GetHostPlayerId() || IsDrivenByHost(uid); }

void ShowShot(const pb::HitDTO& hit, JovAbstractPlayer& target, const JovAbstractPlayer& host) {
    constexpr float seenTo = 200;
    const float distance = glm::distance(host.cachedTrans()->Position(), target.cachedTrans()->Position());
    // Hits of others show only within 200; the host's own show at any distance.
    if (distance < seenTo || hit.attack() == host.entityUid) {
        target.playerController()->PlayHitEffect(compressed_32bit_delta_postion().FromI32ToVector(hit.warndir()),
                                                 distance);
    }
    // However far off he is whom he has hit, and once for all pellets of a shot.
    static int32_t lastHeard = -1;
    // The exchange stores this frame and returns the one before. Of eight pellets reported in
    // frame 500 the first finds an older number and sounds, the other seven find 500. Hits by
    // others stop at the first test and leave the mark alone.
    if (hit.attack() == host.entityUid && std::exchange(lastHeard, Time::FrameCount()) != Time::FrameCount()) {
        BattleSoundClipPreload& sounds = BattleSoundClipPreload::instance();
        SoundManager::instance().PlayUISound(sounds.GetAudioClip(BattleSoundClipPreload::E_BULLET_HIT),
                                             sounds.GetSoundInfo(BattleSoundClipPreload::E_BULLET_HIT, {}).volume);
    }
    if (hit.hitresponseaction() > 0 && IsFeltByHost(hit.target())) {
        target.PlayAction(hit.hitresponseaction(), E_CHN_HIT, false, 0);
    }
    constexpr int32_t heavy = 1000;
    // Damage of exactly 1000 already counts, but only for the driver.
    if (hit.damage() >= heavy && IsDrivenByHost(hit.target())) ScreenEffectCamera::instance().PlayTitanBlood();
}

// Who has his back to it sees on.
void ShowFlash(const pb::HitDTO& hit) {
    const float seconds = static_cast<float>(hit.effecttime()) / 1000;
    // The report gives milliseconds: 1500 becomes 1.5 seconds.
    if (!IsFeltByHost(hit.target()) || seconds <= JovUtility::kEpsilon) return;
    const Vec3 toFlash =
        compressed_64bit_postion().FromI64ToVector(hit.hitposition()) - JovUtility::GetPosFromLocalPlayer();
    const Vec3 forward = JovUtility::GetForwardFromLocalPlayer();
    // Height is left out, so this is the cosine of the angle on the ground: 60 degrees aside gives
    // 0.5 and blinds, while 90 degrees gives 0 and does not.
    if (glm::dot(Normalize(Vec2(toFlash.x, toFlash.z)), Normalize(Vec2(forward.x, forward.z))) <= 0.01f) return;
    ScreenEffectCamera::instance().Fade(ScreenFader::E_WHITE, seconds);
    EventManager::instance().BroadCast(EventID::HostActor_EffectedBy_FlashGrenade, seconds);
}

} // namespace

void OnReceiveHit(const pb::HitDTO& hit) {
    const JovPlayerManager& players = JovPlayerManager::instance();
    const Ref<JovPlayerHandle> target = players.GetPlayer(hit.target()), host = players.HostPlayer();
    if (!target || !target->entityWrapper() || !host || !host->isValid()) return;
    switch (hit.damagetype()) {
    case pb::HIT_TYPE_WEAPON:
        return ShowShot(hit, *target->playerEntity(), *host->playerEntity());
    case pb::HIT_TYPE_POSION_DAMAGE:
        // Poison shows here only through a vehicle he drives, not when he is struck on foot.
        if (IsDrivenByHost(hit.target())) ScreenEffectCamera::instance().PlayBloodEffect();
        return;
    case pb::HIT_TYPE_FLASH_GRENADE:
        return ShowFlash(hit);
    default:
        return;
    }
}

} // namespace varno
