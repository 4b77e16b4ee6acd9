/*
 * Sends pushes written as text into a ProxyModelHandler and checks both what the models then hold
 * and what the listeners were told. The fixture adds a recorder to each listener, so told gathers
 * the events in their order. Push sends a whole model, while Change sends one change and insists
 * on exactly one event. Many checks compare shared pointers and not contents, because identity
 * matters: a whole model takes the place of the old object, whereas a change of a plain field
 * alters the object that is there.
 */
#include "proxymodel/Mirror.h"
#include "engine/base/Log.h"
#include "protocol/models/All.h"
#include "proxymodel/ProxyModelHandler.h"

#include "proxymodel/Pushes.h"
#include "varno_pb.pb.h"

namespace {

using namespace varno;
using enum CollectionUpdateWayENUM;

// What an event said, kept beyond the call.
struct Told {
    int32_t eventType;
    CollectionUpdateWayENUM updateWay;
    std::vector<int32_t> curs;
    ModelValue updateObj, attachData, Value, oldValue;
};

class Mirror : public testing::Test, public Trackable {
protected:
    Mirror() {
        for (auto& [id, listener] : models.eventHandlers) {
            listener.BubbleEventHandler.Add(this, [this](const ProxyModelUpdateEvent& event) {
                // The parts are copied one by one, in the order of the members of Told, because an
                // event is emptied when it is released and would have nothing left to compare.
                told.push_back({event.eventType, event.updateWay, event.curs, event.updateObj, event.attachData,
                                event.Value, event.oldValue});
            });
        }
    }

    void Push(int32_t cacheId, std::initializer_list<std::string> fields) {
        // Cleared first, so that afterwards told holds only what this push caused.
        told.clear();
        models.handlerUpdateMessage(WholeModel(cacheId, fields));
    }
    // One change, and the one event that it must make.
    Told Change(const std::string& change) {
        told.clear();
        // The text has to begin with exactly this prefix; stoi then reads the digits and stops at
        // the blank after them.
        const int32_t id = std::stoi(change.substr(std::string("fieldIndex: ").size()));
        // The model's own id is the thousands of the field's id plus one: 20013 / 1000 * 1000 + 1
        // = 20001.
        models.handlerUpdateMessage(Changes(id / 1000 * 1000 + 1, {change}));
        // Throws instead of noting a failed expectation, because the lines below read told[0],
        // which need not exist.
        if (told.size() != 1) throw std::runtime_error("events: " + std::to_string(told.size()));
        EXPECT_EQ(told[0].eventType, id);
        // Returned as a copy, so a test can keep it while the next Change clears the list.
        return told[0];
    }

