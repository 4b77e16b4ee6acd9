#include "practice/match/Match.h"
#include "practice/match/Rules.h"

#include "engine/base/Faults.h"

#include "proxy_model.pb.h"

#include <fmt/ranges.h>

namespace practice {

// The facts of scripts read the server's own records, and would never miss what the players' clients have not heard.
void RuleForgottenNews(Match& match) {
    match.secondPassed.Add(&match, [&match] {
        common_pb::PMUpdatesDTO untold;
        match.fight.Gather(untold, {});
        for (const common_pb::PMUpdatePackDTO& pack : untold.updates()) {
            for (const auto& change : pack.updates()) {
                engine::Faults::Report("a rule has changed the field {} of the match at [{}] without any news",
                                       change.fieldindex(), fmt::join(change.curs(), ", "));
            }
        }
    });
}

} // namespace practice
