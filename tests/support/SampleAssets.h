#pragma once

// Templates, pictures and other content of a test's own, packed as the game's are:
//
//     SampleAssets assets;
//     assets.Write("bundles.yaml", "- { name: all, holds: [templates/] }");
//     assets.Write("templates/Lamp.yaml", "name: Lamp");
//     assets.Use();
//
// From then on the game finds these and none of the sample ones.

#include "data/FileSystem.h"
#include "data/resource/ResourceManager.h"
#include "tools/pack/Bundles.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>

class SampleAssets {
public:
    ~SampleAssets() { std::filesystem::remove_all(folder); }

    void Write(const std::string& file, std::string_view text) {
        std::filesystem::create_directories((content / file).parent_path());
        std::ofstream(content / file, std::ios::binary) << text;
    }

    // Answers which bundles were written.
    std::vector<std::string> Pack() { return varno::pack::Bundles(content).Write(packed); }

    varno::ResourceManager& Use() {
        Pack();
        varno::FileSystem::s_ifsExtractPath = packed;
        varno::ResourceManager::DestroyInstance();
        varno::ResourceManager::instance().LoadAssetManifest();
        return varno::ResourceManager::instance();
    }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("varno_assets_" + std::to_string(getpid()));
    const std::filesystem::path content = folder / "content";
    const std::filesystem::path packed = folder / "packed";
};
