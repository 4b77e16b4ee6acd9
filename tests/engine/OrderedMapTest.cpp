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
        int key = static_cast<int>(random() % 500) * 1024;
        if (random() % 2) {
            EXPECT_EQ(map.Add(key, i), values.emplace(key, i).second);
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
    EXPECT_EQ(seen, "abdx0");
    EXPECT_EQ(Keys(map), (std::vector<std::string>{"d", "x0"}));

    for (auto& [key, value] : map) {
        map.Clear();
        map["e"] = 5;
        if (key == "e") break;
    }
    EXPECT_EQ(Keys(map), (std::vector<std::string>{"e"}));
}

} // namespace
