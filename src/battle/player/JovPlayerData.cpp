/*
 * Works out speeds, heights and ammunition from the battle's rules, the models and the static
 * tables. The rules are fetched on first use and kept; OnDataSync drops them so that the next
 * question fetches them anew. Create must be used rather than the bare constructor, since only
 * Initialize listens for new rules. The muzzle has its own copy of the rules, which OnDataSync
 * leaves alone.
 */
#include "battle/player/JovPlayerData.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/StaticDataManager.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

// The rules carry whole thousandths: 5500 becomes 5.5. The cast comes before the division, which
// would otherwise cut off the fraction.
float OfThousandths(int32_t value) { return static_cast<float>(value) / 1000; }

} // namespace

std::unique_ptr<JovPlayerData> JovPlayerData::Create(JovAbstractPlayer& masterEntity) {
    auto data = std::make_unique<JovPlayerData>(masterEntity);
    data->Initialize();
    return data;
}

void JovPlayerData::Initialize() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM_battleConf, this, &JovPlayerData::OnDataSync);
}

const pb::BattleConfDTO& JovPlayerData::Rules() {
    if (!rules) rules = Models().FightScenePM()->battleConf;
    return *rules;
}

void JovPlayerData::OnDataSync() {
    if (!JovUtility::IsVarnoMode()) return;
    rules = nullptr;
    // The run speed is kept apart from the rules, so it has to be dropped with them or it would
    // stay at the old value.
    m_baseRunVelocity.reset();
}

float JovPlayerData::baseWalkVelocity() { return OfThousandths(Rules().c_walk_speed()) * SpeedRate; }
float JovPlayerData::baseSprintVelocity() { return OfThousandths(Rules().c_sprint_speed()) * SpeedRate; }
float JovPlayerData::baseCrouchVelocity() { return OfThousandths(Rules().c_crouch_speed()) * SpeedRate; }
float JovPlayerData::baseGrovelVelocity() { return OfThousandths(Rules().c_grovel_speed()) * SpeedRate; }
float JovPlayerData::baseVictimVelocity() { return OfThousandths(Rules().c_victim_move_speed()) * SpeedRate; }

float JovPlayerData::baseRunVelocity() {
    if (!m_baseRunVelocity) {
        const bool byTheRules = JovUtility::IsVarnoMode() || m_master.entityUid == JovUtility::GetHostPlayerId();
        m_baseRunVelocity = byTheRules ? OfThousandths(Rules().c_run_speed()) : Models().FightPlayerPM()->moveVelocity;
    }
    // SpeedRate is applied on the way out and not stored, so a change of it counts at once: a kept
    // 5 at a rate of 1.2 gives 6.
    return *m_baseRunVelocity * SpeedRate;
}

void JovPlayerData::SetBaseRunVelocity(float velocity) {
    if (m_baseRunVelocity && JovUtility::IsTitanMode()) m_baseRunVelocity = velocity;
}

Vec3 JovPlayerData::muzzleOffset() {
    if (!rulesOfMuzzle) rulesOfMuzzle = Models().FightScenePM()->battleConf;
    return HeightInPosture(OfThousandths(rulesOfMuzzle->c_shoot_stand_height()),
                           OfThousandths(rulesOfMuzzle->c_shoot_crouch_height()),
                           OfThousandths(rulesOfMuzzle->c_shoot_grovel_height()));
}

Vec3 JovPlayerData::cameraOffset() {
    const Row player = StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData();
    return HeightInPosture(player->CameraStandHeight(), player->CameraCrouchHeight(), player->CameraGrovelHeight());
}

Vec3 JovPlayerData::HeightInPosture(float standing, float crouching, float prone) const {
    const EPlayerState state = m_master.playerState();
    // Any state other than crouching or prone, death included, gets the standing height.
    return Up * (state == E_PLAYER_ST_CROUCH ? crouching : state == E_PLAYER_ST_GROVEL ? prone : standing);
}

// Titan matches go by the slot and ignore the bullet type; all others go by the bullet type and
// ignore the slot. An unknown player, an empty slot or a missing stack counts as 0.
int32_t JovPlayerData::GetAmmoCount(int32_t slotIndex, int32_t bulletType) {
    if (JovUtility::IsTitanMode()) {
        const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(m_master.entityUid);
        const Shared<WeaponPM> weapon = player ? player->weaponSlot.Get(slotIndex) : nullptr;
        return weapon ? weapon->total_ammo : 0;
    }
    for (const auto& [rid, bullet] : StaticDataManager::instance().GetBulletMap()) {
        if (bullet->BulletType() != bulletType) continue;
        // The server tells of no backpack but the host's.
        const Shared<ItemPM> stack = Models().FightPlayerPM()->backpack->items.Get(rid);
        return stack ? stack->count : 0;
    }
    return 0;
}

} // namespace varno
