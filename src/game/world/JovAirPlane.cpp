/*
 * Flies an object along a straight route with the camera attached, asks for the host to be thrown
 * out when the route ends, and puts him under his parachute once the models hold his spawn point.
 * Physics steps count the time and decide when the flight is over, while frames only move what is
 * seen. After the flight the object stays, hidden, and repeats its request until the host is in
 * the game; then it destroys itself. Both ways to the jump, the spawn point alone or a whole
 * scene, meet in LeaveAt, which ends the listening.
 */
#include "game/world/JovAirPlane.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/JovTPCPlayerActivity.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "engine/picture/Renderer.h"
#include "engine/time/Time.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"
#include "view/camera/BattleCamera.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/UnderWaterEffect.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManager.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(JovAirPlane, Component) {}

namespace {

void ThrowOut(JovAbstractPlayer& passenger) { JovCommoncmd::SendParachute(passenger, 1, true); }

// Drops the height, so that distances and directions are measured along the ground.
Vec3 OnTheMap(Vec3 vector) { return {vector.x, 0, vector.z}; }

bool IsOverParachutingArea(Vec3 position) {
    const Row area = StaticDataManager::instance().GetFightSceneConfig()->ParachutingArgs();
    // Without a configured area nothing counts as inside, and JumpPosition keeps to the server's
    // point.
    if (!area) return false;
    // Measured from the left and top edges, which belong to the area while the right and bottom
    // ones do not. With left at 100 and a width of 50, an x of 100 is inside and 150 is outside.
    const float x = position.x - area->CParachutingAreaLeft(), z = position.z - area->CParachutingAreaTop();
    return x >= 0 && x < area->CParachutingAreaWidth() && z >= 0 && z < area->CParachutingAreaHeight();
}

} // namespace

void JovAirPlane::OnCreated() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM_playerSpawnPoint, this, &JovAirPlane::OnLocalPlayerSpawn);
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, &JovAirPlane::FindMissedJump);
}

void JovAirPlane::EnableAutoParachute(bool enable, Vec3 targetPos) {
    autoParachute = enable;
    autoParachuteTarget = targetPos;
}

// ---- The flight

void JovAirPlane::Fly(Vec3 fromPos, Vec3 toPos, Vec3 forceParachutePoint, float duration) {
    // The state is NONE again after a flight, so it takes m_isEnd as well to refuse a second one.
    if (m_state != EState::E_STATE_NONE || m_isEnd) return;
    using Sounds = BattleSoundClipPreload;
    mAudio = SoundManager::instance().PlaySoundEx(Sounds::instance().GetAudioClip(Sounds::E_AIRPLANE),
                                                  Sounds::GetSoundInfo(Sounds::E_AIRPLANE, {}).volume, true, false,
                                                  &Object());
    m_fromPos = fromPos;
    m_forceParachutePos = forceParachutePoint;
    m_moveDir = Normalize(toPos - fromPos);
    m_duration = duration;
    // Units per second: 6000 units in 60 seconds give 100, and PositionAt(30) then lies 3000 units
    // along the route. A duration of zero or less gives 0 instead of a division by zero.
    m_velocity = duration > 0 ? glm::distance(fromPos, toPos) / duration : 0;
    m_state = EState::E_STATE_FLY;

    Object().SetPosition(fromPos);
    if (m_velocity > 0) Object().SetRotation(LookRotation(m_moveDir));
    CameraSystem::instance().Attach(Object(), ECameraStateType::Plane);
    CameraSystem::instance().SetCameraFarNear(true);
    EventManager::instance().BroadCast(EventID::EVT_AIRPLANE_BEGINFLY, fromPos, toPos, forceParachutePoint);
    // A plane that cannot move still takes the camera and announces its flight, then ends it here,
    // so that the next OnStep begins to throw the host out.
    if (m_velocity == 0) EndFlight();
}

void JovAirPlane::OnStep() {
    if (m_state == EState::E_STATE_FLY) return FlyOn();
    // Before the flight there is no passenger to look for, so a plane that waits for Fly does
    // nothing.
    const Ref<JovAbstractPlayer> passenger = m_isEnd ? JovUtility::GetHostEntity() : nullptr;
    if (!passenger) return;
    // Again and again, until the server has placed him.
    passenger->gameState == E_PLAYER_GS_IN_GAME ? Object().Destroy() : ThrowOut(*passenger);
}

void JovAirPlane::FlyOn() {
    m_ticks += Time::Step();
    // Both distances start at m_fromPos and ignore the height. If the forced point is 5000 units
    // away, he is thrown out at the first step beyond 5000, not at 5000 itself.
    const float flown = glm::length(OnTheMap(PositionAt(m_ticks) - m_fromPos));
    const bool isLastChance = flown > glm::length(OnTheMap(m_forceParachutePos - m_fromPos));
    if (const Ref<JovAbstractPlayer> passenger = isLastChance ? JovUtility::GetHostEntity() : nullptr)
        ThrowOut(*passenger);
    // If the time runs out before the forced point is passed, nobody is thrown out in this step;
    // OnStep does it from the next one on.
    if (isLastChance || m_ticks >= m_duration) EndFlight();
}

