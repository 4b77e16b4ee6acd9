// The player's settings: a window over a match, and a page of the lobby's menu. What he changes is written down when
// it hides.
#pragma once

#include "ui/UIComponent.h"

namespace varno {

class SettingPage;

class SettingPanel final : public UIComponent {
public:
    enum class EType { Lobby, Battle };
    static constexpr std::string_view LobbyWindowPath = "Exporter/UI/Lobby/Prefabs/SettingPanel";
    static constexpr std::string_view BattleWindowPath = "Exporter/UI/Common/Prefabs/SettingPanel";
    enum class EWidget { ReturnBtn, LanguageRoot, SensibilityRoot, ResetBtn, VolumeRoot, ModifyRoot, AutoRoot };

    // Hidden until SettingPanel_Opened.
    static Ref<SettingPanel> CreateWindow(EType type);

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }
    void ResetValue();
    void OnHidden() override { SaveValue(); }
    // Whoever answers a call may find the game closed by the phone.
    void OnPaused(bool paused) override {
        if (paused && Shown()) SaveValue();
    }

private:
    bool Init() override;
    void RegisterListener() override;
    void AskToReset();
    void OnOpened();
    void OnClosed();
    void SaveValue();

    EType settingPanelType = EType::Lobby;
    // In the order in which they are saved.
    std::vector<Ref<SettingPage>> pages;
};

} // namespace varno
