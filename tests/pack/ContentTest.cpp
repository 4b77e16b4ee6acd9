/*
 * Changes the game's tables in memory and compares the messages of Check word for word, then
 * writes tables and texts to disk and reads them back. Check gathers all mistakes in a list, while
 * broken files and faulty text sources throw at once. Change works on single rows or fields, and
 * Replace puts a whole table in place of the old one. The messages name file and row, so a change
 * to their wording has to be made here too.
 */
#include "tools/pack/Content.h"

#include "data/PackedFile.h"
#include "data/TextFile.h"
#include "support/SampleData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>

using namespace varno;
using nlohmann::json;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

static std::vector<uint8_t> Read(const std::filesystem::path& path) {
    std::ifstream in(path, std::ios::binary);
    // A file that can't be opened gives an empty vector and no error.
    return {std::istreambuf_iterator<char>(in), {}};
}

TEST(Content, MistakesNameTheirFileAndRow) {
    pack::Content content;
    // The untouched tables must be without mistakes, or the messages below could not be put down
    // to the changes made here.
    ASSERT_THAT(content.Check(), IsEmpty());

    content.Change("ShopSkill", json::parse(R"([{"rid": 52001, "skillID": 39999}])"));
    content.Change("Sound", json::parse(R"([{"id": "loud"}])"));
    // The mails are a list within one text, and each number is looked up by itself: 32001 exists,
    // so only 32999 is reported.
    content.Change("GameConfig", json::parse(R"({"initMails": "32001,32999"})"));
    // One row with three mistakes. The unknown field doesn't keep the row's other fields from
    // being checked.
    content.Change("TFxTitan",
                   json::parse(R"([{"rid": 71001, "res": {"title": -5, "icon": "Icons/Nobody", "colour": 3}}])"));
    content.Replace("Privacy", json::array());
    content.Replace("Hats", json::array());
    json levels = json::parse(R"([{"level": 1}, {"level": 1}])");
    content.Replace("HatLevelInfo", levels);
    // The order counts here: first come mistakes of whole tables, then rows that don't fit their
    // form, and last the values that point to nothing.
    EXPECT_THAT(content.Check(),
                ElementsAre("Privacy.json: it has no row", "Hats.json: the game reads no such table",
                            "HatLevelInfo.json, level 1: this level was there before",
                            "Sound.json, id \"loud\": enum values need to be qualified by an enum type",
                            "TFxTitan.json, rid 71001: unknown field: colour",
                            "GameConfig.json: initMails 32999 is no MailTemplate",
                            "ShopSkill.json, rid 52001: skillID 39999 is no Skill",
                            "TFxTitan.json, rid 71001: res.icon Icons/Nobody is no picture",
                            "TFxTitan.json, rid 71001: res.title -5 is no text"));
}

TEST(Content, RefusesWhatTheGameCouldMakeNothingOf) {
    pack::Content content;
    content.Change("Firearms", json::parse(R"([{"rid": 13001, "art": null, "firearmsType": 17}])"));
    // A null takes the field away, and a number that is missing counts as 0, which lies outside
    // 11-16.
    content.Change("TFxPilotFirearm", json::parse(R"([{"rid": 76001, "bulletType": null, "levelAttribute": []}])"));
    // The new list holds one entry with only a minTime, so its cash is missing and its scale
    // counts as 0.
    content.Change("GameConfig", json::parse(R"({"scoreMax": 0, "timePrice": [{"minTime": 0}]})"));
    // The rid is free in this table but taken in another. Offers need a rid of their own across
    // the shop tables.
    content.Change("ShopSkill", json::parse(R"([{"rid": 50001}])"));
    EXPECT_THAT(content.Check(),
                UnorderedElementsAre("Firearms.json, rid 13001: firearmsType 17 is none of 11-16",
                                     "Firearms.json, rid 13001: it has no art",
                                     "GameConfig.json: it has no timePrice.cash",
                                     "GameConfig.json: timePrice.scale 0 is none of 1-2147483647",
                                     "GameConfig.json: scoreMax 0 is none of 1-2147483647",
                                     "TFxPilotFirearm.json, rid 76001: bulletType 0 is none of 11-16",
                                     "TFxPilotFirearm.json, rid 76001: it has no levelAttribute",
                                     "ShopSkill.json, rid 50001: another shop table has an offer with this rid"));
}

