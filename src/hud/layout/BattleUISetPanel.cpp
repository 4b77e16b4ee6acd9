/*
 * Runs the layout editor of one battle screen. Each likeness is bound to one setting; touching it
 * broadcasts an event that makes it the selection, and the slider then scales that one. Moves and
 * scales change the settings in memory at once, so quitting with changes asks first and then
 * revokes them. Saving stores them and broadcasts the event on which the real controls load their
 * layout again.
 */
#include "hud/layout/BattleUISetPanel.h"

#include "core/objects/Inventory.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/control/Slider.h"
#include "hud/HudEvents.h"
#include "hud/layout/SetableWidget.h"
#include "ui/UIWindowManager.h"
#include "ui/window/MessageBox.h"

#include <algorithm>

namespace varno {

namespace {

constexpr int32_t discardQuestionId = 19280, layoutSavedId = 19291;

// The editor's own buttons, which can be pushed out of the way.
class CtrlWidget final : public DraggedWidget {
public:
    enum class EWidget { ScaleSlider, QuitBtn, ResetBtn, SaveBtn };

    // The slider reports this like a drag by the player, so the value comes back through OnScale
    // to the selected widget.
    void SetSliderValue(float value) { Widget<Slider>(EWidget::ScaleSlider)->SetValue(value); }

private:
    bool Init() override {
        Listen(Widget<Slider>(EWidget::ScaleSlider)->changed, [](float value) {
            EventManager::instance().BroadCast(EventID::BattleUISetPanel_ScaleSlider_ValueChanged, value);
        });
        OnClick(EWidget::QuitBtn, EventID::BattleUISetPanel_QuitBtn_Clicked);
        OnClick(EWidget::ResetBtn, EventID::BattleUISetPanel_ResetBtn_Clicked);
        OnClick(EWidget::SaveBtn, EventID::BattleUISetPanel_SaveBtn_Clicked);
        // The base class hooks up the touch events; without this call the bar could not be
        // dragged.
        return DraggedWidget::Init();
    }

