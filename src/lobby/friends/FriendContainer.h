#pragma once

// The player's friends, those who would like to be, and the result of the last search. It only listens: requests are
// sent by the screens, and the lists change when the server says so.

#include "core/events/Subscriptions.h"
#include "core/time/OnceAFrame.h"
#include "lobby/team/PlayerBase.h"
#include "ui/list/TemplateModel.h"

namespace varno {

class ProxyModelUpdateEvent;

// In the order of the list. Requests and search results have none.
enum class FriendState : int32_t { online, bussy, offline, None };

// What the list offers for a friend: an invitation to the team, or the end of the friendship.
enum class FriendOperation { All, Delete };

struct Friend final : PlayerBase {
    // Not yet a friend.
    static Shared<Friend> Stranger(int32_t uid, const pb::PlayerPortraitDTO& portrait);
    // He has written something that is unread.
    bool hasRedPoint() const;

    FriendState state = FriendState::None;
    FriendOperation friendOpera = FriendOperation::All;
    // What has become of an invitation to the team, shown until then.
    struct {
        int32_t textId = 0;
        float until = 0;
    } note;
};

// Its elements are the friends, and the selected one is the one whose chat is shown.
class FriendContainer final : public TemplateForContainer<FriendContainer, Friend> {
public:
    // The lists are empty until the server next sends them: FetchSNSData.
    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }
    void ClearConitainer() override;
    // Knows one whom the server has just named: his first line may be in the same frame.
    Shared<Friend> GetElementByRid(int32_t uid) {
        rebuildFriends.DoNow();
        return TemplateForContainer::GetElementByRid(uid);
    }
    bool HasSameRidInContainer(int32_t uid) { return GetElementByRid(uid) != nullptr; }
    // Has all that shows friends drawn again.
    void TellFriends() const;

    void SetSelectedElement(const Shared<Friend>& element) override;
    int32_t GetComparer(const Friend& t1, const Friend& t2) const override;
    // For friends who come later too.
    void SetAllElementOperation(FriendOperation operation);
    bool isAllNotRedPoint() const;
    // The busy ones too.
    int32_t GetOnlineNum() const;

    const ElementList<Friend>& GetAddFriendList() const { return addFriendList; }
    int32_t AddFriendListCount() const { return static_cast<int32_t>(addFriendList->size()); }
    void AddFriendInAddFriendList(const Shared<Friend>& request) { addFriendList->push_back(request); }
    void ClearAllAddFriendList() { addFriendList->clear(); }

    void SetSearchFriend(const Shared<Friend>& found);
    bool HasSearchOne() const { return searchFriend != nullptr; }
    const Shared<Friend>& GetSearchResult() const { return searchFriend; }
    void ClearSearchResult() { searchFriend = nullptr; }

    // ---- Not needed at the moment

    // Builds both lists anew from the model.
    void InitFriendAndInvitaData();
    void DeleteNeedAddFriend(const Shared<Friend> request) { std::erase(*addFriendList, request); }

private:
    using Friends = std::vector<Shared<Friend>>;

    void SNSFriendUpdate();
    void SNSFriendStatusUpdate();
    void SNSInvitationUpdate();
    void TeamInvitate(const ProxyModelUpdateEvent& event);
    void SetChatSelect();

    ElementList<Friend> addFriendList = MakeShared<Friends>();
    Shared<Friend> searchFriend;
    FriendOperation firop = FriendOperation::All;
    // A server may send all of them one by one.
    OnceAFrame rebuildFriends{this, &FriendContainer::SNSFriendUpdate};
    OnceAFrame rebuildRequests{this, &FriendContainer::SNSInvitationUpdate};
    OnceAFrame updateStatus{this, &FriendContainer::SNSFriendStatusUpdate};
    Subscriptions subscriptions;
};

} // namespace varno
