/*
 * Fills the window's two grids from FriendContainer and switches between its four views. Select
 * stores the tab, shows the view that belongs to it and ends in ShowLists. The two data events
 * call ShowLists as well, so the lists are redrawn whether the player or the server has changed
 * something. Only the tab is kept here; the lists are read from the container at each redraw.
 */
#include "lobby/friends/FriendPanel.h"

#include "engine/ui/control/Toggle.h"
#include "lobby/LobbyEvents.h"
#include "lobby/friends/FriendCells.h"
#include "lobby/friends/FriendContainer.h"
#include "lobby/friends/FriendSearchPanel.h"
#include "lobby/friends/FriendTexts.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(FriendPanel, UIComponent) {}

void FriendPanel::SetUIObject() {
    friendGrid = AddGrid<FriendAllOrDeleteCell>(EWidget::AllOrDelete);
    requestGrid = AddGrid<FriendAddCell>(EWidget::Add);
    AddWidget<FriendSearchPanel>(EWidget::Search);
    // The buttons are found by the names of the enumerators, so a Tab and its child object in the
    // window must be renamed together.
    for (const Tab each : {Tab::All, Tab::Add, Tab::Search, Tab::Delete}) {
        OnClick(Widget(EWidget::TitleGroup)->Child(EnumName(each)), [this, each] { Select(each); });
    }
    OnClick(EWidget::UpBtn, EventID::FriendPanelClose);
    SetActive(false);
}

void FriendPanel::RegisterListener() {
    Listen(openedBy, &FriendPanel::OpenFriendPanel);
    Listen(EventID::FriendPanelClose, [this] { SetActive(false); });
    Listen(EventID::FriendDataChange, &FriendPanel::ShowLists);
    Listen(EventID::InvitationDataChange, &FriendPanel::ShowLists);
}

void FriendPanel::OpenFriendPanel() {
    SetActive(true);
    Select(Tab::All);
}

void FriendPanel::Select(Tab to) {
    tab = to;
    // Needed when the code chooses the tab, as on opening, where no click has set the toggle.
    Widget(EWidget::TitleGroup)->Child(EnumName(tab))->Get<engine::Toggle>()->SetOn(true);
    // Each list is shown and hidden with the view in which it scrolls.
    Widget(EWidget::AllOrDelete)->Parent()->SetActive(tab == Tab::All || tab == Tab::Delete);
    Widget(EWidget::Add)->Parent()->SetActive(tab == Tab::Add);
    Widget(EWidget::Search)->SetActive(tab == Tab::Search);
    // All and Delete share one grid and differ only in this operation, so it is set before
    // ShowLists refreshes the rows.
    FriendContainer::GetInstance().SetAllElementOperation(tab == Tab::Delete ? FriendOperation::Delete
                                                                             : FriendOperation::All);
    ShowLists();
}

void FriendPanel::ShowLists() {
    const FriendContainer& friends = FriendContainer::GetInstance();
    friendGrid->Refresh(friends.GetAllElement());
    requestGrid->Refresh(friends.GetAddFriendList());
    Widget(EWidget::RedPoint)->SetActive(friends.AddFriendListCount() > 0);

    // With 12 friends and no requests, rows is 0 on the Add tab and noRequests is shown, while the
    // other lists count 12 and show no text.
    const int32_t rows = tab == Tab::Add ? friends.AddFriendListCount() : friends.GetAllElementCount();
    Widget(EWidget::None)->SetActive(tab != Tab::Search && rows == 0);
    Widget<LocalizationText>(EWidget::None)->SetId(tab == Tab::Add ? FriendTexts::noRequests : FriendTexts::noFriends);
}

} // namespace varno
