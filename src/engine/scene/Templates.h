#pragma once

// Objects written in content/templates, to be cloned or just read. They are called by their path in that folder,
// "Units/Crate"; ObjectReader.h says how the files are written. A template lives for as long as somebody holds it, and
// usually longer (see Assets.h).

#include "engine/base/Shared.h"
#include "engine/object/GameObject.h"

namespace engine {

class Templates {
public:
    // None, and a log line, when there is no such template or its file has a mistake.
    static Shared<const GameObject> Find(std::string_view path);
    static Ref<GameObject> Clone(std::string_view path, const CloneAs& as = {});

    // For who knows what to do without: empty when there is none, a ContentError for a mistake in its file.
    static Shared<const GameObject> Read(std::string_view path);
};

} // namespace engine
