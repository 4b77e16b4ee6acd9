#pragma once

// Requests that the player does not repeat when nothing comes of them: for what a video has earned him or a mail
// brings, and for what he has put on. One that finds no link, or is lost with it, leaves again over the next, unless
// the models then say that the server had heard it.
//
//     SendSurely(fb::VarnoChannel::E_GAIN_ADV_REWARD, {}, NumberIn<&ProxyModelHandler::AdvPM, &AdvPM::advDailyCount>);

#include "proxymodel/ProxyModelManager.h"

#include "varno_channels_generated.h"

#include <functional>
#include <string>

namespace varno {

// Reads a number in the models that the server changes when it has done what is asked.
using SureAnswer = std::function<int32_t()>;

void SendSurely(fb::VarnoChannel channel, const std::string& payload, const SureAnswer& answer);
// One of these was asked for, and is not done yet.
bool IsUnderWay(fb::VarnoChannel channel);

// 0 while there is no such model.
template<auto Model, auto Field> int32_t NumberIn() {
    const auto& model = (Models().*Model)();
    return model ? (*model).*Field : 0;
}

} // namespace varno
