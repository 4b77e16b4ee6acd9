#include "tools/pack/Content.h"

#include "data/PackedFile.h"
#include "data/TextFile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>

using namespace varno;
using nlohmann::json;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

static std::vector<uint8_t> Read(const std::filesystem::path& path) {
    std::ifstream in(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

TEST(Content, MistakesNameTheirFileAndRow) {
    pack::Content content;
    ASSERT_THAT(content.Check(), IsEmpty());

    content.Change("ShopSkill", json::parse(R"([{"rid": 52001, "skillID": 39999}])"));
    content.Change("Sound", json::parse(R"([{"id": "loud"}])"));
    content.Change("GameConfig", json::parse(R"({"initMails": "32001,32999"})"));
    content.Change("TFxTitan",
                   json::parse(R"([{"rid": 71001, "res": {"title": -5, "icon": "Icons/Nobody", "colour": 3}}])"));
    content.Replace("Privacy", json::array());
    content.Replace("Hats", json::array());
    json levels = json::parse(R"([{"level": 1}, {"level": 1}])");
    content.Replace("HatLevelInfo", levels);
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

TEST(Content, FilesHoldWhatWasWritten) {
    std::filesystem::path folder = testing::TempDir() + "content_test";
    pack::Content content;
    content.Replace("Sound", json::parse(R"([{"id": 7, "path": "Grüße", "volume": 0.5}, {"id": 7}])"));
    content.SetText(5, json::parse(R"({"English": "yes", "German": "ja"})"));
    content.Write(folder);

    std::optional<std::vector<uint8_t>> tables = UnpackFile(Read(folder / "staticdata/SoundList_FBS.flat"));
    ASSERT_TRUE(tables);
    pack::Schema schema;
    EXPECT_EQ(json::parse(schema.Print("SoundList_FBS", *tables)),
              json::parse(R"({"dataList": [{"id": 7, "path": "Grüße", "volume": 0.5}, {"id": 7}]})"));
    EXPECT_THROW(schema.Print("GameConfig", std::vector<uint8_t>(40, 0xee)), std::runtime_error);

    TextFile texts(Read(folder / "staticdata/TextResConfig.bin"));
    EXPECT_EQ(texts.Broken(), 0);
    EXPECT_EQ(texts.Find(5, 10), "ja");
    EXPECT_EQ(texts.Find(5, 1), "yes");
    EXPECT_EQ(texts.Find(5, 16), "yes") << "English stands in";

    // Three files have no table. The game still expects to read them.
    EXPECT_TRUE(UnpackFile(Read(folder / "staticdata/TitanInfoList_FBS.flat")));
}
