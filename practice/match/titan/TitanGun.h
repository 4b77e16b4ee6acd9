#pragma once

// A titan's firearm, on a titan or in the hands of a pilot. Its shots fly: the client reports each as it leaves, and
// later whom it has hit. That counts only for as many as were fired, and within their reach.

#include "core/Engine.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "engine/math/Math.h"
#include "practice/match/Blow.h"

#include <optional>
#include <vector>

namespace practice {

class Match;

struct TitanGun {
    // Empty for what is none.
    static TitanGun Of(int32_t rid);

    // None unless it is a thrower.
    varno::Row<varno::fbs::BulletThrower> Thrower() const;
    void NoteShot(float now, engine::Vec3 from);
    // Of the blow it takes the shooter, the cause, and the damage of one shot without a charge.
    void Strike(Match& match, Blow blow, const varno::fb::CMD_BULLET_HIT_Data& report);

    varno::Row<varno::fbs::TFxTitanFirearm> row;
    varno::Row<varno::fbs::TFxFirearmBulletBehavior> bullet;
    // Seconds of the match.
    std::optional<float> firedAt{};

private:
    bool MayStillHit(float now) const;
    std::vector<const varno::fb::SHOOT_HIT_TARGET_Data*> HitsPaidFor(const varno::fb::CMD_BULLET_HIT_Data& report);

    // Or gone astray: those of which no hit has been reported.
    int32_t shotsInTheAir = 0;
    engine::Vec3 firedFrom{};
};

} // namespace practice
