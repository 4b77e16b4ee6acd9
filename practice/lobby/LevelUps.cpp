/*
 * Runs the one level-up that an account can have at a time, for a titan, a weapon or a piece of
 * equipment. BeginLevelUp takes the price and fills the slot in levelUpStation; videos, items or
 * gold then shorten the wait, and FinishLevelUp raises the level and empties the slot. The time
 * that counts is account.levelUpEnd, in ticks. The seconds in the slot are derived from it by
 * CountLevelUpDown, which has to run before they are read or sent.
 */
#include "practice/lobby/LevelUps.h"

#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Refuse.h"
#include "practice/lobby/Money.h"

#include "data/StaticDataManager.h"
#include "engine/base/Numbers.h"
#include "engine/time/Time.h"
#include "practice/lobby/Tasks.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

struct Risable {
    // Points into the record that the pilot's map holds, so raising it changes the model. It is
    // null when the uid belongs to none of his things.
    int32_t* level = nullptr;
    // Empty at the last level.
    Row<fbs::TFxLevelUpConsume> price;
};

template<class Table> Risable RisableBy(Row<Table> row, int32_t& level) {
    const auto& levels = Each(row->LevelAttribute());
    // Levels count from 1, and the row at level - 1 holds the price of leaving that level. With 10
    // rows, level 9 reads index 8 and level 10 has no price.
    if (level < 1 || level >= static_cast<int32_t>(levels.size())) return {&level, {}};
    return {&level, levels.Get(static_cast<uint32_t>(level - 1))->Consume()};
}

Risable FindRisable(Account& account, int32_t uid) {
    const StaticDataManager& data = StaticDataManager::instance();
    const auto weapon = [&data](auto& record) {
        const Row forTitans = data.TryGetTFTitanFirearm(record.rid);
        return forTitans ? RisableBy(forTitans, record.level)
                         : RisableBy(data.TryGetTFPilotFirearm(record.rid), record.level);
    };
    auto& pilot = account.pilot;
    if (const auto titan = pilot->titans.Get(uid)) return RisableBy(data.TryGetTFTitan(titan->rid), titan->level);
    if (const auto vest = pilot->equipments.Get(uid)) return RisableBy(data.TryGetTFEquiped(vest->rid), vest->level);
    if (const auto record = pilot->titanFirearms.Get(uid)) return weapon(*record);
    if (const auto record = pilot->pilotFirearms.Get(uid)) return weapon(*record);
    return {};
}

// A target uid of 0 in the slot means that no level-up is running.
const pb::CurrentLevelUpSlotDTO& RunningLevelUp(Account& account) { return *account.levelUpStation->currentLevelUp; }

pb::ExchangeRateDTO RatesOf(Account& account) {
    pb::ExchangeRateDTO rates;
    if (!ParseMessage(*account.player->exchangeRate, rates)) rates.Clear();
    return rates;
}

// The limits of the tiers are minutes from the start, and cost is the gold for a tier that is used
// up. Take a tier up to 60 minutes with cost 30, then an open one (-1) at 0.25 a minute: 90
// minutes pass the first, leaving gold 30 and rest 30, and the second gives ceil(30 + 7.5) = 38.
// Time beyond a last tier with a limit adds nothing.
int32_t GoldForTime(Account& account, int32_t seconds) {
    const float minutes = static_cast<float>(seconds) / 60;
    const pb::ExchangeRateDTO rates = RatesOf(account);
    float gold = 0, rest = minutes;
    for (const auto& tier : rates.timerates()) {
        if (tier.maxtime() == -1 || minutes <= tier.maxtime()) return ToInteger(std::ceil(gold + rest * tier.price()));
        gold += tier.cost();
        rest = minutes - tier.maxtime();
    }
    return ToInteger(gold);
}

void FinishLevelUp(Account& account) {
    // Copied before the slot is emptied below, which would wipe it.
    const int32_t uid = RunningLevelUp(account).leveluptragetuid();
    if (int32_t* level = FindRisable(account, uid).level) ++*level;
    ReachLevels(account);
    Count(account, pb::DAILYTASK_ANY_LEVLEUP, 1);
    account.player.Tell();
    account.pilot.Tell();
    account.levelUpStation->currentLevelUp = pb::CurrentLevelUpSlotDTO();
    account.levelUpStation.Tell();
}

void ShortenLevelUp(Account& account, int64_t seconds) {
    // The end is moved, not the seconds, since CountLevelUpDown would overwrite those.
    account.levelUpEnd -= seconds * Time::TicksPerSecond;
    CountLevelUpDown(account);
    if (RunningLevelUp(account).remaintimesecond() == 0) return FinishLevelUp(account);
    account.levelUpStation.Tell();
    account.pilot.Tell();
}

// Gold pays for the time, and for the silver that he lacks.
bool ChargeAtOnce(Account& account, const fbs::TFxLevelUpConsume& price) {
    const int32_t silver = std::min(price.Cash2(), account.player->cash2);
    // A rate of 0, as in cleared rates, would divide by zero below.
    const int32_t rate = std::max(1, RatesOf(account).cash1exchangetocash2rate());
    // The lacking silver is rounded up to whole gold: a price of 1000 with 350 held and a rate of
    // 100 gives (650 + 99) / 100 = 7, plus the gold for the time.
    const int32_t gold = (price.Cash2() - silver + rate - 1) / rate + GoldForTime(account, price.Time());
    const Row config = StaticDataManager::instance().GetGameConfig();
    // Silver was capped at what he holds, so gold is the part that may fall short. It goes first,
    // and no silver is taken when it fails.
    return Charge(account, config->Cash1RId(), gold) && Charge(account, config->Cash2RId(), silver);
}

