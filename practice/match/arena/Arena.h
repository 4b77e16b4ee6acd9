#pragma once

// The terms of a titan match, and who is on which side. The files beside this one are its rules.
//
//     const float seconds = match.The<Arena>().config->RebornTime();

#include "practice/match/Match.h"

namespace practice {

class Arena final : public Trackable {
public:
    // By a FightMode. None for one that is no titan match.
    static Row<fbs::TitanGenericConfig> ConfigOf(int32_t mode);

    explicit Arena(Match& match);

    bool IsSolo() const;
    bool HasStrongholds() const;
    // All but those whom a substitute has replaced.
    std::vector<Fighter*> Pilots() const;
    // After somebody has come or gone.
    void ListTeams();
    // What has changed in the model, and last this field of it.
    void Tell(const void* last = nullptr) { match.news.Of(match.titanFight, {}, last); }
    // A field of it that is each one's own.
    template<class Field> void TellTo(Person& person, const Field& field) {
        match.news.To(person, match.titanFight, field);
    }

    const Row<fbs::TitanGenericConfig> config;
    TitanScenePM& scene;

private:
    Match& match;
};

} // namespace practice
