/*
 * Compiles a vertex and a fragment source, links them into one OpenGL program and owns that
 * program until the destructor deletes it. Use has to come before glUniform calls, since those go
 * to the program in use.
 */
#include "engine/picture/Shader.h"

#include "engine/base/Errors.h"

#include <GLES3/gl3.h>

#include <array>
#include <string>

namespace engine {

Shader::Shader(const char* vertex, const char* fragment) : id(glCreateProgram()) {
    std::array<char, 1000> problem{};
    const auto add = [&](GLenum kind, const char* source) {
        const GLuint part = glCreateShader(kind);
        glShaderSource(part, 1, &source, nullptr);
        glCompileShader(part);
        GLint done = 0;
        glGetShaderiv(part, GL_COMPILE_STATUS, &done);
        // A part that doesn't compile makes the link fail too, so its log is only kept here and
        // thrown after linking.
        if (!done) glGetShaderInfoLog(part, problem.size(), nullptr, problem.data());
        glAttachShader(id, part);
        // Only marks the part: it lives on while it is attached to the program.
        glDeleteShader(part);
    };
    add(GL_VERTEX_SHADER, vertex);
    add(GL_FRAGMENT_SHADER, fragment);
    glLinkProgram(id);
    GLint done = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &done);
    if (done) return;
    if (!problem[0]) glGetProgramInfoLog(id, problem.size(), nullptr, problem.data());
    throw GameError(std::string("a shader can't be used: ") + problem.data());
}

Shader::~Shader() { glDeleteProgram(id); }

void Shader::Use() const { glUseProgram(id); }

int32_t Shader::Uniform(const char* name) const { return glGetUniformLocation(id, name); }

} // namespace engine
