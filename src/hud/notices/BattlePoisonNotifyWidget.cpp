/*
 * Brings the announcements of a fight into one queue. Most events become a message type and go
 * through Announce, which falls silent once the fight is decided and looks up text and background
 * in a table. Say does the rest: it fills an info and queues it, and the cell reads the background
 * flag back when it shows that info. The goal of the mode and the call for help use Say directly,
 * as they have no type of their own.
 */
#include "hud/notices/BattlePoisonNotifyWidget.h"

#include "battle/BattleEvents.h"
#include "battle/zone/AreaCircle.h"
#include "core/events/EventID.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/world/JovGameplayFramework.h"
#include "hud/notices/NoticeText.h"
#include "protocol/EntityStates.h"
#include "view/camera/CameraSystem.h"

#include "titan_generated.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattlePoisonNotifyCell, SimpleNotifyCell) {}
DESCRIBE(BattlePoisonNotifyWidget, NotifyQueue) {}

namespace {

struct SceneNotice {
    EBattleSceneMsgType type;
    int32_t textId;
    bool showBg = true;
};
// A type that is missing here is not announced. The background is on unless an entry turns it off,
// as NotSafe does.
constexpr SceneNotice sceneNotices[] = {
    {EBattleSceneMsgType::Poi60s, 16023},       {EBattleSceneMsgType::Poi10s, 16024},
    {EBattleSceneMsgType::PoiStart, 16025},     {EBattleSceneMsgType::NotSafe, 16026, false},
    {EBattleSceneMsgType::BattleStart, 100000}, {EBattleSceneMsgType::HostWin, 16135},
    {EBattleSceneMsgType::EnemyWin, 16136},     {EBattleSceneMsgType::AirDrop, 16027},
    {EBattleSceneMsgType::TitanDrop, 18353},
};

} // namespace

void BattlePoisonNotifyCell::OnInfoUpdate() {
    // The base class handles the info first, and only the background is added here. The cast to a
    // reference throws on an info of another type, so this cell has to be fed by its own widget.
    SimpleNotifyCell::OnInfoUpdate();
    Widget(EWidget::DangerBgTrans)->SetActive(dynamic_cast<const BattlePoisonNotifyInfo&>(*Info()).showBg);
}

void BattlePoisonNotifyWidget::RegisterListener() {
    using enum EBattleSceneMsgType;
    Listen(EventID::BattleSceneNotify, &BattlePoisonNotifyWidget::Announce);
    // The flag comes for both states, and only the start of the shrinking is told.
    Listen(EventID::AreaCircle_Poison_StartFlagUpdate, [this](bool shrinks, float) {
        if (shrinks) Announce(PoiStart);
    });
    Listen(EventID::BattleMap_AirDrop_Draw,
           [this](int32_t, Vec2, bool isTitan) { Announce(isTitan ? TitanDrop : AirDrop); });
    Listen(EventID::AreaCircle_Poison_Update, &BattlePoisonNotifyWidget::OnZoneUpdate);
    Listen(EventID::Actor_PlayerState_Changed, [this](int32_t uid, EPlayerState state) {
        constexpr int32_t waitForHelp = 923932;
        if (uid != JovUtility::GetHostPlayerId()) return;
        // Goes past Announce, and so past its test for a decided fight.
        if (state == E_PLAYER_ST_DYING) Say(waitForHelp, true);
        if (state == E_PLAYER_ST_DEAD) EndAll();
    });
}

void BattlePoisonNotifyWidget::OnZoneUpdate(const Shared<AreaCircle>&, const Shared<AreaCircle>& safe,
                                            const Shared<AreaCircle>&) {
    // Measured from what the camera follows, not from the host, so a spectator is warned for the
    // one he watches. Height does not count: only x and z are compared with the circle.
    const Ref<GameObject> seen = CameraSystem::instance().AttachedTarget();
    if (seen && !safe->Contains({seen->Position().x, seen->Position().z})) Announce(EBattleSceneMsgType::NotSafe);
}

void BattlePoisonNotifyWidget::Announce(EBattleSceneMsgType type) {
    // Whoever reads his result has no zone to run from.
    if (JovGameplayFramework::instance().isDecided) return;
    const auto* notice = std::ranges::find(sceneNotices, type, &SceneNotice::type);
    if (notice == std::end(sceneNotices)) return;
    Say(notice->textId, notice->showBg);
    // Comes after the notice of the start, so the goal is queued behind it.
    if (type == EBattleSceneMsgType::BattleStart) SayTheGoal();
}

// The server picks the mode, and the loading screen that explains it may be gone in a second.
void BattlePoisonNotifyWidget::SayTheGoal() {
    constexpr int32_t goalAlone = 923930, goalOfStrongholds = 923931;
    if (JovUtility::IsTitanSoloMode()) Say(goalAlone, false, {JovUtility::GetCurrentTitanLevelData()->FightScore()});
    if (JovUtility::IsTitanStrongholdMode()) Say(goalOfStrongholds, false);
}

void BattlePoisonNotifyWidget::Say(int32_t textId, bool showBg, TextValues values) {
    Lent<BattlePoisonNotifyInfo> info = FetchInfo();
    info->notifyStr = NoticeText(textId, values);
    // Set for every info, so the cell never depends on the default or on an earlier use.
    info->showBg = showBg;
    AddInfo(std::move(info));
}

} // namespace varno
