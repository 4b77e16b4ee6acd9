#include "engine/ui/Canvas.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Screen.h"
#include "engine/ui/Image.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class CanvasTest : public testing::Test {
protected:
    CanvasTest() { TheScreen().size = {800, 600}; }

    GameObject& root = GameObject::Create("window");
    Canvas& canvas = root.Add<Canvas>();

    Image& AddImage(const char* name, GameObject& parent) { return GameObject::Create(name, &parent).Add<Image>(); }
    std::string Drawn() {
        Loop::Frame(0);
        std::string names;
        for (const DrawItem& item : canvas.Drawing().items) {
            for (const auto& image : root.GetAllBelow<Image>()) {
                if (image->Object().InstanceId() == item.objectId) names += image->Object().Name() + " ";
            }
        }
        return names;
    }
};

TEST_F(CanvasTest, ListsItsShownGraphicsInTheOrderOfTheTree) {
    Image& back = AddImage("back", root);
    Image& front = AddImage("front", root);
    Image& inside = AddImage("inside", back.Object());
    EXPECT_EQ(Drawn(), "back inside front ");

    front.Object().MoveFirst();
    EXPECT_EQ(Drawn(), "front back inside ");
    inside.Object().SetParent(&root);
    EXPECT_EQ(Drawn(), "front back inside ");
    inside.Object().SetParent(&front.Object());
    EXPECT_EQ(Drawn(), "front inside back ");
    inside.SetEnabled(false);
    EXPECT_EQ(Drawn(), "front back ");
    front.Object().Destroy();
    EXPECT_EQ(Drawn(), "back ");
}

} // namespace
