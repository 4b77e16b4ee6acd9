#include "app/ServerSteps.h"

#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "engine/play/Script.h"
#include "practice/GameServer.h"

namespace varno {

void AddServerSteps() {
    using engine::Script, engine::Words;
    Script::AddStep("cut the link", [](Words&) { Practice::Server().CutLinks(); });
    Script::AddStep("let the server stay away", [](Words&) { Practice::Server().SetAway(true); });
    Script::AddStep("let the server come back", [](Words&) { Practice::Server().SetAway(false); });
    Script::AddStep("let a day pass", [](Words&) { Rehearsal::Skip(24); });
    Script::AddStep("let hours pass", [](Words& words) { Rehearsal::Skip(words.Number()); });
}

} // namespace varno
