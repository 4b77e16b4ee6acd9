#pragma once

// The device seen from the game: who it is, how much of the picture it can draw, where its player finds help.

#include "core/Engine.h"
#include "core/settings/SettingTypes.h"
#include "engine/math/Math.h"

#include <string>

namespace varno::SystemUtility {

// The same at every start. It is all that a guest logs in with.
const std::string& GetUniqueID();
const std::string& GetDeviceModel();

std::string GetServerListUrl();
std::string GetNoticeUrl();
std::string officalSite();
std::string mailAddress();
std::string privacyAddress();
std::string googleMarket();

// What the player has chosen; if that is none, what the device should be able to do, which is then the choice.
EQuality AutoCheckQuality();
void SetResolution(EQuality quality);
// Fills the display with a picture of at most this width.
void SetScreenResolution(int32_t maxWidth, int32_t frameRate);

// Somewhere around a point, on its level; close to it more often than far away.
Vec3 RandomCircle(Vec3 position, float radius);

void ClearPlayerPref();

} // namespace varno::SystemUtility
