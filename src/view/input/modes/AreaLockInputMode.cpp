#include "view/input/modes/AreaLockInputMode.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/values/GlobalDefine.h"
#include "engine/picture/Camera.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "protocol/models/FightScenePM.h"
#include "view/camera/CameraSystem.h"
#include "view/input/JoystickContext.h"

namespace varno {

void AreaLockInputMode::OnShootStateChange(const JoystickContext& context) {
    if (context.state == EInputState::Down) Shoot();
}

void AreaLockInputMode::Update(float) {
    JovUtility::GetTeamMemberIdList(ECampType::Enemy, enemyList);
    int32_t locked = 0;
    float best = 0;
    std::erase_if(enemyList, [&](int32_t uid) {
        const std::optional<float> nearness = NearnessToAim(uid);
        if (nearness && *nearness >= best) {
            best = *nearness;
            locked = uid;
        }
        return !nearness;
    });
    cachedTrans = locked ? JovEntityManager::instance().GetEntity(locked)->cachedTrans() : nullptr;
    EventManager::instance().BroadCast(EventID::BattleLockPanel_Show_Lock, &enemyList);
    if (locked > 0) EventManager::instance().BroadCast(EventID::BattleLockPanel_Lock_Player, locked);
}

std::optional<float> AreaLockInputMode::NearnessToAim(int32_t uid) const {
    // Of the screen, at each of its edges.
    constexpr float lockAnchor = 0.2f;
    const Ref<JovAbstractPlayer> enemy = JovEntityManager::instance().GetEntity(uid);
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(uid);
    const Ref<Camera> camera = CameraSystem::instance().Camera();
    if (!camera || !enemy || !record || record->playerState == E_PLAYER_ST_DEAD) return {};

    const Vec3 place = JovUtility::GetPlayerPos(enemy);
    const float nearness = glm::dot(Normalize(place - camera->Object().Position()), camera->Object().Forward());
    const Vec2 middle = GlobalDefine::ScreenCenter();
    const Vec2 outwards = glm::abs(Vec2(camera->WorldToScreen(place)) - middle) / middle;
    if (nearness < 0 || std::max(outwards.x, outwards.y) > 1 - 2 * lockAnchor) return {};
    if (glm::distance(place, CurrentFirePoint()) > CurrentRange()) return {};
    return nearness;
}

} // namespace varno
