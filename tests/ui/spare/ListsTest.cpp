/*
 * Tests a list that reports changes of its selection, and a stack that can keep its objects
 * unique. Both listeners of the list write into one record, so the pairs show the order of the
 * calls as well as their values. Reading the record empties it, so each check sees what happened
 * since the last one.
 */
#include "ui/spare/SelectableList.h"
#include "ui/spare/SimpleStack.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;
using testing::Pair;

TEST(SelectableListTest, ListenersHearOfTheIndexFirst) {
    struct Listener : Trackable {
        std::vector<std::pair<std::string, std::string>> changes;
    } listener;
    using Item = Shared<const std::string>;
    const auto a = MakeShared<const std::string>("a"), b = MakeShared<const std::string>("b"),
               c = MakeShared<const std::string>("c");
    SelectableList<Item> items;
    items.AddIndexChangeListener({&listener, [&](int32_t from, int32_t to) {
                                      listener.changes.emplace_back(std::to_string(from), std::to_string(to));
                                  }});
    items.AddItemChangeListener({&listener, [&](const Item& from, const Item& to) {
                                     listener.changes.emplace_back(from ? *from : "", to ? *to : "");
                                 }});
    const auto changes = [&] { return std::exchange(listener.changes, {}); };

    for (const Item& item : {b, c}) items.Add(item);
    items.Insert(0, a);
    items.Select([&](const Item& item) { return item == c; });
    // Adding and inserting selected nothing, or there would be earlier entries; -1 and a null item
    // stand for no selection.
    EXPECT_THAT(changes(), ElementsAre(Pair("-1", "2"), Pair("", "c")));
    items.Remove(items.SelectedItem());
    // The selection steps back to the item before, from 2 to 1.
    EXPECT_THAT(changes(), ElementsAre(Pair("2", "1"), Pair("c", "b")));
    EXPECT_THAT(std::vector(items.begin(), items.end()), ElementsAre(a, b));
    items.Set(0, c);
    items.Set(1, a);
    // Replacing an unselected item is not reported; replacing the selected one changes the item
    // but not the index.
    EXPECT_THAT(changes(), ElementsAre(Pair("b", "a")));
    items.Select(0);
    items.Remove(c);
    items.Clear();
    // Removing the selected item at 0 steps back to -1, though a is still in the list, so Clear
    // has no selection left to report.
    EXPECT_THAT(changes(), ElementsAre(Pair("1", "0"), Pair("a", "c"), Pair("0", "-1"), Pair("c", "")));
    EXPECT_FALSE(items.Get(0));
}

TEST(SimpleStackTest, AnObjectMayLieThereOnlyOnce) {
    const auto a = MakeShared<int32_t>(1), b = MakeShared<int32_t>(2);
    for (const bool isUnique : {true, false}) {
        SimpleStack<Shared<int32_t>> stack(isUnique);
        for (const auto& object : {a, b, a}) stack.Push(object);
        // When unique, the second push of a lifts it to the top instead of adding it.
        EXPECT_EQ(stack.Count(), isUnique ? 2 : 3);
        EXPECT_EQ(stack.Pop(), a);
        EXPECT_EQ(stack.Pop(), b);
        // Not checked, as this gives the first a in the plain stack and nothing in the unique one.
        stack.Pop();
        EXPECT_FALSE(stack.Pop());
    }
}
