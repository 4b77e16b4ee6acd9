#pragma once

// The data that the game runs on, with the changes of a test:
//
//     SampleData sample;
//     sample.content.Change("Skill", R"([{"rid": 30001, "cd": 500}])"_json);
//     sample.Use();
//
// Use it before anything asks for the static data; templates, pictures and sounds stay as they are. Who changes nothing
// needs none of this: the build packs the sample data and the game finds it.

#include "data/FileSystem.h"
#include "tools/pack/Content.h"

#include <unistd.h>

#include <filesystem>

class SampleData {
public:
    ~SampleData() { std::filesystem::remove_all(folder); }

    void Use() {
        content.Write(folder);
        for (const char* file : {"AssetBundle", "BuiltIn.bundle", "ManifestInfo.bytes"}) {
            std::error_code there; // when it is used once more
            std::filesystem::create_symlink(varno::FileSystem::PackedPath(file), folder + "/" + file, there);
        }
        varno::FileSystem::s_ifsExtractPath = folder;
    }

    varno::pack::Content content;
    const std::string folder = std::filesystem::temp_directory_path() / ("varno_data_" + std::to_string(getpid()));
};
