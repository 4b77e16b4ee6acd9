#pragma once

#include "core/events/Subscriptions.h"

namespace varno {

// Where an error of the table is shown. One of any other type is not.
enum class EErrorType { BattleWrong = 0, MessageBox = 2, Count };

// Tells the player in a message box what the lobby has refused, and why. Then he waits for it no longer, nor for what
// he has asked over a link that is lost.
class MessageListener final : public Trackable {
public:
    void Init();
    void UnInit() { subscriptions.Clear(); }

private:
    void OnMsgUpdate();

    Subscriptions subscriptions;
};

} // namespace varno
