#include "practice/samples/Samples.h"

#include <google/protobuf/text_format.h>

namespace practice {

Account SampleAccount(int32_t userId) {
    Account account;
    AddPlayer(account, userId);
    AddLobby(account);
    AddMatch(account);
    return account;
}

void ReadText(const char* text, google::protobuf::Message& message) {
    if (!google::protobuf::TextFormat::ParseFromString(text, &message)) {
        throw GameError(std::string("no ") + message.GetTypeName() + ": " + text);
    }
}

} // namespace practice
