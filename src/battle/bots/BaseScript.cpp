#include "battle/bots/BaseScript.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/bots/PatrolRoute.h"
#include "battle/bots/SafeZoneOfBots.h"
#include "battle/bots/TargetScript.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/house/JovDoorManager.h"
#include "battle/house/PhysxDynamicWrapper.h"
#include "battle/stronghold/JovStrongholdManager.h"
#include "core/values/BattleTuning.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/Physics.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

namespace varno {

DESCRIBE(BaseScript, Component) {}

namespace {

// Metres. Beyond the first he knows of nobody; beyond the second he does not fire, whatever his weapon reaches.
constexpr float rangeOfHunt = 300, rangeOfAim = 60;
// An enemy who is nearer than this matters more to him than the safe zone.
constexpr float rangeOfTrail = 130;
// Degrees to either side, and a second.
constexpr float fieldOfView = 100, turnSpeed = 300;
// From seeing somebody to the first shot.
constexpr float reactionSeconds = 0.7f;

float SecondsToSummons() { return Random::Shared().Float(5, 6); }

} // namespace

void BaseScript::OnCreated() {
    body = Object().Get<ActorEntityWrapper>();
    navI = Object().Get<NavAgent>();
    myTargetScript = Object().Get<TargetScript>();
}

JovAbstractPlayer& BaseScript::Master() const { return *body->master(); }

bool BaseScript::Swims() const { return Master().playerState() == E_PLAYER_ST_SWIM; }

void BaseScript::Tune(const fbs::AiAttributes& attrs) {
    gunScript.minPauseTime = attrs.MinPauseTime();
    gunScript.randomPauseTimeAdd = attrs.RandomPauseTimeAdd();
    gunScript.burstFireRate = attrs.BurstFireRate();
    gunScript.inaccuracy = attrs.Inaccuracy();
    gunScript.shotsPerBurst = attrs.ShotsPerBurst();
    runSpeed = attrs.MaxSpeed();
    dodgeSpeed = attrs.DodgeSpeed();
}

void BaseScript::EnableAI() {
    if (Enabled()) return;
    SetEnabled(true);
    navI->SetEnabled(true);
    body->SetView(Object().Forward());
    toThought = 0;
    toSummons = SecondsToSummons();
}

void BaseScript::KillAI() {
    if (!Enabled()) return;
    SetEnabled(false);
    navI->SetEnabled(false);
    enemy = nullptr;
    hasHimInSight = false;
    if (body->master()) JovCommoncmdExtend::SendAim(Master(), false);
}

void BaseScript::Damage() {
    if (alert <= 0) toThought = toStride = 0;
    alert = 3;
}

void BaseScript::Lead(std::span<const Ref<BaseScript>> squadMembers) {
    for (const Ref<BaseScript>& member : squadMembers) {
        if (member && member.Get() != this) member->captain = this;
    }
}

void BaseScript::OnFrame() {
    if (!body->master() || !myTargetScript->IsWithinReach()) return navI->Stop();
    if (Master().playerState() == E_PLAYER_ST_DYING) return navI->Stop();
    const float deltaTime = Time::Delta();
    alert -= deltaTime;
    toStride -= deltaTime;
    toChangeOfWeapon -= deltaTime;
    gunScript.Wait(deltaTime);
    if ((toThought -= deltaTime) <= 0) Think();
    Aim(deltaTime);
    if ((toSummons -= deltaTime) <= 0) {
        toSummons = SecondsToSummons();
        AskForTitan();
    }
}

// ---- Deciding

void BaseScript::Think() {
    // Uneven, so that a crowd does not think in one frame.
    toThought = Random::Shared().Float(0.2f, 0.3f);
    const Ref<TargetScript> seenBefore = hasHimInSight ? enemy : nullptr;
    ChooseEnemy();
    if (hasHimInSight && enemy != seenBefore) gunScript.Hesitate(reactionSeconds);
    JovCommoncmdExtend::SendAim(Master(), hasHimInSight);
    ChooseWeapon();
    ChooseWay();
    OpenDoorAhead();
}

// The nearest whom he sees, or else the nearest of all.
void BaseScript::ChooseEnemy() {
    const Ref<TargetScript> before = std::exchange(enemy, nullptr);
    const bool sawHim = std::exchange(hasHimInSight, false);
    const float range = RangeOfFire();
    float least = rangeOfHunt;
    for (const Ref<TargetScript>& other : TargetScript::All()) {
        if (!other || !other->IsEnemyOf(*myTargetScript) || !other->IsWithinReach()) continue;
        // Who has his eye keeps it, until another is clearly nearer.
        const float bias = other == before && sawHim ? 0.8f : 1;
        const float distance = glm::distance(other->Object().Position(), Object().Position()) * bias;
        if (distance >= (hasHimInSight ? least : std::max(least, range))) continue;
        const bool inSight = distance < range && Sees(*other);
        if (!inSight && (hasHimInSight || distance >= least)) continue;
        enemy = other;
        hasHimInSight = inSight;
        least = distance;
    }
}

bool BaseScript::Sees(const TargetScript& other) const {
    constexpr float withinEarshot = 12;
    const Vec3 eye = body->muzzlePos(), way = other.AimPoint() - eye;
    if (alert <= 0 && glm::length(way) > withinEarshot && Angle(way, Object().Forward()) > fieldOfView) return false;
    return other.IsVisibleFrom(eye);
}

// Who swims needs both hands for it.
float BaseScript::RangeOfFire() const {
    return Swims() ? 0 : std::min(Master().WeaponModule().GetCurrentRange(), rangeOfAim);
}

// ---- Walking

void BaseScript::ChooseWay() {
    const Vec3 here = Object().Position();
    const bool isInAFight = hasHimInSight && enemy->targetObject->master()->playerState() != E_PLAYER_ST_DYING;
    const std::optional<Vec3> safety = WayIntoSafeZone(here);
    // Whoever can stay on land does not go into the water under fire.
    navI->swims = !isInAFight || safety;
    if (!isInAFight && (KeepToTeam() || FollowCaptain())) return;
    // Or a player who lands outside the zone would see them all run off.
    const bool isOnHisTrail = enemy && glm::distance(here, enemy->Object().Position()) < rangeOfTrail;
    if (safety && !hasHimInSight && !isOnHisTrail) return GoTo(*safety, runSpeed);
    if (TakeStronghold()) return;
    if (!enemy) return Roam();
    const Vec3 there = enemy->Object().Position();
    if (!hasHimInSight) return GoTo(there, runSpeed);
    if (glm::distance(here, there) > RangeOfFire() / 2) return GoTo(there, dodgeSpeed);
    safety ? GoTo(*safety, dodgeSpeed) : Strafe();
}

// In a battle royale he goes to a mate who is knocked down, and one of the host's team does not stray far from him.
bool BaseScript::KeepToTeam() {
    if (!JovUtility::IsVarnoMode()) return false;
    const TargetScript* host = nullptr;
    for (const Ref<TargetScript>& other : TargetScript::All()) {
        if (!other || other->IsEnemyOf(*myTargetScript) || !other->IsHuman() || !other->IsWithinReach()) continue;
        const JovAbstractPlayer& mate = *other->targetObject->master();
        const bool isNear = glm::distance(Object().Position(), other->Object().Position()) < rangeOfHunt / 2;
        if (mate.playerState() == E_PLAYER_ST_DYING && isNear) return StayNear(*other, 2);
        if (mate.entityUid == JovUtility::GetHostPlayerId()) host = other.Get();
    }
    if (!host || (enemy && glm::distance(enemy->Object().Position(), host->Object().Position()) < rangeOfAim))
        return false;
    // Each at a distance of his own, or they would stand in one another.
    return StayNear(*host, 6 + static_cast<float>(Master().entityUid % 4) * 2);
}

bool BaseScript::FollowCaptain() {
    constexpr float near = 6;
    return captain && captain->myTargetScript->IsWithinReach() && StayNear(*captain->myTargetScript, near);
}

bool BaseScript::StayNear(const TargetScript& mate, float metres) {
    const Vec3 there = mate.Object().Position();
    // Nobody waits in the water for one who is ashore.
    const bool mayWait = !Swims() || mate.targetObject->master()->playerState() == E_PLAYER_ST_SWIM;
    mayWait&& glm::distance(Object().Position(), there) <= metres ? navI->Stop() : GoTo(there, runSpeed);
    return true;
}

// He fires on his way there, and does not stand still inside while somebody is in sight.
bool BaseScript::TakeStronghold() {
    const Vec3 here = Object().Position();
    const int32_t pilot = body->Steer() ? body->Steer()->MasterID() : body->MasterID();
    const Shared<StrongholdContext> goal = JovStrongholdManager::ToTake(here, body->MasterTeamID(), pilot);
    if (!goal) return false;
    if (!goal->IsNear(here)) {
        GoTo(goal->location(), hasHimInSight ? dodgeSpeed : runSpeed);
        toStride = 0;
    } else if (toStride <= 0) {
        constexpr float aroundTheBeacon = 4;
        Random& random = Random::Shared();
        toStride = hasHimInSight ? random.Float(1.2f, 2.4f) : random.Float(3, 5);
        GoTo(goal->location() + FromEuler(0, random.Float(0, 360), 0) * Forward * aroundTheBeacon, dodgeSpeed);
    }
    return true;
}

// With nobody to go for: round and round a route that the map has here, or else anywhere; out of the water first.
void BaseScript::Roam() {
    constexpr float withinReach = 50, toTheShore = 100;
    if (!navI->Arrived()) return;
    const Vec3 here = Object().Position();
    const Ref<PatrolRoute> patrol = PatrolRoute::Near(here, withinReach);
    if (!patrol) {
        waypoint.reset();
        std::optional<Vec3> there = navI->RandomPoint(here, 25);
        if (!there) there = navI->NearestPoint(here, toTheShore);
        return GoTo(there.value_or(here), dodgeSpeed);
    }
    const std::vector<Vec3> route = patrol->GetRoute();
    waypoint = waypoint ? (*waypoint + 1) % route.size() : 0;
    GoTo(route[*waypoint], dodgeSpeed);
}

void BaseScript::Strafe() {
    if (toStride > 0) return;
    Random& random = Random::Shared();
    toStride = random.Float(1.2f, 2.4f);
    const Vec3 here = Object().Position(), way = ProjectOnPlane(enemy->Object().Position() - here, Up);
    constexpr float tooClose = 6;
    const float side = random.Float(2, 4) * (random.Float() < 0.5f ? -1 : 1);
    const Vec3 step = LookRotation(way) * Vec3(side, 0, glm::length(way) < tooClose ? -2 : 0);
    GoTo(navI->NearestPoint(here + step, 2).value_or(here), dodgeSpeed);
}

void BaseScript::GoTo(Vec3 place, float speed) {
    navI->speed = Swims() ? JovUtility::c_swim_forward_vel : speed;
    navI->turnSpeed = hasHimInSight ? 0 : turnSpeed * 2;
    navI->SetDestination(place);
}

// His agent would take him through its leaf.
void BaseScript::OpenDoorAhead() const {
    constexpr float armsLength = 2.5f;
    const Vec3 here = Object().Position(), heading = ProjectOnPlane(body->localVelocity(), Up);
    if (glm::length(heading) < 0.5f) return;
    const std::optional<Hit> hit = Physics::CastRay(here + Up, Normalize(heading), armsLength, NavMesh::DoorLayers());
    const Ref<PhysxDynamicWrapper> door = hit ? JovDoorManager::CheckDoor(*hit->collider) : nullptr;
    if (!door || JovDoorManager::IsOpen(JovDoorManager::GetDoorState(door->miUid))) return;
    const bool isOutside = JovDoorManager::CheckOutSideRoom(here, door->Object());
    JovCommoncmd::SendOpenDoor(Master(), door->miUid, isOutside ? fb::DoorStatus::OPEN_OUT : fb::DoorStatus::OPEN_IN);
}

// ---- Fighting

// A titan has one for pilots and one for its own kind.
void BaseScript::ChooseWeapon() {
    constexpr float secondsWithAWeapon = 4;
    if (!hasHimInSight) return GunScript::LetGo(*body);
    if (toChangeOfWeapon > 0) return;
    const int32_t slot =
        Master().WeaponModule().SelectWeaponByTag(enemy->IsHuman() ? E_WPT_ANTI_HUMAN : E_WPT_ANTI_VEHICLE);
    if (slot < 0) return;
    toChangeOfWeapon = secondsWithAWeapon;
    JovCommoncmd::SendChangeWeapon(Master(), slot);
}

void BaseScript::Aim(float deltaTime) {
    if (!hasHimInSight || !enemy || !enemy->IsWithinReach()) return body->SetView(Object().Forward());
    constexpr float onTarget = 4;
    const Quat wanted = LookRotation(enemy->AimPoint() - body->muzzlePos());
    const Quat aim = RotateTowards(LookRotation(body->viewDir()), wanted, turnSpeed * deltaTime);
    body->SetView(aim * Forward);
    if (Angle(aim, wanted) < onTarget) gunScript.Pull(*body, &enemy->Object());
}

// Again and again, for the server decides.
void BaseScript::AskForTitan() const {
    if (!JovUtility::IsTitanMode() || !myTargetScript->IsHuman()) return;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(body->MasterID());
    if (!record || record->titanEnergy < JovUtility::GetCurrentTitanLevelData()->TitanEnergy()) return;
    JovCommoncmd::SendSummonTitan(Master(), Object().Position(), Object().Rotation());
}

} // namespace varno
