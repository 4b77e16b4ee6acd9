#pragma once

// For a test or benchmark of a room that borrows a template of samples/. It comes before anything reads content: as
// the first base or member of the fixture.

#include "data/FileSystem.h"
#include "data/Install.h"
#include "data/resource/ResourceManager.h"

struct SamplesContent {
    SamplesContent() {
        varno::FileSystem::s_ifsExtractPath = varno::FileSystem::GetStreamingAssetsPath() + "/../samples/packed";
        varno::ResourceManager::DestroyInstance();
        varno::InstallData();
    }
};
