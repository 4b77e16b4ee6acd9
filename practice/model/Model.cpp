/*
 * Remembers in `told` what the clients of a model know, and sends them what differs from it.
 * ShowTo sends one client the whole state, TellWith sends the changes to all, and Gather adds them
 * to a message that its caller sends. Each moves `told` forward once it has compared, so that no
 * change goes out twice.
 */
#include "practice/Model.h"

#include "practice/model/ChangeWriter.h"
#include "practice/model/ModelWriter.h"

#include "common_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

// Both `now` and the answer are the collection with nothing but that entry, or with none.
Snapshot ExchangeEntry(Snapshot& collection, int32_t key, const Snapshot& now) {
    Snapshot before{.kind = collection.kind, .id = collection.id};
    const auto entry = std::ranges::find(collection.parts, key, &Snapshot::key);
    if (entry == collection.parts.end()) {
        // With nothing in `now` either, this inserts nothing and the collection stays as it was.
        collection.parts.insert(entry, now.parts.begin(), now.parts.end());
        return before;
    }
    // Moved out, so the entry left behind is hollow and must be erased or overwritten at once.
    before.parts.push_back(std::move(*entry));
    if (now.parts.empty()) {
        collection.parts.erase(entry);
    } else {
        *entry = now.parts.front();
    }
    return before;
}

} // namespace

void ModelBase::ShowTo(Client& client) {
    // The others must hear of pending changes first: ShowQuietlyTo replaces `told`, after which
    // those would no longer show as a difference.
    Tell();
    ShowQuietlyTo(client);
}

void ModelBase::ShowQuietlyTo(Client& client) {
    told = Now();
    Add(client);
    common_pb::PMsDTO message;
    WriteModel(*message.add_pms(), told);
    client.Send(common_fb::Channel::E_PM_DATA, message);
}

void ModelBase::TellFromNowOn(Client& client) {
    // Told before the client is added, so what happened up to now does not reach him.
    Tell();
    Add(client);
}

void ModelBase::Add(Client& client) {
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
    // Without clients the comparison is spared, but `told` still moves on below.
    if (!clients.empty()) writer.WriteChanges(told, now);
    if (field && !writer.WriteNamed(now)) throw GameError("told a field that is not in the model: a copy?");
    // It goes with the last update, which is why the named field is written after the changes.
    if (attachment) pack.mutable_updates()->rbegin()->set_attach(attachment->SerializeAsString());
    told = std::move(now);

    if (pack.updates().empty()) return;
    for (const Ref<Client>& client : clients) client->Send(common_fb::Channel::E_PM_UPDATE, message);
}

void ModelBase::Gather(common_pb::PMUpdatesDTO& into, Focus focus, const void* named) {
    std::erase(clients, nullptr);
    if (clients.empty()) return; // whoever comes is shown all of it
    Snapshot model = Now(focus);
    if (model.parts.empty()) throw GameError("gathered a field that is not in the model: a copy?");
    Snapshot& now = focus.field ? model.parts.front() : model;
    // With a focus, `model` holds just that field, so its counterpart in `told` is found by id.
    Snapshot& known = focus.field ? *std::ranges::find(told.parts, now.id, &Snapshot::id) : told;
    // Only the part in focus moves on in `told`. Changes elsewhere in the model still differ and
    // go out with a later call.
    const Snapshot before = focus.key ? ExchangeEntry(known, *focus.key, now) : std::exchange(known, now);

    // Only the last pack is continued. Looking further back would put this change ahead of other
    // models' that were gathered before it.
    const bool goesOn = !into.updates().empty() && into.updates().rbegin()->cacheid() == model.id;
    auto& pack = goesOn ? *into.mutable_updates()->rbegin() : *into.add_updates();
    pack.set_cacheid(model.id);
    ChangeWriter writer(pack, named);
    writer.WriteChanges(before, now);
    if (named && !writer.WriteNamed(now)) throw GameError("told a field that is not in the model: a copy?");
    if (pack.updates().empty()) into.mutable_updates()->RemoveLast();
}

} // namespace practice
