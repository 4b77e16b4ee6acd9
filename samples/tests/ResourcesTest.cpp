/*
 * Puts two small texts in place of a template and a scene, then clicks the buttons that load them.
 * The objects found after each click show that the right one was loaded.
 */
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Content.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/scene/Scenes.h"

#include <gtest/gtest.h>

using namespace engine;

// With stand-ins for the crates, whose real scene would look for a server.
TEST(ResourcesScene, LoadsASceneAndATemplateByButton) {
    // Both are set before the clicks that load them.
    Content::SetText("templates/Crate.yaml", "components: []");
    Content::SetText("scenes/FallingCrates.yaml", "- name: Crane");
    TheScreen().size = {1280, 720};
    Scenes::Load("Resources");
    Loop::Frame(0);
    Loop::Frame(0);
    Play::Click("LoadPrefab");
    EXPECT_TRUE(Objects::Find("Crate"));
    Play::Click("ChangeScene");
    EXPECT_TRUE(Objects::Find("Crane"));
    EXPECT_TRUE(Objects::Find("Buttons")) << "the scene that was there stays";
}
