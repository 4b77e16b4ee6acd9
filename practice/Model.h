#pragma once

// A model that the server keeps. Whoever is shown it gets it whole, and then what changes in it:
//
//     account.player->cash1 -= price;
//     account.player.Tell();
//
// Clients that wait for an answer need to hear of a field even when it is as it was:
//
//     account.pilot.Tell(titan->firearmSlot1);

#include "practice/GameServer.h"
#include "practice/model/Snapshot.h"
#include "protocol/Messages.h"

namespace practice {

// What all models do alike.
class ModelBase {
public:
    void ShowTo(Client& client);
    // The same, but whatever has changed in it unsaid is for him alone.
    void ShowQuietlyTo(Client& client);
    // Only what changes, without showing it first.
    void TellFromNowOn(Client& client);
    // Sends what has changed since the last time.
    void Tell();
    // For what changes many times a frame: adds what has changed in one part to a message, which the caller sends. The
    // field that is named, if any, comes last, changed or not.
    void Gather(common_pb::PMUpdatesDTO& into, Focus focus, const void* named = nullptr);

protected:
    ~ModelBase() = default;

    void ForgetClients() { clients.clear(); }
    void Add(Client& client);
    void TellWith(const void* field, const google::protobuf::Message* attachment);

private:
    virtual Snapshot Now(Focus focus = {}) const = 0;

    Snapshot told;
    std::vector<Ref<Client>> clients;
};

template<class State> class Model final : public ModelBase {
public:
    State* operator->() { return &state; }
    State& operator*() { return state; }
    void operator=(State next) { state = std::move(next); }

    // Another one altogether, which nobody has been shown yet.
    void Begin(State next) {
        ForgetClients();
        state = std::move(next);
    }

    using ModelBase::Tell;
    // Sends what has changed and, last, this field, changed or not. It is the model's own or one of a record in it:
    // the field itself, not a copy.
    template<class Field> void Tell(const Field& field) { TellWith(&field, nullptr); }

    // The same for a field with a message that belongs to it:
    //
    //     account.player.Tell(&PlayerPM::signGetItemTrigger, true, goods);
    template<class T, class Message> void Tell(WithAttachment<T, Message> State::* field, std::type_identity_t<T> value,
                                               const Message& attachment = {}) {
        (state.*field).value = value;
        TellWith(&(state.*field), &attachment);
    }

private:
    Snapshot Now(Focus focus) const override { return SnapshotOf(state, focus); }

    State state;
};

} // namespace practice
