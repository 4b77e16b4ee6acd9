// A reward for each day on which the player comes, in weeks of seven. His first week has better ones.
#pragma once

#include "lobby/quests/HourCountdown.h"
#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

#include <array>

namespace varno {

class SignRewardCell;

class SignPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::SignPanelPath;
    enum class EWidget { SignBtn, GridRoot, TimeText, HourText, ReturnBtn };

    // Until the next reward is due.
    static float GetLeftSeconds();

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }
    void SetActive(bool isActive) override;
    void OnFrame() override;

private:
    static constexpr int32_t CellCount = 7;

    bool Init() override;
    void RegisterListener() override;
    void UpdateWidget();
    template<class Table> void ShowWeek(const Table& rows, int32_t done);
    void OnSign();

    std::array<Ref<SignRewardCell>, CellCount> cells;
    HourCountdown countdown;
};

} // namespace varno
