#pragma once

// In a titan match everybody has a titan of his own. He gathers energy by time and by kills, and with enough of it
// calls the titan down on himself.
//
//     match.Adopt<TitanCalls>(config); // before the client is shown the match

#include "practice/match/titan/Titans.h"

namespace practice {

class TitanCalls final : public Trackable {
public:
    TitanCalls(Match& match, Row<fbs::TitanGenericConfig> config);

    // For a substitute; those who begin the match have theirs. Nothing is told.
    Titan& Equip(Fighter& fighter);
    // He gathers none while he drives it.
    void GiveEnergy(Fighter& fighter, int32_t amount);
    void Summon(Fighter& fighter, Vec3 position, int32_t packedRotation);

private:
    Match& match;
    Titans& titans;
    Row<fbs::TitanGenericConfig> config;
};

} // namespace practice
