#pragma once

// Arranges a match around a person, for scripts and tests.
//
//     Stage stage(match);
//     Give(match, stage.person, {.rid = 13001});
//     Fighter& target = stage.Summon(Stage::Role::Dummy, 10);

#include "practice/match/rules/belongings/Loot.h"

namespace practice {

struct Vehicle;

class Stage {
public:
    enum class Role { Dummy, Bot, Marksman };

    // Around the first who came.
    explicit Stage(Match& match) : Stage(match, match.people.front()->fighter) {}
    Stage(Match& match, Fighter& person) : person(person), match(match) {}

    Fighter& person;

    // As high above the land as he stands, for he may be in a house.
    Vec3 Ahead(float metres) const;
    // A step ahead of him. Both answer the uid.
    int32_t Lay(Goods goods);
    int32_t LayParcel(const std::vector<Goods>& content);

    // An enemy with a rifle and without armour, on the land. The marksman looks aside, the others at him.
    Fighter& Summon(Role role, float metresAhead);
    // The first is 1.
    Fighter& Mate(int32_t number) const;
    void Bring(Fighter& mate, float metresAhead);
    // With the firearm in his hands, whatever the distance. Only a `finishing` one kills whom his team could still
    // help.
    void Strike(Fighter& attacker, Fighter& victim, bool finishing);
    // The living one who is farthest from him, and no team mate of that fighter.
    Fighter& EnemyOf(const Fighter& fighter) const;
    // One of that kind that nobody has driven, looking the way he does.
    Vehicle& Park(int32_t rid, float metresAhead);

    // In his slots, on his weapons and in his backpack.
    int32_t CountOwned(int32_t rid) const;
    static int32_t CountMounted(const WeaponPM& weapon, int32_t rid);

private:
    Fighter& SummonPilot(Role role, float metresAhead);

    Match& match;
};

} // namespace practice
