#pragma once

// The task chips on the active page of a person's titan. Each counts something that he does or suffers, and every
// time that its mark is reached it makes his titan stronger, up to so many times.

#include "practice/match/Match.h"

namespace practice {

struct Titan;

class ChipTasks final : public Trackable {
public:
    ChipTasks(Match& match, Person* person);

private:
    // As the chips' rows number them.
    enum Condition {
        KillPlayer = 1,
        KillTitan,
        KillEnemy,
        PlayerDead,
        TitanDead,
        SelfDead,
        Movement,
        GotDamage,
        DoDamage
    };

    struct Task {
        Shared<TaskChipInvokePM> record;
        Row<fbs::TFxTitanChip> chip;
        Row<fbs::TFxTitanChipTaskPlus> level;
    };

    void Install(const PilotTitanChipPM& owned);
    void OnLoss(const Fighter& loser, const Blow& blow, bool ofTitan);
    void PassSecond();
    void Count(Condition condition, int32_t amount);
    void Grant(Row<fbs::TFxTitanChipTask> plus);

    Match& match;
    const Fighter& pilot;
    Titan& titan;
    std::vector<Task> tasks;
    // A second ago.
    Vec3 place{0};
    int32_t damageDealt = 0, strength = 0;
};

} // namespace practice
