#pragma once

// A pair of programs for the graphics card, for the .cpp files of this folder.

#include <cstdint>

namespace engine {

class Shader {
public:
    // Throws a GameError with the compiler's words.
    Shader(const char* vertex, const char* fragment);
    Shader(const Shader&) = delete;
    ~Shader();

    void Use() const;
    int32_t Uniform(const char* name) const;

private:
    uint32_t id;
};

} // namespace engine
