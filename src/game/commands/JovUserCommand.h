/*
 * Describes one command as plain values plus two lists of targets. The values sit in a base struct
 * of their own, so that they can be copied and reset as a whole and filled through member
 * pointers. Commands come from a pool and are held through Lent handles.
 */
#pragma once

// What the server is told that one player did in a game frame. Its action says which of the fields count.

#include "core/pool/SmartReferencePool.h"

namespace varno {

class JovShootTarget;

// Bits that combine in buttonState: crouching while aiming is 1 + 16 = 17.
enum ButtonState : int32_t {
    e_Button_State_Crouch = 1,
    e_Button_State_Shoot = 2,
    e_Button_State_Grovel = 4,
    e_Button_State_Jump = 8,
    e_Button_State_Aim = 16,
};

// Entries without a number count on from the one before, so one inserted in the middle shifts
// those after it up to the next explicit number. The four ChangeWeapon entries, 6 to 9, must stay
// consecutive, because the parser adds the slot index to the first.
enum ActionButton : int32_t {
    e_Action_Button_None = -1,
    e_Action_Button_Jump = 1,
    e_Action_Button_Action,
    e_Action_Button_Pick_Item,
    e_Action_Button_Drop_Item,
    e_Action_Button_OpenInventory,
    e_Action_Button_ChangeWeapon_0,
    e_Action_Button_ChangeWeapon_1,
    e_Action_Button_ChangeWeapon_2,
    e_Action_Button_ChangeWeapon_3,
    e_Action_Button_Reload,
    e_Action_Button_WeaponNext,
    e_Action_Button_WeaponPrev,
    e_Action_Button_Suicide,
    e_Action_Button_Revive,
    e_Action_Button_UseItem,
    e_Action_Button_Shoot,
    e_Action_Button_Door,
    e_Action_Button_Parachute,
    e_Action_Button_EquipWeaponComponent,
    e_Action_Button_PickParcel_Item,
    e_Action_Button_Aim = 23,
    e_Action_Button_OpenScope,
    e_Action_Button_VehicleHit,
    e_Action_Button_GenericShoot,
    e_Action_Button_BulletHit,
    e_Action_Button_Summon_Titan,
    e_Action_Button_ZevavBulletHit,
    e_Action_Button_Fall_Landed = 31,
};

// The plain part of a command.
struct UserCommandValues {
    int32_t buttonState = 0;
    ActionButton actionButton = e_Action_Button_None;

    // ---- Movement, in the words of the quantisers
    int32_t velocity = 0;
    // Yaw and pitch, packed as two shorts into one word.
    int32_t viewDir = 0;
    int32_t quat = 0;
    int16_t motionState = 0;
    // Comes from the landing event, not from the movement builder.
    int16_t fallHeight = 0;

    // ---- Weapons
    bool flag = false; // aims
    bool isOpenScope = false;
    int32_t weaponSlotIndex = 0;
    int32_t shootDir = 0;
    // Set for generic shots. A bullet hit carries its action id inside explodePos instead.
    int32_t actionCyclingId = 0;
    int32_t userParam = 0; // whom a missile follows
    int32_t hitAction = 0;
    int32_t powerLevel = 0;
    int64_t explodePos = 0;
    int32_t vehicleUid = 0;
    float vehicleImpactVel = 0;

    // ---- Things
    int32_t uid = 0;
    int32_t packageUid = 0;
    // The use-item event puts its rid into uid, not here.
    int32_t rid = 0;
    int32_t count = 0;
    int32_t weaponSlot = 0;
    int32_t equipmentSlot = 0;
    int32_t typeIndex = 0;
    int32_t parachuteMode = 0;
};

// A new plain field belongs in UserCommandValues, where Clone and OnRelease cover it by
// themselves; a new list has to be added to both by hand.
class JovUserCommand final : public AbstractSmartObj, public UserCommandValues {
public:
    JovUserCommand();
    ~JovUserCommand() override;
    // Without buttons, action or values.
    static Lent<JovUserCommand> New();
    Lent<JovUserCommand> Clone() const;

    std::vector<Lent<JovShootTarget>> targetList;
    std::vector<int32_t> vehicleHitTargetList;

    // Appends without looking for duplicates; that is up to the caller.
    void AddTarget(int32_t targetUId, int32_t hitOffset, int32_t hitPart, int32_t directlyHit);
    void OnRelease() override;
};

} // namespace varno
