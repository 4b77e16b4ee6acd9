// The rows of the friends' window.
#pragma once

#include "ui/UICell.h"

namespace varno {

class FriendComponent;
struct Friend;

// A friend, to be invited or dropped.
class FriendAllOrDeleteCell final : public UICellTemp {
public:
    enum class EWidget { Friend, Invite, InviteText, Delete };

    void SetCell(const ListItem& item) override;
    void OnFrame() override;

private:
    void SetUIObject() override;
    void ShowControls();
    void DeleteFriend();

    Ref<FriendComponent> view;
    Shared<varno::Friend> entry;
};

// Somebody who asks to be one.
class FriendAddCell final : public UICellTemp {
public:
    enum class EWidget { Friend, Refuse, Confirm };

    void SetCell(const ListItem& item) override;

private:
    void SetUIObject() override;

    Ref<FriendComponent> view;
    int32_t uid = 0;
};

} // namespace varno
