#pragma once

// The flat faces that the world is made of, kept in a Mesh. They have no texture: in place of its coordinates a corner
// carries the normal of its face and its marks. A face is seen from the side on which its corners run clockwise.

#include "engine/ui/Mesh.h"

#include <span>

namespace engine::facets {

// Marks add up: the number of a bone, 0 being the object itself, and these.
constexpr int32_t mostBones = 32;
constexpr int32_t glows = 32;
constexpr int32_t tinted = 64;
constexpr int32_t indoors = 128;

inline Vec3 NormalOf(const Vertex& corner) { return {corner.uv0, corner.uv1.x}; }
inline void SetNormal(Vertex& corner, Vec3 normal) {
    corner.uv0 = Vec2(normal);
    corner.uv1.x = normal.z;
}

inline Vertex Corner(Vec3 position, Vec3 normal, Vec3 color, int32_t marks = 0, float alpha = 1) {
    return {position, ToBytes({color.r, color.g, color.b, alpha}), Vec2(normal), {normal.z, marks}};
}

// Of its first three corners.
inline Vec3 NormalOf(std::span<const Vec3> face) { return Normalize(glm::cross(face[1] - face[0], face[2] - face[0])); }

// Makes one convex face of the corners that were added last.
inline void Close(Mesh& mesh, size_t corners) {
    const auto first = static_cast<uint32_t>(mesh.vertices.size() - corners);
    for (uint32_t i = 2; i < corners; ++i)
        mesh.triangles.insert(mesh.triangles.end(), {first, first + i - 1, first + i});
}

inline void Add(Mesh& mesh, std::initializer_list<Vertex> face) {
    mesh.vertices.insert(mesh.vertices.end(), face);
    Close(mesh, face.size());
}

// From 0 to 1, and always the same for the same numbers: unevenness that leaves the game's random numbers alone.
inline float Noise(int32_t one, int32_t two, int32_t three = 0) {
    auto mixed = static_cast<uint32_t>(one * 73856093 ^ two * 19349663 ^ three * 83492791);
    for (int32_t round = 0; round < 2; ++round) mixed = (mixed ^ mixed >> 15) * 1540483477u;
    return static_cast<float>(mixed >> 8) / (1 << 24);
}

} // namespace engine::facets
