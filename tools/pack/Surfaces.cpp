/*
 * Finds the ground and terrain components in the .yaml files of a folder and checks that their
 * textures lead to surfaces with footsteps. All files are read before anything is compared, since
 * a ground and a terrain may stand in different ones. The first mistake ends the check with an
 * exception.
 */
#include "tools/pack/Surfaces.h"

#include "core/Engine.h"
#include "engine/object/Value.h"

#include <fmt/core.h>

#include <fstream>
#include <iterator>
#include <set>

namespace varno::pack {

namespace {

// All components of this type that stand in a template or scene, at any depth.
void Collect(const Value& value, std::string_view type, std::vector<Value>& found) {
    for (const Value& item : value.items) Collect(item, type, found);
    for (const auto& [key, entry] : value.entries) {
        // The entry is copied, so it outlives the file that it was read from. The search goes on
        // inside it.
        if (key == type) found.push_back(entry);
        Collect(entry, type, found);
    }
}

const Value& In(const Value& value, std::string_view key) {
    const Value* found = value.Find(key);
    // Fail must not return, as found is null here and is followed below.
    if (!found) value.Fail(fmt::format("'{}' is missing", key));
    return *found;
}

} // namespace

void CheckSurfaces(const std::filesystem::path& content) {
    std::vector<Value> grounds, terrains;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content)) {
        if (entry.path().extension() != ".yaml") continue;
        std::ifstream in(entry.path(), std::ios::binary);
        const std::string text(std::istreambuf_iterator<char>(in), {});
        // A quick search of the text spares parsing the many files that have neither.
        if (text.find("SurfaceManager:") == text.npos && text.find("TerrainCollider:") == text.npos) continue;
        const Value file = Value::ReadYaml(text, entry.path().lexically_relative(content));
        Collect(file, "SurfaceManager", grounds);
        Collect(file, "TerrainCollider", terrains);
    }
    for (const Value& ground : grounds) {
        std::set<std::string> surfaces, textures;
        for (const Value& surface : In(ground, "definedSurfaces").AsList()) {
            if (In(surface, "footsteps").AsList().empty()) surface.Fail("this surface has no footsteps");
            surfaces.insert(In(surface, "name").AsText());
        }
        const auto check = [&](const Value& place, const std::string& surface) {
            if (!surfaces.contains(surface)) place.Fail(fmt::format("there is no surface '{}'", surface));
        };
        // The surfaces must all be gathered before this first check.
        check(ground, In(ground, "builtSurface").AsText());
        for (const Value& texture : In(ground, "registeredTextures").AsList()) {
            check(texture, In(texture, "surface").AsText());
            textures.insert(In(texture, "textureName").AsText());
        }
        for (const Value& terrain : terrains) {
            for (const Value& texture : In(terrain, "textures").AsList()) {
                if (textures.contains(texture.AsText())) continue;
                // The ground is blamed, since its registeredTextures lack the entry, and the
                // message names the terrain's file.
                ground.Fail(fmt::format("the texture '{}' of {} has no surface", texture.text, *terrain.file));
            }
        }
    }
}

} // namespace varno::pack