TEST(Content, FilesHoldWhatWasWritten) {
    SampleData sample;
    const std::filesystem::path folder = sample.folder;
    pack::Content& content = sample.content;
    // This table may hold the same id twice. The second row has no other field and must come back
    // just as bare, without default values.
    content.Replace("Sound", json::parse(R"([{"id": 7, "path": "Grüße", "volume": 0.5}, {"id": 7}])"));
    content.SetText(5, json::parse(R"({"English": "yes", "German": "ja"})"));
    content.Write(folder);

    auto print = [&](const char* file) {
        return json::parse(pack::PrintTables(file, Read(folder / "staticdata" / file)));
    };
    EXPECT_EQ(print("SoundList_FBS.flat"),
              json::parse(R"({"dataList": [{"id": 7, "path": "Grüße", "volume": 0.5}, {"id": 7}]})"));
    EXPECT_EQ(print("TitanInfoList_FBS.flat"), json::object()) << "it has no table, but the game reads it";
    // Three kinds of broken file: well packed but senseless bytes, a packed file with nothing in
    // it, and no bytes at all. Each must end in an error that can be caught.
    for (const std::vector<uint8_t>& broken : {PackFile(std::vector<uint8_t>(40, 0xee)), PackFile({}), {}}) {
        EXPECT_THROW(pack::PrintTables("GameConfig.flat", broken), std::runtime_error);
    }

    TextFile texts(Read(folder / "staticdata/TextResConfig.bin"));
    EXPECT_EQ(texts.Broken(), 0);
    // The second number picks the language: 10 finds the German text, and 16, for which nothing
    // was set, falls back to the English one.
    EXPECT_EQ(texts.Find(5, 10), "ja");
    EXPECT_EQ(texts.Find(5, 1), "yes");
    EXPECT_EQ(texts.Find(5, 16), "yes") << "English stands in";
}

TEST(Content, AFileOfZerosGrowsEightfold) {
    const std::vector<uint8_t> zeros(8000);
    const std::vector<uint8_t> file = PackFile(zeros);
    // Eight zeros shrink to one byte, so 8000 / 8 = 1000, and the file has one byte more.
    EXPECT_EQ(file.size(), 1001u);
    EXPECT_EQ(UnpackFile(file), zeros);
}

TEST(Content, MistakesInTextsNameTheirFileAndId) {
    SampleData sample;
    const std::filesystem::path folder = sample.folder;
    // The folders have to be there first, as opening a file for writing doesn't create them.
    for (const char* name : {"templates", "staticdata", "texts"}) std::filesystem::create_directories(folder / name);
    // The first key has a letter O where a zero would belong. In the last case only the beginning
    // of the message is compared.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"1O5": "yes"})", "text 1O5: this is no number"},
        {R"({"5": {"German": "ja"}})", "text 5: it is missing in English"},
        {R"({"5": {"English": "yes", "Germen": "ja"}})", "text 5: Germen is no language"},
        {R"({"5": {"English": 7}})", "text 5: "},
    };
    for (const auto& [written, mistake] : cases) {
        // The stream is closed at the end of this statement, so the text is on disk before Content
        // reads it. Each round overwrites the same file, which leaves one mistake at a time.
        std::ofstream(folder / "texts/new.json") << written;
        EXPECT_THAT([&] { pack::Content{folder}; },
                    testing::ThrowsMessage<std::runtime_error>(HasSubstr("new.json, " + mistake)));
    }
}
