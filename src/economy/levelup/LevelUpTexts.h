/*
 * Ids of level-up texts; TFBaseUpgradeInfo uses speed, hitPoints, shield and shieldRecovery to
 * label a titan's bars, so they must match the text data.
 */
#pragma once

#include <cstdint>

namespace varno::LevelUpTexts {

constexpr int32_t titanRises = 19546;
constexpr int32_t titanWeaponRises = 19547;
constexpr int32_t pilotWeaponRises = 19548;
constexpr int32_t armourRises = 19549;
constexpr int32_t doneAndNext = 30059;
constexpr int32_t speed = 926028;
constexpr int32_t hitPoints = 930001;
constexpr int32_t shield = 930002;
constexpr int32_t shieldRecovery = 930003;

} // namespace varno::LevelUpTexts
