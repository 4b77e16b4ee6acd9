/*
 * Answers the lobby's questions from the player's model: the stage he is in, his agent's gender,
 * and what silver and waiting cost in gold. The prices rest on one exchange rate message, parsed
 * again when its bytes change. Gold is rounded up throughout, so a fraction costs a whole piece.
 */
#include "game/JovUtility.h"

#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "game/GameHooks.h"
#include "protocol/ParseMessage.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <fmt/core.h>

#include <cmath>

namespace varno::JovUtility {

EGameStage PlayerGameStatus2GameStage() {
    using enum EGameStage;
    // By the PlayerGameStatus: INIT, LOBBY, MATCH, LOADING, FIGHT.
    constexpr std::array stages{E_GAME_STAGE_LOBBY, E_GAME_STAGE_LOBBY, E_GAME_STAGE_MATCH, E_GAME_STAGE_LOADING,
                                E_GAME_STAGE_BATTLE};
    const int32_t status = Models().PlayerPM()->status;
    // The status is the index into the table, so the order of the stages matters. A number outside
    // of it gives the unknown stage.
    return status >= 0 && status < std::ssize(stages) ? stages[status] : E_GAME_STAGE_UNKNOWN;
}

bool IsPlayerInFight() {
    const EGameStage stage = PlayerGameStatus2GameStage();
    return stage == EGameStage::E_GAME_STAGE_LOADING || stage == EGameStage::E_GAME_STAGE_BATTLE;
}

bool CheckAndWarnMatching() {
    constexpr int32_t noticeText = 19059, notNowText = 18030;
    const EGameStage stage = PlayerGameStatus2GameStage();
    const bool busy = stage == EGameStage::E_GAME_STAGE_MATCH || stage == EGameStage::E_GAME_STAGE_BATTLE;
    // The hook answers true until someone fills it, so without a lobby the stage alone decides.
    if (!busy && Hooks<GameHooks>().IsSoloTeam()) return false;
    MessageBox::Show(noticeText, notNowText, EMsgBtnType::Confirm, {});
    return true;
}

bool LocalPlayerGender() {
    const Row<fbs::Agent> agent = StaticDataManager::instance().getAgent(Models().PlayerPM()->equipAgent);
    // An agent without a row counts as male.
    return !agent || agent->Gender() == pb::BOY;
}

bool PlayerGenderFromRid(int32_t rid) {
    constexpr int32_t maleFigure = 1711000;
    return rid == maleFigure;
}

const pb::ExchangeRateDTO& GetExchangeRateDTO() {
    static pb::ExchangeRateDTO mExchangeRateDto;
    static std::string readFrom;
    const std::string& bytes = *Models().PlayerPM()->exchangeRate;
    // The bytes are noted before parsing, so a garbled message is not tried again at each call.
    if (bytes != readFrom) {
        readFrom = bytes;
        // A garbled one is left empty, and offers nothing.
        static_cast<void>(ParseMessage(bytes, mExchangeRateDto));
    }
    return mExchangeRateDto;
}

int32_t Silver2Gold(int32_t silver) {
    // At least 1, or a missing rate would divide by zero. At a rate of 10, 101 silver cost 11
    // gold.
    const int32_t rate = std::max(1, GetExchangeRateDTO().cash1exchangetocash2rate());
    return ToInteger(std::ceil(static_cast<float>(silver) / static_cast<float>(rate)));
}

int32_t UpgradeSilverExchangeToGold(int32_t silver) {
    const int32_t lacking = silver - Models().PlayerPM()->cash2;
    return lacking < 1 ? 0 : Silver2Gold(lacking);
}

// Finished tiers add their fixed cost, and the tier in which the time ends charges its price for
// each minute past the one before. With a first tier up to 10 minutes at cost 5, and a second at
// price 2, 30 minutes come to 5 + 20 * 2 = 45. The tiers have to be sorted by maxtime.
std::optional<int32_t> UpgradeTimeExchangeToGold(float minute) {
    const auto& tiers = GetExchangeRateDTO().timerates();
    int32_t sum = 0;
    float rest = minute;
    for (int32_t i = 0; i < tiers.size(); ++i) {
        const auto end = static_cast<float>(tiers[i].maxtime());
        // The last tier has no end, whatever its maxtime, so the loop runs out only when there are
        // no tiers.
        const bool open = tiers[i].maxtime() == -1 || i + 1 == tiers.size();
        if (open || minute <= end) return ToInteger(std::ceil(static_cast<float>(sum) + rest * tiers[i].price()));
        sum += tiers[i].cost();
        rest = minute - end;
    }
    return {};
}

std::optional<int32_t> UpgradeCoinExchangeToAll(int32_t silver, int32_t second) {
    const std::optional<int32_t> forTime = UpgradeTimeExchangeToGold(static_cast<float>(second) / 60);
    if (!forTime) return {};
    // Both parts are already rounded up, each by itself.
    return UpgradeSilverExchangeToGold(silver) + *forTime;
}

std::string TimeFormat(int32_t isec) {
    // Hours don't turn into days: 90000 gives "25h0m0s".
    if (isec >= 3600) return fmt::format("{}h{}m{}s", isec / 3600, isec % 3600 / 60, isec % 60);
    if (isec >= 60) return fmt::format("{}m{}s", isec / 60, isec % 60);
    return fmt::format("{}s", isec % 60);
}

float GetLeftSeconds(int32_t time) {
    // Subtracted before it becomes a float, which can't tell single seconds apart in numbers as
    // large as those since 1970.
    return std::chrono::duration<float>(std::chrono::seconds(time) - TimeSpan(Time::UtcTicks())).count();
}

} // namespace varno::JovUtility