void BeginLevelUp(Account& account, const pb::LevelUpStartParam& param) {
    if (RunningLevelUp(account).leveluptragetuid()) return Refuse(account, &fbs::ErrorMapping::UpgradeConduct);
    const Row price = FindRisable(account, param.stationuid()).price;
    // Either the uid is not his or the thing is at its last level.
    if (!price) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    const int32_t silverRid = StaticDataManager::instance().GetGameConfig()->Cash2RId();
    if (param.usecash() ? !ChargeAtOnce(account, *price) : !Charge(account, silverRid, price->Cash2())) return;
    account.player.Tell();

    pb::CurrentLevelUpSlotDTO slot;
    slot.set_leveluptype(param.stationtype());
    slot.set_leveluptragetuid(param.stationuid());
    slot.set_remaintimesecond(param.usecash() ? 0 : price->Time());
    account.levelUpEnd = Time::UtcTicks() + slot.remaintimesecond() * Time::TicksPerSecond;
    // Stored before finishing, because FinishLevelUp reads its target from the slot.
    account.levelUpStation->currentLevelUp = slot;
    account.levelUpStation.Tell();
    if (slot.remaintimesecond() <= 0) FinishLevelUp(account);
}

void FailLevelUp(Account& account, int32_t errorCode, int32_t gold = 0) {
    pb::LevelUpFailTriggerDTO failure;
    failure.set_errorcode(errorCode);
    failure.set_cash1(gold);
    *failure.mutable_levelupdata() = RunningLevelUp(account);
    account.levelUpStation.Tell(&LevelUpStationPM::failTrigger, true, failure);
}

void EndLevelUp(Account& account, const pb::CompleteLevelUpParam& param) {
    if (!RunningLevelUp(account).leveluptragetuid()) return FailLevelUp(account, 0);
    CountLevelUpDown(account);
    const int32_t left = RunningLevelUp(account).remaintimesecond();
    const int32_t gold = GoldForTime(account, left);
    const Row config = StaticDataManager::instance().GetGameConfig();
    const Row codes = config->ErrorMapping();
    // When no time is left the gold is 0 as well, so a wait that has run out passes both tests and
    // costs nothing.
    if (left > 0 && !param.usecash()) return FailLevelUp(account, codes->LevelUpTimeNotEnough());
    if (account.player->cash1 < gold) return FailLevelUp(account, codes->LackGoldRecharge(), gold);
    Charge(account, config->Cash1RId(), gold);
    FinishLevelUp(account);
}

void ShortenForVideo(Account& account) {
    const Row config = StaticDataManager::instance().getTFxTitanConfig();
    if (account.pilot->advLevelUpCount >= config->PilotFirearmLevelUpAdvCount()) {
        return Refuse(account, &fbs::ErrorMapping::AdvertisementTimesFull);
    }
    CountVideo(account);
    account.player.Tell();
    // It may have ended while he watched.
    if (!RunningLevelUp(account).leveluptragetuid()) return;
    ++account.pilot->advLevelUpCount;
    ShortenLevelUp(account, config->PilotFirearmLevelUpAdvMinusTime());
}

void ShortenWithItems(Account& account, const pb::ItemAccLevelUpParam& param) {
    const pb::CurrentLevelUpSlotDTO& slot = RunningLevelUp(account);
    if (!slot.leveluptragetuid() || param.itemrids_size() != param.itemcounts_size()) {
        return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    }
    // Works on a copy, so a refusal halfway leaves his items as they were. A rid named twice is
    // drawn from the same copy: with 3 held, asking for 2 and 2 fails at the second, which finds
    // 1.
    IntMap left = account.pilot->accItems;
    int64_t seconds = 0;
    for (int32_t i = 0; i < param.itemrids_size(); ++i) {
        int32_t* held = left.Find(param.itemrids(i));
        const int32_t count = param.itemcounts(i);
        if (!held || count < 1 || count > *held) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
        const Row item = StaticDataManager::instance().GetTFAccItem(param.itemrids(i));
        // Type 0 suits every kind of level-up; other types must match the one that is running.
        if (item->AccelerateType() != 0 && item->AccelerateType() != slot.leveluptype()) {
            return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
        }
        *held -= count;
        seconds += int64_t{count} * item->AccTimeSecond();
    }
    account.pilot->accItems = left;
    ShortenLevelUp(account, seconds);
}

} // namespace

void CountLevelUpDown(Account& account) {
    pb::CurrentLevelUpSlotDTO slot = RunningLevelUp(account);
    if (!slot.leveluptragetuid()) return;
    const int64_t ticks = std::max<int64_t>(0, account.levelUpEnd - Time::UtcTicks());
    // Rounds up, so 2.1 seconds show as 3, and 0 appears only once the end is reached.
    // ShortenLevelUp and EndLevelUp rely on that to tell whether it is over.
    slot.set_remaintimesecond(static_cast<int32_t>((ticks + Time::TicksPerSecond - 1) / Time::TicksPerSecond));
    account.levelUpStation->currentLevelUp = slot;
}

void LearnLevelUps(GameServer& server) {
    using enum fb::VarnoChannel;
    OnRequest<pb::LevelUpStartParam>(server, TF_LEVELUP_START, BeginLevelUp);
    OnRequest<pb::CompleteLevelUpParam>(server, TF_LEVELUP_COMPLETE, EndLevelUp);
    OnRequest<pb::ItemAccLevelUpParam>(server, TF_ITEM_ACC_LEVELUP, ShortenWithItems);
    server.On(TF_ADV_LEVELUP,
              [&server](Client& client, const std::string&) { ShortenForVideo(server.AccountOf(client)); });
}

} // namespace practice
