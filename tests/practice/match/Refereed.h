/*
 * Builds a small match on sample data and lets a test act as its one person. Known rows replace
 * the static tables first; then the account, roster and ground are made, the rules are attached
 * and loading is ended. Commands travel as serialized bytes through TakeCommand, while helpers
 * such as Stage and Give change the server's state directly. Match time is moved by hand with
 * Pass, so a test decides what happens before and after each wait. Test suites derive from the
 * fixture, or rename it, and may choose another fight mode.
 */
#pragma once

// A match on the server alone, whose person is on the ground. The test speaks for his client.

#include "practice/match/Commands.h"
#include "practice/match/Roster.h"
#include "practice/match/Rules.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "protocol/Quantisers.h"
#include "support/SampleData.h"

#include "varno_pb.pb.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

struct Refereed : testing::Test {
    using Type = varno::fb::CMDType;
    using Role = practice::Stage::Role;
    // The tables in the constructor spell these same numbers out in JSON, so a constant that
    // changes here must change there too.
    static constexpr int32_t rifle = 13001, shotgun = 13003, shells = 11001, rounds = 11004, helmet = 12001;
    static constexpr int32_t vest = 12011, sight = 14003, longMagazine = 14006, bandage = 15001, drink = 15003;
    static constexpr int32_t frag = 19001, flash = 19002;

