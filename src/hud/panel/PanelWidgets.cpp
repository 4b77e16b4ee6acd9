#include "hud/panel/PanelWidgets.h"

#include "game/JovUtility.h"
#include "hud/controls/BattleActionConsoleWidget.h"
#include "hud/controls/BattleAirConsoleWidget.h"
#include "hud/controls/BattleJoystickWidget.h"
#include "hud/panel/BattleMainPanel.h"
#include "hud/panel/BattleNormalConsoleWidget.h"
#include "hud/panel/BattleTopPanel.h"
#include "hud/status/BattleBuffWidget.h"
#include "hud/status/BattleCrosshairWidget.h"
#include "hud/status/BattleMonitorWidget.h"
#include "hud/status/BattleOnHitEffectWidget.h"
#include "hud/status/BattleProgressBar.h"
#include "hud/status/BattleRebornWidget.h"

namespace varno {

namespace {

enum class InMode { Any, Titan, NotTitan };

struct PanelWidget {
    const Class& panel;
    Slot slot;
    const Class& widget;
    InMode mode = InMode::Any;
};

template<class Panel, class Widget> PanelWidget On(typename Panel::EWidget slot, InMode mode = InMode::Any) {
    return {Class::Of<Panel>(), slot, Class::Of<Widget>(), mode};
}

} // namespace

void AddPanelWidgets(UIComponent& panel, const Ref<UIWindow>& window) {
    using Main = BattleMainPanel;
    using Monitor = BattleMonitorWidget;
    using Top = BattleTopPanel;
    // In the order in which they are made, and so in which they hear events.
    const PanelWidget rows[] = {
        On<Main, BattleCrosshairWidget>(Main::EWidget::CrossHairRoot),
        On<Main, BattleOnHitEffectWidget>(Main::EWidget::HitEffectRoot),
        On<Main, BattleJoystickWidget>(Main::EWidget::JoystickRoot),
        On<Main, Monitor>(Main::EWidget::MonitorRoot),
        On<Main, BattleAirConsoleWidget>(Main::EWidget::AirRoot),
        On<Main, BattleNormalConsoleWidget>(Main::EWidget::NormalRoot),
        On<Main, BattleActionConsoleWidget>(Main::EWidget::BattleRoot),

        On<Monitor, BattleBuffWidget>(Monitor::EWidget::BuffRoot),

        On<Top, BattleProgressBar>(Top::EWidget::ProgressBar),
        On<Top, BattleRebornWidget>(Top::EWidget::RebornWidget, InMode::Titan),
    };
    const InMode otherMode = JovUtility::IsTitanMode() ? InMode::NotTitan : InMode::Titan;
    for (const PanelWidget& row : rows) {
        if (!panel.GetClass().IsA(row.panel) || row.mode == otherMode) continue;
        if (const Ref<GameObject> object = row.slot.Find(panel)) {
            dynamic_cast<UIComponent&>(*object->Add(row.widget)).Initialize(window);
        }
    }
}

} // namespace varno
