#include "engine/platform/NamedInput.h"

#include "engine/base/Faults.h"
#include "engine/object/Value.h"
#include "engine/platform/Content.h"
#include "engine/platform/Input.h"

#include <algorithm>
#include <map>

namespace engine {

namespace {

struct Binding {
    std::vector<int32_t> keys, against;
};
using Bindings = std::map<std::string, Binding, std::less<>>;

std::vector<int32_t> ReadKeys(const Value* list) {
    std::vector<int32_t> keys;
    if (!list) return keys;
    for (const Value& name : list->AsList()) {
        const std::optional<int32_t> key = Key::Named(name.AsText());
        if (!key) name.Fail("there is no key '" + name.text + "'");
        keys.push_back(*key);
    }
    return keys;
}

Bindings ReadBindings() {
    constexpr const char* file = "input.yaml";
    Bindings bindings;
    try {
        const Value all = Value::ReadYaml(Content::ReadText(file).value_or("{}"), file);
        for (const auto& [name, value] : all.AsMap()) {
            bindings[name] = {ReadKeys(value.Find("keys")), ReadKeys(value.Find("against"))};
        }
    } catch (const ContentError& error) {
        Faults::Report("{}", error.what());
    }
    return bindings;
}

const Binding& BindingOf(std::string_view name) {
    static const Bindings bindings = ReadBindings();
    static const Binding none;
    const auto found = bindings.find(name);
    return found == bindings.end() ? none : found->second;
}

} // namespace

bool NamedInput::WentDown(std::string_view name) { return std::ranges::any_of(BindingOf(name).keys, Input::WentDown); }
bool NamedInput::WentUp(std::string_view name) { return std::ranges::any_of(BindingOf(name).keys, Input::WentUp); }
bool NamedInput::Held(std::string_view name) { return std::ranges::any_of(BindingOf(name).keys, Input::Held); }

float NamedInput::Axis(std::string_view name) {
    return float(Held(name)) - float(std::ranges::any_of(BindingOf(name).against, Input::Held));
}

} // namespace engine