    explicit Refereed(varno::pb::FightMode mode = varno::pb::SOLO) {
        auto& content = sample.content;
        // The rifle takes both the sight and the long magazine, the shotgun takes no accessory, so
        // a test has one gun of each kind.
        content.Change("Firearms", R"([
            {"rid": 13001, "damage": 20, "ammoPerMag": 30, "duration": 2, "bulletType": 14, "bulletCount": 1,
             "accessories": [14003, 14006],
             "damageDecay": {"minDecayDistance": 50, "maxDecayDistance": 150, "maxDecayRatio": 0.5}},
            {"rid": 13003, "damage": 10, "ammoPerMag": 5, "duration": 0.7, "bulletType": 11, "bulletCount": 3,
             "reloadMethod": 1, "accessories": []}])"_json);
        content.Change("Bullet", R"([{"rid": 11004, "weight": 0.5}])"_json);
        content.Change("Equipment", R"([{"rid": 12001, "armor": 25}, {"rid": 12011, "armor": 50}])"_json);
        content.Change("FirearmsAccessories", R"([{"rid": 14006, "ammoPerMag": 0.5}])"_json);
        content.Change("Supply", R"([{"rid": 15001, "useTime": 3, "useHpLimit": 0.75, "hpPlus": 15},
                                     {"rid": 15003, "useTime": 1, "useHpLimit": 1, "energyPlus": 60},
                                     {"rid": 15007, "titanEnergyPlus": 100}])"_json);
        // The second grenade does no damage and has an effect time instead, which keeps the two
        // outcomes apart.
        content.Change("Grenade", R"([{"rid": 19001, "lifeTime": 4, "damage": 80, "innerDamageRadius": 2,
                                       "explodeRadius": 6, "maxDecayRatio": 1},
                                      {"rid": 19002, "lifeTime": 4, "damage": 0, "effectTime": 3}])"_json);
        // Skill 30001, which the account equips below, leads to the two buffs of the next table.
        // The first of them runs 3 times at intervals of 1000, which fills its duration of 3000.
        content.Change("Skill", R"([{"rid": 30001, "cd": 10000, "effects": [21001, 21002]}])"_json);
        content.Change("BuffWrapInfo", R"([
            {"rid": 21001, "wrapData": [{"paramType": 1, "context": {"dataValue": 10}}], "interval": 1000, "times": 3,
             "duration": 3000},
            {"rid": 21002, "wrapData": [{"paramType": 11, "context": {"dataValue": 1.5}}], "duration": 2000}])"_json);
        // The expected sums in the team tests come from here: 200 silver for the first rank, 50
        // for the second, 10 for a kill and a weekly limit of 1000. The rank table stops at 2 on
        // purpose of those tests, which also finish third.
        content.Change("FightConfig", R"({
            "firstAidWaitTime": 4, "rescueTolerntDist": 2, "gameKillReward": 10, "weekSilverLimit": 1000,
            "airDropPackageTitan": [{"rid": 1, "probability": 1, "dropItem": [{"rid": 15007, "count": 1}]}],
            "dying1TimeDamage": 1, "dying2TimeDamage": 10, "dying3TimeDamage": 50,
            "squadRankReward": [{"rank": 1, "cash": [{"cashType": 36002, "count": 200}], "exp": 30},
                                {"rank": 2, "cash": [{"cashType": 36002, "count": 50}], "exp": 10}]})"_json);
        content.Change("Mvp", R"([{"rid": 53001, "everySilver": 0.5, "maxSilverPlus": 0.1}])"_json);
        content.Change("TitanFightConfig", R"({
            "titanTeamConfig": {"activeScenes": [100002], "fightTime": 60, "fightScore": 3, "rebornTime": 5,
                "rebornGodTime": 3, "killManScore": 1, "titanScoreDuration": 5, "titanHumanBornFirearms": [76001, 76003],
                "supplementStartTime": 20, "titanDefeatReward": {"cash": [{"cashType": 36002, "count": 30}]},
                "titanWinReward": {"cash": [{"cashType": 36002, "count": 100}]},
                "titanWinRankReward": [{"rank": 1, "cash": [{"cashType": 36002, "count": 20}]}]},
            "titanStrongholdConfig": {"activeScenes": [100002], "fightTime": 600, "fightScore": 100, "occupyTime": 4,
                "pointIntegral": 2, "strongholdIntegral": 5}})"_json);
        // Damage, magazine and reload time; health twice, and speed.
        content.Change("TFxTitanChip", R"([
            {"rid": 73001, "levelAttributePlus": [
                {"level": 1, "minExp": 0},
                {"level": 2, "minExp": 30, "attributePlus": {"effect": [
                    {"attributeEnum": 12, "value": {"valueMode": 1, "value": 10}},
                    {"attributeEnum": 15, "value": {"value": 2}},
                    {"attributeEnum": 14, "value": {"valueMode": 1, "value": -25}}]}},
                {"level": 3, "minExp": 9000}]},
            {"rid": 73003, "levelAttributePlus": [{"level": 1, "minExp": 0, "attributePlus": {"effect": [
                {"attributeEnum": 1, "value": {"value": 7}},
                {"attributeEnum": 1, "value": {"valueMode": 1, "value": 10}},
                {"attributeEnum": 5, "value": {"valueMode": 1, "value": 20}}]}}]}])"_json);
        // New rows belong above this call; the account, roster and ground below are made after it.
        sample.Use();

        account = practice::SampleAccount(1);
        account->player->equipSkill = 30001;
        account->player->equipPassiveSkill = 30101;
        // Without a hat the pay is the plain sum of the tables. The test that wants the bonus sets
        // a hat level itself.
        account->player->advSupplyRId = account->player->hatLevel = 0;
        // Modes below TITAN_TEAM get 12 fighters, which makes three squads in TEAM_4; the others
        // get 8.
        practice::Roster roster({{account.get()}}, mode, mode < varno::pb::TITAN_TEAM ? 12 : 8, 1);
        practice::Ground ground = practice::Ground::Read(roster.scene.mapUrl).value();
        match = std::make_unique<practice::Match>(std::move(roster), std::move(ground));
        (match->IsInArena() ? practice::RuleTitanMatch : practice::RuleBattleRoyale)(*match, {.items = 0});
        match->EndLoading(*match->people.front());
        // An arena match ends its setup here, so neither the status nor the position below is set
        // for it.
        if (match->IsInArena()) return;
        Person().record->gameStatus = 1;
        // The height is asked of the ground, so he stands on it. Other tests count on this spot:
        // the titan of BesideATitan is dropped at z 1563, three units away.
        Person().Put({1500, match->ground.HeightAt(1500, 1560), 1560}, 0);
    }

    practice::Fighter& Person() { return match->people.front()->fighter; }
    // Each call makes a temporary Stage, while tests keep the fighters it returns, so those must
    // belong to the match.
    practice::Stage Stage() { return practice::Stage(*match); }
    // The slot must exist, because the result of Get is dereferenced at once.
    varno::WeaponPM& Slot(int32_t slot) { return *Person().record->weaponSlot.Get(slot); }
    // The namespace must be written out, since the plain name would find this method first.
    void Give(int32_t rid, int32_t count = 1) { practice::Give(*match, Person(), {rid, count}); }
    int32_t Packed(int32_t rid) { return CountInBackpack(Person(), rid); }
    // Adds up counts and not piles: piles of 2 and 3 make 5.
    int32_t OnTheGround(int32_t rid) {
        int32_t count = 0;
        for (const auto& [uid, item] : match->scene.spawnItems) count += item->rid == rid ? item->count : 0;
        return count;
    }
    // One call is one Advance, however long. Tests that wait for a moment in between loop over
    // short passes.
    void Pass(float seconds) { match->Advance(seconds); }

    // The command is finished in a buffer of its own, then copied as a byte vector into the
    // envelope that names its type and sender. The envelope comes from the one person's client
    // whoever the sender is, which is how a test can speak for another fighter.
    template<class Build> void SendAs(const practice::Fighter& sender, Type type, Build build) {
        flatbuffers::FlatBufferBuilder data, envelope;
        data.Finish(build(data));
        const auto bytes =
            envelope.CreateVector(reinterpret_cast<const int8_t*>(data.GetBufferPointer()), data.GetSize());
        envelope.Finish(varno::fb::CreateCMDData2(envelope, static_cast<int8_t>(sender.objID), type, bytes));
        // The view points into the local builder, so the bytes last only until this function
        // returns.
        match->TakeCommand(*match->people.front(),
                           {reinterpret_cast<const char*>(envelope.GetBufferPointer()), envelope.GetSize()});
    }
    // The table's fields follow its Create function.
    template<class Table, class... Fields, class... Values>
    void Send(Type type, flatbuffers::Offset<Table> (*create)(flatbuffers::FlatBufferBuilder&, Fields...),
              Values... values) {
        // Both packs expand together, so a caller must give a value for every field, even those
        // with defaults. The cast lets plain integers stand for narrower field types.
        SendAs(Person(), type, [&](auto& to) { return create(to, static_cast<Fields>(values)...); });
    }
    // A command without fields still needs a root table to finish the buffer, so it gets a table
    // with a single false.
    void Send(Type type) { Send(type, varno::fb::CreateCMD_AIM_Data, false); }

    // Flatbuffers cannot nest construction, so the vector must be complete before the table that
    // holds it is begun. As an argument of the Create call, it is.
    static auto Hits(flatbuffers::FlatBufferBuilder& to, int32_t target, int8_t part = 3) {
        return to.CreateVector(std::vector{varno::fb::CreateSHOOT_HIT_TARGET_Data(to, target, 0, part)});
    }
    void Shoot(const practice::Fighter& shooter, int32_t target, int8_t part = 3) {
        SendAs(shooter, Type::SHOOT,
               [&](auto& to) { return varno::fb::CreateCMD_SHOOT_Data_1(to, Hits(to, target, part)); });
    }
    // Count comes before slot here but after it in the table, so Pick(uid, 2) asks for two pieces
    // with slot 0.
    void Pick(int32_t uid, int32_t count = 0, int32_t slot = 0) {
        Send(Type::PICK_ITEM, varno::fb::CreateCMD_PICK_ITEM_Data, uid, slot, -1, count, false);
    }

    // Members die in reverse order, so the match goes before the account and the sample data it
    // was made with.
    SampleData sample;
    std::shared_ptr<practice::Account> account;
    std::unique_ptr<practice::Match> match;
};
