#pragma once

// What a player marks on the map or signals goes to his team, and back to himself. The model keeps only the last word
// of anybody, so who was away is told once more where the marks of his team are.

#include "practice/match/Match.h"

#include "protocol/ClientEnums.h"

#include "varno_pb.pb.h"

namespace practice {

class Signals final : public Trackable {
public:
    explicit Signals(Match& match);

    // `place` is in fractions of the map's side, and below 0 takes his mark back. `detail` is the degrees of an alarm,
    // or the rid of an item.
    void Send(const Fighter& sender, ESignalBtnType type, Vec2 place, int32_t detail = 0);

private:
    void RepeatTo(Person& person);
    void Tell(Person& person, const pb::PlayerMarkDTO& mark);

    Match& match;
    OrderedMap<int32_t, pb::PlayerMarkDTO> marks; // by player
};

} // namespace practice
