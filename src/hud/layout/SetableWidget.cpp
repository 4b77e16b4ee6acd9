/*
 * Ties a likeness to its SettingWidget: drags and the slider write to the setting, while revoking
 * and resetting write the setting back to the object. Set must be called before the setting is
 * used, since it chooses the element.
 */
#include "hud/layout/SetableWidget.h"

#include "core/settings/SettingManager.h"
#include "engine/ui/GroupAlpha.h"
#include "hud/HudEvents.h"

namespace varno {

DESCRIBE(SetableWidget, DraggedWidget) {}

bool SetableWidget::Init() {
    // Noted before Set loads the stored layout, so that a reset can return here.
    cachedPos = Object().LocalPosition();
    canvasGroup = Widget<GroupAlpha>(Object());
    defaultAlpha = canvasGroup->Alpha();
    return DraggedWidget::Init();
}

void SetableWidget::Set(EBattleType battleType, EBattleUISetWidgetType widgetType) {
    element = LayoutSetting(battleType, widgetType);
    SettingManager::instance().LoadUI(element, Object());
}

SettingWidget& SetableWidget::Setting() const { return SettingManager::instance().GetElement<SettingWidget>(element); }

float SetableWidget::Scale() const { return Setting().Scale(); }

void SetableWidget::SetScale(float scale) {
    // The slider also reports what it was just told, which must not count as a change.
    if (scale != Scale()) Setting().SetScale(scale);
    Object().SetLocalScale({scale, scale, 1});
}

void SetableWidget::SetHighlight(bool isOn) { canvasGroup->SetAlpha(isOn ? 1 : defaultAlpha); }

bool SetableWidget::IsDirty() const { return wasReset || Setting().IsDirty(); }

void SetableWidget::OnGrabbed() {
    EventManager::instance().BroadCast(EventID::BattleUISetPanel_SetableWidget_Down, Ref<SetableWidget>(this));
}

void SetableWidget::OnMoved() { Setting().SetPosition(Object().LocalPosition()); }

void SetableWidget::RevokeWidget() {
    wasReset = false;
    Setting().RevokeValue();
    ShowSetting();
}

void SetableWidget::ResetWidget() {
    // Apply is read before ResetValue alters the setting. Once true, wasReset survives a second
    // reset, so the discarded layout still counts as a change until it is saved or revoked.
    wasReset = wasReset || Setting().Apply();
    Setting().ResetValue();
    ShowSetting();
}

void SetableWidget::ShowSetting() {
    // A setting that is not applied has no position to use, so the template's is shown.
    Object().SetLocalPosition(Setting().Apply() ? Setting().Position() : cachedPos);
    Object().SetLocalScale({Scale(), Scale(), 1});
}

void SetableWidget::SaveWidget() {
    wasReset = false;
    SettingWidget& setting = Setting();
    // Taken from the object, because a widget that was reset or never moved has its place only
    // there.
    setting.SetPosition(Object().LocalPosition());
    setting.SetScale(Object().LocalScale().x);
    setting.SetApply(true);
    setting.StoreValue();
}

} // namespace varno
