/*
 * Shows a countdown to the host's rebirth and a card about his killer. The two run apart: the
 * host's death starts the count, which UpdateFloat carries on, while a kill report refills the
 * card through OnDetailReport, so either may come first. The paths through OnDetailReport end in
 * FitFrame, because the number of visible lines decides the size of the frame.
 */
#include "hud/status/BattleRebornWidget.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "hud/status/BattleRebornEntries.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattleRebornWidget, UIComponent) {}

bool BattleRebornWidget::Init() {
    numText = Widget<Text>(EWidget::NumText);
    // Read once, when the widget is built; each death starts from this value again.
    rebornTime = JovUtility::GetCurrentTitanLevelData()->RebornTime();
    playerWidget = AddWidget<BattleRebornPlayerWidget>(EWidget::PlayerRoot);
    titanWidget = AddWidget<BattleRebornTitanWidget>(EWidget::TitanRoot);
    frameTrans = Widget<Rectangle>(EWidget::Frame);
    contentTrans = Widget<Rectangle>(EWidget::Content);
    // He may come back to the match dead.
    OnDetailReport();
    return true;
}

void BattleRebornWidget::RegisterListener() {
    Listen(EventID::Actor_Dead, [this](int32_t uid) {
        if (uid == JovUtility::GetHostPlayerId()) StartCount();
    });
    Listen(EventID::Actor_Reborn, [this](int32_t uid) {
        // Only hides the widget. A count that is still running is reset by the next StartCount.
        if (uid == JovUtility::GetHostPlayerId()) SetActive(false);
    });
    Follow(ProxyModelIndex::TitanScenePM_killDetailReport, &BattleRebornWidget::OnDetailReport);
}

void BattleRebornWidget::StartCount() {
    isStart = true;
    curTime = rebornTime;
    SetActive(true);
}

void BattleRebornWidget::UpdateFloat(float deltaTime) {
    if (!isStart) return;
    // Stopping at zero keeps the text from going negative. The same step clears isStart, so 0 is
    // written once and later calls return at the top.
    curTime = std::max(curTime - deltaTime, 0.0f);
    isStart = curTime > 0;
    // Rounded up, so 4.2 seconds left read 5, and 0 appears only when the time is over.
    numText->SetString(NumericStringManager::GetNumber(ToInteger(std::ceil(curTime))));
}

void BattleRebornWidget::OnDetailReport() {
    const pb::TitanKillDetailReportDTO& report = *Models().TitanScenePM()->killDetailReport;
    // Everything goes off first, since the code below only switches on the lines that apply to
    // this report.
    playerWidget->HideAll();
    titanWidget->HideAll();
    const Shared<RemoteFightPlayerPM> killer = JovUtility::GetPlayerPm(report.killeruid());
    if (!killer) return FitFrame();

    // Taken from the killer's state when the report is handled, not from the report. It decides
    // which of the two groups gets the weapon or skill.
    const bool inTitan = killer->spawnTitan->isActive;
    playerWidget->killerWidget->ShowName(killer->nickname);
    if (inTitan) {
        titanWidget->killerWidget->ShowTitan(killer->spawnTitan->rid, report.titanlevel());
    } else if (report.pilotbodyslot() > 0) {
        // The body slot holds the rid of the armour, and 0 means that there is none to show. It is
        // left out for a killer in a titan.
        playerWidget->ammorWidget->ShowItem(report.pilotbodyslot(), report.pilotbodyslotlevel());
    }

    const pb::KillByType by = report.killertype();
    // The three kinds of firearm share the same report fields. A kind that neither branch names
    // leaves the weapon and skill lines hidden.
    if (by == pb::KILL_BY_WEAPON || by == pb::KILL_BY_TITAN_FIREARM || by == pb::KILL_BY_PILOT_FIREARM) {
        const auto& entry = inTitan ? titanWidget->weaponWidget : playerWidget->weaponWidget;
        entry->ShowItem(report.firearmrid(), report.firearmlevel());
    } else if (by == pb::KILL_BY_TITAN_SKILL) {
        (inTitan ? titanWidget->skillWidget : playerWidget->skillWidget)->ShowSkill(report.titanskillrid());
    }
    FitFrame();
}

void BattleRebornWidget::FitFrame() {
    if (!contentTrans) return;
    // The lines have just been switched on or off, so without this the size copied below would
    // still be the old one.
    Layout::RebuildNow(*contentTrans);
    frameTrans->Object().SetLocalPosition(contentTrans->Object().LocalPosition());
    frameTrans->SetSize(contentTrans->Size());
}

} // namespace varno
