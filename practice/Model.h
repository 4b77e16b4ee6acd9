#pragma once

// A model that the server keeps. Whoever is shown it gets it whole, and then what changes in it:
//
//     account.player->cash1 -= price;
//     account.player.Tell();

#include "practice/GameServer.h"
#include "practice/ModelWriter.h"

#include "common_protocol_generated.h"

namespace practice {

template<class State> class Model {
public:
    Model() = default;
    Model(State state) : now(std::move(state)), told(Copy(now)) {}

    State* operator->() { return &now; }

    void ShowTo(Client& client) {
        Tell();
        common_pb::PMsDTO message;
        auto& pack = *message.add_pms();
        pack.set_cacheid(State::cacheId);
        WriteFields(*pack.mutable_data(), State::cacheId + 1, now);
        client.Send(common_fb::Channel::E_PM_DATA, message);
        std::erase(clients, &client); // who asks again
        clients.push_back(&client);
    }

    // Sends what has changed since the last time.
    void Tell() {
        common_pb::PMUpdatesDTO message;
        ChangeWriter(Changes(message)).Compare(State::cacheId + 1, told, now);
        told = Copy(now);
        Send(message);
    }

    // Sends a field with the message that belongs to it, also when its value is the same as before.
    template<class T, class Message>
    void Tell(WithAttachment<T, Message> State::* field, T value, const Message& attachment = {}) {
        Tell();
        (now.*field).value = (told.*field).value = value;
        common_pb::PMUpdatesDTO message;
        auto& update = ChangeWriter(Changes(message)).Add(IdOf(&(now.*field)));
        Write(*update.mutable_value(), value);
        update.set_attach(attachment.SerializeAsString());
        Send(message);
    }

private:
    static common_pb::PMUpdatePackDTO& Changes(common_pb::PMUpdatesDTO& message) {
        auto& pack = *message.add_updates();
        pack.set_cacheid(State::cacheId);
        return pack;
    }

    int32_t IdOf(const void* wanted) const {
        int32_t id = State::cacheId + 1, found = 0;
        boost::pfr::for_each_field(now, [&]<class Field>(const Field& field) {
            if (&field == wanted) found = id;
            id += idsOf<Field>;
        });
        return found;
    }

    void Send(const common_pb::PMUpdatesDTO& message) {
        std::erase(clients, nullptr);
        if (message.updates(0).updates().empty()) return;
        for (const Ref<Client>& client : clients) client->Send(common_fb::Channel::E_PM_UPDATE, message);
    }

    State now, told;
    std::vector<Ref<Client>> clients;
};

} // namespace practice
