// The player's settings: a window over a match, and a page of the lobby's menu. What he changes is written down when
// he leaves.
#pragma once

#include "ui/SavingPanel.h"

namespace varno {

class SettingPage;

class SettingPanel final : public SavingPanel {
public:
    enum class EType { Lobby, Battle };
    static constexpr std::string_view LobbyWindowPath = "Exporter/UI/Lobby/Prefabs/SettingPanel";
    static constexpr std::string_view BattleWindowPath = "Exporter/UI/Common/Prefabs/SettingPanel";
    enum class EWidget { ReturnBtn, LanguageRoot, SensibilityRoot, ResetBtn, VolumeRoot, ModifyRoot, AutoRoot };

    // Hidden until SettingPanel_Opened.
    static Ref<SettingPanel> CreateWindow(EType type);

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }
    void ResetValue();

private:
    bool Init() override;
    void RegisterListener() override;
    void AskToReset();
    void OnOpened();
    void OnClosed();
    void Save() override;

    EType settingPanelType = EType::Lobby;
    // In the order in which they are saved.
    std::vector<Ref<SettingPage>> pages;
};

} // namespace varno
