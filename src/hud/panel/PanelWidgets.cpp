/*
 * Holds the table of which widget belongs on which slot of the main, monitor and top panels, and
 * builds the ones that fit. A panel passes itself and its window to AddPanelWidgets, which picks
 * rows by the panel's class and by the match mode, finds the slot's object, adds the widget
 * component and initializes it. The monitor is itself a row of the main panel and calls the same
 * function from its own Init, so its rows are made for it there and not by the main panel's pass.
 */
#include "hud/panel/PanelWidgets.h"

#include "game/utility/FightMode.h"
#include "hud/chips/BattleTaskDescWidget.h"
#include "hud/chips/BattleWaferTaskWidget.h"
#include "hud/controls/BattleActionConsoleWidget.h"
#include "hud/controls/BattleAirConsoleWidget.h"
#include "hud/controls/BattleJoystickWidget.h"
#include "hud/drive/BattleDriveWidget.h"
#include "hud/map/BigMap.h"
#include "hud/map/MiniMap.h"
#include "hud/map/compass/DirectionRoolWidget.h"
#include "hud/notices/BattleContinueKillNotifyWidget.h"
#include "hud/notices/BattleKillNotifyWidget.h"
#include "hud/notices/BattlePickNotifyWidget.h"
#include "hud/notices/BattlePoisonNotifyWidget.h"
#include "hud/notices/BattleTeamNotifyWidget.h"
#include "hud/notices/BattleWrongNotifyWidget.h"
#include "hud/notices/TitanNotices.h"
#include "hud/panel/BattleMainPanel.h"
#include "hud/panel/BattleMonitorWidget.h"
#include "hud/panel/BattleNormalConsoleWidget.h"
#include "hud/panel/BattleTopPanel.h"
#include "hud/scores/BattleSoloScoreWidget.h"
#include "hud/status/BattleAttackWarnWidget.h"
#include "hud/status/BattleBuffWidget.h"
#include "hud/status/BattleCrosshairWidget.h"
#include "hud/status/BattleOnHitEffectWidget.h"
#include "hud/status/BattleProgressBar.h"
#include "hud/status/BattleRebornWidget.h"
#include "hud/status/FPSPingWidget.h"
#include "hud/status/SimpleEquipPanel.h"
#include "hud/strongholds/BattleStrongholdWidget.h"
#include "hud/talk/BattleTalkConsoleWidget.h"
#include "hud/team/BattleWatchConsoleWidget.h"
#include "hud/team/TeammatePanel.h"
#include "hud/titan/BattleLockPanelOld.h"
#include "hud/titan/BattleTitanWidget.h"

