// The window of friends: all of them, those who ask to be one, the search, and the list from which to drop one. It
// opens and closes by FriendPanelOpen and FriendPanelClose.
#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class FriendPanel final : public UIBase<FriendPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::TFFriendPanelPath;
    static constexpr Event openedBy = EventID::FriendPanelOpen;
    enum class EWidget { TitleGroup, AllOrDelete, Add, Search, UpBtn, RedPoint, None };

private:
    // As the tabs are called.
    enum class Tab { All, Add, Search, Delete };

    void SetUIObject() override;
    void RegisterListener() override;
    void OpenFriendPanel();
    void Select(Tab to);
    void ShowLists();

    Tab tab = Tab::All;
    Ref<UIGridAdapter> friendGrid, requestGrid;
};

} // namespace varno
