/*
 * Reads the names of the 32 layers, the pairs that pass through each other and the tags from one
 * YAML file, and answers questions about them. TheTable reads the file on the first question and
 * keeps the result for good, so later changes to the file go unnoticed.
 */
#include "engine/object/Layers.h"

#include "engine/base/Faults.h"
#include "engine/object/Value.h"
#include "engine/platform/Content.h"

#include <algorithm>
#include <array>

namespace engine {

namespace {

constexpr const char* fileName = "layers.yaml";

struct Table {
    std::array<std::string, 32> names;
    std::array<uint32_t, 32> touched;
    std::vector<std::string> tags;

    Table() { touched.fill(Layers::All); }

    int32_t Find(std::string_view name) const {
        auto found = std::ranges::find(names, name);
        // Unnamed layers hold an empty name, so an empty search would hit the first of them
        // instead of giving -1.
        return name.empty() || found == names.end() ? -1 : static_cast<int32_t>(found - names.begin());
    }

    size_t Require(const Value& name) const {
        const int32_t layer = Find(name.AsText());
        if (layer < 0) name.Fail("there is no layer of this name");
        return static_cast<size_t>(layer);
    }

    // Clears both sides, so that Touch gives the same answer in either order: Part(3, 5) takes bit
    // 5 from touched[3] and bit 3 from touched[5].
    void Part(size_t one, size_t other) {
        touched[one] &= ~(1u << other);
        touched[other] &= ~(1u << one);
    }

    void Read(const Value& file) {
        const Value none;
        const auto part = [&](std::string_view key) -> const Value& {
            const Value* found = file.Find(key);
            return found ? *found : none;
        };
        // Comes before passThrough, which looks up the names set here.
        for (const auto& [name, number] : part("layers").AsMap()) {
            std::string& place = names[static_cast<size_t>(number.AsInteger(0, 31))];
            if (!place.empty() || Find(name) >= 0) number.Fail("a layer has one name and one number");
            place = name;
        }
        for (const auto& [name, others] : part("passThrough").AsMap()) {
            const int32_t layer = Find(name);
            if (layer < 0) others.Fail("there is no layer '" + name + "'");
            const auto one = static_cast<size_t>(layer);
            if (others.text == "all") {
                // Includes the layer itself, so its own objects pass through each other too and
                // its mask ends as 0.
                for (size_t other = 0; other < names.size(); ++other) Part(one, other);
            } else {
                for (const Value& other : others.AsList()) Part(one, Require(other));
            }
        }
        for (const Value& tag : part("tags").AsList()) tags.push_back(tag.AsText());
    }
};

const Table& TheTable() {
    static const Table* table = [] {
        auto* made = new Table;
        // What was read before the error stays: a mistake in passThrough leaves the names standing
        // but the tags empty.
        try {
            made->Read(Value::ReadYaml(Content::ReadText(fileName).value_or(""), fileName));
        } catch (const ContentError& error) {
            Faults::Report("{}", error.what());
        }
        return made;
    }();
    return *table;
}

} // namespace

int32_t Layers::Find(std::string_view name) { return TheTable().Find(name); }

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
    uint32_t mask = 0;
    for (std::string_view name : names) {
        const int32_t layer = Find(name);
        if (layer < 0)
            Faults::Report("there is no layer '{}'", name);
        else
            mask |= 1u << layer;
    }
    return mask;
}

// Throws std::out_of_range outside 0 to 31; a negative layer becomes a huge index and is caught as
// well.
uint32_t Layers::TouchedBy(int32_t layer) { return TheTable().touched.at(static_cast<size_t>(layer)); }

bool Layers::IsTag(std::string_view name) { return std::ranges::find(TheTable().tags, name) != TheTable().tags.end(); }

} // namespace engine
