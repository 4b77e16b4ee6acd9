/*
 * Offers the quick phrases of a place and sends the one that is touched. The stage of the game at
 * the touch, not the list the cell came from, decides between match and lobby chat. In both cases
 * the sender sees his own phrase through local events, and CloseQuickChat follows.
 */
#include "hud/talk/QuickChatCell.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "game/commands/BattleRequests.h"
#include "game/utility/PlayerStatus.h"
#include "hud/talk/ChatText.h"
#include "net/session/requests/ChatRequests.h"
#include "ui/text/LocalizationText.h"

#include "common_generated.h"
#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(QuickChatCell, UICellTemp) {}

std::vector<int32_t> QuickChatCell::PhrasesOf(Place place) {
    std::vector<int32_t> phrases;
    for (const auto& [rid, row] : StaticDataManager::instance().GetQuickChatInfoMap()) {
        if (Place(row->Type()) == place) phrases.push_back(row->Text());
    }
    return phrases;
}

void QuickChatCell::SetCell(const ListItem& item) {
    textId = item.Number();
    Widget<LocalizationText>(EWidget::quickText)->SetId(textId);
}

void QuickChatCell::OnCellClicked(UIEvent*) {
    EventManager& events = EventManager::instance();
    const std::string phrase = ChatText::Localized(textId);
    if (JovUtility::PlayerGameStatus2GameStage() == EGameStage::E_GAME_STAGE_BATTLE) {
        // The team gets the encoded id, but the local notice needs the finished words, since
        // ShoutRoot does not decode what comes with IShoutTipShow.
        ChatFight(pb::TEAM, ChatText::QuickPhrase(textId));
        events.BroadCast(EventID::IShoutTipShow, ChatText::Localized(ChatText::teamLine), phrase);
    } else {
        ChatLobby(pb::TEAM, ChatText::QuickPhrase(textId));
        events.BroadCast(EventID::IChatTipShow, pb::TEAM, phrase);
        events.BroadCast(EventID::SendTeamBubble, phrase);
    }
    events.BroadCast(EventID::CloseQuickChat);
}

} // namespace varno
