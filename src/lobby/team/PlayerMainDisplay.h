// The team's page: its pilots stand side by side, each under his name, and an empty place leads to the friends. Their
// stage lies far from the hangar, and has a camera of its own.
#pragma once

#include "ui/UIBase.h"
#include "ui/motion/ShowCharacter.h"

#include <array>

namespace varno {

class ModelRotate;
class TeamMateComponent;
class TeamTipComponet;
struct TeamPlayer;

// The player's own name plate.
class PlayerOneComponent final : public UIComponent {
public:
    enum class EWidget { Name, Contain };

    void Refress(const Shared<TeamPlayer>& player);

private:
    bool Init() override;

    Ref<TeamTipComponet> tip;
};

class PlayerMainDisplay final : public UIBase<PlayerMainDisplay> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/LobbyMain/Prefabs/TeamPanel";
    enum class EWidget { BackBtn, PlayerRoot, TeamMeatOne, TeamMeatTwo, TeamMeatThree };

    // Behind the pilots, as the team's bar is.
    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void SetActive(bool isActive) override;
    void Close() override;
    void OnFrame() override;

private:
    // A figure is kept for whoever comes next with that agent.
    struct SexOfPlayer {
        int32_t heroId = 0;
        Ref<GameObject> player;
        bool isOn = false;
    };

    void SetUIObject() override;
    void RegisterListener() override;
    void RemoveListener() override;
    void KeepFiguresUnderPlates();
    void RefressUI();
    void CreatePlayer(const TeamPlayer& member, size_t slot);
    Ref<GameObject> GetNotOnPlayerObj(int32_t heroId);

    ShowCharacter mShowCharacter;
    Ref<GameObject> stage;
    Ref<Camera> camera;
    float fullView = 0; // degrees, as the stage has it
    Ref<ModelRotate> modelRotate;
    std::vector<SexOfPlayer> playerDic;
    Ref<PlayerOneComponent> PlayerRoot;
    std::array<Ref<TeamMateComponent>, 3> team;
};

} // namespace varno
