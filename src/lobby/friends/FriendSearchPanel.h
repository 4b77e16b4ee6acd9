// Finds a player by his number, and asks him to be a friend.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class FriendComponent;

class FriendSearchPanel final : public UIBase<FriendSearchPanel> {
public:
    enum class EWidget { InputField, InputText, PlayerID, SearchBtn, Friend, Add, Contain };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void Search();
    void AskToAdd();
    void SendRequestTo(int32_t uid);
    void SetSeachResult();

    Ref<FriendComponent> view;
};

} // namespace varno
