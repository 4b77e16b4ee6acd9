#pragma once

// The titans of a match: who sits in them, where they are, the harm that they take. A pilot is safe inside, since all
// that would hurt him hurts his titan, and he is put out when that is lost. The client that moves him moves it too.
// They come by TitanCalls or TitanDrops, and fight by TitanWeapons.

#include "practice/match/Match.h"
#include "practice/match/titan/Titan.h"
#include "practice/match/titan/TitanKit.h"

namespace practice {

class Titans final : public Trackable {
public:
    explicit Titans(Match& match);

    // Before the client is shown the match, or with a substitute. It waits unseen.
    Titan& Add(const TitanKit& kit);
    // It is his from now on.
    void Assign(Titan& titan, Fighter& owner);
    void Show(Titan& titan, bool shown);

    // Null on foot, and in a car.
    Titan* DrivenBy(const Fighter& fighter);
    // False when he cannot act, or sits in something.
    static bool CanBoard(const Fighter& fighter);
    void Board(Fighter& pilot, Titan& titan);
    void Unseat(Titan& titan);

    // One that stands about without a pilot, or null.
    Titan* Empty(int32_t uid);
    void Harm(Titan& titan, const Blow& blow);
    // Answers how much it was.
    int32_t Repair(Titan& titan, int32_t amount);
    void Tell(const Titan& titan, const void* last = nullptr);

    // From now on that command is his titan's while the sender drives one. What it leaves alone (false), and all
    // others, are answered as before.
    void Divert(fb::CMDType type, std::function<bool(Titan&, std::span<const uint8_t> data)> answer);

    OrderedMap<int32_t, Titan> all;
    // Only of one that had a pilot. He is outside by now, and alive.
    Delegate<Titan&, Fighter&, const Blow&> destroyed;

private:
    void TakeMotion(Person& driver, const z_VehicleData& told);
    void List(z_SyncSnapShot& snapshot);
    void PassSecond();
    float ShareThatGetsThrough(const Titan& titan, const Blow& blow) const;
    void Destroy(Titan& titan, const Blow& blow);

    Match& match;
};

// Changing, firing and reloading the weapons of titans, their skills, and whom they trample.
void RuleTitanWeapons(Match& match);

} // namespace practice
