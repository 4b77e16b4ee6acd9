/*
 * Shows the two latest shouts, each with its own remaining time. The player's own arrive by
 * IShoutTipShow, the others through the chat model, and both end in UpdateText. That moves the
 * former line to the second plate and passes the new one on to the history. OnFrame hides a plate
 * when its time is up.
 */
#include "hud/talk/ShoutRoot.h"

#include "core/events/EventManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "game/utility/Fighters.h"
#include "hud/talk/ChatText.h"
#include "protocol/models/ChatPM.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ShoutRoot, UIComponent) {}

void ShoutRoot::RegisterListener() {
    Listen(EventID::IShoutTipShow, &ShoutRoot::IShoutTip);
    Listen(ProxyModelIndex::ChatPM_chatFight, &ShoutRoot::UpdateShoutContext);
    Listen(ProxyModelIndex::ChatPM, [this](const ProxyModelUpdateEvent& wholeModel) {
        if (ChatText::BringsNewLine(wholeModel, &ChatPM::chatFight)) UpdateShoutContext();
    });
}

void ShoutRoot::IShoutTip(const std::string& format, const std::string& message) {
    UpdateText(ChatText::Line(format, Models().PlayerPM()->nickname, message));
}

void ShoutRoot::UpdateShoutContext() {
    const pb::ChatDTO& chat = *Models().ChatPM()->chatFight;
    const Shared<RemoteFightPlayerPM> sender = JovUtility::GetPlayerPm(chat.fromwhouid());
    // A sender without a player record gets an empty name, and his line is still shown.
    const std::string name = sender ? sender->nickname : "";
    // Only team shouts are decoded as quick phrases; chat of other types than these two is
    // ignored.
    if (chat.chattype() == pb::BATTLE) {
        UpdateText(ChatText::Line(ChatText::Localized(ChatText::worldLine), name, chat.msg()));
    } else if (chat.chattype() == pb::TEAM) {
        UpdateText(ChatText::Line(ChatText::Localized(ChatText::teamLine), name, ChatText::GetTeamMessage(chat.msg())));
    }
}

void ShoutRoot::UpdateText(const std::string& line) {
    constexpr float TOTAL_TIME_FOR_STAYUP = 15;
    const auto textOn = [this](EWidget plate) { return Widget<Text>(Widget(plate)->Child("NotifyText")); };
    const Ref<Text> firstText = textOn(EWidget::firstText);
    // The old line has to be copied before the first plate is overwritten below.
    textOn(EWidget::LastText)->SetString(firstText->String());
    // The old line keeps the time it had left: with 6 seconds remaining it stays 6 more on the
    // second plate, while the new one gets 15. If it had run out, the second plate stays hidden.
    timeLast = std::exchange(timeFirst, TOTAL_TIME_FOR_STAYUP);
    firstText->SetString(line);
    EventManager::instance().BroadCast(EventID::BattleShoutHistory, line);
}

void ShoutRoot::OnFrame() {
    Widget(EWidget::firstText)->SetActive(timeFirst > 0);
    Widget(EWidget::LastText)->SetActive(timeLast > 0);
    // The times go on falling below zero, which does no harm, as just their sign is tested.
    timeFirst -= Time::Delta();
    timeLast -= Time::Delta();
}

} // namespace varno
