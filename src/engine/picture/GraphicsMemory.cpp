#include "engine/picture/GraphicsMemory.h"

#include "engine/base/Faults.h"

#include <GLES3/gl3.h>

#include <cstddef>

namespace engine {

GraphicsMemory::GraphicsMemory() {
    Upload(Texture{.name = "white", .width = 1, .height = 1, .pixels = {255, 255, 255, 255}}, white);
}

GraphicsMemory::~GraphicsMemory() {
    for (auto& [original, copy] : meshes) Delete(copy);
    for (auto& [original, copy] : textures) Delete(copy);
    Delete(white);
}

void GraphicsMemory::Draw(const std::shared_ptr<const Mesh>& mesh, uint32_t version) {
    if (!mesh || mesh->triangles.empty()) return;
    MeshCopy& copy = meshes[mesh.get()];
    if (copy.original.expired() || copy.version != version) {
        copy.original = mesh;
        copy.version = version;
        Upload(*mesh, copy);
    }
    glBindVertexArray(copy.layout);
    glDrawElements(GL_TRIANGLES, copy.corners, GL_UNSIGNED_INT, nullptr);
}

void GraphicsMemory::Upload(const Mesh& mesh, MeshCopy& to) {
    if (!to.layout) {
        glGenVertexArrays(1, &to.layout);
        glGenBuffers(2, to.buffers.data());
        glBindVertexArray(to.layout);
        glBindBuffer(GL_ARRAY_BUFFER, to.buffers[0]);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, to.buffers[1]);
        const auto add = [](GLuint input, GLint count, GLenum type, size_t offset) {
            glEnableVertexAttribArray(input);
            glVertexAttribPointer(input, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                                  reinterpret_cast<const void*>(offset));
        };
        add(0, 3, GL_FLOAT, offsetof(Vertex, position));
        add(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
        add(2, 2, GL_FLOAT, offsetof(Vertex, uv0));
        add(3, 2, GL_FLOAT, offsetof(Vertex, uv1));
    }
    glBindVertexArray(to.layout);
    glBindBuffer(GL_ARRAY_BUFFER, to.buffers[0]);
    const auto size = [](const auto& list) { return static_cast<GLsizeiptr>(list.size() * sizeof(list[0])); };
    glBufferData(GL_ARRAY_BUFFER, size(mesh.vertices), mesh.vertices.data(), GL_STATIC_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, size(mesh.triangles), mesh.triangles.data(), GL_STATIC_DRAW);
    to.corners = static_cast<int32_t>(mesh.triangles.size());
    ++uploads;
}

void GraphicsMemory::UseTexture(const Shared<Texture>& texture, uint32_t place) {
    glActiveTexture(GL_TEXTURE0 + place);
    const TextureCopy* used = &white;
    if (texture) {
        TextureCopy& copy = textures[texture.get()];
        if (copy.original.expired() || copy.version != texture->version) {
            copy.original = texture;
            copy.version = texture->version;
            Upload(*texture, copy);
        }
        used = &copy;
    }
    glBindTexture(GL_TEXTURE_2D, used->id);
}

void GraphicsMemory::Upload(const Texture& texture, TextureCopy& to) {
    ++uploads;
    if (!to.id) glGenTextures(1, &to.id);
    glBindTexture(GL_TEXTURE_2D, to.id);
    const bool mayShrink = texture.smooth && !texture.exact;
    const GLint filter = texture.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mayShrink ? GL_LINEAR_MIPMAP_NEAREST : filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    const size_t needed = size_t(4) * static_cast<size_t>(texture.width) * static_cast<size_t>(texture.height);
    if (texture.pixels.size() != needed) {
        Faults::Report("the texture '{}' does not have as many pixels as it says", texture.name);
        return;
    }
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.width, texture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 texture.pixels.data());
    if (mayShrink) glGenerateMipmap(GL_TEXTURE_2D);
}

void GraphicsMemory::ForgetTheGone() {
    // Looking at all of a map's meshes takes as long as drawing a hundred.
    constexpr int32_t picturesBetween = 30;
    if (++pictures % picturesBetween != 0) return;
    const auto gone = [](const auto& entry) {
        if (!entry.second.original.expired()) return false;
        Delete(entry.second);
        return true;
    };
    std::erase_if(meshes, gone);
    std::erase_if(textures, gone);
}

void GraphicsMemory::Delete(const MeshCopy& copy) {
    glDeleteVertexArrays(1, &copy.layout);
    glDeleteBuffers(2, copy.buffers.data());
}

void GraphicsMemory::Delete(const TextureCopy& copy) { glDeleteTextures(1, &copy.id); }

} // namespace engine
