/*
 * Keeps a copy on the graphics card for each mesh and texture, found by the address of its
 * original. Draw and UseTexture make it on first use and again when the version differs; a weak
 * pointer tells whether the original still lives. ForgetTheGone deletes copies whose originals are
 * gone, and TakeExpected copies announced textures one at a time, ahead of their first use. Except
 * for announcing and making textures, all this needs the graphics context to be current, the
 * destructor included.
 */
#include "engine/picture/GraphicsMemory.h"

#include "engine/base/Faults.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstddef>
#include <tuple>

namespace engine {

namespace {

// Half as large, each pixel the mean of four. Done here, because a driver that draws on the processor takes ten times
// as long for it, and first has to compile a program for textures of such a shape.
Texture Halve(const Texture& texture) {
    // Odd sizes round down, but never below 1: 5 by 3 becomes 2 by 1, and the last column and row
    // are left out.
    Texture half{.width = std::max(texture.width / 2, 1), .height = std::max(texture.height / 2, 1)};
    half.pixels.resize(size_t(4) * static_cast<size_t>(half.width) * static_cast<size_t>(half.height));
    const size_t row = size_t(4) * static_cast<size_t>(texture.width);
    // Where a side is a single pixel there is no neighbour, so the step is 0 and the same pixel
    // counts twice instead of one past the end.
    const size_t right = texture.width > 1 ? 4 : 0, above = texture.height > 1 ? row : 0;
    uint8_t* to = half.pixels.data();
    for (int32_t y = 0; y < half.height; ++y) {
        const uint8_t* from = texture.pixels.data() + static_cast<size_t>(y) * 2 * row;
        for (int32_t x = 0; x < half.width; ++x, from += 8) {
            for (size_t channel = 0; channel < 4; ++channel) {
                // Adding 2 before the division rounds to the nearest: 10, 11, 11 and 11 make 45 /
                // 4 = 11, where 43 / 4 would give 10.
                const uint8_t* at = from + channel;
                *to++ = static_cast<uint8_t>((at[0] + at[right] + at[above] + at[above + right] + 2) / 4);
            }
        }
    }
    return half;
}

std::vector<std::weak_ptr<Texture>>& ExpectedTextures() {
    // Made when first asked for and never destroyed, so it can be used at any time while the
    // program starts or ends. Weak pointers don't keep a waiting texture alive.
    static auto* expected = new std::vector<std::weak_ptr<Texture>>;
    return *expected;
}

} // namespace

GraphicsMemory::GraphicsMemory() {
    // What UseTexture binds when there is no texture: multiplied by white, colours stay as they
    // are.
    Upload(Texture{.name = "white", .width = 1, .height = 1, .pixels = {255, 255, 255, 255}}, white);
}

GraphicsMemory::~GraphicsMemory() {
    for (auto& [original, copy] : meshes) Delete(copy);
    for (auto& [original, copy] : textures) Delete(copy);
    Delete(white);
}

void GraphicsMemory::Draw(const std::shared_ptr<const Mesh>& mesh, uint32_t version) {
    if (!mesh || mesh->triangles.empty()) return;
    // A new entry has an empty weak pointer, which counts as expired, so the first drawing always
    // uploads.
    MeshCopy& copy = meshes[mesh.get()];
    // The version alone is not enough: a new mesh may lie at the address of one that is gone and
    // have the same version.
    if (copy.original.expired() || copy.version != version) {
        copy.original = mesh;
        copy.version = version;
        Upload(*mesh, copy);
    }
    glBindVertexArray(copy.layout);
    // The null pointer is an offset into the index buffer that the layout remembers.
    glDrawElements(GL_TRIANGLES, copy.corners, GL_UNSIGNED_INT, nullptr);
}

void GraphicsMemory::Upload(const Mesh& mesh, MeshCopy& to) {
    // Made once per copy; later uploads only refill the buffers. The layout remembers the index
    // buffer and where each input is read from.
    if (!to.layout) {
        glGenVertexArrays(1, &to.layout);
        glGenBuffers(2, to.buffers.data());
        glBindVertexArray(to.layout);
        glBindBuffer(GL_ARRAY_BUFFER, to.buffers[0]);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, to.buffers[1]);
        const auto add = [](GLuint input, GLint count, GLenum type, size_t offset) {
            // Bytes are scaled to 0 to 1, so a colour of 255 arrives as 1; floats stay as they
            // are.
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
    // Unlike the index buffer, this binding is not part of the layout and has to be made again.
    glBindBuffer(GL_ARRAY_BUFFER, to.buffers[0]);
    const auto size = [](const auto& list) { return static_cast<GLsizeiptr>(list.size() * sizeof(list[0])); };
    glBufferData(GL_ARRAY_BUFFER, size(mesh.vertices), mesh.vertices.data(), GL_STATIC_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, size(mesh.triangles), mesh.triangles.data(), GL_STATIC_DRAW);
    to.corners = static_cast<int32_t>(mesh.triangles.size());
    ++uploads;
}

void GraphicsMemory::UseTexture(const Shared<Texture>& texture, uint32_t place) {
    // First of all, because an upload binds its texture too, and must do so at this place and no
    // other.
    glActiveTexture(GL_TEXTURE0 + place);
    const TextureCopy* used = &white;
    if (texture) {
        TextureCopy& copy = textures[texture.get()];
        if (copy.original.expired() || copy.version != texture->version) {
            copy.original = texture;
            // Noted before the upload, so a texture that is turned down there is reported once per
            // version and not with every picture.
            copy.version = texture->version;
            Upload(*texture, copy);
        }
        used = &copy;
    }
    glBindTexture(GL_TEXTURE_2D, used->id);
}

std::vector<Shared<Texture>> GraphicsMemory::EveryKindOfTexture() {
    std::vector<Shared<Texture>> textures;
    for (const auto& [width, height, exact] : std::initializer_list<std::tuple<int32_t, int32_t, bool>>{
             {4, 4, true}, {4, 4, false}, {3, 4, false}, {4, 3, false}, {3, 3, false}}) {
        textures.push_back(MakeShared<Texture>(Texture{.width = width, .height = height, .exact = exact}));
        // All zero, as only the shape matters, but of the right number: Upload turns down any
        // other.
        textures.back()->pixels.resize(static_cast<size_t>(4 * width * height));
    }
    return textures;
}

void GraphicsMemory::Upload(const Texture& texture, TextureCopy& to) {
    ++uploads;
    const size_t needed = size_t(4) * static_cast<size_t>(texture.width) * static_cast<size_t>(texture.height);
    // The driver would read past the end of too short a list. The copy keeps whatever it held
    // before.
    if (texture.pixels.size() != needed) {
        Faults::Report("the texture '{}' does not have as many pixels as it says", texture.name);
        return;
    }
    const bool mayShrink = texture.smooth && !texture.exact;
    // One level for each halving down to a single pixel: a longer side of 5 gives 5, 2 and 1, so
    // three levels. Exact textures, and those that aren't smooth, have only the first.
    TextureShape shape{texture.width, texture.height};
    while (mayShrink && std::max(texture.width, texture.height) >> shape.levels > 0) ++shape.levels;
    // Leaves the texture bound, which the filters and fills below rely on.
    Reserve(to, shape);
    const GLint filter = texture.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mayShrink ? GL_LINEAR_MIPMAP_NEAREST : filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    const auto fill = [](GLint level, const Texture& copy) {
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, copy.width, copy.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        copy.pixels.data());
    };
    fill(0, texture);
    Texture smaller;
    for (GLint level = 1; level < to.shape.levels; ++level) {
        // Each level is made from the one before it, so the work shrinks to about a quarter every
        // time.
        smaller = Halve(level == 1 ? texture : smaller);
        fill(level, smaller);
    }
}

// All levels at once, because drivers copy those that came one by one when they are first drawn. Such memory can't
// change its shape.
void GraphicsMemory::Reserve(TextureCopy& copy, const TextureShape& shape) {
    // With an unchanged shape the memory is kept and only filled anew. Otherwise it needs a new
    // id, since the storage of the old one is fixed.
    if (copy.id && copy.shape == shape) return glBindTexture(GL_TEXTURE_2D, copy.id);
    Delete(copy);
    copy.shape = shape;
    glGenTextures(1, &copy.id);
    glBindTexture(GL_TEXTURE_2D, copy.id);
    glTexStorage2D(GL_TEXTURE_2D, shape.levels, GL_RGBA8, shape.width, shape.height);
}

void GraphicsMemory::Expect(const Shared<Texture>& texture) {
    // Without pictures nobody takes them.
    std::erase_if(ExpectedTextures(), [](const auto& each) { return each.expired(); });
    // Only noted here, so this may be called before there is any graphics context.
    ExpectedTextures().push_back(texture);
}

void GraphicsMemory::TakeExpected() {
    if (ExpectedTextures().empty()) return;
    // The newest comes first. One that has gone in the meantime still uses up this turn.
    const Shared<Texture> texture = ExpectedTextures().back().lock();
    ExpectedTextures().pop_back();
    // Called for its upload; that the texture is then bound at place 0 is a side effect.
    if (texture) UseTexture(texture);
}

void GraphicsMemory::ForgetTheGone() {
    // Looking at all of a map's meshes takes as long as drawing a hundred.
    constexpr int32_t picturesBetween = 30;
    // Only every 30th call goes on to look through the copies.
    if (++pictures % picturesBetween != 0) return;
    const auto gone = [](const auto& entry) {
        if (!entry.second.original.expired()) return false;
        // The entries have no destructors of their own, so the card's memory must be freed before
        // the entry is erased, or its ids would be lost.
        Delete(entry.second);
        return true;
    };
    std::erase_if(meshes, gone);
    std::erase_if(textures, gone);
}

void GraphicsMemory::Delete(const MeshCopy& copy) {
    // Ids of 0, from a copy that was never uploaded, are ignored by OpenGL.
    glDeleteVertexArrays(1, &copy.layout);
    glDeleteBuffers(2, copy.buffers.data());
}

void GraphicsMemory::Delete(const TextureCopy& copy) { glDeleteTextures(1, &copy.id); }

} // namespace engine
