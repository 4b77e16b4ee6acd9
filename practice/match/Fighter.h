#pragma once

// A player of a match as the server knows him: the record that everybody sees, and what only the rules need. He is
// moved by a person's client, or by a Stroller, or he stands where he was put.

#include "practice/match/Stroller.h"
#include "practice/match/Timer.h"
#include "practice/match/rules/fighting/Grace.h"
#include "practice/match/titan/TitanGun.h"

#include "data/Row.h"
#include "data/Tables.h"
#include "protocol/Snapshot.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/RemoteFightPlayerPM.h"

#include <optional>

namespace practice {

using namespace varno;

constexpr int32_t firearmSlots[] = {1, 2};
constexpr int32_t grenadeSlot = 4;

struct Person;

struct Fighter {
    int32_t Uid() const { return record->uid; }
    fb::PlayerState State() const { return static_cast<fb::PlayerState>(record->playerState); }
    bool IsAlive() const;
    // Out of the plane, and neither dead nor knocked down.
    bool CanAct() const;
    bool IsKnockedDown() const;
    bool IsInTheAir() const;
    bool IsSeated() const { return record->vehicleState != 0; }
    bool IsEnemyOf(const Fighter& other) const { return record->myTeamIndex != other.record->myTeamIndex; }

    Vec3 Position() const;
    // Where he looks, in degrees.
    float Yaw() const;
    // For the snapshots to come.
    void Put(Vec3 position, float yaw, Vec3 velocity = {});

    // Null when the slot is empty, or none.
    WeaponPM* WeaponIn(int32_t slot) const;
    WeaponPM* WeaponInHand() const { return WeaponIn(record->activeWeaponSlot); }
    int32_t LevelOf(int32_t rid) const { return levels.Contains(rid) ? levels.At(rid) : 1; }
    // What his energy does for him. None without any.
    Row<fbs::EnergyPlusData> EnergySection() const;

    Shared<RemoteFightPlayerPM> record;
    Shared<BackpackPM> backpack;
    // Who plays him. Null for a bot.
    Person* person = nullptr;
    uint8_t objID = 0;

    // The words of his last upload, or the server's own.
    z_ServerSnapShot motion;
    std::optional<Stroller> stroller;
    // Uploads that were made before the client knew this frame have him where he was before the server moved him.
    int32_t frameOfPlacing = 0;

    // By rid, of what he has brought into a titan match.
    OrderedMap<int32_t, int32_t> levels;
    // A factor of all his speeds, by what he wears there.
    float pace = 1;
    // Seconds of the match. Until then nothing hurts him.
    float safeUntil = 0;

    int32_t damageDealt = 0;
    int32_t weaknessDamage = 0; // of it, to heads
    int32_t skillsUsed = 0;

    int32_t energy = 0;
    // Of the shot whose first pellet has cost a round.
    int32_t pelletsToCome = 0;
    FireRate fireRate;
    // By rid, of the titan's guns that he has fired.
    OrderedMap<int32_t, TitanGun> titanGuns;
    Timer reloading;
    // He has asked for the next cartridge while one was on its way.
    bool loadsOn = false;
    Timer usingSupply;
};

} // namespace practice
