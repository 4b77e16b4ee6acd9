#pragma once

// What the clients have yet to hear of their match, in the order in which it happened. It leaves as one message a
// frame, since a client takes only a few. Whoever changes a model of the match says here where, and what is said in
// turn is heard in turn:
//
//     fighter.record->hp -= damage;
//     match.news.OfPlayer(fighter.Uid());
//     match.news.OfPlayer(fighter.Uid(), fighter.record->clientAction);  // this one even if it is as it was
//
// Everybody hears of it, but for the few fields whose value is meant for one person alone:
//
//     match.scene.mark = mark;
//     match.news.To(mate, match.fight, match.scene.mark);

#include "practice/match/Person.h"

namespace practice {

class News {
public:
    News(Model<FightScenePM>& fight, const People& people) : fight(fight), people(people) {}

    // One field of the scene. A message that was put there counts as changed.
    template<class Field> void OfScene(const Field& field) { Of(fight, {&field}); }

    // These also when the record has come or gone.
    void OfItem(int32_t uid) { Of(fight, {&fight->spawnItems, uid}); }
    void OfParcel(int32_t uid) { Of(fight, {&fight->spawnParcels, uid}); }
    void OfPlayer(int32_t uid) { Of(fight, {&fight->remotePlayers, uid}); }
    template<class Field> void OfPlayer(int32_t uid, const Field& last) {
        Of(fight, {&fight->remotePlayers, uid}, &last);
    }
    // Titans too.
    void OfVehicle(int32_t uid, const void* last = nullptr) { Of(fight, {&fight->vehicles, uid}, last); }

    void Of(ModelBase& model, Focus focus = {}, const void* last = nullptr);

    // Whatever else has changed in there must have been told before.
    template<class Field> void To(Person& hearer, ModelBase& model, const Field& field) {
        Tell(hearer, model, {&field}, &field);
    }
    void OfVehicleTo(Person& hearer, int32_t uid, const void* last) {
        Tell(hearer, fight, {&fight->vehicles, uid}, last);
    }

    // What only he gets to know of the match.
    static void OfOwn(Person& person) { Tell(person, person.account.fightPlayer, {}, nullptr); }
    template<class Field> static void OfOwn(Person& person, const Field& last) {
        Tell(person, person.account.fightPlayer, {}, &last);
    }

    // Without a link it is forgotten.
    static void SendTo(Person& person);

private:
    static void Tell(Person& hearer, ModelBase& model, Focus focus, const void* last);

    Model<FightScenePM>& fight;
    const People& people;
};

} // namespace practice
