// Objects written in content files: what becomes of each entry, and what a mistake costs.
#include "engine/scene/Templates.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "engine/platform/Content.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

enum class Colour { Red, Green };

// Not a component but a plain value. Its static Describe gives the keys, so that a list of slots
// can be written as a list of maps.
struct Slot {
    std::string name;
    Ref<GameObject> object;
    static void Describe(Fields<Slot>& fields) {
        fields("name", &Slot::name);
        fields("object", &Slot::object);
    }
};

class Shape : public Component {
public:
    // The narrow type gives the range check something to refuse: 128 must be reported, not wrapped
    // round to -128.
    int8_t sides = 4;
};
DESCRIBE(Shape, Component) { fields("sides", &Shape::sides); }

// Has fields of many kinds, so that one entry in a file can try each kind of conversion.
class Everything : public Shape {
public:
    bool flag = false;
    float number = 0;
    std::string text = "unwritten";
    Vec3 vector;
    Quat rotation;
    Color color;
    Colour colour = Colour::Red;
    const Class* type = nullptr;
    std::vector<Slot> slots;
    Ref<Shape> shape;
};
// "sides" is not repeated here. It comes with the description of Shape, and files may write it
// under Everything all the same.
DESCRIBE(Everything, Shape) {
    fields("flag", &Everything::flag);
    fields("number", &Everything::number);
    fields("text", &Everything::text);
    fields("vector", &Everything::vector);
    fields("rotation", &Everything::rotation);
    fields("color", &Everything::color);
    fields("colour", &Everything::colour);
    fields("type", &Everything::type);
    fields("slots", &Everything::slots);
    fields("shape", &Everything::shape);
}

class Unmakeable : public Component {
public:
    // Being pure virtual, this makes the class abstract. It is described but no object of it can
    // be made, and a file that names it gets the same message as for an unknown component.
    virtual void Draw() = 0;
};
DESCRIBE(Unmakeable, Component) {}

void Write(const std::string& name, const std::string& text) {
    // The layer and tag names that templates may use are content too, so they are written along
    // with each template. "Air" and "Flat" are left out of them, and the cases of mistakes rely on
    // that.
    Content::SetText("layers.yaml", "{ layers: { Water: 4 }, tags: [Loot, Round] }");
    Content::SetText("templates/" + name + ".yaml", text);
}

