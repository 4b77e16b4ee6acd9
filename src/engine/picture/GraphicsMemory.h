#pragma once

// The copies that the graphics card draws from: of meshes and textures, made when they are first drawn and again after
// a change. They go when their originals do.

#include "engine/ui/Mesh.h"
#include "engine/ui/Sprite.h"

#include <array>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

class GraphicsMemory {
public:
    GraphicsMemory();
    GraphicsMemory(const GraphicsMemory&) = delete;
    ~GraphicsMemory();

    // With the shader in use, which finds position, colour and both texture coordinates as its inputs 0 to 3.
    void Draw(const std::shared_ptr<const Mesh>& mesh, uint32_t version);
    // From now on; without one, whatever is drawn reads plain white.
    void UseTexture(const Shared<Texture>& texture, uint32_t place = 0);

    // One of each kind for which drivers have programs of their own: for sizes that are powers of two, and without
    // smaller copies.
    static std::vector<Shared<Texture>> EveryKindOfTexture();

    // Who is to show a large texture at once says so while the game loads. One is taken in with each picture.
    static void Expect(const Shared<Texture>& texture);
    void TakeExpected();

    // Before each picture. A copy outlives its original by a second at most.
    void ForgetTheGone();
    // How many copies were made so far.
    int32_t Uploads() const { return uploads; }

private:
    struct MeshCopy {
        std::weak_ptr<const Mesh> original;
        uint32_t version = 0;
        uint32_t layout = 0;
        std::array<uint32_t, 2> buffers{};
        int32_t corners = 0;
    };
    struct TextureShape {
        int32_t width = 0, height = 0, levels = 1;
        bool operator==(const TextureShape&) const = default;
    };
    struct TextureCopy {
        std::weak_ptr<const Texture> original;
        uint32_t version = 0;
        uint32_t id = 0;
        TextureShape shape;
    };
    void Upload(const Mesh& mesh, MeshCopy& to);
    void Upload(const Texture& texture, TextureCopy& to);
    static void Reserve(TextureCopy& copy, const TextureShape& shape);
    static void Delete(const MeshCopy& copy);
    static void Delete(const TextureCopy& copy);

    std::unordered_map<const Mesh*, MeshCopy> meshes;
    std::unordered_map<const Texture*, TextureCopy> textures;
    TextureCopy white;
    int32_t uploads = 0;
    int32_t pictures = 0;
};

} // namespace engine
