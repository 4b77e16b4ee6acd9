#pragma once

// The list on the HUD of what lies within reach. It comes and goes by itself; folded it only counts.

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

class JovColliderCollector;

class PickItemWidget final : public UIComponent {
public:
    enum class EWidget { OpenBtn, CloseBtn, ItemCount, Grid, Root, ScrollView, ReturnBtn, BgRectTrans, KeyMark };

    void OnFrame() override;

private:
    enum class EPanelState { Fold, UnFold };
    // Without the buttons that signal to a team.
    static constexpr float NormalWidth = 255;

    bool Init() override;
    void RegisterListener() override;
    void ChangePanelState(EPanelState state);
    void OnPackItemUpdate();
    void Refresh();
    void RefreshItemList(const JovColliderCollector& collector);
    // The key for picking up touches this entry from now on.
    void LendToKey(int32_t entry);

    Ref<GameObject> rootObj;
    Ref<Rectangle> bgTrans;
    Ref<Text> countText;
    Ref<UIGridAdapter> gridAdapter;
    EPanelState panelState = EPanelState::UnFold;
    int32_t cachedCheckTime = 0;
};

} // namespace varno
