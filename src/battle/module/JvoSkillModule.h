#pragma once

// The skills of an entity, of which the first is the one on the button.

#include "battle/module/JovBaseModule.h"
#include "battle/module/SkillBase.h"

#include <vector>

namespace varno {

class JvoSkillModule : public JovBaseModule {
public:
    static constexpr int32_t S_INVALID_SKILL = -1;

    void Init(JovAbstractPlayer& owner) override;

    void AddSkill(int32_t rid);
    int32_t GetSkillID() const { return m_skills.empty() ? S_INVALID_SKILL : m_skills.front().skillID; }
    // Null for one that it does not have.
    const SkillBase* getSkill(int32_t rid) const;
    void UseSkill(int32_t rid) const;

private:
    virtual void AddCarriedSkill();

    std::vector<SkillBase> m_skills;
};

class JovVehicleSkillModule final : public JvoSkillModule {
private:
    void AddCarriedSkill() override;
};

} // namespace varno
