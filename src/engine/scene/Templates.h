#pragma once

// Objects written in content/templates, to be cloned or just read. They are called by their path in that folder,
// "Units/Crate". Each file is read once; ObjectReader.h says how it is written.

#include "engine/object/GameObject.h"

namespace engine {

class Templates {
public:
    // None, and a log line, when there is no such template or its file has a mistake.
    static Ref<const GameObject> Find(std::string_view path);
    static Ref<GameObject> Clone(std::string_view path, const CloneAs& as = {});

    // For content files that use templates: null when there is none, a ContentError for a mistake in its file.
    static const GameObject* Read(std::string_view path);
};

} // namespace engine
