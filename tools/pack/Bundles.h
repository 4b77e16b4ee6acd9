#pragma once

#include "data/resource/AssetBundle.h"
#include "data/resource/ResourceManifest_t.h"
#include "engine/object/Fields.h"
#include "engine/ui/Sprite.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace varno::pack {

// What the game loads by path: templates, scenes, pictures, sounds. Puts the files into the bundles that
// content/bundles.yaml describes, and whatever none of them holds into the one that is built into the game. A picture
// among the templates becomes an object that shows it. Throws std::runtime_error for a mistake, with its file and line.
class Bundles {
public:
    // With `base`, a folder of packed files, these come on top of those: they may need its bundles, and are neither
    // locked nor built in.
    explicit Bundles(std::filesystem::path content = "content", std::filesystem::path base = {});
    // The asset manifest, and the bundles that have changed since they were last written. Answers which ones.
    std::vector<std::string> Write(const std::filesystem::path& folder) const;

private:
    // An entry of bundles.yaml.
    struct Bundle {
        std::string name;
        std::vector<std::string> holds; // folders and files
        ResourceGroupInfo_t::E_TAG_TYPE tag = ResourceGroupInfo_t::E_DEFAULT;
        std::vector<eResourceFlag> flags;
        std::vector<std::string> needs;              // other bundles, loaded along with it
        Sprite::Alpha alpha = Sprite::Alpha::Within; // of the pictures among its templates
        static void Describe(Fields<Bundle>& fields);

        // What goes into it, by the name that it is packed under, and the file that it is made from.
        std::map<std::string, std::string> files;
    };

    void GiveOut(const std::string& file);
    void LinkBase(const std::filesystem::path& folder, ResourceManifest_t& manifest) const;
    std::string PathOf(const std::string& name) const;
    std::unique_ptr<ResourceGroupInfo_t> MakeGroup(const Bundle& bundle) const;
    bool IsOlder(const std::filesystem::path& output, const Bundle& bundle) const;
    // `before` is the bundle as it was last written, or null.
    std::vector<uint8_t> Pack(const Bundle& bundle, const AssetBundle* before) const;
    // What becomes of a picture among the templates: the object that shows it, the sprite and what is to be known of
    // it.
    static std::string PackPicture(const Bundle& bundle, const std::string& packed, const std::string& png);

    std::filesystem::path content;
    std::filesystem::path base;
    std::vector<Bundle> bundles;
    Bundle builtIn;
};

} // namespace varno::pack