    ProxyModelHandler models;
    std::vector<Told> told;
};

TEST_F(Mirror, EveryIdHasItsListenerAndEveryModelIsThereFromTheStart) {
    // These are the 381 fields counted in the next test and 18 ids of whole models.
    EXPECT_EQ(models.eventHandlers.Count(), 399u);
    EXPECT_EQ(models.PlayerPM()->nickname, "");
    EXPECT_EQ(models.ChatPM()->chatLobby->ByteSizeLong(), 0u);
    EXPECT_TRUE(models.PlayerPM()->weeklyRewards->empty());
    EXPECT_FALSE(models.VarnoScenePM()->planeStartPos);
    EXPECT_EQ(models.FightPlayerPM()->backpack->items.Count(), 0u);
    // An id without a listener throws, so a screen cannot follow a field that does not exist
    // without noticing.
    EXPECT_THROW(models.OnChange(20071), GameError);
}

TEST_F(Mirror, EveryFieldTellsItsChange) {
    int32_t fields = 0;
    for (const auto& [id, listener] : models.eventHandlers) {
        // Ids such as 20001 stand for a whole model. A change sent under one makes no event, and
        // Change would throw.
        if (id % 1000 == 1) continue;
        // Three keys are enough for the records furthest in, and fields further out do not mind
        // the surplus. The value is empty but present, since changes of the match refuse a missing
        // one.
        Change(fmt::format("fieldIndex: {} curs: [ 0, 0, 0 ] value {{}}", id));
        ++fields;
    }
    EXPECT_EQ(fields, 381);
}

TEST_F(Mirror, AWholeModelTakesThePlaceOfTheOneBefore) {
    // In a whole model each entry of a map is a field of its own that holds key and value, so
    // 20017 comes twice. The last field has an id that the model does not know, and it is passed
    // over without harm to the rest.
    Push(20001, {"fieldIndex: 20003 value { vString: 'Ann' }", "fieldIndex: 20017 value { vInts: [ 7, 30 ] }",
                 "fieldIndex: 20017 value { vInts: [ 5, 10 ] }", "fieldIndex: 20020 value { vBool: true }",
                 "fieldIndex: 20022 value { vInts: [ 1, 2, 3 ] }",
                 "fieldIndex: 20026 value { data { fieldIndex: 20028 value { vInt: 4 } }"
                 "                          data { fieldIndex: 20027 value { vInt: 9 } } }",
                 "fieldIndex: 20028 value { vInt: 1 }", // is in the tasks, not in the player
                 "fieldIndex: 20048 value { vBytes: '\\x08\\x06' }", "fieldIndex: 20061 value { vBytes: 'rate' }",
                 "fieldIndex: 99999"});
    const Shared<PlayerPM> before = models.PlayerPM();
    EXPECT_EQ(before->nickname, "Ann");
    ASSERT_EQ(before->chipMap.Count(), 2u);
    // Entries keep the order in which they came, not that of their keys: 7 was sent before 5.
    EXPECT_EQ(before->chipMap.begin()->key, 7);
    EXPECT_EQ(before->chipMap.At(5), 10);
    EXPECT_TRUE(before->signGetItemTrigger);
    EXPECT_EQ(*before->weeklyRewards, (std::vector<int32_t>{1, 2, 3}));
    ASSERT_EQ(before->dailyTasks.Count(), 1u);
    // The key 9 is taken from the task's own field 20027, although that field was sent after the
    // count.
    EXPECT_EQ(before->dailyTasks.Get(9)->count, 4);
    EXPECT_EQ(before->soloStat->fightcount(), 6);
    EXPECT_EQ(*before->exchangeRate, "rate");

    Push(20001, {"fieldIndex: 20013 value { vInt: 12 }"});
    ASSERT_EQ(told.size(), 1u) << "only the model's own id";
    EXPECT_EQ(told[0].eventType, 20001);
    EXPECT_EQ(told[0].updateObj.Get<PlayerPM>(), models.PlayerPM());
    // The event hands over the old object itself, which a listener can compare with the new one.
    EXPECT_EQ(told[0].oldValue.Get<PlayerPM>(), before);
    EXPECT_EQ(models.PlayerPM()->level, 12);
    // A field that was not sent goes back to its default; nothing is carried over from the model
    // before.
    EXPECT_EQ(models.PlayerPM()->nickname, "");
    EXPECT_EQ(before->nickname, "Ann") << "for the screens that still show it";
}

TEST_F(Mirror, ChangesTellWhatWasAndWhatIs) {
    Change("fieldIndex: 20005 value { vInt: 100 }");
    Told cash = Change("fieldIndex: 20005 value { vInt: 70 }");
    EXPECT_EQ(cash.oldValue.Get<int32_t>(), 100);
    EXPECT_EQ(cash.Value.Get<int32_t>(), 70);
    EXPECT_EQ(cash.updateObj.Get<int32_t>(), 70);
    EXPECT_FALSE(cash.attachData);
    EXPECT_EQ(models.PlayerPM()->cash1, 70);

    EXPECT_EQ(Change("fieldIndex: 20003 value { vString: 'Bob' }").updateObj.Get<std::string>(), "Bob");
    // An attachment to a field that takes none does not disturb the change.
    EXPECT_EQ(Change("fieldIndex: 20040 value { vBool: true } attach: 'x'").Value.Get<bool>(), true);
    EXPECT_EQ(Change("fieldIndex: 23014 value { vFloat: 2.5 }").Value.Get<float>(), 2.5f);

    // Kept to show that a list is replaced and not refilled: the old value told below is this very
    // pointer.
    const auto none = models.PlayerPM()->weeklyRewards;
    Told list = Change("fieldIndex: 20022 value { vInts: [ 4, 5 ] }");
    EXPECT_EQ(list.oldValue.Get<std::vector<int32_t>>(), none);
    EXPECT_EQ(list.updateObj.Get<std::vector<int32_t>>(), models.PlayerPM()->weeklyRewards);
    // A new list is told in updateObj alone, whereas a number such as the cash above is in Value
    // too.
    EXPECT_FALSE(list.Value);

    Told rate = Change("fieldIndex: 20061 value { vBytes: 'rate' }");
    EXPECT_EQ(rate.updateObj.Get<std::string>(), "rate");
    // These bytes are absent at first, so there is no old value to tell.
    EXPECT_FALSE(rate.oldValue);
    EXPECT_EQ(Change("fieldIndex: 20061 value {}").oldValue.Get<std::string>(), "rate");

    Change("fieldIndex: 37002 value { vBytes: '\\x10\\x07' }");
    Told upgrade = Change("fieldIndex: 37002 value {}");
    EXPECT_EQ(upgrade.oldValue.Get<pb::CurrentLevelUpSlotDTO>()->leveluptragetuid(), 7);
    // An empty value makes a message with its defaults and not a missing one, so listeners can
    // still read it.
    EXPECT_EQ(upgrade.updateObj.Get<pb::CurrentLevelUpSlotDTO>()->leveluptragetuid(), 0);
}

TEST_F(Mirror, SomeChangesBringAMessageAlong) {
    Told gain = Change("fieldIndex: 20020 value { vBool: true } attach: '\\n\\x04\\x08\\x05\\x10\\x02'");
    ASSERT_EQ(gain.attachData.Get<pb::GoodsExchangePackDTO>()->goods_size(), 1);
    EXPECT_EQ(gain.attachData.Get<pb::GoodsExchangePackDTO>()->goods(0).rid(), 5);
    EXPECT_EQ(gain.updateObj.Get<bool>(), true);

    Told again = Change("fieldIndex: 20020 value { vBool: true }");
    EXPECT_EQ(again.oldValue.Get<bool>(), true);
    // The attachment belongs to its own event: the one good from before is gone, and without an
    // attachment there is still an empty message to read.
    EXPECT_EQ(again.attachData.Get<pb::GoodsExchangePackDTO>()->goods_size(), 0);
}

TEST_F(Mirror, ChangesOfAMapSetOneEntryWhateverTheirWay) {
    // The way is ignored for a map of plain numbers: even REMOVE sets key 7 to 30.
    Told added = Change("fieldIndex: 20017 curs: 7 value { vInt: 30 } way: REMOVE");
    EXPECT_FALSE(added.oldValue);
    // Points at the map inside the model, so a listener sees the live entries and not a copy.
    EXPECT_EQ(added.updateObj.Get<IntMap>().get(), &models.PlayerPM()->chipMap);
    EXPECT_EQ(Change("fieldIndex: 20017 curs: 7 value { vInt: 31 }").oldValue.Get<int32_t>(), 30);
    EXPECT_EQ(models.PlayerPM()->chipMap.At(7), 31);

    // These keys have eight bits.
    Change("fieldIndex: 22147 curs: 5 value { vInt: 100 }");
    // 261 - 256 = 5, so this meets the entry written just before and tells its 100 as the old
    // value.
    EXPECT_EQ(Change("fieldIndex: 22147 curs: 261 value { vInt: 101 }").oldValue.Get<int32_t>(), 100);
}

TEST_F(Mirror, CollectionsAreAddedToTakenFromAndMadeAnew) {
    auto withItem = [&](int32_t uid, int32_t count) {
        return fmt::format(
            "data {{ fieldIndex: 22066 value {{ vInt: {} }} }} data {{ fieldIndex: 22068 value {{ vInt: {} }} }}", uid,
            count);
    };
    const auto& items = models.FightScenePM()->spawnItems;
    // No key is sent along: it is read from the record itself. Without a way the item is added, or
    // takes the place of the one with the same key.
    Told added = Change("fieldIndex: 22065 value { " + withItem(7, 1) + " }");
    EXPECT_EQ(added.updateObj.Get<Elements<SpawnItemPM>>().get(), &items);
    EXPECT_EQ(added.attachData.Get<SpawnItemPM>(), items.Get(7));
    EXPECT_FALSE(added.oldValue);

    const Shared<SpawnItemPM> first = items.Get(7);
    EXPECT_EQ(Change("fieldIndex: 22065 value { " + withItem(7, 2) + " }").oldValue.Get<SpawnItemPM>(), first);
    // The second push made a new record, so whoever holds the first still sees a count of 1.
    EXPECT_EQ(first->count, 1);
    EXPECT_EQ(items.Get(7)->count, 2);

    // A removal tells the record that was taken out in attachData. Doing it again finds nothing,
    // but still makes its one event.
    EXPECT_EQ(Change("fieldIndex: 22065 curs: 7 way: REMOVE").attachData.Get<SpawnItemPM>()->count, 2);
    EXPECT_FALSE(Change("fieldIndex: 22065 curs: 7 way: REMOVE").attachData);
    EXPECT_TRUE(items.Empty());

    // UPDATE throws out the old content and fills the collection from the data2 parts. The event
    // can attach only one record, and that is the last: 2 here, though 3 stands first.
    Told anew = Change("fieldIndex: 22065 way: UPDATE value { data2 { " + withItem(3, 1) + " } data2 { " +
                       withItem(2, 5) + " } }");
    EXPECT_EQ(anew.attachData.Get<SpawnItemPM>()->uid, 2);
    ASSERT_EQ(items.Count(), 2u);
    EXPECT_EQ(items.begin()->key, 3);
    // With no parts the collection is emptied, and there is no last record to attach.
    EXPECT_FALSE(Change("fieldIndex: 22065 way: UPDATE value {}").attachData);
    EXPECT_TRUE(items.Empty());
}

// A player with a weapon in slot 1, which has an accessory in slot 4.
const char* armedPlayer =
    "fieldIndex: 22006 value { data { fieldIndex: 22007 value { vInt: 12 } } data { fieldIndex: 22015 "
    "value { data { fieldIndex: 22016 value { vInt: 1 } } data { fieldIndex: 22022 value { "
    "data { fieldIndex: 22023 value { vInt: 4 } } } } } } }";

TEST_F(Mirror, KeysLeadToWhatIsFurtherIn) {
    Push(22001, {armedPlayer});
    // Taken before the changes, so that the comparisons below show that these records are altered
    // in place.
    const Shared<RemoteFightPlayerPM> player = models.FightScenePM()->remotePlayers.Get(12);
    const Shared<WeaponPM> weapon = player->weaponSlot.Get(1);

    Told hp = Change("fieldIndex: 22028 curs: 12 value { vInt: 90 }");
    EXPECT_EQ(hp.updateObj.Get<RemoteFightPlayerPM>(), player);
    EXPECT_EQ(hp.curs, std::vector<int32_t>{12});
    EXPECT_EQ(player->hp, 90);
    // The keys go from the outside in: player 12, then the weapon in slot 1, and below also the
    // accessory in slot 4.
    EXPECT_EQ(Change("fieldIndex: 22019 curs: [ 12, 1 ] value { vInt: 30 }").updateObj.Get<WeaponPM>(), weapon);
    EXPECT_EQ(Change("fieldIndex: 22024 curs: [ 12, 1, 4 ] value { vInt: 8 }").updateObj.Get<WeaponAccessoriesPM>(),
              weapon->slots.Get(4));
    EXPECT_EQ(weapon->slots.Get(4)->rid, 8);

    // A collection further in: the record that holds it is told.
    Told removed = Change("fieldIndex: 22022 curs: [ 12, 1, 4 ] way: REMOVE");
    EXPECT_EQ(removed.updateObj.Get<WeaponPM>(), weapon);
    EXPECT_EQ(removed.oldValue.Get<WeaponAccessoriesPM>()->rid, 8);
    EXPECT_TRUE(weapon->slots.Empty());

    // The field has eight bits, so 300 - 256 = 44 is left, and the event tells what was stored,
    // not what was sent.
    EXPECT_EQ(Change("fieldIndex: 22051 curs: 12 value { vInt: 300 }").Value.Get<uint8_t>(), 44);

    // The key is a field like others: the record stays where it is.
    Change("fieldIndex: 22007 curs: 12 value { vInt: 13 }");
    EXPECT_EQ(models.FightScenePM()->remotePlayers.Get(12)->uid, 13);
}

TEST_F(Mirror, RecordsWithoutAKeyNeedNone) {
    const Shared<BackpackPM> empty = models.FightPlayerPM()->backpack;
    // A change of the backpack's own id puts a new object in place and tells the old one. Changes
    // of what is in it go to the new object, and only the items need a key.
    Told pack =
        Change("fieldIndex: 23004 value { data { fieldIndex: 23005 value { vFloat: 50 } } data { fieldIndex: 23007 "
               "value { data { fieldIndex: 23008 value { vInt: 3 } } } } }");
    const Shared<BackpackPM> backpack = models.FightPlayerPM()->backpack;
    EXPECT_EQ(pack.oldValue.Get<BackpackPM>(), empty);
    EXPECT_EQ(pack.updateObj.Get<BackpackPM>(), backpack);
    EXPECT_EQ(backpack->maxLoad, 50);

    EXPECT_EQ(Change("fieldIndex: 23006 value { vFloat: 8 }").updateObj.Get<BackpackPM>(), backpack);
    EXPECT_EQ(Change("fieldIndex: 23010 curs: 3 value { vInt: 2 }").updateObj.Get<ItemPM>(), backpack->items.Get(3));
    EXPECT_EQ(Change("fieldIndex: 23007 curs: 3 way: REMOVE").updateObj.Get<BackpackPM>(), backpack);

    Push(22001, {armedPlayer});
    const Shared<TitanPM> titan = models.FightScenePM()->remotePlayers.Get(12)->spawnTitan;
    // The key 12 is the player's; the titan itself has none.
    EXPECT_EQ(Change("fieldIndex: 22056 curs: 12 value { vInt: 5 }").updateObj.Get<TitanPM>(), titan);
    EXPECT_EQ(Change("fieldIndex: 22054 curs: 12 value {}").oldValue.Get<TitanPM>(), titan);
    // Goes to the titan that the empty value has just put there, so the old one keeps its 5.
    Change("fieldIndex: 22056 curs: 12 value { vInt: 6 }");
    EXPECT_EQ(titan->rid, 5);
}

TEST_F(Mirror, WhatIsNotThereDoesNotChangeButIsTold) {
    Push(22001, {armedPlayer});
    // Player 99 does not exist, and player 12 has nothing under 2, so these paths break off before
    // they reach a field.
    const char* absent[] = {"fieldIndex: 22028 curs: 99 value { vInt: 7 }",
                            "fieldIndex: 22013 curs: [ 12, 2 ] value { vInt: 7 }",
                            "fieldIndex: 22024 curs: [ 99, 1, 4 ] value { vInt: 7 }"};
    for (const char* change : absent) {
        Told event = Change(change);
        // The event still tells the value that was sent, though it was stored nowhere.
        EXPECT_EQ(event.Value.Get<int32_t>(), 7) << change;
        EXPECT_FALSE(event.oldValue || event.updateObj || event.attachData) << change;
    }
    Told slots = Change("fieldIndex: 22022 curs: [ 12, 2 ] value { data { fieldIndex: 22023 value { vInt: 4 } } }");
    // The weapon in slot 2 is not made up to hold the accessory, so there is no holder to tell.
    EXPECT_FALSE(slots.updateObj || slots.attachData);
    EXPECT_EQ(models.FightScenePM()->remotePlayers.Count(), 1u);

    // An id that no model has is passed over.
    told.clear();
    // The id 20005 does exist, but in the model 20001 and not in the one that this message names.
    // 22001 is no field but the model itself.
    models.handlerUpdateMessage(Changes(22001, {"fieldIndex: 22001", "fieldIndex: 22151", "fieldIndex: 20005"}));
    models.handlerUpdateMessage(Changes(1001, {"fieldIndex: 1002"}));
    EXPECT_TRUE(told.empty());
}

TEST_F(Mirror, ABrokenModelLeavesTheOneBefore) {
    Push(20001, {"fieldIndex: 20013 value { vInt: 12 }"});
    const Shared<PlayerPM> before = models.PlayerPM();
    const std::string task = "fieldIndex: 20026 value { data { fieldIndex: 20027 value { vInt: 4 } } }";
    // In order: a record's key twice, a map's key twice, a pair without its second number, and a
    // message that ends too early. The empty strings only fill up the pairs.
    const std::vector<std::string> broken[] = {
        {task, task},
        {"fieldIndex: 20009 value { vInts: [ 1, 1 ] }", "fieldIndex: 20009 value { vInts: [ 1, 2 ] }"},
        {"fieldIndex: 20009 value { vInts: 1 }", ""},
        {"fieldIndex: 20048 value { vBytes: '\\x08' }", ""},
    };
    for (const auto& fields : broken) {
        LogCapture log;
        EXPECT_THROW(Push(20001, {fields[0], fields[1]}), GameError) << fields[0];
        EXPECT_TRUE(told.empty());
        // It must be the same object: a model that fails halfway never takes the place of the old
        // one.
        EXPECT_EQ(models.PlayerPM(), before);
    }
}

TEST_F(Mirror, ABrokenChangeLeavesThoseBeforeIt) {
    const char* broken[] = {
        "fieldIndex: 20028 value { vInt: 1 }",                       // no key
        "fieldIndex: 20009 value { vInt: 1 }",                       // nor here
        "fieldIndex: 20026 way: REMOVE",                             // nor here
        "fieldIndex: 20020 value { vBool: true } attach: '\\x08'",   // half a message
        "fieldIndex: 20026 way: UPDATE value { data2 {} data2 {} }", // one key twice
    };
    int32_t level = 0;
    for (const char* change : broken) {
        LogCapture log;
        told.clear();
        // The level counts up, so one left over from the round before cannot pass for the new one.
        const std::string next = fmt::format("fieldIndex: 20013 value {{ vInt: {} }}", ++level);
        // The last change would set the level to 0. That the level stays as next set it shows that
        // the message stops at the broken change, while the one before it remains in force.
        EXPECT_THROW(models.handlerUpdateMessage(Changes(20001, {next, change, "fieldIndex: 20013"})), GameError)
            << change;
        EXPECT_EQ(told.size(), 1u) << change;
        EXPECT_EQ(models.PlayerPM()->level, level) << change;
    }
    // The flag came with a good value and a bad attachment, so the attachment has to be read
    // before the value is stored.
    EXPECT_FALSE(models.PlayerPM()->signGetItemTrigger) << "what nobody was told has not happened";
}

TEST_F(Mirror, AMissingValueIsAnEmptyOneExceptInAChangeOfTheMatch) {
    Push(20001, {"fieldIndex: 20005", "fieldIndex: 20048", "fieldIndex: 20013 value { vInt: 12 }"});
    EXPECT_EQ(models.PlayerPM()->level, 12);
    EXPECT_EQ(Change("fieldIndex: 20013").Value.Get<int32_t>(), 0);
    EXPECT_EQ(Change("fieldIndex: 29006 attach: '\\x08\\x05'").attachData.Get<pb::GetChestDTO>()->chestid(), 5);

    // Within a whole model even the match accepts a field without a value; only its changes are
    // strict.
    Push(22001, {"fieldIndex: 22002", armedPlayer});
    Change("fieldIndex: 22028 curs: 12 value { vInt: 90 }");
    // The second would otherwise be dangerous: an UPDATE with an empty value clears a collection,
    // so a missing one must not count as empty, or the players would be gone.
    for (const char* change : {"fieldIndex: 22028 curs: 12", "fieldIndex: 22006 way: UPDATE"}) {
        EXPECT_THROW(Change(change), GameError) << change;
        EXPECT_EQ(models.FightScenePM()->remotePlayers.Get(12)->hp, 90) << change;
    }
}

TEST_F(Mirror, ACopyChangesApart) {
    FightPlayerPM player;
    player.teamMembers = std::vector{3, 4};
    player.backpack->items[7] = MakeShared<ItemPM>(7, 7, 30);
    // Copies the backpack and its items too. If the pointer to the backpack were shared, the
    // changes to the copy below would show in the original.
    const Shared<FightPlayerPM> copy = Clone(player);
    copy->backpack->maxLoad = 50;
    copy->backpack->items.Clear();
    copy->teamMembers = {};
    EXPECT_EQ(player.backpack->maxLoad, 0);
    EXPECT_EQ(player.backpack->items.Get(7)->count, 30);
    EXPECT_EQ(player.teamMembers->size(), 2u);
}

TEST_F(Mirror, ABrokenPositionIsNone) {
    // A finished buffer: the table stands at 16, its x at 20 and its z at 24.
    const std::string place = "\\x10\\x00\\x00\\x00\\x00\\x00\\x0a\\x00\\x0c\\x00\\x04\\x00\\x00\\x00\\x08\\x00"
                              "\\x0a\\x00\\x00\\x00\\x00\\x00\\xc0\\x3f\\x00\\x00\\x20\\x40";
    Change("fieldIndex: 39009 value { vBytes: '" + place + "' }");
    ASSERT_TRUE(models.VarnoScenePM()->planeStartPos);
    EXPECT_EQ(*models.VarnoScenePM()->planeStartPos, Vec3(1.5f, 0, 2.5f));

    LogCapture log;
    // Each byte is four characters of text, so 40 characters keep the first 10 of 28 bytes. Unlike
    // a broken message this does not throw: it costs a line in the log, and the position is
    // cleared.
    Told broken = Change("fieldIndex: 39009 value { vBytes: '" + place.substr(0, 40) + "' }");
    EXPECT_EQ(broken.oldValue.Get<Vec3>(), Vec3(1.5f, 0, 2.5f));
    EXPECT_FALSE(broken.updateObj);
    EXPECT_FALSE(models.VarnoScenePM()->planeStartPos);
    EXPECT_EQ(log.Lines().size(), 1u);

    // Its x is no number.
    Change("fieldIndex: 39009 value { vBytes: '" + std::string(place).replace(92, 4, "\\x7f") + "' }");
    EXPECT_FALSE(models.VarnoScenePM()->planeStartPos);
}

} // namespace
