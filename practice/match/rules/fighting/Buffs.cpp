/*
 * Turns each part of a buff's row into an entry of its own in `running`, which is what the server
 * reckons with; the attached records are there for the clients. `Advance` heals and ends the
 * entries tick by tick, while `SumOf` and `FactorOf` read the effect afresh whenever a rule asks.
 */
#include "practice/match/rules/fighting/Buffs.h"

#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/titan/Titans.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

Buffs::Buffs(Match& match) : match(match) {
    match.ticked.Add(this, &Buffs::Advance);
    match.showing.Add(this, &Buffs::Show);
}

void Buffs::Add(Fighter& fighter, int32_t rid, bool forGood) {
    const Row buff = StaticDataManager::instance().GetBuffWrapInfo(rid);
    const auto seconds = [](int32_t milliseconds) { return static_cast<float>(milliseconds) / 1000; };
    Titan* titan = fighter.IsSeated() ? match.The<Titans>().DrivenBy(fighter) : nullptr;
    for (const fbs::BuffWrapData* part : Each(buff->WrapData())) {
        const Row context = part->Context();
        const auto record =
            MakeShared<BuffEffectPM>(match.NewUid(), rid, part->ParamType(), context->Parameter(), buff->Duration());
        // The same buff given twice makes separate entries that both count. The first heal waits
        // for the delay and later ones for the interval, and a row without a count still allows
        // one.
        running.Add(record->uid,
                    Running{&fighter, record, context->DataValue(), forGood, seconds(buff->Duration()),
                            std::max(buff->Times(), 1), seconds(buff->Interval()), seconds(buff->DelayApply()), titan});
        // Clients count down what they are told of.
        if (forGood) continue;
        (titan ? titan->record->attachedBuffEffects : fighter.record->attachedBuffEffects).Add(record->uid, record);
    }
    if (titan) match.The<Titans>().Tell(*titan);
    match.news.OfPlayer(fighter.Uid());
    UpdateGait(match, fighter);
}

float Buffs::SumOf(const Fighter& fighter, Kind kind) const {
    float sum = 0;
    for (const auto& [uid, buff] : running) {
        if (buff.bearer == &fighter && buff.record->tag == kind) sum += buff.value;
    }
    return sum;
}

float Buffs::FactorOf(const Fighter& fighter, Kind kind) const {
    // Starts from 1, so that having no buff changes nothing. Several multiply: two of 1.2 make
    // 1.44.
    float factor = 1;
    for (const auto& [uid, buff] : running) {
        if (buff.bearer == &fighter && buff.record->tag == kind) factor *= buff.value;
    }
    return factor;
}

void Buffs::Advance(float seconds) {
    for (auto& [uid, buff] : running) {
        Fighter& bearer = *buff.bearer;
        const bool heals = buff.record->tag == Healing || buff.record->tag == Recovery;
        if (heals && buff.timesLeft > 0 && (buff.secondsToNext -= seconds) <= 0) {
            --buff.timesLeft;
            // Adding to what is left keeps the beat when a tick overshoots: at -0.1 with an
            // interval of 1, the next heal comes in 0.9 seconds.
            buff.secondsToNext += buff.interval;
            Heal(match, bearer, ToInteger(buff.value));
        }
        // One that is for good skips the countdown altogether. The others end with their time or
        // at the first tick after their bearer's death.
        if (buff.isForGood || ((buff.secondsLeft -= seconds) > 0 && bearer.IsAlive())) continue;
        (buff.titan ? buff.titan->record->attachedBuffEffects : bearer.record->attachedBuffEffects).Remove(uid);
        if (buff.titan) match.The<Titans>().Tell(*buff.titan);
        running.Remove(uid);
        match.news.OfPlayer(bearer.Uid());
        UpdateGait(match, bearer);
    }
}

void Buffs::Show(Person&) {
    for (const auto& [uid, buff] : running) buff.record->remainTime = ToInteger(buff.secondsLeft * 1000);
}

} // namespace practice
