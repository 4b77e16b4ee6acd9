#pragma once

// The pictures of content/sprites by name: "Button" is Button.png there, and Button.yaml has its borders and the like.

#include "engine/object/Fields.h"
#include "engine/ui/Sprite.h"

namespace engine {

class Sprites {
public:
    // Always the same object for a name. A missing one is a marked box, and one log line.
    static Shared<Sprite> Find(std::string_view name);
    // A whole texture as one sprite.
    static Shared<Sprite> Whole(Shared<Texture> texture);
    // The pixels of a PNG file; none when they can't be read.
    static Shared<Texture> ReadPng(std::string_view file, std::string name);
};

template<> struct FieldValue<Shared<Sprite>> : PlainValue<Shared<Sprite>> {
    static void Read(const Value& from, Shared<Sprite>& to, References&);
};

} // namespace engine
