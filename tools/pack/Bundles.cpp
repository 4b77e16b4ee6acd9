/*
 * Packs a content folder into asset bundles and writes the manifest that lists them. The
 * constructor reads the rules and hands each file to a bundle; Write then compares every bundle
 * with the last manifest and the file times, and packs again just what has changed. Given a base
 * folder, it builds an addition to content that is packed already: the base's bundles are linked
 * in, and new ones may neither clash with them nor be encrypted.
 */
#include "tools/pack/Bundles.h"

#include "core/system/CVersion.h"
#include "core/system/Deployment.h"
#include "data/FileSystem.h"
#include "data/resource/Asset.h"
#include "engine/platform/Content.h"
#include "tools/pack/Link.h"
#include "tools/pack/SplitAlpha.h"
#include "tools/pack/Surfaces.h"

#include <fmt/core.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

namespace varno::pack {

namespace fs = std::filesystem;

namespace {

constexpr std::string_view rules = "bundles.yaml";
constexpr std::string_view builtInFile = "BuiltIn.bundle";
constexpr std::string_view templates = "templates/";

// What is packed in another way, or only meant for people.
bool IsForBundles(const std::string& file) {
    // The deployment file is left out here because the constructor puts it into the built-in
    // bundle itself.
    return !file.starts_with("staticdata/") && !file.starts_with("texts/") && !file.ends_with(".md") && file != rules &&
           file != Deployment::file;
}

// The settings that the packer itself goes by, so that the game gets the key that its bundles were locked with.
std::string DeploymentText() { return engine::Content::ReadText(Deployment::file).value_or(""); }

// A built-in bundle that is missing or can't be opened counts as another deployment, which makes
// Write pack everything anew.
bool IsForAnotherDeployment(const fs::path& folder) {
    const std::unique_ptr<AssetBundle> packed = AssetBundle::LoadFromFile(folder / builtInFile);
    return !packed || packed->ReadText(Deployment::file) != DeploymentText();
}

// Opens a bundle from an earlier run by the flags of its old manifest entry, since these tell how
// the file on disk was written. Null means that there is nothing to compare with, and Pack then
// checks all the YAML again.
std::unique_ptr<AssetBundle> OpenPacked(const fs::path& file, const ResourceGroupInfo_t* group) {
    if (!group || !fs::exists(file)) return nullptr;
    if (!group->HasFlag(E_EncryptBundle)) return AssetBundle::LoadFromFile(file);
    std::optional<std::vector<uint8_t>> bytes = FileSystem::ReadFile(file.string());
    if (bytes) bytes = FileSystem::AESDecrypt(*bytes, Deployment::Get("bundleKey"));
    return bytes ? AssetBundle::LoadFromMemory(*bytes) : nullptr;
}

std::string ReadText(const fs::path& file) {
    std::ostringstream text;
    // Inserting a buffer that yields no characters sets the fail bit, so an empty file ends here
    // just like a missing one.
    if (!(text << std::ifstream(file, std::ios::binary).rdbuf()))
        throw std::runtime_error("can't read " + file.string());
    return std::move(text).str();
}

// Never half a file, whatever happens meanwhile.
void WriteWhole(const fs::path& path, const std::vector<uint8_t>& bytes) {
    fs::create_directories(path.parent_path());
    // In the same folder, so that the rename stays within one file system and swaps the whole file
    // in at once.
    const std::string beside = path.string() + ".new";
    if (!FileSystem::WriteFile(beside, bytes)) throw std::runtime_error("can't write " + beside);
    fs::rename(beside, path);
}

} // namespace

// The keys of a bundle in the rules. Its files are not among them, as GiveOut finds those.
void Bundles::Bundle::Describe(Fields<Bundle>& fields) {
    fields("name", &Bundle::name);
    fields("holds", &Bundle::holds);
    fields("tag", &Bundle::tag);
    fields("flags", &Bundle::flags);
    fields("needs", &Bundle::needs);
    fields("alpha", &Bundle::alpha);
}

// The rules must be read before the walk through the folder, because GiveOut looks for each file's
// bundle among them.
Bundles::Bundles(fs::path folder, fs::path baseFolder) : content(std::move(folder)), base(std::move(baseFolder)) {
    References none;
    FieldValue<std::vector<Bundle>>::Read(Value::ReadYaml(ReadText(content / rules), std::string(rules)), bundles,
                                          none);
    for (const auto& entry : fs::recursive_directory_iterator(content)) {
        const std::string file = entry.path().lexically_relative(content).generic_string();
        if (entry.is_regular_file() && IsForBundles(file)) GiveOut(file);
    }
    builtIn.files.emplace(Deployment::file, Deployment::file);
}

// Gives a file to the first bundle with a matching beginning in its holds, so the order of the
// rules decides where several match. A file that none holds goes into the built-in bundle, or is
// an error on top of a base, whose built-in bundle is only linked.
void Bundles::GiveOut(const std::string& file) {
    const auto found = std::ranges::find_if(bundles, [&](const Bundle& bundle) {
        return std::ranges::any_of(bundle.holds, [&](const std::string& begin) { return file.starts_with(begin); });
    });
    if (found == bundles.end() && !base.empty())
        throw std::runtime_error(fmt::format("{}: no bundle holds {}", rules, file));
    Bundle& bundle = found == bundles.end() ? builtIn : *found;
    const auto add = [&](const std::string& packed) {
        // If the packed name is taken, emplace leaves the earlier entry, whose source file the
        // message can then name.
        const auto& [entry, isNew] = bundle.files.emplace(packed, file);
        if (!isNew) throw std::runtime_error(fmt::format("{} and {} are both {}", entry->second, file, packed));
    };
    if (file.starts_with(templates) && file.ends_with(".png")) {
        // Cuts off the folder and the four characters of ".png": templates/ui/star.png gives
        // ui/star, and from that sprites/ui/star.png and templates/ui/star.yaml. All of them keep
        // the one picture as their source.
        const std::string name = file.substr(templates.size(), file.size() - templates.size() - 4);
        add("sprites/" + name + ".png");
        if (bundle.alpha != Sprite::Alpha::Within) add("sprites/" + name + ".yaml");
        add("templates/" + name + ".yaml");
    } else {
        add(file);
    }
}

// Returns the names of the bundles that were packed again; the built-in one is not reported. The
// manifest is saved last, so a run that fails earlier leaves the old one for the next run to
// compare with.
std::vector<std::string> Bundles::Write(const fs::path& folder) const {
    CheckSurfaces(content);
    const std::string manifestFile = folder / ResourceManifest_t::s_resourceGroupInfoSetFileName;
    ResourceManifest_t before, manifest;
    // For another deployment the old manifest is left unread, so that no bundle locked with a
    // former key is kept. With a base the question doesn't arise, as nothing is encrypted.
    if (fs::exists(manifestFile) && !(base.empty() && IsForAnotherDeployment(folder))) before.Load(manifestFile);
    if (base.empty()) {
        manifest.m_publish = CVersion::GetPublish();
        manifest.m_version = CVersion::GetAppVersion();
    } else {
        LinkBase(folder, manifest);
    }

    std::vector<std::string> written;
    // Maps each asset path, in lower case, to whoever claimed it first. The base's groups go in
    // before the new bundles, so an addition can't take over one of their paths.
    std::map<std::string, std::string> owners;
    for (const auto& [key, group] : manifest.m_resourceGroupInfosAll) {
        for (const ResourceInfo_t& info : group->m_resourceInfos)
            owners.emplace(FileSystem::LowerCase(info.m_pathName), group->m_pathInIFS);
    }
    for (const Bundle& bundle : bundles) {
        if (bundle.files.empty()) continue;
        std::unique_ptr<ResourceGroupInfo_t> group = MakeGroup(bundle);
        for (const ResourceInfo_t& info : group->m_resourceInfos) {
            // Emplace gives back the existing entry if there is one. The same path may come up
            // again within a bundle, but not in a second one.
            const auto& [path, owner] = *owners.emplace(FileSystem::LowerCase(info.m_pathName), bundle.name).first;
            if (owner == bundle.name) continue;
            throw std::runtime_error(fmt::format("{} is in two bundles, {} and {}", path, owner, bundle.name));
        }

        const std::string& path = group->m_pathInIFS;
        const ResourceGroupInfo_t* old = before.GetResourceGroupInfo(path);
        // The resource list is compared as well as the times, because a file that was removed
        // leaves no newer time behind.
        if (!old || old->m_flags != group->m_flags || old->m_resourceInfos != group->m_resourceInfos ||
            IsOlder(folder / path, bundle)) {
            WriteWhole(folder / path, Pack(bundle, OpenPacked(folder / path, old).get()));
            written.push_back(bundle.name);
        }
        // Moved last, since path refers into the group.
        manifest.AddResourceGroupInfo(std::move(group));
    }
    // Comes after the other bundles because it carries the deployment text that the next run
    // compares. Written first, it would make a run that broke off look complete, and bundles with
    // the old key would stay.
    if (base.empty())
        WriteWhole(folder / builtInFile, Pack(builtIn, AssetBundle::LoadFromFile(folder / builtInFile).get()));
    if (!manifest.Save(manifestFile)) throw std::runtime_error("can't write " + manifestFile);
    return written;
}

// Starts the manifest from the base's and links the base's files into the output. All the rules
// are checked before the first link is made.
void Bundles::LinkBase(const fs::path& folder, ResourceManifest_t& manifest) const {
    const std::string file = base / ResourceManifest_t::s_resourceGroupInfoSetFileName;
    if (!manifest.Load(file)) throw std::runtime_error("can't read " + file);
    for (const Bundle& bundle : bundles) {
        if (std::ranges::count(bundle.flags, E_EncryptBundle)) {
            throw std::runtime_error(fmt::format("{}: there is no key to lock '{}' with", rules, bundle.name));
        }
        if (!manifest.GetResourceGroupInfo(PathOf(bundle.name))) continue;
        throw std::runtime_error(fmt::format("{}: there is a bundle '{}' already", rules, bundle.name));
    }
    for (const auto& [key, group] : manifest.m_resourceGroupInfosAll) Link(group->m_pathInIFS, base, folder);
    Link(builtInFile, base, folder);
}

// Turns ui into AssetBundle/ui.bundle. The names in needs come through here too, so a misspelt one
// throws instead of getting into the manifest. A bundle of the base counts as known.
std::string Bundles::PathOf(const std::string& name) const {
    const std::string path = fmt::format("AssetBundle/{}.bundle", name);
    const bool inBase = !base.empty() && fs::exists(base / path);
    if (!inBase && std::ranges::find(bundles, name, &Bundle::name) == bundles.end()) {
        throw std::runtime_error(fmt::format("{}: there is no bundle '{}'", rules, name));
    }
    return path;
}

std::unique_ptr<ResourceGroupInfo_t> Bundles::MakeGroup(const Bundle& bundle) const {
    auto group = std::make_unique<ResourceGroupInfo_t>();
    group->m_isAssetBundle = true;
    group->m_pathInIFS = PathOf(bundle.name);
    group->m_tag = bundle.tag;
    for (eResourceFlag flag : bundle.flags) group->SetFlag(flag);
    for (const std::string& name : bundle.needs) group->m_dependencies.push_back(PathOf(name));
    // Lists the packed names and not the source files, so a template's picture appears as all that
    // was made from it.
    for (const auto& [packed, file] : bundle.files) {
        const AssetName asset = NameOfFile(packed);
        group->AddResourceInfo({asset.path, asset.extension});
    }
    return group;
}

// Tells whether the output must be packed again because the packer itself, the rules or a source
// file is newer. A missing output gets the earliest possible time, so everything is newer than it.
// Equal times count as newer too, in case a file changed within the clock's smallest step.
bool Bundles::IsOlder(const fs::path& output, const Bundle& bundle) const {
    std::error_code missing;
    const fs::file_time_type written = fs::last_write_time(output, missing);
    const auto isNewer = [&](const fs::path& file) { return fs::last_write_time(file, missing) >= written; };
    return isNewer("/proc/self/exe") || isNewer(content / rules) ||
           std::ranges::any_of(bundle.files, [&](const auto& entry) { return isNewer(content / entry.second); });
}

std::string Bundles::PackPicture(const Bundle& bundle, const std::string& packed, const std::string& png) {
    // Must come before the test for .yaml, which a template's name would pass as well. The doubled
    // braces come out as single ones.
    if (packed.starts_with(templates)) {
        return fmt::format("components: [SpriteRenderer: {{ sprite: {} }}]", NameOfFile(packed).path);
    }
    if (packed.ends_with(".yaml")) return fmt::format("alpha: {}", EnumName(bundle.alpha));
    return bundle.alpha == Sprite::Alpha::Within ? png : SplitAlpha(png, bundle.alpha);
}

// Builds the files in memory, packs them and encrypts the result if the bundle's flags ask for it.
// YAML is parsed just as a check and the outcome dropped; what goes in is the text. A null before
// means that all of it is parsed.
std::vector<uint8_t> Bundles::Pack(const Bundle& bundle, const AssetBundle* before) const {
    AssetBundle::Files files;
    for (const auto& [packed, file] : bundle.files) {
        std::string& text = files[packed];
        text = file == Deployment::file ? DeploymentText() : ReadText(content / file);
        // Here text still holds the picture's bytes, which PackPicture turns into the sprite, its
        // settings or the template, depending on the packed name.
        if (file.starts_with(templates) && file.ends_with(".png")) text = PackPicture(bundle, packed, text);
        // Reading YAML is most of the packer's time, and what is packed already has been read.
        if (packed.ends_with(".yaml") && !(before && before->ReadText(packed) == text)) Value::ReadYaml(text, file);
    }
    std::vector<uint8_t> bytes = AssetBundle::Pack(files);
    if (std::ranges::find(bundle.flags, E_EncryptBundle) == bundle.flags.end()) return bytes;

    // The whole bundle is locked as one block, with the same key that OpenPacked uses to read it
    // back.
    std::optional<std::vector<uint8_t>> encrypted = FileSystem::AESEncrypt(bytes, Deployment::Get("bundleKey"));
    if (!encrypted) throw std::runtime_error("deployment.yaml: bundleKey and bundleVector need 16 letters each");
    return std::move(*encrypted);
}

} // namespace varno::pack
