#include "practice/match/News.h"

#include "common_protocol_generated.h"
#include "proxy_model.pb.h"

namespace practice {

News::News(Account& account) : account(account), gathered(std::make_unique<common_pb::PMUpdatesDTO>()) {}

News::~News() = default;

void News::SendTo(Client* client) {
    if (client && !gathered->updates().empty()) client->Send(common_fb::Channel::E_PM_UPDATE, *gathered);
    gathered->Clear();
}

} // namespace practice
