// The chat's tab of friends: the list of them, and the conversation with the one who is selected. The server keeps the
// conversations, so each is fetched when its friend is selected.
#pragma once

#include "protocol/Messages.h"
#include "ui/UIBase.h"

namespace varno {

class BubbleComponent;

class FriendFrameComponent final : public UIBase<FriendFrameComponent> {
public:
    enum class EWidget { NumText, GridContain, BubbleContain, NoFriend };

    // 0 when the player has no friends.
    int32_t SelectedUid() const { return selectedUid; }
    // He is no friend any more.
    Delegate<> selectedIsGone;
    void UpdateFriendChat(const pb::ChatDTO& chat);
    void OnShown() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void FriendNumChange();
    void FriendSelect(int32_t uid);
    void GetHistoryChat();
    void RecieveMessage(int32_t uid);
    void ClearRedPoint(int32_t uid);

    Ref<UIGridAdapter> grid;
    Ref<BubbleComponent> bubble;
    int32_t selectedUid = 0;
};

} // namespace varno
