/*
 * Carries chat between players in the lobby and in a match, and lets made-up players answer. In
 * the lobby, Say builds a line, finds its readers, keeps it in both histories if it is between
 * friends, and tells each reader. If one of them is made up, a delayed call to Say brings his
 * answer by the same path. Shout does the like for a match but keeps no history. ShowHistory reads
 * back what Remember has stored.
 */
#include "practice/lobby/Chat.h"

#include "core/time/Scheduler.h"
#include "engine/time/Random.h"
#include "practice/Account.h"
#include "practice/Calendar.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Words.h"
#include "practice/lobby/Friends.h"
#include "practice/lobby/MadeUpPlayers.h"
#include "practice/match/Match.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

constexpr int32_t linesRemembered = 100;
constexpr float secondsToAnswer = 2;

std::string SmallTalk() {
    constexpr auto first = static_cast<int32_t>(Words::SmallTalk), end = static_cast<int32_t>(Words::EndOfSmallTalk);
    return Worded(Words(Random::Shared().Int(first, end)));
}

pb::ChatDTO LineOf(Account& writer, pb::ChatType type, const std::string& text) {
    pb::ChatDTO line;
    line.set_chattype(type);
    line.set_msg(text);
    line.set_fromwhouid(writer.player->uid);
    *line.mutable_fromwho() = PortraitOf(writer);
    return line;
}

// The conversation is filed under the uid of the other person. It is copied, changed and put back
// whole.
void Remember(Account& account, int32_t friendUid, const pb::ChatDTO& line) {
    pb::ChatHistoryDTO history = *account.conversations[friendUid];
    // The oldest line makes room, so the 101st becomes the hundredth. Testing for equality is
    // enough, as lines are added here one at a time.
    if (history.messages_size() == linesRemembered) history.mutable_messages()->DeleteSubrange(0, 1);
    pb::ChatMessageDTO& message = *history.add_messages();
    message.set_msg(line.msg());
    message.set_fromwhouid(line.fromwhouid());
    message.set_time(SecondsNow());
    account.conversations[friendUid] = history;
}

std::vector<Account*> ReadersOf(GameServer& server, Account& writer, pb::ChatType type, int32_t friendUid) {
    if (type == pb::TEAM) {
        std::vector<Account*> others = server.teams.Members(writer);
        std::erase(others, &writer);
        return others;
    }
    Account* reader = server.FindPlayer(friendUid);
    // A made-up player may write to anybody, so his answer does not depend on his own list of
    // friends. A real one reaches only those on his list.
    const bool mayWrite = IsMadeUp(writer) || writer.friends->friends.Contains(friendUid);
    // For a type other than TEAM and FRIEND, an unknown uid or a stranger, the list is empty and
    // Say does nothing.
    return type == pb::FRIEND && reader && mayWrite ? std::vector{reader} : std::vector<Account*>();
}

void ShowHistory(Account& account, const pb::ChatParam& param) {
    // Find is used so that asking alone need not start a conversation. One not known yet is shown
    // as an empty history that still bears the uid asked for.
    const auto* known = account.conversations.Find(param.towho());
    pb::ChatHistoryDTO history = known ? **known : pb::ChatHistoryDTO();
    history.set_fromwhouid(param.towho());
    account.chat->chatHistory = history;
    account.chat.Tell(account.chat->chatHistory);
}

// To his mates in the match, or to all. Where nobody else hears it, a bot of his team answers.
void Shout(GameServer& server, Account& shouter, bool toAll, const std::string& text) {
    Match* match = server.matches.Of(shouter);
    if (!match) return;
    const Fighter& writer = match->Find(shouter)->fighter;
    // It captures nothing, so the copy kept for the delayed answer does not depend on the locals
    // of this call.
    const auto tell = [](Account& reader, int32_t writerUid, pb::ChatType type, const std::string& said) {
        pb::ChatDTO line;
        line.set_chattype(type);
        line.set_msg(said);
        line.set_fromwhouid(writerUid);
        reader.chat->chatFight = line;
        reader.chat.Tell(reader.chat->chatFight);
    };
    bool isHeard = false;
    for (const auto& person : match->people) {
        // Leaves out the shouter himself and, unless he shouts to all, his enemies.
        if (&person->account == &shouter || (!toAll && person->fighter.IsEnemyOf(writer))) continue;
        tell(person->account, writer.Uid(), toAll ? pb::BATTLE : pb::TEAM, text);
        isHeard = true;
    }
    if (isHeard) return;
    Scheduler::Schedule(secondsToAnswer, {&server, [&server, &shouter, tell] {
                                              // The match may have ended in the meantime, and then
                                              // nobody answers.
                                              if (!server.matches.Of(shouter)) return;
                                              // The first member of the team other than himself
                                              // speaks, and only to the shouter. If he has no
                                              // mates, the loop ends in silence.
                                              for (const int32_t uid : *shouter.fightPlayer->teamMembers) {
                                                  if (uid != shouter.player->uid)
                                                      return tell(shouter, uid, pb::TEAM, Worded(Words::Understood));
                                              }
                                          }});
}

} // namespace

void Say(GameServer& server, Account& writer, pb::ChatType type, const std::string& text, int32_t friendUid) {
    const pb::ChatDTO line = LineOf(writer, type, text);
    Account* answerer = nullptr;
    for (Account* reader : ReadersOf(server, writer, type, friendUid)) {
        if (type == pb::FRIEND) {
            // Each side files the line under the other: when 7 writes to 12, it goes under 12 for
            // the writer and under 7 for the reader.
            Remember(writer, friendUid, line);
            Remember(*reader, writer.player->uid, line);
        }
        reader->chat->chatLobby = line;
        reader->chat.Tell(reader->chat->chatLobby);
        // Only a real writer gets an answer. Otherwise two made-up players would answer each other
        // without end. In a team with several of them, the last one in the list speaks for all.
        if (IsMadeUp(*reader) && !IsMadeUp(writer)) answerer = reader;
    }
    if (!answerer) return;
    // The writer's uid is copied for the delayed call. It serves as friendUid there, and a team
    // line makes no use of it.
    Scheduler::Schedule(secondsToAnswer, {&server, [&server, answerer, type, to = writer.player->uid] {
                                              Say(server, *answerer, type, SmallTalk(), to);
                                          }});
}

void LearnChat(GameServer& server) {
    using enum fb::VarnoChannel;
    OnRequest<pb::ChatParam>(server, E_CHAT_LOBBY, [&server](Account& account, const pb::ChatParam& param) {
        Say(server, account, param.chattype(), param.msg(), param.towho());
    });
    OnRequest<pb::ChatParam>(server, E_CHAT_HISTORY, ShowHistory);
    OnRequest<pb::ChatParam>(server, E_CHAT_FIGHT, [&server](Account& account, const pb::ChatParam& param) {
        Shout(server, account, param.chattype() == pb::BATTLE, param.msg());
    });
}

} // namespace practice
