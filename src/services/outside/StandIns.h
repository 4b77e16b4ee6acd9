#pragma once

// What the stand-ins of all services share.

#include "core/Engine.h"

#include <deque>
#include <string>

namespace varno::StandIns {

// The last few hundred things that they were asked, as "analytics: StartMatch". One list for all, since the order
// among them matters too. It holds keys and ids: never into the log with it.
std::deque<std::string>& Record();
void Note(std::string_view service, std::string_view call);

// A real service takes its time, also while the game stands still, and answers on the main thread.
void AnswerLater(const Callback<>& answer);

// The same at every start on this device, and another one for each service.
std::string AccountId(std::string_view service);

} // namespace varno::StandIns