    // It stays whole on the screen, since it has the only way out.
    void OnMoved() override {
        const Rectangle& bar = *Widget<Rectangle>(Object());
        const Area room = bar.Parent()->Local(), own = bar.Local();
        // An edge of the bar lies at its position plus own.x, so the limits for the position are
        // those of the parent less that offset. With a parent from -500 to 500 and a bar from -100
        // to 100, x stays between -400 and 400. The bar must fit into its parent, or least would
        // exceed most.
        const Vec2 least(room.x - own.x, room.y - own.y);
        const Vec2 most = least + Vec2(room.width - own.width, room.height - own.height);
        Object().SetLocalPosition({glm::clamp(Vec2(Object().LocalPosition()), least, most), 0});
    }
};

DESCRIBE(CtrlWidget, DraggedWidget) {}

} // namespace

DESCRIBE(BattleUISetPanel, UIComponent) {}

Ref<BattleUISetPanel> BattleUISetPanel::CreateWindow(EBattleType battleType) {
    UIWindowManager& manager = UIWindowManager::instance();
    const Ref<UIWindow> window =
        manager.CreateWindow(battleType == EBattleType::Survival ? windowPath_survival : windowPath_titan, false);
    if (!window) return nullptr;
    const Ref<BattleUISetPanel> panel = &window->Object().Add<BattleUISetPanel>();
    // Has to be set before InitializeMain, because Init passes it on to each likeness to choose
    // the setting.
    panel->battleType = battleType;
    return manager.InitializeMain(window, panel) ? panel : nullptr;
}

bool BattleUISetPanel::Init() {
    AddWidget<CtrlWidget>(EWidget::CtrlWidget);
    const GameObjectInventory& likenesses = *Widget<GameObjectInventory>(EWidget::SetableWidgetRoot);
    for (int32_t type = 0; type < likenesses.Count(); ++type) {
        const Ref<GameObject> likeness = likenesses.Get(type);
        // An empty slot still uses up its number, so the later slots keep their types: with slot 1
        // empty, slot 2 is still type 2, though it comes second in widgets.
        if (!likeness) continue;
        widgets.push_back(AddWidget<SetableWidget>(likeness));
        // Comes after the widget's own Init, which notes the template's position before the stored
        // layout replaces it.
        widgets.back()->Set(battleType, static_cast<EBattleUISetWidgetType>(type));
    }
    return true;
}

void BattleUISetPanel::RegisterListener() {
    // The editor of the other screen sends the same events, while this one is hidden.
    const auto whileShown = [this]<class... Args>(void (BattleUISetPanel::*handler)(Args...)) {
        // Activity is tested at each event and not at registration, so a hidden editor keeps its
        // listeners and reacts again once shown.
        return [this, handler](Args... args) {
            if (IsActive()) (this->*handler)(args...);
        };
    };
    Listen(EventID::BattleUISetPanel_SetableWidget_Down, whileShown(&BattleUISetPanel::OnSetableWidgetDown));
    Listen(EventID::BattleUISetPanel_ScaleSlider_ValueChanged, whileShown(&BattleUISetPanel::OnScale));
    Listen(EventID::BattleUISetPanel_QuitBtn_Clicked, whileShown(&BattleUISetPanel::Quit));
    Listen(EventID::BattleUISetPanel_ResetBtn_Clicked, whileShown(&BattleUISetPanel::ResetValue));
    Listen(EventID::BattleUISetPanel_SaveBtn_Clicked, whileShown(&BattleUISetPanel::SaveValue));
}

void BattleUISetPanel::OnSetableWidgetDown(const Ref<SetableWidget>& widget) {
    // The old highlight goes off before the new one goes on, so touching the same widget twice
    // leaves it lit.
    if (selectedWidget) selectedWidget->SetHighlight(false);
    selectedWidget = widget;
    selectedWidget->SetHighlight(true);
    // Or it could be dropped under another, out of reach.
    selectedWidget->Object().MoveLast();
    // Must follow the change of selection. The slider's report goes to selectedWidget, and would
    // otherwise scale the previous one.
    ShowScale();
}

void BattleUISetPanel::OnScale(float scale) {
    if (selectedWidget) selectedWidget->SetScale(scale);
}

void BattleUISetPanel::ShowScale() {
    if (selectedWidget) Widget<CtrlWidget>(EWidget::CtrlWidget)->SetSliderValue(selectedWidget->Scale());
}

void BattleUISetPanel::Quit() {
    const bool isDirty = std::ranges::any_of(widgets, [](const Ref<SetableWidget>& each) { return each->IsDirty(); });
    // The window is only hidden, so its widgets and the selection are still there when the owner
    // shows it again.
    if (!isDirty) return SetActive(false);
    MessageBox::Show(MessageBox::notice, discardQuestionId, EMsgBtnType::Yes, {this, &BattleUISetPanel::RevokeAndLeave},
                     EMsgBtnType::No, {});
}

void BattleUISetPanel::RevokeAndLeave() {
    for (const Ref<SetableWidget>& widget : widgets) widget->RevokeWidget();
    // The slider reads the selected widget's setting, so it is brought into line after the revoke.
    ShowScale();
    SetActive(false);
}

void BattleUISetPanel::ResetValue() {
    for (const Ref<SetableWidget>& widget : widgets) widget->ResetWidget();
    ShowScale();
}

void BattleUISetPanel::SaveValue() {
    for (const Ref<SetableWidget>& widget : widgets) widget->SaveWidget();
    Preferences::Flush();
    // Sent after every widget has been stored, so that the loaders find the complete new layout.
    EventManager::instance().BroadCast(EventID::BattleUISetPanel_ApplyChange);
    MessageBox::Tell(layoutSavedId);
}

} // namespace varno
