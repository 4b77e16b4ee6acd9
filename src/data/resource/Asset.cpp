/*
 * Turns a path and a content type into an asset, and a file name back into the path that the game
 * uses. One table drives both directions: each row pairs a folder and file extension with the
 * prefix and extension known to the game, and names the function that reads such files. ReadAsset
 * tries the fitting rows in order until one yields something. Textures, bytes and shader
 * collections are shared through Assets under their file name, so asking again need not make them
 * again.
 */
#include "data/resource/Asset.h"

#include "data/FileSystem.h"
#include "engine/base/Faults.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Sprites.h"

#include <algorithm>

namespace varno {

namespace {

// Turns a null pointer into the empty alternative. A null Shared put straight into the variant
// would have an index other than 0, and ReadAsset would take it for a found asset.
template<class T> Asset OrNone(const Shared<T>& asset) { return asset ? Asset(asset) : Asset(); }

template<class T, class Read> Asset ReadOnce(const std::string& file, const Read& read) {
    if (const auto known = Assets::Find<T>(file)) return OrNone(*known);
    const std::optional<std::string> text = Content::ReadText(file);
    // No message here: a missing file is normal while ReadAsset tries one row after another.
    if (!text) return {};
    const Shared<T> made = read(*text);
    if (!made) Faults::Report("{} can't be read", file);
    // A null result is handed over too, and OrNone above makes a known null into none. If `read`
    // throws, nothing is kept.
    Assets::Keep(file, made);
    return OrNone(made);
}

Asset ReadPrefab(const std::string&, const std::string& name) { return OrNone(Templates::Read(name)); }

Asset ReadSprite(const std::string& file, const std::string& name) {
    // The text itself is not used; reading it only tells whether the file is there.
    return Content::ReadText(file) ? Sprites::Find(name) : Asset();
}

Asset ReadTexture(const std::string& file, const std::string& name) {
    return ReadOnce<Texture>(file, [&](const std::string& text) { return Sprites::ReadPng(text, name); });
}

Asset ReadAudioClip(const std::string&, const std::string& name) { return OrNone(AudioClip::Find(name)); }

Asset ReadBytes(const std::string& file, const std::string& name) {
    return ReadOnce<BytesObject>(file, [&](const std::string& text) {
        return MakeShared<BytesObject>(BytesObject{name, {text.begin(), text.end()}});
    });
}

Asset ReadShaders(const std::string& file, const std::string& name) {
    // The file only has to exist: its text is ignored, and the collection starts with nothing but
    // its name.
    return ReadOnce<ShaderCollection>(
        file, [&](const std::string&) { return MakeShared<ShaderCollection>(ShaderCollection{name}); });
}

// Scenes are loaded by the engine.
Asset ReadNothing(const std::string&, const std::string&) { return {}; }

// Where the files of each type stand in content/, and how the game asks for them.
struct Folder {
    EContentType type;
    std::string_view name;
    std::string_view fileExtension;
    std::string_view prefix;
    std::string_view extension;
    Asset (*read)(const std::string& file, const std::string& name);
};
// Order counts when several rows fit, since the first that yields an asset wins. Text "Config/a"
// is tried as "Config/a.bytes", then "Config/a.xml", then "Config/a.txt"; with Any, a template
// comes before a texture of the same path.
constexpr Folder folders[] = {
    {EContentType::Prefab, "templates/", ".yaml", "", ".prefab", ReadPrefab},
    {EContentType::Texture, "textures/", ".png", "", ".png", ReadTexture},
    {EContentType::AudioClip, "sounds/", ".wav", "", ".wav", ReadAudioClip},
    {EContentType::Any, "scenes/", ".yaml", "Scene/", ".scene", ReadNothing},
    {EContentType::Sprite, "sprites/", ".png", "sprites/", ".png", ReadSprite},
    {EContentType::Shaders, "shaders/", ".yaml", "shaders/", ".shaders", ReadShaders},
    {EContentType::Text, "", ".bytes", "", ".bytes", ReadBytes},
    {EContentType::Text, "", ".xml", "", ".xml", ReadBytes},
    {EContentType::Text, "", ".txt", "", ".txt", ReadBytes},
    {EContentType::Data, "", ".asset", "", ".asset", ReadBytes},
};

bool StandsIn(std::string_view path, const Folder& folder) {
    // A path shorter than the prefix is cut to its own length and so can't be equal. An empty
    // prefix fits every path.
    return std::ranges::equal(path.substr(0, folder.prefix.size()), folder.prefix,
                              [](char a, char b) { return FileSystem::LowerCase(a) == FileSystem::LowerCase(b); });
}

} // namespace

// "scenes/Town.yaml" gives "Scene/Town" and ".scene". A file that fits no row is split at its last
// dot: "fonts/main.ttf" gives "fonts/main" and ".ttf".
AssetName NameOfFile(std::string_view file) {
    for (const Folder& folder : folders) {
        if (!file.starts_with(folder.name) || !file.ends_with(folder.fileExtension)) continue;
        file.remove_prefix(folder.name.size());
        file.remove_suffix(folder.fileExtension.size());
        return {std::string(folder.prefix).append(file), std::string(folder.extension)};
    }
    const size_t dot = file.rfind('.');
    return {std::string(file.substr(0, dot)), std::string(dot == file.npos ? "" : file.substr(dot))};
}

Asset ReadAsset(std::string_view path, EContentType type) {
    for (const Folder& folder : folders) {
        if ((type != EContentType::Any && type != folder.type) || !StandsIn(path, folder)) continue;
        // The prefix goes and the folder comes instead: the sprite "sprites/ui/ok" has the name
        // "ui/ok" and the file "sprites/ui/ok.png".
        const std::string name(path.substr(folder.prefix.size()));
        const std::string file = std::string(folder.name).append(name).append(folder.fileExtension);
        try {
            Asset asset = folder.read(file, name);
            if (asset.index() != 0) return asset;
        } catch (const ContentError& error) {
            // A file with a mistake doesn't end the search; the rows after it are still tried.
            Faults::Report("{}", error.what());
        }
    }
    return {};
}

} // namespace varno
