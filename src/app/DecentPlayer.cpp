// Who fights a titan match to its end as a decent player does, to measure whether it is fair: tools/endure.sh fair.

#include "app/MatchSteps.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/bots/TargetScript.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/stronghold/JovStrongholdManager.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/navigation/Navigation.h"
#include "engine/platform/Input.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "game/utility/Fighters.h"
#include "practice/match/arena/Arena.h"
#include "view/camera/CameraSystem.h"

#include <utility>

namespace varno {

namespace {

// Reports only changes, so it may be called every frame: a key held for many frames gives one
// key-down and, at the end, one key-up.
void Hold(int32_t key, bool isHeld) {
    if (isHeld != Input::Held(key)) isHeld ? Input::ReportKeyDown(key) : Input::ReportKeyUp(key);
}

// His thumb wobbles and takes a moment, so that some six of seven shots miss. He neither takes cover nor flees.
class DecentPlayer {
public:
    explicit DecentPlayer(int32_t seed) : random(seed) {}

    // Without a body the frame ends early and the keys stay as they were.
    void PlayFrame() {
        const Ref<JovAbstractPlayer> fighter = JovUtility::GetHostFighter();
        body = fighter ? fighter->playerController() : nullptr;
        if (!body) return;
        const float seconds = Time::Delta();
        // The time is taken off first, so the countdown runs even while there is no enemy and he
        // looks around every frame.
        if ((toGlance -= seconds) <= 0 || !enemy) LookAround();
        // Of these two clocks one runs while the other stands at zero.
        secondsInSight = isInSight ? secondsInSight + seconds : 0;
        secondsOnWay = isInSight ? 0 : secondsOnWay + seconds;
        // From time to time, as long as there is none.
        Hold('t', std::fmod(Time::RealNow(), 2) < 0.1);
        // One tap for each stretch without an enemy in sight, a second after it began.
        Hold('r', secondsOnWay > 1 && secondsOnWay < 1.2f);

        // Until an enemy has been in sight this long he goes on with Approach, which also keeps
        // the trigger released.
        constexpr float reaction = 0.5f;
        secondsInSight > reaction ? Fight(seconds) : Approach(seconds);
    }

    // Lets go of every key that PlayFrame may have left down, since held keys outlast the player
    // object.
    static void Rest() {
        Step(0, 0);
        for (const int32_t key : std::initializer_list<int32_t>{'r', 't', Key::MouseLeft}) Hold(key, false);
    }

private:
    const JovAbstractWeaponSystem& Weapons() const { return body->master()->WeaponModule(); }

    // The nearest in sight, or else the nearest of all: the map and the noise tell of them.
    void LookAround() {
        toGlance = 0.15f;
        constexpr float farthest = 80, earshot = 15, fieldOfView = 60;
        // Emptied first so that the search starts afresh; the old one is kept to notice a change.
        const Ref<TargetScript> before = std::exchange(enemy, nullptr);
        isInSight = false;
        const float range = std::min(Weapons().GetCurrentRange(), farthest);
        const Vec3 view = FromEuler(CameraSystem::instance().EulerAngles()) * Forward;
        float least = 0;
        for (const Ref<TargetScript>& other : TargetScript::All()) {
            if (!other || !other->IsWithinReach() || other->targetObject->MasterTeamID() == body->MasterTeamID())
                continue;
            const Vec3 way = other->AimPoint() - body->muzzlePos();
            const float distance = glm::length(way);
            // Within earshot the direction does not matter; farther off he must be less than 60
            // degrees from the middle of the view. The line of sight is asked last, only of those
            // who pass.
            const bool isSeen = distance < range && (distance < earshot || Angle(way, view) < fieldOfView) &&
                                other->IsVisibleFrom(body->muzzlePos());
            // On foot he leaves titans alone while he can.
            const float effort = distance * (other->IsHuman() || body->IsVehicle() ? 1.0f : 2.5f);
            // Pairs compare by sight first and effort second, and false sorts before true: one
            // seen at 70 m beats one unseen at 10 m. Among the seen, a titan at 30 m counts as 75
            // m for a man on foot, so a person at 70 m is chosen before it.
            if (enemy && std::pair(!isSeen, effort) >= std::pair(!isInSight, least)) continue;
            enemy = other;
            isInSight = isSeen;
            least = effort;
        }
        // Another enemy costs him the reaction time again.
        if (enemy != before) secondsInSight = 0;
    }

