#pragma once

// Where pilots begin, and how they come back some seconds after each death: whole, armed, and for a moment safe.

#include "practice/match/Match.h"

namespace practice {

class Rebirths final : public Trackable {
public:
    explicit Rebirths(Match& match);

    // On his team's side, or with no team anywhere; as far as may be from those who are there already.
    void Place(Fighter& pilot);

private:
    void OnDeath(Fighter& dead, const Blow& blow);
    void ReportKiller(Person& victim, const Blow& blow);
    void Raise(Fighter& pilot);
    void Advance(float seconds);

    Match& match;
    // By uid.
    OrderedMap<int32_t, Timer> waiting;
    // Who killed them last.
    OrderedMap<int32_t, Whole<pb::TitanKillDetailReportDTO>> reports;
};

} // namespace practice