namespace varno {

namespace {

// Any is the default of a row; the other two tie it to one kind of match.
enum class InMode { Any, Titan, NotTitan };

// Panel and widget are held as references to class descriptions, not as objects, so a row costs
// nothing until it is chosen and the table can name widgets of panels that are not open.
struct PanelWidget {
    const Class& panel;
    Slot slot;
    const Class& widget;
    InMode mode = InMode::Any;
};

// Panel cannot be deduced from a nested enum, so a row has to spell out both types. In return the
// compiler refuses a slot that belongs to another panel's enum.
template<class Panel, class Widget> PanelWidget On(typename Panel::EWidget slot, InMode mode = InMode::Any) {
    return {Class::Of<Panel>(), slot, Class::Of<Widget>(), mode};
}

} // namespace

// Called from the Init of a panel, before it looks for anything that these widgets provide. The
// mode is read at this moment, so a widget left out now is not added later by a change of mode.
void AddPanelWidgets(UIComponent& panel, const Ref<UIWindow>& window) {
    using Main = BattleMainPanel;
    using Monitor = BattleMonitorWidget;
    using Top = BattleTopPanel;
    // In the order in which they are made, and so in which they hear events.
    const PanelWidget rows[] = {
        On<Main, BattleCrosshairWidget>(Main::EWidget::CrossHairRoot),
        On<Main, MiniMap>(Main::EWidget::MiniMap),
        On<Main, BigMap>(Main::EWidget::BigMap),
        On<Main, BattleOnHitEffectWidget>(Main::EWidget::HitEffectRoot),
        On<Main, BattleJoystickWidget>(Main::EWidget::JoystickRoot),
        On<Main, Monitor>(Main::EWidget::MonitorRoot),
        On<Main, BattleAirConsoleWidget>(Main::EWidget::AirRoot),
        On<Main, BattleWatchConsoleWidget>(Main::EWidget::WatchRoot),
        On<Main, BattleTalkConsoleWidget>(Main::EWidget::TalkRoot),
        On<Main, BattleNormalConsoleWidget>(Main::EWidget::NormalRoot),
        On<Main, BattleActionConsoleWidget>(Main::EWidget::BattleRoot),

        On<Main, BattleDriveWidget>(Main::EWidget::DriveRoot),
        On<Monitor, DirectionRoolWidget>(Monitor::EWidget::DirRoolRoot),
        On<Monitor, FPSPingWidget>(Monitor::EWidget::FPSPingRoot),
        On<Monitor, TeammatePanel>(Monitor::EWidget::TeammatePanel),
        On<Monitor, BattleKillNotifyWidget>(Monitor::EWidget::NotifyRoot),
        On<Monitor, SimpleEquipPanel>(Monitor::EWidget::EquipWidget),
        On<Monitor, BattleAttackWarnWidget>(Monitor::EWidget::AttackWarnRoot),
        On<Monitor, BattleTitanWidget>(Monitor::EWidget::TitanRoot),
        On<Monitor, BattleSoloScoreWidget>(Monitor::EWidget::ScoreRoot),
        On<Monitor, BattleStrongholdWidget>(Monitor::EWidget::StrongholdRoot),
        On<Monitor, BattleBuffWidget>(Monitor::EWidget::BuffRoot),
        On<Monitor, BattleWaferTaskWidget>(Monitor::EWidget::TaskRoot, InMode::Titan),

        On<Top, BattleProgressBar>(Top::EWidget::ProgressBar),
        On<Top, BattleTeamNotifyWidget>(Top::EWidget::TeamNotify),
        On<Top, BattleWrongNotifyWidget>(Top::EWidget::WrongNotify),
        On<Top, BattlePoisonNotifyWidget>(Top::EWidget::PoiNotify),
        On<Top, BattlePickNotifyWidget>(Top::EWidget::PickNotify),
        On<Top, BattleLockPanelOld>(Top::EWidget::LockWidget),
        On<Top, BattleContinueKillNotifyWidget>(Top::EWidget::KillNotify, InMode::NotTitan),
        On<Top, BattleTitanSceneNotifyWidget>(Top::EWidget::TitanSceneNotify, InMode::Titan),
        On<Top, BattleTitanKillNotifyWidget>(Top::EWidget::TitanKillNotify, InMode::Titan),
        On<Top, BattleTitanScoreNotifyWidget>(Top::EWidget::TitanScoreNotify, InMode::Titan),
        On<Top, BattleRebornWidget>(Top::EWidget::RebornWidget, InMode::Titan),
        On<Top, BattleTaskDescWidget>(Top::EWidget::TaskDescRoot, InMode::Titan),
    };
    // Names the mode to leave out, which lets rows with Any pass without a test of their own. In a
    // titan match it is NotTitan: the row of BattleContinueKillNotifyWidget is skipped and that of
    // BattleTitanKillNotifyWidget kept. In other matches it is the other way round.
    const InMode otherMode = JovUtility::IsTitanMode() ? InMode::NotTitan : InMode::Titan;
    for (const PanelWidget& row : rows) {
        // IsA rather than equality lets BattleTitanMainPanel, which derives from BattleMainPanel,
        // take the same rows without a table of its own.
        if (!panel.GetClass().IsA(row.panel) || row.mode == otherMode) continue;
        // An empty slot is skipped without a report. When a widget does not appear, look at the
        // template's slot as well as at the row.
        if (const Ref<GameObject> object = row.slot.Find(panel)) {
            // Add works from a class description and not from a static type, hence the cast. A row
            // must name a UIComponent, since a cast to a reference throws std::bad_cast for
            // anything else. The widget gets the window that the caller passed in.
            dynamic_cast<UIComponent&>(*object->Add(row.widget)).Initialize(window);
        }
    }
}

} // namespace varno