TEST(Templates, EveryEntryArrives) {
    Write("Units/Crate", R"(
layer: Water
tag: Loot
active: false
position: [1, 2.5, -3]
rotation: [0, 90, 0]
scale: [1, 2, 3]
components:
  - Shape
  - Shape: { sides: 6, enabled: false }
  - Everything:
      sides: -3
      flag: true
      number: 1.5e2
      text: "two words: and a colon"
      vector: [1, 2, 3]
      rotation: [0, 90, 0]
      color: "#FF000080"
      colour: Green
      type: Shape
      slots:
        - { name: first, object: Lid/Lock }
        - { name: second, object: . }
      shape: Lid
children:
  - name: Lid
    components: [Shape]
    children:
      - name: Lock
)");
    Shared<const GameObject> crate = Templates::Find("Units/Crate");
    ASSERT_TRUE(crate);
    // The file gives no name, so the last part of the template's path is taken.
    EXPECT_EQ(crate->Name(), "Crate");
    EXPECT_EQ(crate->Layer(), 4);
    EXPECT_EQ(crate->Tag(), "Loot");
    EXPECT_FALSE(crate->Active());
    EXPECT_EQ(crate->LocalPosition(), Vec3(1, 2.5, -3));
    EXPECT_NEAR(crate->LocalEuler().y, 90, 0.001);
    EXPECT_EQ(crate->LocalScale(), Vec3(1, 2, 3));

    ASSERT_EQ(crate->Components().size(), 3u);
    EXPECT_TRUE(crate->Components()[0]->Enabled());
    EXPECT_FALSE(crate->Components()[1]->Enabled());
    // GetAll counts derived classes in, and keeps the order of the file: Shape, Shape, Everything.
    EXPECT_EQ(crate->GetAll<Shape>()[1]->sides, 6);

    const Everything& all = *crate->Get<Everything>();
    EXPECT_EQ(all.sides, -3);
    EXPECT_TRUE(all.flag);
    EXPECT_EQ(all.number, 150);
    EXPECT_EQ(all.text, "two words: and a colon");
    EXPECT_EQ(all.vector, Vec3(1, 2, 3));
    EXPECT_NEAR(ToEuler(all.rotation).y, 90, 0.001);
    // The last two digits are alpha: hexadecimal 80 is 128, of 255.
    EXPECT_EQ(all.color, (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_EQ(all.colour, Colour::Green);
    EXPECT_EQ(all.type, &Class::Of<Shape>());
    ASSERT_EQ(all.slots.size(), 2u);
    EXPECT_EQ(all.slots[0].name, "first");
    // Paths start at the object that holds the component, and "." is that object itself. Lid and
    // Lock are written further down in the file, so references can only be resolved once the
    // children exist.
    EXPECT_EQ(all.slots[0].object, crate->Child("Lid/Lock"));
    EXPECT_EQ(all.slots[1].object, crate.get());
    // A reference to a component is written as the path of its object; the type of the field picks
    // the component there.
    EXPECT_EQ(all.shape, crate->Child("Lid")->Get<Shape>());
}

TEST(Templates, AreReadOnceAndWakeUpOnlyAsClones) {
    Write("Crate", "{ position: [1, 0, 0], components: [Everything: { shape: Lid }], "
                   "children: [{ name: Lid, components: [Shape] }] }");
    Shared<const GameObject> original = Templates::Find("Crate");
    Write("Crate", "name: Other");
    // The text has changed in between, but the template was read once and is shared, so the same
    // object comes back.
    EXPECT_EQ(Templates::Find("Crate"), original);
    // The template itself stays asleep although its file does not say "active: false", and
    // searches among the living objects pass it by.
    EXPECT_FALSE(original->ActiveInTree());
    EXPECT_FALSE(Objects::Find("Crate"));

    GameObject& holder = GameObject::Create("holder");
    holder.SetPosition({10, 0, 0});
    Ref<GameObject> below = Templates::Clone("Crate", {.parent = &holder});
    Ref<GameObject> placed = Templates::Clone("Crate", {.position = Vec3(5, 5, 5), .hidden = true});
    // Under a parent the template's own position stays a local one: 10 + 1 = 11. A position given
    // to Clone, as for the other one, replaces it.
    EXPECT_EQ(below->Position(), Vec3(11, 0, 0));
    EXPECT_TRUE(below->ActiveInTree());
    EXPECT_EQ(placed->Position(), Vec3(5, 5, 5));
    EXPECT_FALSE(placed->ActiveInTree());
    for (const Ref<GameObject>& clone : {below, placed}) {
        // References inside the template must lead to the clone's own Lid, not to that of the
        // shared original.
        EXPECT_EQ(clone->Get<Everything>()->shape, clone->Child("Lid")->Get<Shape>());
    }
}

TEST(Templates, AreMadeOfOthers) {
    Write("Wheel", R"(
tag: Round
components:
  - Everything: { number: 1, text: kept, shape: Tyre }
children:
  - { name: Tyre, components: [Shape] }
)");
    Write("BigWheel", "{ use: Wheel, scale: [2, 2, 2] }");
    Write("Car", R"(
components:
  - Everything: { shape: Right/Tyre }
children:
  - use: Wheel
  - use: BigWheel
    name: Right
    position: [1, 0, 0]
    components:
      - Everything: { number: 2 }
      - Shape
    children:
      - name: Bolt
      - { name: Tyre, components: [Shape: { sides: 5 }] }
)");
    Shared<const GameObject> car = Templates::Find("Car");
    ASSERT_TRUE(car);
    // Both children come from Wheel in the end, the right one by way of BigWheel. Entries in the
    // file that uses a template go over those of the template, and what they leave out is kept:
    // the tag from Wheel, the scale from BigWheel.
    const GameObject& left = car->ChildAt(0);
    const GameObject& right = car->ChildAt(1);
    EXPECT_EQ(left.Name(), "Wheel");
    EXPECT_EQ(right.Name(), "Right");
    EXPECT_EQ(right.Tag(), "Round");
    EXPECT_EQ(right.LocalScale(), Vec3(2, 2, 2));
    EXPECT_EQ(right.LocalPosition(), Vec3(1, 0, 0));
    // Tyre is matched by name and changed in place, so it stays child 0. Bolt is new and comes
    // after it, though it is written first.
    EXPECT_EQ(right.ChildCount(), 2);
    EXPECT_EQ(right.Child("Tyre")->Get<Shape>()->sides, 5);

    // What the used template has is changed, what it lacks is added.
    ASSERT_EQ(right.Components().size(), 2u);
    // Entries are matched by exact class. Everything is a Shape as well, yet "- Shape" does not
    // change it but adds a second component.
    EXPECT_EQ(right.Get<Everything>()->number, 2);
    EXPECT_EQ(right.Get<Everything>()->text, "kept");
    EXPECT_EQ(left.Get<Everything>()->number, 1);

    // "Tyre" was written once, in Wheel, and must lead to the tyre of each copy. Car's own
    // "Right/Tyre" goes by the new name of the child.
    EXPECT_EQ(left.Get<Everything>()->shape, left.ChildAt(0).Get<Shape>());
    EXPECT_EQ(right.Get<Everything>()->shape, right.ChildAt(0).Get<Shape>());
    EXPECT_EQ(car->Get<Everything>()->shape, right.ChildAt(0).Get<Shape>());
}

TEST(Templates, ReferencesMeanTheNearestToTheTop) {
    Write("Car", R"(
components:
  - Everything: { slots: [object: Bolt, object: Wheel/Bolt, object: Axle/Wheel/Bolt, object: Car/Bolt] }
children:
  - name: Axle
    children:
      - { name: Wheel, children: [name: Bolt] }
  - { name: Wheel, children: [name: Bolt] }
  - name: Bolt
)");
    Shared<const GameObject> car = Templates::Find("Car");
    ASSERT_TRUE(car);
    const std::vector<Slot>& slots = car->Get<Everything>()->slots;
    // "Wheel/Bolt" occurs twice in the tree, and the one under Axle is written first, so a search
    // in the order of the file would find the wrong one. The last path begins with the name of the
    // template itself, which is allowed and leads to its direct child.
    const char* expected[] = {"Bolt", "Wheel/Bolt", "Axle/Wheel/Bolt", "Bolt"};
    for (size_t i = 0; i < 4; ++i) EXPECT_EQ(slots.at(i).object, car->Child(expected[i])) << i;
}

// Each mistake is one log line that says where it is, and whoever wants the template gets none.
TEST(Templates, MistakesNameFileAndLine) {
    Faults::Expect("there is no usable template");
    Write("Broken", "\nnme: Crate");
    Write("Self", "{ children: [{ use: Self }] }");
    const std::pair<const char*, const char*> cases[] = {
        {"name: [", "T.yaml:1: "},
        {"- name: A", "T.yaml:1: a map was expected"},
        {"name: A\nname: B", "T.yaml:2: 'name' is written twice"},
        {"name: A\ncolour: Red", "T.yaml:2: an object has no 'colour'"},
        {"components: [Everything: { slots: [object: A] }]\nchildren: [name: A, name: A]",
         "T.yaml:1: there are several objects 'A' here"},
        {"active: yes", "T.yaml:1: true or false was expected"},
        {"layer: Air", "T.yaml:1: there is no layer 'Air'"},
        {"tag: Flat", "T.yaml:1: there is no tag 'Flat'"},
        {"position: [1, 2]", "T.yaml:1: 3 numbers were expected"},
        {"position: 1", "T.yaml:1: a list was expected"},
        {"position: [1, 2, x]", "T.yaml:1: 'x' is no number"},
        {"position: [1, 2, nan]", "T.yaml:1: 'nan' is no number"},
        {"components:\n  - Shape\n  - Shap", "T.yaml:3: there is no component 'Shap'"},
        {"components: [Unmakeable]", "T.yaml:1: there is no component 'Unmakeable'"},
        {"components:\n  - Shape:\n      side:\n        - 4", "T.yaml:3: a Shape has no field 'side'"},
        {"components:\n  - Shape: { sides: 128 }", "T.yaml:2: 128 is not from -128 to 127"},
        {"components:\n  - Shape: { sides: 4.5 }", "T.yaml:2: '4.5' is no whole number"},
        {"components:\n  - Everything: { text: [a] }", "T.yaml:2: a single value was expected"},
        {"components:\n  - Everything: { colour: Blue }", "T.yaml:2: there is no value 'Blue'"},
        {"components:\n  - Everything: { color: red }", "T.yaml:2: a colour is written as"},
        {"components:\n  - Everything: { slots: [{ nam: a }] }", "T.yaml:2: there is no field 'nam'"},
        {"components:\n  - Everything: { shape: Lid }", "T.yaml:2: there is no object 'Lid' here"},
        {"components: [Everything: { shape: Lid }]\nchildren: [name: Lid]", "T.yaml:1: 'Lid' has no "},
        {"children:\n  - use: Missing", "T.yaml:2: there is no usable template 'Missing'"},
        {"children:\n  - use: Broken", "Broken.yaml:2: an object has no 'nme'"},
        {"use: Self", "Self.yaml:1: there is no usable template 'Self'"},
        {"children: &a\n  - children: *a", "T.yaml:1: this contains itself"},
        {"[&a [x,x,x,x,x,x,x,x], &b [*a,*a,*a,*a,*a,*a,*a,*a], &c [*b,*b,*b,*b,*b,*b,*b,*b],"
         " &d [*c,*c,*c,*c,*c,*c,*c,*c], &e [*d,*d,*d,*d,*d,*d,*d,*d], &f [*e,*e,*e,*e,*e,*e,*e,*e]]",
         "T.yaml:1: the aliases of this file stand for too much"},
    };
    int number = 0;
    for (const auto& [text, line] : cases) {
        // Templates are read once by name, so each row needs a path of its own: 1/T, 2/T and so
        // on. All of them end in T, which lets the expected texts say T.yaml.
        const std::string folder = std::to_string(++number);
        Write(folder + "/T", text);
        LogCapture log;
        Faults::Expect(line);
        EXPECT_FALSE(Templates::Clone(folder + "/T")) << text;
        // Checked before the next line reads the first entry, and before Find asks again for the
        // same template.
        ASSERT_EQ(log.Lines().size(), 1u) << text;
        EXPECT_TRUE(log.Contains(line)) << log.Lines()[0].text << "\ninstead of " << line;
        EXPECT_FALSE(Templates::Find(folder + "/T")) << text;
    }
    LogCapture log;
    EXPECT_FALSE(Templates::Find("Missing"));
    EXPECT_EQ(log.Count(Log::Level::Error), 1u);
}

} // namespace

TEST(Templates, TemplatesWithinTemplatesDoNotMultiplyWithoutEnd) {
    Write("Level0", "name: Leaf");
    // Each level holds the one below 200 times: 201 objects in Level1, 40201 in Level2, and over
    // eight million in Level3.
    for (int level = 1; level <= 3; ++level) {
        std::string text = "children:\n";
        for (int i = 0; i < 200; ++i) text += "  - use: Level" + std::to_string(level - 1) + "\n";
        Write("Level" + std::to_string(level), text);
    }
    Faults::Expect("Level3.yaml:4: the templates that this file uses stand for too much");
    EXPECT_FALSE(Templates::Find("Level3"));
}
