// The present for binding an account, for as long as it waits to be taken.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class LobbySDKReward final : public UIBase<LobbySDKReward> {
    void SetUIObject() override;
    void RegisterListener() override;
    void UpdateQuest();
    void OnBtn_Quest_Reward();
};

} // namespace varno
