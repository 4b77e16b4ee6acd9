// The player's career: his figures and the leaderboards, of titan matches or of battle royale.
#pragma once

#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

#include <array>

namespace varno {

class MultiToggle;
class SimpleToggleGroup;

// Tabs over pages, of which one is shown. It always begins with the first.
class StatisticsTabs : public UIComponent {
public:
    void SetActive(bool isActive) override;

protected:
    void SetPages(const Slot& tabs, const Ref<UIComponent>& first, const Ref<UIComponent>& second);

private:
    void Select(int32_t index);

    Ref<SimpleToggleGroup> toggleGroup;
    std::array<Ref<UIComponent>, 2> subWidgets;
};

class LobbyTitanStatisticsWidget final : public StatisticsTabs {
public:
    enum class EWidget { TypeList, Stat, Rank };

private:
    bool Init() override;
};

class LobbyVarnoStatisticsWidget final : public StatisticsTabs {
public:
    enum class EWidget { TypeList, Rank, Statistics };

private:
    bool Init() override;
};

class LobbyStatisticsPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::RankPanelPath;
    enum class EWidget { ReturnBtn, Toggle, Titan, Varno };

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void Select(int32_t index);

    Ref<MultiToggle> toggle;
    std::array<Ref<UIComponent>, 2> subWidgets;
    // From then on the server keeps the figures up to date.
    static inline bool firstOpen = true;
};

} // namespace varno
