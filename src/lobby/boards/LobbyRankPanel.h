// One leaderboard at a time, with the player's own row below it. Asked to show itself it asks for the board's digest,
// then for the board unless it has that one, and only then appears.
#pragma once

#include "protocol/ClientEnums.h"
#include "ui/UIComponent.h"

#include <map>
#include <string>

namespace varno {

class LobbyRankCell;
class ProxyModelUpdateEvent;
class SimpleToggleGroup;
struct LobbyRankInfo;

class LobbyRankPanel final : public UIComponent {
public:
    enum class EWidget { FightModeGrid, RankTypeGrid, Grid, HostCell, Title, OutRoot, OutText };

    // The board. Whoever has a template without the two choices sets them.
    EFightMode fightMode = EFightMode::Solo;
    ERankType rankType = ERankType::Win;

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void RegisterListener() override;
    Ref<SimpleToggleGroup> AddChoice(EWidget slot);
    void OnSelected(int32_t);

    int32_t BoardKey() const;
    void SendNeedData(bool needData);
    bool IsAwaited(const ProxyModelUpdateEvent& event) const;
    void OnMd5(const ProxyModelUpdateEvent& event);
    void OnData(const ProxyModelUpdateEvent& event);
    void EndWaiting();

    void ShowBoard();
    void ShowHost(const Shared<LobbyRankInfo>& host);

    Ref<SimpleToggleGroup> fightModeGroup, rankTypeGroup;
    Ref<UIGridAdapter> grid;
    Ref<LobbyRankCell> hostCell;
    // Of the boards whose rows have come.
    std::map<int32_t, std::string> cachedMd5Map;
    bool waitingFetch = false;
};

} // namespace varno
