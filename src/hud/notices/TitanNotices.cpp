/*
 * Shows the course of a titan match and the host's own feats. The first widget maps a message type
 * to a text. The other two share their listeners in a base class and differ only in the two
 * strings that their Init prepares, in words or in points, so one kill can be told by both side by
 * side.
 */
#include "hud/notices/TitanNotices.h"

#include "battle/EBattleSceneMsgType.h"
#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "hud/notices/NoticeText.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(BattleTitanSceneNotifyWidget, NotifyQueue) {}
DESCRIBE(TitanFeatNotifyWidget, NotifyQueue) {}
DESCRIBE(BattleTitanKillNotifyWidget, TitanFeatNotifyWidget) {}
DESCRIBE(BattleTitanScoreNotifyWidget, TitanFeatNotifyWidget) {}

namespace {

int32_t TextOfTitanNotice(ETitanSceneMsgType type) {
    switch (type) {
    case ETitanSceneMsgType::TitanReady:
        return 100001;
    case ETitanSceneMsgType::TitanSummon:
        return 100002;
    case ETitanSceneMsgType::EnemyWin:
        return 100006;
    case ETitanSceneMsgType::HostWin:
        return 100007;
    }
    // Reached only by a value outside the four above; 0 makes the text empty.
    return 0;
}

} // namespace

void BattleTitanSceneNotifyWidget::RegisterListener() {
    Listen(EventID::BattleTitanSceneNotify,
           [this](ETitanSceneMsgType type) { Notify(NoticeText(TextOfTitanNotice(type))); });
}

void TitanFeatNotifyWidget::RegisterListener() {
    // The counts of all players come here, hence the test for the host. The string is read when
    // the change arrives, so a derived Init must have filled it by then.
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_killCount, [this](const ProxyModelUpdateEvent& change) {
        if (change.IsOf(JovUtility::GetHostPlayerId())) Notify(killStr);
    });
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_killTitanCount, [this](const ProxyModelUpdateEvent& change) {
        if (change.IsOf(JovUtility::GetHostPlayerId())) Notify(destroyStr);
    });
}

bool BattleTitanKillNotifyWidget::Init() {
    constexpr int32_t KillScoreId = 100031, DestroyScoreId = 100032;
    killStr = NoticeText(KillScoreId);
    destroyStr = NoticeText(DestroyScoreId);
    return NotifyQueue::Init();
}

bool BattleTitanScoreNotifyWidget::Init() {
    constexpr int32_t ScorePlusId = 100033;
    const Row rules = JovUtility::GetCurrentTitanLevelData();
    // The points are fixed here for the whole match. Both feats use the same text with another
    // number: if the rules give 1 and 5, a pilot is told with 1 and a titan with 5.
    killStr = NoticeText(ScorePlusId, {rules->KillManScore()});
    destroyStr = NoticeText(ScorePlusId, {rules->KillTitanScore()});
    return NotifyQueue::Init();
}

} // namespace varno
