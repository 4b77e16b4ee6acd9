#pragma once

// The way from the lobby to hat, backpack and agents, and to the titan that is on trial.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class UpGradeGatePanel final : public UIBase<UpGradeGatePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::UpGradeGatePath;
    static constexpr Event openedBy = EventID::OpenUpGradeGate;
    enum class EWidget { ReturnBtn, HatBtn, BackpackBtn, AgentsBtn, TrialBtn };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel();
};

} // namespace varno
