#include "engine/scene/Templates.h"

#include "engine/base/Log.h"
#include "engine/platform/Content.h"
#include "engine/scene/ObjectReader.h"

#include <map>

namespace engine {

Ref<const GameObject> Templates::Find(std::string_view path) {
    try {
        const GameObject* found = Read(path);
        if (!found) Log::Error("there is no sound template '{}'", path);
        return found;
    } catch (const ContentError& error) {
        Log::Error("{}", error.what());
        return {};
    }
}

Ref<GameObject> Templates::Clone(std::string_view path, const CloneAs& as) {
    const Ref<const GameObject> found = Find(path);
    return found ? &found->Clone(as) : nullptr;
}

const GameObject* Templates::Read(std::string_view path) {
    static auto* templates = new std::map<std::string, LooseObject, std::less<>>;
    if (auto known = templates->find(path); known != templates->end()) return known->second.get();

    const std::string file = fmt::format("templates/{}.yaml", path);
    const std::optional<std::string> text = Content::ReadText(file);
    if (!text) return nullptr;
    // Stays empty when the file has a mistake, and is empty for a template that uses itself.
    LooseObject& made = templates->emplace(path, nullptr).first->second;
    made = ReadObject(Value::ReadYaml(*text, file), std::string(path.substr(path.rfind('/') + 1)));
    return made.get();
}

} // namespace engine
