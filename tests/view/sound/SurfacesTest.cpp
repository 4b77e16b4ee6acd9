/*
 * Checks that a collider without any surface set up still gets footsteps from each of two map
 * databases, and that the same clip isn't given twice running.
 */
#include "data/resource/ResourceManager.h"
#include "engine/physics/BoxCollider.h"
#include "view/sound/footsteps/SurfaceManager.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(Surfaces, WhatIsBuiltIsHeardOnEveryMap) {
    const Collider& deck = GameObject::Create("deck").Add<BoxCollider>();
    for (const char* map : {"FootstepDatabase", "FootstepDatabase_titan"}) {
        ResourceManager::instance().GetPrefab(std::string("Exporter/Common/SceneDesign/") + map)->Clone();
        SurfaceManager& surfaces = SurfaceManager::instance();
        const Shared<AudioClip> step = surfaces.GetFootstep(deck, {});
        ASSERT_TRUE(step) << map;
        EXPECT_NE(surfaces.GetFootstep(deck, {}), step) << "never the same twice in a row";
        // The next database brings its own manager, so this one has to go first.
        SurfaceManager::DestroyInstance();
    }
}
