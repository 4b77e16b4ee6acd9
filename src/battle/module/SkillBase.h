#pragma once

// A skill that a pilot or a titan has brought along. What it does is the server's affair, and so is its cool-down.

#include "data/Row.h"
#include "data/Tables.h"

namespace varno {

class JovAbstractPlayer;

class SkillBase final {
public:
    void Init(const JovAbstractPlayer& owner, int32_t rid);
    // Asks the server, whether it is ready or not.
    void UseSkill(JovAbstractPlayer& entity) const;

    Row<fbs::Skill> Data() const { return skillData; }

    int32_t skillID = 0;
    float skillCD = 0; // seconds

private:
    Row<fbs::Skill> skillData;
};

} // namespace varno
