/*
 * Reads each template file into an object and keeps it in Assets under its file name. Find and
 * Clone go through Read, and Find turns a ContentError into a log line. Read can call itself by
 * way of ReadObject, when a template uses others.
 */
#include "engine/scene/Templates.h"

#include "engine/base/Faults.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"
#include "engine/scene/ObjectReader.h"

namespace engine {

Shared<const GameObject> Templates::Find(std::string_view path) {
    try {
        Shared<const GameObject> found = Read(path);
        if (!found) Faults::Report("there is no usable template '{}'", path);
        return found;
    } catch (const ContentError& error) {
        Faults::Report("{}", error.what());
        return {};
    }
}

Ref<GameObject> Templates::Clone(std::string_view path, const CloneAs& as) {
    const Shared<const GameObject> found = Find(path);
    return found ? &found->Clone(as) : nullptr;
}

Shared<const GameObject> Templates::Read(std::string_view path) {
    const std::string file = fmt::format("templates/{}.yaml", path);
    // What is known may be empty: a mistake throws at the first reading, and later calls just get
    // nothing.
    if (const auto known = Assets::Find<const GameObject>(file)) return *known;

    const std::optional<std::string> text = Content::ReadText(file);
    if (!text) return {};
    // Stays empty when the file has a mistake, and is empty for a template that uses itself.
    Assets::Keep<const GameObject>(file, {});
    // The name is the last part of the path, "Crate" for "Units/Crate". Without a slash, npos + 1
    // is 0 and the whole path is taken.
    Shared<const GameObject> made =
        ReadObject(Value::ReadYaml(*text, file), std::string(path.substr(path.rfind('/') + 1)));
    Assets::Keep(file, made);
    return made;
}

} // namespace engine