    void Fight(float seconds) {
        const Vec3 aim = EulerTowards(enemy->AimPoint()), view = CameraSystem::instance().EulerAngles();
        constexpr float wobblesFor = 0.35f, wobbles = 3;
        // The old error fades, to about 37% after 0.35 s, while a new random one is added. The
        // square root of the time keeps the spread about the same at any frame rate.
        wobble = wobble * std::exp(-seconds / wobblesFor) + random.InDisc() * wobbles * std::sqrt(seconds);
        Turn(aim + Vec3(wobble, 0), seconds);

        const float distance = glm::distance(enemy->AimPoint(), body->muzzlePos());
        // Half the width of the target as an angle, plus one degree of leniency: a person 25 m
        // away gives about 2.1 degrees, a titan there about 5.6.
        const float size = 1 + glm::degrees((enemy->IsHuman() ? 0.5f : 2.0f) / distance);
        // Measured from the view before this frame's turn and against the true aim, not the
        // wobbling one. Up and down he may be off by twice as much.
        Hold(Key::MouseLeft,
             std::abs(DeltaAngle(view.y, aim.y)) < size && std::abs(DeltaAngle(view.x, aim.x)) < 2 * size);

        if ((toStride -= seconds) <= 0) {
            toStride = random.Float(0.7f, 1.6f);
            goesLeft = !goesLeft;
        }
        constexpr float tooClose = 5, near = 25;
        // Back when nearer than 5 m, ahead when beyond 25 m or half the weapon's range, whichever
        // is less, and otherwise only sideways. With a range of 40 m he closes in to 20 m.
        Step(goesLeft ? -1 : 1, distance < tooClose ? -1 : distance > std::min(near, Weapons().GetCurrentRange() / 2));
    }

    void Approach(float seconds) {
        Hold(Key::MouseLeft, false);
        const Vec3 here = body->footPosition();
        // A stronghold to take goes before an enemy as the goal of the way.
        const Shared<StrongholdContext> stronghold =
            JovStrongholdManager::ToTake(here, body->MasterTeamID(), JovUtility::GetHostPlayerId());
        const Ref<Navigation> ways = Navigation::Active();
        if (!ways || (!stronghold && !enemy)) return Step(0, 0);
        std::vector<Vec3> corners;
        const Vec3 goal = stronghold ? stronghold->location() : enemy->Object().Position();
        ways->MeshFor(body->IsVehicle() ? Navigation::Size::Titan : Navigation::Size::Person)
            .FindWay(here, goal, corners);
        Vec3 way(0);
        // Skips corners he has as good as reached, measured on the ground only. If none is far
        // enough, or no way was found, he stops below.
        for (size_t i = 0; i < corners.size() && glm::length(way) < 0.6f; ++i)
            way = ProjectOnPlane(corners[i] - here, Up);
        if (glm::length(way) < 0.6f) return Step(0, 0);

        const Vec3 heading = ToEuler(LookRotation(way));
        Turn(heading, seconds);
        // Round what he is caught on.
        const bool isCaught = glm::distance(std::exchange(lastPlace, here), here) < seconds;
        // Slower than a metre a second counts as caught. The clock falls at half the rate it
        // rises, so after 0.5 s of being stuck he keeps stepping aside for another 0.4 s once he
        // moves freely.
        secondsCaught = std::max(0.0f, secondsCaught + (isCaught ? seconds : -seconds / 2));
        // Until he faces roughly along the way he turns without walking ahead.
        const bool faces = std::abs(DeltaAngle(heading.y, CameraSystem::instance().EulerAngles().y)) < 50;
        Step(secondsCaught > 0.3f ? 1 : 0, faces);
    }

    // As a thumb does: quickly at first, and the rest bit by bit.
    static void Turn(Vec3 euler, float seconds) {
        CameraSystem& camera = CameraSystem::instance();
        const Vec3 view = camera.EulerAngles();
        // Takes the shorter way round, and a share of what is left: 15% in a frame of a sixtieth
        // of a second.
        const Vec2 way = Vec2(DeltaAngle(view.x, euler.x), DeltaAngle(view.y, euler.y)) * std::min(1.0f, 9 * seconds);
        constexpr float fastest = 160;
        // No faster than 160 degrees a second: with 120 degrees left, such a frame would turn 18
        // but is cut to about 2.7. The lower bound of the length avoids dividing by zero when he
        // already looks there.
        camera.InputCamera(Vec3(way * std::min(1.0f, fastest * seconds / std::max(glm::length(way), 1e-3f)), 0), false);
    }

    // Zero releases both keys of a pair, so opposite keys are not held together.
    static void Step(int32_t right, int32_t ahead) {
        Hold('a', right < 0);
        Hold('d', right > 0);
        Hold('s', ahead < 0);
        Hold('w', ahead > 0);
    }

    Random random;
    Ref<JovEntityWrapper> body;
    Ref<TargetScript> enemy;
    bool isInSight = false, goesLeft = false;
    float toGlance = 0, toStride = 0, secondsInSight = 0, secondsOnWay = 0, secondsCaught = 0;
    Vec2 wobble{};
    Vec3 lastPlace{};
};

} // namespace

void AddDecentPlayer() {
    engine::Script::AddStep("fight to the end", [](engine::Words& words) {
        // "fight to the end as 5" plays with seed 5; without a number the seed is 1.
        DecentPlayer player(words.Take("as") ? WholeNumber(words) : 1);
        while (!ScriptsMatch().isDecided && !engine::Loop::Quitting()) {
            player.PlayFrame();
            engine::Play::Frame()();
        }
        // Before any return, so that no key stays down for the steps that follow.
        player.Rest();
        if (engine::Loop::Quitting()) return;
        const practice::Fighter& fighter = ScriptsFighter();
        const bool hasWon = ScriptsMatch().The<practice::Arena>().scene.winTeam == fighter.record->myTeamIndex;
        Log::Info("The match is {} with {} points of his own", hasWon ? "won" : "lost", fighter.record->score);
    });
}

} // namespace varno
