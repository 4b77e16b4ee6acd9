#pragma once

// Stands for one control in the editor, and keeps that control's setting as it is moved and scaled.

#include "core/settings/SettingTypes.h"
#include "hud/layout/DraggedWidget.h"

namespace engine {
class GroupAlpha;
}

namespace varno {

class SettingWidget;

class SetableWidget final : public DraggedWidget {
public:
    void Set(EBattleType battleType, EBattleUISetWidgetType widgetType);

    float Scale() const;
    void SetScale(float scale);
    void SetHighlight(bool isOn);
    // It is not as it is stored.
    bool IsDirty() const;

    // Back to what is stored; back to the design, in memory only; and into the store.
    void RevokeWidget();
    void ResetWidget();
    void SaveWidget();

private:
    bool Init() override;
    void OnGrabbed() override;
    void OnMoved() override;
    SettingWidget& Setting() const;
    void ShowSetting();

    ESettingType element = ESettingType::BattleUISet_Start;
    Ref<GroupAlpha> canvasGroup;
    // As the template has them.
    Vec3 cachedPos{0};
    float defaultAlpha = 1;
    bool wasReset = false;
};

} // namespace varno
