/*
 * Pays each connected player 25 every two seconds, for the first time two seconds after the call.
 * The callback sets the next one itself, so a second call from outside would double the pay.
 */
#include "practice/Account.h"
#include "practice/Lessons.h"

#include "core/time/Scheduler.h"

namespace practice {

void LearnPocketMoney(GameServer& server) {
    Scheduler::Schedule(2, {&server, [&server] {
                                for (const auto& client : server.Clients()) {
                                    auto& player = server.AccountOf(*client).player;
                                    player->cash2 += 25;
                                    player.Tell();
                                }
                                LearnPocketMoney(server);
                            }});
}

} // namespace practice