// A frame has now one physics step and now two. Moved by those, the land below would go by in jerks.
void JovAirPlane::OnFrame() {
    if (m_state != EState::E_STATE_FLY) return;
    secondsSeen += Time::Delta();
    Object().SetPosition(PositionAt(secondsSeen));
}

void JovAirPlane::EndFlight() {
    m_state = EState::E_STATE_NONE;
    m_isEnd = true;
    // Only hidden, because OnStep must still run to get the host out. The engine is heard until he
    // jumps or the object is destroyed.
    DisableMesh();
}

void JovAirPlane::DisableMesh() {
    for (const Ref<Renderer>& renderer : Object().GetAllBelow<Renderer>()) renderer->SetEnabled(false);
}

void JovAirPlane::StopEngine() {
    // The exchange empties mAudio, so the call at the destruction finds nothing left to stop after
    // a jump.
    if (const Ref<AudioComponent> sound = std::exchange(mAudio, nullptr)) sound->Stop();
}

// ---- The jump

void JovAirPlane::OnLocalPlayerSpawn() {
    const Position spawnPoint = Models().FightScenePM()->playerSpawnPoint;
    if (!spawnPoint) return Log::Error("the player is to jump, but nowhere");
    LeaveAt(JumpPosition(*spawnPoint));
}

// He left while his link was away. How he has fared since, the next snapshot says.
void JovAirPlane::FindMissedJump() {
    const FightScenePM& scene = *Models().FightScenePM();
    // The recorded point is taken as it stands. JumpPosition would move him to where the plane is
    // now.
    if (scene.isHostPlayerSpawned && scene.playerSpawnPoint) LeaveAt(*scene.playerSpawnPoint);
}

void JovAirPlane::LeaveAt(Vec3 position) {
    const Ref<JovAbstractPlayer> player = JovUtility::GetHostEntity();
    // Leaves the subscriptions alone, so a later event can try again once there is a host.
    if (!player) return;
    player->cachedTrans()->SetPosition(position);
    // A whole scene may tell of a jump when he is already dead, and he must not be brought back to
    // life by it.
    if (player->playerState() != E_PLAYER_ST_DEAD) player->SetPlayerState(E_PLAYER_ST_PARACHUTING);
    // OnStep waits for this state: once the flight has ended it stops asking and destroys the
    // plane. After an early jump the plane first flies its route to the end.
    player->gameState = E_PLAYER_GS_IN_GAME;
    TurnToJump(*player, position);
    CameraSystem::instance().Attach(*player, ECameraStateType::Parachuting);

    using Sounds = BattleSoundClipPreload;
    SoundManager::instance().PlayUISound(Sounds::instance().GetAudioClip(Sounds::E_OPEN_PARACHUTE),
                                         Sounds::GetSoundInfo(Sounds::E_OPEN_PARACHUTE, {}).volume);
    StopEngine();
    // The parachute waits for a first word of the stick.
    JovCommoncmdExtend::SendMove(*player, Vec2(0, 0.1f));
    UnderWaterEffect::AddToMainCamera();
    // Otherwise the next whole scene would lift him into the air again at his spawn point.
    subscriptions.Clear();
    Analytics::Event("Parachuting");
    EventManager::instance().BroadCast(EventID::EVT_PARACHUTE);
}

// The plane has flown on while the server answered, so he leaves it where he sees it.
Vec3 JovAirPlane::JumpPosition(Vec3 spawnPoint) const {
    constexpr float lowestJump = 200;
    // The place is the plane's, the height the server's. With the plane at (300, 500, 400) and a
    // spawn height of 450 he leaves at (300, 450, 400), if that is over the area. With a height of
    // 200 or less the spawn point is kept unchanged.
    const Vec3 atThePlane = OnTheMap(Object().Position()) + Up * spawnPoint.y;
    return IsOverParachutingArea(atThePlane) && spawnPoint.y > lowestJump ? atThePlane : spawnPoint;
}

void JovAirPlane::TurnToJump(JovAbstractPlayer& player, Vec3 position) const {
    const Ref<GameObject> camera = CameraSystem::instance().CameraTrans();
    if (!camera) return;
    if (autoParachute) {
        constexpr float s_autopara_lookdown = -0.3f;
        // A level direction of length 1 plus 0.3 downwards looks about 17 degrees below the
        // horizon.
        camera->GetAbove<BattleCamera>()->LookAlong(Normalize(OnTheMap(autoParachuteTarget - position)) +
                                                    Up * s_autopara_lookdown);
    }
    // Comes after the camera has been turned, so that the player takes his direction from the new
    // view, without its tilt. The cast relies on the host's activity being of this type.
    static_cast<JovTPCPlayerActivity&>(player.entityActivity())
        .Parachute2LookAt(OnTheMap(camera->Rotation() * Forward));
}

} // namespace varno
