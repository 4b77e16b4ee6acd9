/*
 * Writes a line of text for each living entity and compares two such texts. Read depends on the
 * order in which TellOfEverybody writes: uid, three coordinates, speed, and then the rest of the
 * line as words. The words must agree to the letter, while places may differ by an allowance that
 * grows with speed. Whoever changes the line in one of them has to change the other.
 */
#include "app/Everybody.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"

#include "varno_protocol_generated.h"

#include <fmt/core.h>

#include <algorithm>
#include <map>
#include <sstream>

namespace varno {

namespace {

struct Look {
    Vec3 place{0};
    float speed = 0;
    std::string words;
};

// Whatever is added here is compared word for word, so it must not contain values that differ
// between devices from moment to moment. No weapon and no record are told as 0.
std::string TellOfPerson(const JovAbstractPlayer& person, const JovBasePlayerActivity& activity) {
    const Ref<JovBaseCombatWeapon> weapon = person.WeaponModule().GetCurrentWeapon();
    const Ref<ActionPoint> seat = activity.ActionPointer();
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(person.entityUid);
    return fmt::format(
        "{}{}, holds {}, {}, score {}", fb::EnumNamePlayerState(fb::PlayerState(person.playerState())),
        person.entityHandler() && person.entityHandler()->IsAim() ? " and aims" : "", weapon ? weapon->Rid() : 0,
        seat ? fmt::format("seat {} of {}", int32_t{seat->m_ActionType}, seat->Owner->MasterID()) : "on foot",
        record ? record->score : 0);
}

std::map<int32_t, Look> Read(const std::string& lines) {
    std::map<int32_t, Look> all;
    std::istringstream from(lines);
    // Ends when no further uid can be read, so an empty text gives an empty map.
    for (int32_t uid = 0; from >> uid;) {
        Look& look = all[uid];
        from >> look.place.x >> look.place.y >> look.place.z >> look.speed;
        // Takes the line break too, so the next uid is read from a new line. The words keep their
        // leading space, which is why the messages below have none before them.
        std::getline(from, look.words);
    }
    return all;
}

} // namespace

std::string TellOfEverybody() {
    std::string lines;
    JovPlayerManager::instance().Foreach([&](const JovPlayerHandle& player) {
        const Ref<JovAbstractPlayer>& entity = player.playerEntity();
        // What is left of the dead is taken away on each device in its own time.
        if (!entity || !entity->cachedTrans() || entity->isSleep() || entity->playerState() == E_PLAYER_ST_DEAD) return;
        // Without such an activity the line ends after the health.
        const JovBasePlayerActivity* activity = JovBasePlayerActivity::Of(entity);
        const Vec3 place = entity->cachedTrans()->Position();
        lines += fmt::format("{} {} {} {} {} {}, health {}{}\n", entity->entityUid, place.x, place.y, place.z,
                             glm::length(entity->entityActivity().currentVelocity()), player.name,
                             entity->entityData().Hp, activity ? ", " + TellOfPerson(*entity, *activity) : "");
    });
    return lines;
}

std::string FindDifference(const std::string& here, const std::string& there) {
    // Places travel rounded, and each device shows the others as they were a moment ago.
    constexpr float samePlace = 0.15f, moment = 0.3f;
    const std::map<int32_t, Look> those = Read(there);
    for (const auto& [uid, look] : Read(here)) {
        const auto other = those.find(uid);
        // Each sleeps where he is far from that player.
        if (other == those.end()) continue;
        // Words go first: a different posture or weapon is told even if the places differ as well.
        if (look.words != other->second.words) return fmt::format("here{}; there{}", look.words, other->second.words);
        const float apart = glm::distance(look.place, other->second.place);
        // The faster of the two speeds counts. At 10 m/s they may lie 0.15 + 0.3 * 10 = 3.15 m
        // apart, standing still only 0.15 m.
        if (apart > samePlace + moment * std::max(look.speed, other->second.speed))
            return fmt::format("{:.2f} m lie between the two places of{}", apart, look.words);
    }
    return {};
}

} // namespace varno
