#pragma once

// What the client has yet to hear of its match, in the order in which it happened. It leaves as one message a frame,
// since a client takes only a few. Whoever changes a model of the match says here where, and what is said in turn is
// heard in turn:
//
//     fighter.record->hp -= damage;
//     match.news.OfPlayer(fighter.Uid());
//     match.news.OfPlayer(fighter.Uid(), fighter.record->clientAction);  // this one even if it is as it was

#include "practice/Account.h"

namespace practice {

class News {
public:
    explicit News(Account& account);
    ~News();

    // One field of the scene. A message that was put there counts as changed.
    template<class Field> void OfScene(const Field& field) { Of(account.fight, {&field}); }

    // These also when the record has come or gone.
    void OfItem(int32_t uid) { Of(account.fight, {&account.fight->spawnItems, uid}); }
    void OfParcel(int32_t uid) { Of(account.fight, {&account.fight->spawnParcels, uid}); }
    void OfPlayer(int32_t uid) { Of(account.fight, {&account.fight->remotePlayers, uid}); }
    template<class Field> void OfPlayer(int32_t uid, const Field& last) {
        Of(account.fight, {&account.fight->remotePlayers, uid}, &last);
    }

    // What only the person gets to know.
    void OfOwn() { Of(account.fightPlayer); }
    template<class Field> void OfOwn(const Field& last) { Of(account.fightPlayer, {}, &last); }

    void Of(ModelBase& model, Focus focus = {}, const void* last = nullptr) { model.Gather(*gathered, focus, last); }

    // Without a client it is forgotten.
    void SendTo(Client* client);

private:
    Account& account;
    std::unique_ptr<common_pb::PMUpdatesDTO> gathered;
};

} // namespace practice
