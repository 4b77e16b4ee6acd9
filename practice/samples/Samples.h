#pragma once

// What a new account holds: a little of everything, so that no screen is empty.

#include "practice/Account.h"
#include "protocol/ModelIds.h"

#include "message_pb.pb.h"
#include "varno_pb.pb.h"

namespace practice {

// Each fills what belongs together.
void AddPlayer(Account& account, int32_t userId);
// Of one who has played for some days. A newcomer has none.
void AddCareer(Account& account);
void AddLobby(Account& account);
// A match in full swing, which no new account has.
struct SampleMatch {
    explicit SampleMatch(Account& account);

    Model<FightScenePM> fight;
    Model<VarnoScenePM> zones;
    Model<TitanScenePM> titanFight;
};

// A message, written as text.
void ReadText(const char* text, google::protobuf::Message& message);
template<class Message> Whole<Message> Text(const char* text) {
    Message message;
    ReadText(text, message);
    return message;
}

// Records under their keys.
template<class Record> Elements<Record> ByKey(std::initializer_list<Record> records) {
    Elements<Record> elements;
    for (const Record& record : records) elements.Add(KeyOf(record), MakeShared<Record>(record));
    return elements;
}

} // namespace practice
