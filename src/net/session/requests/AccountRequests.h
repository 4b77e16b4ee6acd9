#pragma once

// Who the player is: the character, consent, and the device.

#include "protocol/ClientEnums.h"
#include "protocol/Messages.h"

#include <cstdint>
#include <string>

namespace varno {

// On a link that is open already. The answer is all of the player's models, whole.
void LobbyLogin();
void SendDeviceData(float cpuMHz, float memoryMB, pb::NetworkType network, const std::string& graphicsDevice);

void CreateCharacter(const std::string& nickname, ECharactorSex sex, int32_t nationRid, const std::string& deviceModel);
void ChangeNation(int32_t nationRid);

// Accepts the privacy terms, and takes that back.
void ConfirmGDRP();
void RejectGDRP();

// Binds an outside account, lets it go, or switches to its character. The answer shows itself (LobbyReplies.h).
void SendBindSDK(const std::string& uuid, const std::string& sdkId, E_SDK_TYPE type, E_BIND_OP op);
void FetchSDKReward();

} // namespace varno
