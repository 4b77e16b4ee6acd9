#pragma once

#include "proxymodel/ProxyModelUpdateEvent.h"

namespace varno {

// Where an error of the table is shown. One of any other type is not.
enum class EErrorType { BattleWrong = 0, MessageBox = 2, Count };

// Tells the player in a message box what the lobby has refused, and why.
class MessageListener final : public Trackable {
public:
    void Init();
    void UnInit();

private:
    void OnMsgUpdate(const ProxyModelUpdateEvent& event);
};

} // namespace varno
