#pragma once

// Requests for what the player has earned already, by watching a video. One that finds no link, or is lost with it,
// leaves again over the next, unless the models then say that the server had heard it.
//
//     SendEarned(fb::VarnoChannel::E_GAIN_ADV_REWARD, {}, NumberIn<&ProxyModelHandler::AdvPM, &AdvPM::advDailyCount>);

#include "proxymodel/ProxyModelManager.h"

#include "varno_channels_generated.h"

#include <string>

namespace varno {

// `answer` reads a number in the models that the server changes when it has given the reward.
void SendEarned(fb::VarnoChannel channel, const std::string& payload, int32_t (*answer)());

// 0 while there is no such model.
template<auto Model, auto Field> int32_t NumberIn() {
    const auto& model = (Models().*Model)();
    return model ? (*model).*Field : 0;
}

} // namespace varno
