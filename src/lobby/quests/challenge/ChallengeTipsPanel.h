// The chests of the challenge. When its time is over, the player takes his here.
#pragma once

#include "protocol/models/PilotPM.h"
#include "ui/UIBase.h"

namespace varno {

class ChallengeTipsPanel final : public UIBase<ChallengeTipsPanel> {
public:
    enum class EWidget { Close, Context, Time, ReceiveBtn };

    void Refress() override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void ClickReceive();
    void CheckUnlock();

    Ref<UIGridAdapter> grid;
    bool hasEnded = false; // as it is shown
    // The player's pieces as they were, to tell when he has just got the last one of something.
    IntMap dataDic;
};

} // namespace varno
