// Everything that the game can load by its path, whether somebody shows it already or not.
#include "engine/platform/Content.h"
#include "core/objects/Inventory.h"
#include "data/FileSystem.h"
#include "data/resource/Asset.h"
#include "data/resource/ResourceManifest_t.h"
#include "engine/base/Log.h"
#include "engine/scene/ObjectReader.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Text.h"
#include "ui/touch/BackKey.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <fstream>
#include <set>

using namespace varno;

namespace {

bool HasBelow(const GameObject& object, const std::string& name) {
    return std::ranges::any_of(
        object.Children(), [&](const GameObject* child) { return child->Name() == name || HasBelow(*child, name); });
}

// Names are looked for from the top of the file, so a part's slot may get the namesake in another part.
void ExpectOwnSlots(const GameObject& object) {
    const Ref<GameObjectInventory> slots = object.Get<GameObjectInventory>();
    if (!slots) return;
    for (const Ref<GameObject>& slot : slots->m_items) {
        if (!slot || slot->IsBelow(object)) continue;
        EXPECT_FALSE(HasBelow(object, slot->Name())) << object.Name() << " gets another part's " << slot->Name();
    }
}

// A group without a rectangle is passed over by a layout, and in a list its widgets are not where the mask shows them.
void ExpectRectangleInList(const GameObject& object) {
    const auto isWidget = [](const GameObject* each) {
        return each->Get<Rectangle>() || each->Get<engine::UIElement>();
    };
    if (!object.Parent() || isWidget(&object) || std::ranges::none_of(object.Children(), isWidget)) return;
    EXPECT_FALSE(object.GetAbove<engine::Mask>() || object.Parent()->Get<engine::LayoutGroup>())
        << object.Name() << " stands in a list and needs a rectangle, such as that of Widgets/Fill";
}

// As Widgets/Shade is.
bool IsShade(const GameObject& object) {
    const Ref<engine::Image> image = object.Get<engine::Image>();
    const engine::Color shade = engine::ColorFromHex("#080B12").value();
    return image && image->touchable && image->Color().r == shade.r && image->Color().b == shade.b;
}

bool HasWayBack(const GameObject& object) {
    return object.Get<BackKey>() || std::ranges::any_of(object.Children(), [](const GameObject* child) {
               return child->Active() && HasWayBack(*child);
           });
}

int32_t shades = 0;

// What darkens the rest of the screen goes away at Escape.
void ExpectWayBack(const GameObject& object) {
    static const std::set<std::string> wait = {"LanguageChoose", "CreateCharaPanel", "WaitingPanel", "FirstGuide"};
    if (!IsShade(object) || !object.Parent()) return;
    ++shades;
    // Some shades hold the dialog, others lie behind it.
    const GameObject& dialog = object.GetBelow<engine::Text>() ? object : *object.Parent();
    EXPECT_TRUE(wait.contains(dialog.Name()) || HasWayBack(dialog)) << dialog.Name() << " needs a BackKey";
}

void ExpectSoundParts(const GameObject& object) {
    ExpectOwnSlots(object);
    ExpectRectangleInList(object);
    ExpectWayBack(object);
    for (const GameObject* child : object.Children()) ExpectSoundParts(*child);
}

} // namespace

TEST(ContentTest, HasNoMistakes) {
    const LogCapture log;
    ResourceManifest_t manifest;
    ASSERT_TRUE(manifest.Load(FileSystem::PackedPath("ManifestInfo.bytes")));
    for (const auto& [name, group] : manifest.m_resourceGroupInfosAll) {
        for (const ResourceInfo_t& info : group->m_resourceInfos) {
            SCOPED_TRACE(info.m_pathName);
            if (info.m_extension == ".scene") {
                const std::string file = "scenes/" + info.m_pathName.substr(std::string("Scene/").size()) + ".yaml";
                EXPECT_NO_THROW(ReadObjects(Value::ReadYaml(Content::ReadText(file).value(), file)));
            } else if (info.m_pathName.starts_with("maps/")) {
                // No asset: its scene or the server reads it, as the tests of the maps do.
                EXPECT_TRUE(Content::ReadText(info.m_pathName + info.m_extension));
            } else {
                const Asset asset = ReadAsset(info.m_pathName, EContentType::Any);
                EXPECT_NE(asset.index(), 0u);
                if (const auto* object = std::get_if<Shared<const GameObject>>(&asset)) ExpectSoundParts(**object);
            }
        }
    }
    for (const Log::Line& line : log.Lines()) ADD_FAILURE() << line.text;
    EXPECT_GT(shades, 0) << "IsShade no longer knows them";
}

// A single word, such as "Gold", may be the same in both.
TEST(ContentTest, SaysEverySentenceInGermanToo) {
    for (const auto& file : std::filesystem::directory_iterator("content/texts")) {
        const auto texts = nlohmann::json::parse(std::ifstream(file.path()), nullptr, true, true);
        for (const auto& [id, text] : texts.items()) {
            EXPECT_TRUE(text.is_string() ? text.get<std::string>().find(' ') == std::string::npos
                                         : text.contains("German"))
                << file.path() << ", text " << id;
        }
    }
}
