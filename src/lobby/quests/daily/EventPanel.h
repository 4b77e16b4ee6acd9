// The page of the day's tasks, with the time until there are new ones.
#pragma once

#include "lobby/quests/HourCountdown.h"
#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class EventPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::EventPanelPath;
    enum class EWidget { ReturnBtn, QuestBtn, QuestWidget, Unused, TimeText, HourText, SignBtn };

    void SetActive(bool isActive) override;
    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void TakeLeftTime();
    void Leave();

    HourCountdown countdown;
};

} // namespace varno
