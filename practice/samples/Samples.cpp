/*
 * Puts the sample account together and reads protobuf text into messages.
 */
#include "practice/samples/Samples.h"

#include <google/protobuf/text_format.h>

namespace practice {

std::shared_ptr<Account> SampleAccount(int32_t userId) {
    auto account = std::make_shared<Account>();
    // The player comes first, because AddCareer changes it and AddLobby reads from it.
    AddPlayer(*account, userId);
    AddCareer(*account);
    AddLobby(*account);
    return account;
}

void ReadText(const char* text, google::protobuf::Message& message) {
    // Unknown fields and bad syntax fail too, so a mistyped sample throws instead of coming out
    // half filled.
    if (!google::protobuf::TextFormat::ParseFromString(text, &message)) {
        throw GameError(std::string("no ") + message.GetTypeName() + ": " + text);
    }
}

} // namespace practice
