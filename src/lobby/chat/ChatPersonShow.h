// The card of whoever wrote a line, beside his head: a friend can be invited from it, a team mate asked to be a friend.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class BubbleCell;

class ChatPersonShow final : public UIBase<ChatPersonShow> {
public:
    enum class EWidget { Female, Male, Name, Level, Country, Invite, Details, Shield, AddFriend, Close, Contain };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void ShowChatPerson(const Ref<BubbleCell>& cell);
    void PlaceBeside(Rectangle& head);

    int32_t uid = 0;
};

} // namespace varno
