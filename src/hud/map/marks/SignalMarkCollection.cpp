/*
 * Builds the marks that the template of a map or compass has slots for, and passes a change of
 * scale on to them. Init makes one signal widget for each slot of the players or strongholds and
 * gives it a function that turns a copied object into a mark on this sheet. The widgets are kept
 * in signalWidgetList, which SetScale walks.
 */
#include "hud/map/marks/SignalMarkCollection.h"

#include "game/utility/FightMode.h"
#include "game/utility/Teams.h"
#include "hud/map/marks/BattleMapCursorSignalMark.h"
#include "hud/map/marks/BattleMapPlayerSignalWidget.h"
#include "hud/map/marks/BattleStrongholdSignalMark.h"
#include "hud/map/marks/PlaceMarks.h"

namespace varno {

DESCRIBE(SignalMarkCollection, UIComponent) {}

void SignalMarkCollection::Initialize(const Ref<UIWindow>& window, const MarkSheet& drawnOn) {
    // Stored before the base is initialized, because Init hands the sheet to the marks.
    sheet = drawnOn;
    UIComponent::Initialize(window);
}

template<class Mark> void SignalMarkCollection::InitPlayerSignalWidget(EWidget slot, ECampType camp) {
    // A missing slot adds nothing to the list, so SetScale needs no check for null.
    if (!OptionalWidget(slot)) return;
    const auto initSignalMark = [this](GameObject& copy) -> Ref<Component> { return AddWidget<Mark>(copy, sheet); };
    signalWidgetList.push_back(AddWidget<BattleMapPlayerSignalWidget>(slot, initSignalMark, camp));
}

bool SignalMarkCollection::Init() {
    using enum ECampType;
    // This mark stands alone and is not put into signalWidgetList, so SetScale does not reach it.
    if (OptionalWidget(EWidget::SafeMark)) AddWidget<BattleMapSafeSignalMark>(EWidget::SafeMark, sheet);
    InitPlayerSignalWidget<BattleMapCursorSignalMark>(EWidget::CursorMark, JovUtility::IsTitanMode() ? Both : Host);
    InitPlayerSignalWidget<BattleMapClickableSignalMark>(EWidget::ClickableMark, Host);
    InitPlayerSignalWidget<BattleMapItemSignalMark>(EWidget::IconMark, Host);
    InitPlayerSignalWidget<BattleMapWarnSignalWidget>(EWidget::WarnMark, Host);
    InitPlayerSignalWidget<BattleMapDeadSignalMark>(EWidget::DeadMark, Host);
    if (OptionalWidget(EWidget::StrongholdMark)) {
        const auto initSignalMark = [this](GameObject& copy) -> Ref<Component> {
            return AddWidget<BattleStrongholdSignalMark>(copy, sheet);
        };
        signalWidgetList.push_back(AddWidget<BattleMapStrongholdSignalWidget>(EWidget::StrongholdMark, initSignalMark));
    }
    return true;
}

void SignalMarkCollection::SetScale(float scale) {
    for (const Ref<BattleMapBaseSignalWidget>& widget : signalWidgetList) widget->SetScale(scale);
}

} // namespace varno
