/*
 * Copies gender, name and nation from a portrait; SetNation changes number and flag together, so
 * that they cannot disagree.
 */
#include "lobby/team/PlayerBase.h"

#include "data/UISpriteUtility.h"

#include "varno_pb.pb.h"

namespace varno {

void PlayerBase::SetPortrait(const pb::PlayerPortraitDTO& portrait) {
    gender = portrait.gender();
    name = portrait.nickname();
    SetNation(portrait.nation());
}

void PlayerBase::SetNation(int32_t to) {
    nation = to;
    country = UISpriteUtility::GetNationSprite(nation);
}

} // namespace varno
