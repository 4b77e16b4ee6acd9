/*
 * Packs what the caller passes into a protobuf message and hands it to SendRequest under the
 * channel that belongs to it. Requests without parameters send the channel alone. Nothing is
 * returned or remembered here, so a caller learns the outcome elsewhere.
 */
#include "net/session/requests/AccountRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void LobbyLogin() { SendRequest(fb::VarnoChannel::E_LOBBY_LOGIN); }

void SendDeviceData(float cpuMHz, float memoryMB, pb::NetworkType network, const std::string& graphicsDevice) {
    pb::DeviceDataParam param;
    param.set_cpu(cpuMHz);
    param.set_men(memoryMB);
    param.set_networktype(network);
    param.set_phone(graphicsDevice);
    SendRequest(fb::VarnoChannel::E_DEVICE_DATA, param);
}

void CreateCharacter(const std::string& nickname, ECharactorSex sex, int32_t nationRid,
                     const std::string& deviceModel) {
    pb::CreateCharacterParam param;
    param.set_nickname(nickname);
    // Two values on the wire: whatever is not Female goes out as BOY.
    param.set_gender(sex == ECharactorSex::Female ? pb::GIRL : pb::BOY);
    param.set_nation(nationRid);
    param.set_phone(deviceModel);
    SendRequest(fb::VarnoChannel::E_CREATE_CHARACTER, param);
}

void ChangeNation(int32_t nationRid) {
    pb::ChangeNationParam param;
    param.set_nation(nationRid);
    SendRequest(fb::VarnoChannel::E_CHANGE_NATION, param);
}

void ConfirmGDRP() { SendRequest(fb::VarnoChannel::E_CONFIRM_GDRP); }

void RejectGDRP() { SendRequest(fb::VarnoChannel::E_REJECT_GDRP); }

void SendBindSDK(const std::string& uuid, const std::string& sdkId, E_SDK_TYPE type, E_BIND_OP op) {
    pb::SDKBindDTO param;
    // Type and operation travel as the numbers of their enums, so renumbering either enum changes
    // what the server reads.
    param.set_type(static_cast<int32_t>(type));
    param.set_uuid(uuid);
    param.set_sdkid(sdkId);
    param.set_bindop(static_cast<int32_t>(op));
    SendRequest(fb::VarnoChannel::E_SDK_BIND, param);
}

// Shares the message and channel of binding; E_REWARD alone tells the server what is wanted, so
// ids and type stay blank.
void FetchSDKReward() { SendBindSDK("", "", E_SDK_TYPE::E_NONE, E_BIND_OP::E_REWARD); }

} // namespace varno
