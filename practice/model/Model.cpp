#include "practice/Model.h"

#include "practice/model/ChangeWriter.h"
#include "practice/model/ModelWriter.h"

#include "common_protocol_generated.h"

namespace practice {

void ModelBase::ShowTo(Client& client) {
    TellFromNowOn(client);
    common_pb::PMsDTO message;
    WriteModel(*message.add_pms(), told);
    client.Send(common_fb::Channel::E_PM_DATA, message);
}

void ModelBase::TellFromNowOn(Client& client) {
    Tell();
    std::erase(clients, &client); // who asks again
    clients.push_back(&client);
}

void ModelBase::Tell() { TellWith(nullptr, nullptr); }

void ModelBase::TellWith(const void* field, const google::protobuf::Message* attachment) {
    std::erase(clients, nullptr);
    Snapshot now = Now();
    common_pb::PMUpdatesDTO message;
    auto& pack = *message.add_updates();
    pack.set_cacheid(now.id);

    ChangeWriter writer(pack, field);
    if (!clients.empty()) writer.WriteChanges(told, now);
    if (field && !writer.WriteNamed(now)) throw GameError("told a field that is not in the model: a copy?");
    if (attachment) pack.mutable_updates()->rbegin()->set_attach(attachment->SerializeAsString());
    told = std::move(now);

    if (pack.updates().empty()) return;
    for (const Ref<Client>& client : clients) client->Send(common_fb::Channel::E_PM_UPDATE, message);
}

} // namespace practice
