#pragma once

#include "core/Engine.h"
#include "engine/object/GameObject.h"
#include "engine/sound/AudioClip.h"
#include "engine/ui/Sprite.h"

#include <variant>

namespace varno {

// The bytes of a text or of any other data.
struct BytesObject {
    std::string name;
    std::vector<uint8_t> m_data;
};

// Shaders that are made ready together, before they are first drawn with.
struct ShaderCollection {
    std::string name;
    bool warmedUp = false;
};

// Whatever the game loads by path. Who holds one keeps it alive.
using Asset = std::variant<std::monostate, Shared<const GameObject>, Shared<Sprite>, Shared<Texture>, Shared<AudioClip>,
                           Shared<BytesObject>, Shared<ShaderCollection>>;

enum class EContentType { Any, Prefab, Sprite, Texture, AudioClip, Text, Data, Shaders };

// What a file of content/ is to the game: "templates/Effects/spark.yaml" is "Effects/spark" with the extension
// ".prefab".
struct AssetName {
    std::string path;
    std::string extension;
};
AssetName NameOfFile(std::string_view file);

// Makes the asset of that path, without extension, out of its file. Holds nothing when there is none; a file with a
// mistake is a line in the log.
Asset ReadAsset(std::string_view path, EContentType type);

} // namespace varno
