/*
 * Checks a map that is walked in the order of insertion and may be changed while it is walked.
 * Random adds and removes are compared with a std::map for the values and a vector for the order.
 * The other tests change the map from inside a loop over it and from the destructors of its own
 * values.
 */
#include "engine/base/OrderedMap.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

using namespace engine;

namespace {

template<class K, class V> std::vector<K> Keys(const OrderedMap<K, V>& map) {
    std::vector<K> keys;
    for (const auto& [key, value] : map) keys.push_back(key);
    return keys;
}

TEST(OrderedMap, KeepsTheOrderOfInsertionThroughAnything) {
    // Against a plain map and a plain list that do the same slowly.
    OrderedMap<int, int> map;
    std::map<int, int> values;
    std::vector<int> order;
    std::mt19937 random(7);
    for (int i = 0; i < 20000; ++i) {
        // Multiples of 1024 share their ten low bits, so slots picked by those bits alone would
        // all collide.
        int key = static_cast<int>(random() % 500) * 1024;
        if (random() % 2) {
            EXPECT_EQ(map.Add(key, i), values.emplace(key, i).second);
            // Each `i` is used once, so this holds only if the key was new; adding a key again
            // keeps its old value and place.
            if (values[key] == i) order.push_back(key);
        } else {
            EXPECT_EQ(map.Remove(key), values.erase(key) == 1);
            std::erase(order, key);
        }
    }
    EXPECT_EQ(Keys(map), order);
    EXPECT_EQ(map.Count(), order.size());
    for (auto [key, value] : values) EXPECT_EQ(map.At(key), value);
    EXPECT_THROW(map.At(-1), GameError);
}

TEST(OrderedMap, AWalkSurvivesWhatItsCallbacksChange) {
    OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}};
    std::string seen;
    for (auto& [key, value] : map) {
        seen += key;
        if (key == "b") {
            map.Remove("a");
            map.Remove("b");
            map.Remove("c");
            for (int i = 0; i < 100; ++i) map.Add("x" + std::to_string(i), i);
            EXPECT_EQ(key, "b"); // still readable
            for (int i = 1; i < 100; ++i) map.Remove("x" + std::to_string(i));
        }
    }
    // "c" goes before its turn, "d" stays, and of the hundred new keys only "x0" is left when the
    // walk gets there.
    EXPECT_EQ(seen, "abdx0");
    EXPECT_EQ(Keys(map), (std::vector<std::string>{"d", "x0"}));

    for (auto& [key, value] : map) {
        map.Clear();
        map["e"] = 5;
        // Every round clears the map and adds "e" anew, so without this the walk would not end.
        if (key == "e") break;
    }
    EXPECT_EQ(Keys(map), (std::vector<std::string>{"e"}));

    seen.clear();
    map = {{"a", 1}, {"b", 2}, {"c", 3}};
    for (auto& [key, value] : map) {
        if (key == "b") map = {{"x", 8}, {"y", 9}};
        seen += key;
    }
    // "b" can still be read after the assignment, and the walk goes on with the new entries.
    EXPECT_EQ(seen, "abxy");
    for (auto& [key, value] : map) {
        map = {};
        EXPECT_EQ(key, "x");
    }
    map["z"] = 1;
    EXPECT_EQ(Keys(map), (std::vector<std::string>{"z"}));
}

TEST(OrderedMap, ValuesMayChangeItAtTheirEnd) {
    struct Heir {
        std::function<void()> atEnd;
        ~Heir() {
            if (atEnd) atEnd();
        }
    };
    OrderedMap<int, std::shared_ptr<Heir>> map;
    for (int i = 0; i < 3; ++i) {
        map[i] = std::make_shared<Heir>();
        map[i]->atEnd = [&map, i] {
            // The entry is gone before its value is destroyed, so the destructor finds a map it
            // can add to.
            EXPECT_FALSE(map.Contains(i));
            map[10 + i];
        };
    }
    map.Remove(1);
    EXPECT_EQ(Keys(map), (std::vector<int>{0, 2, 11}));
    map.Clear();
    // 0, 2 and 11 are cleared, while 10 and 12, added by the destructors during Clear(), stay.
    EXPECT_EQ(Keys(map), (std::vector<int>{10, 12}));
    EXPECT_TRUE(map.Contains(12));
}

} // namespace
