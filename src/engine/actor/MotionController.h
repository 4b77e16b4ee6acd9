#pragma once

// What a titan does with its legs and arms. It walks its ActorController as the input says, and writes for each of the
// animator's two layers a phase, a form and a parameter. Those are all that other players are sent: on their side this
// component is off, and the same numbers pose the same titan.
//
//     motion.input = &stick;
//     motion.camera = &camera.Object();
//     motion.Attack(weaponForm, true);
//     motion.Activate("Melee", 0, 1);

#include "engine/base/Delegate.h"
#include "engine/object/GameObject.h"

namespace engine {

class ActorController;
class Animator;

// The game's controls, as a motion controller reads them: to the right and ahead, each from -1 to 1.
class InputSource : public Trackable {
public:
    virtual ~InputSource() = default;
    virtual float MovementX() const = 0;
    virtual float MovementY() const = 0;
};

class MotionController final : public Component {
public:
    // The phases of layer 0 and layer 1. They travel between players, and content/animation/Titan.yaml reads them.
    enum class Body { Moves = 1, Slides, Strikes, Destroyed, Kneels };
    enum class Arms { Hold = 1, Aim, Fire, Charge, Reload, Equip };

    // Unlike the component's switch, this one lets the notification go on.
    bool moves = true;
    Ref<InputSource> input;
    // "Ahead" is where this looks, and who walks turns that way. Without one it is where the body faces.
    Ref<GameObject> camera;

    float walkSpeed = 3, runSpeed = 6, slideSpeed = 18;
    bool defaultToRun = true;
    // While it is on, it goes on as the stick stood when it began, or else straight ahead.
    bool slides = false;
    // Metres a second gained or lost in a second; degrees a second.
    float acceleration = 30, turnSpeed = 360;

    // "Melee", "Destroy", "Attack", "Charge", "Reload" or "Equip". False when it is down or still strikes, and for
    // other names, which are a fault. Forms go from 0 to 3.
    bool Activate(std::string_view name, int32_t parameter = 0, int32_t form = 0);

    // It ends a charge.
    void SetAiming(bool on, int32_t form = 0);
    // One shot, after which it goes on aiming.
    void Attack(int32_t form, bool firing);
    void Charge(int32_t form);
    void Reload(int32_t form, float seconds);
    void StopReload() { reloading = 0; }
    void Equip();

    // With the flag it is down: on its knee, as without a pilot, or fallen after the motion "Destroy".
    void SetDeathFlag(bool on);

    // What the animator shows, whoever has written its phases.
    Body PosedBody() const;
    Arms PosedArms() const;

    // When the actor has moved, before the camera follows.
    Delegate<> afterUpdate;

    void OnCreated() override;
    void OnHidden() override;
    void OnFrame() override;

private:
    struct Layer {
        int32_t form = 0, parameter = 0;
    };
    void Walk(float deltaTime);
    void OnActorUpdated();
    Body BodyPhase() const;
    Arms ArmsPhase() const;
    void WritePhases() const;
    void EndMotions();

    Ref<ActorController> actor;
    Ref<Animator> animator;
    Layer body, arms;

    Vec3 velocity{};
    std::optional<Vec3> slideDirection;
    bool down = false, destroyed = false, aiming = false, charging = false;
    // Seconds that are left.
    float striking = 0, recoiling = 0, reloading = 0, equipping = 0;
};

} // namespace engine
