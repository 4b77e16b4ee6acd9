/*
 * Draws the sky as two small meshes around the camera's eye: a colored dome with the sun on it,
 * and the clouds. Show first stores the sun's direction, which ColorTowards reads, then calls
 * MakeDome and MakeClouds if the colors, the sun or the number of clouds changed. Both meshes are
 * built around the origin at a distance of about 1, so Show only has to move, scale and, for the
 * clouds, turn them.
 */
#include "engine/land/Sky.h"

#include "engine/land/Light.h"
#include "engine/model/Facets.h"
#include "engine/model/Solid.h"
#include "engine/picture/Camera.h"
#include "engine/picture/SceneList.h"
#include "engine/time/Time.h"

#include <glm/ext/matrix_transform.hpp>

#include <algorithm>

namespace engine {

DESCRIBE(Sky, Renderer) {
    fields("zenith", &Sky::zenith);
    fields("horizon", &Sky::horizon);
    fields("clouds", &Sky::clouds);
    fields("fog", &Sky::fog);
    fields("fogDensity", &Sky::fogDensity);
    fields("open", &Sky::open);
}

namespace {

std::vector<Sky*>& ShownSkies() {
    static auto* shown = new std::vector<Sky*>;
    return *shown;
}

const Vec3 sunColor{1, 0.98f, 0.88f};

Vec3 Towards(float yaw, float elevation) { return FromEuler(-elevation, yaw, 0) * Forward; }

Vertex SkyCorner(Vec3 place, Vec3 color) { return facets::Corner(place, Up, color, facets::glows); }

} // namespace

Ref<Sky> Sky::Active() { return ShownSkies().empty() ? nullptr : ShownSkies().back(); }

void Sky::OnShown() {
    Renderer::OnShown();
    ShownSkies().push_back(this);
}

void Sky::OnHidden() {
    std::erase(ShownSkies(), this);
    Renderer::OnHidden();
}

void Sky::Show(SceneList& list) {
    const Camera& camera = list.Viewer();
    if (!open || !camera.clears || camera.orthographic || Active() != this) return;
    toSun = Light::Now().toSun;
    // exchange stores the new values and hands back the old ones in one step, so an unchanged sky
    // keeps its meshes.
    if (const std::tuple now(zenith.Rgb(), horizon.Rgb(), toSun, clouds); now != std::exchange(madeOf, now)) {
        dome = std::make_shared<Mesh>(MakeDome());
        cloudMesh = std::make_shared<Mesh>(MakeClouds());
    }
    // It is drawn behind all else whatever its size. Close by, no haze lies before it.
    const glm::mat4 around = glm::scale(glm::translate(glm::mat4(1), list.Eye()), Vec3(camera.nearest * 8));
    const glm::mat4 drifted = glm::rotate(around, static_cast<float>(Time::Now()) * 0.002f, Up);
    list.AddFacets(SceneList::Pass::Sky, dome, {&around, 1}, 0);
    list.AddFacets(SceneList::Pass::Sky, cloudMesh, {&drifted, 1}, 0);
}

Vec3 Sky::ColorTowards(Vec3 direction) const {
    const float height = Clamp01(direction.y);
    // Height is the sine of the elevation: at 30 degrees it is 0.5, which leaves about 9 percent
    // of the horizon's color. Below the horizon it is 0, and the horizon's color is all there is.
    const Vec3 blue = Lerp(zenith.Rgb(), horizon.Rgb(), std::pow(1 - height, 3.5f));
    // The last factor is full from a height of 1/6 up and fades the glare out toward the horizon.
    const float glare = std::pow(Clamp01(glm::dot(direction, toSun)), 10.0f) * Clamp01(height * 6);
    return Lerp(blue, sunColor, glare * 0.4f);
}

Mesh Sky::MakeDome() const {
    Mesh mesh;
    const auto corner = [&](Vec3 direction) { return SkyCorner(direction, ColorTowards(direction)); };
    // Colors are worked out at the corners alone, so the rings lie closer where the color changes
    // fastest, just above the horizon.
    constexpr std::array<float, 14> rings{-90, -40, 0, 3, 7, 12, 18, 25, 33, 42, 52, 63, 75, 90};
    constexpr float step = 12;
    for (float yaw = 0; yaw < 360; yaw += step) {
        for (size_t i = 1; i < rings.size(); ++i) {
            facets::Add(mesh, {corner(Towards(yaw, rings[i - 1])), corner(Towards(yaw, rings[i])),
                               corner(Towards(yaw + step, rings[i])), corner(Towards(yaw + step, rings[i - 1]))});
        }
    }
    const Quat atSun = LookRotation(toSun);
    const auto around = [&](float angle, float away) {
        // Tilts by away degrees from the forward axis, spins around that axis, then turns the axis
        // onto the sun.
        return atSun * FromAxisAngle(Forward, angle) * Towards(0, away);
    };
    const auto halo = [&](Vec3 direction) {
        return SkyCorner(direction, Lerp(ColorTowards(direction), sunColor, 0.55f));
    };
    for (float angle = 0; angle < 360; angle += step) {
        const Vec3 one = around(angle + step, 2.4f), other = around(angle, 2.4f);
        // The outer corners have the plain sky color, so the halo ends without an edge.
        facets::Add(mesh, {halo(one), corner(around(angle + step, 7)), corner(around(angle, 7)), halo(other)});
        facets::Add(mesh, {SkyCorner(toSun, sunColor), SkyCorner(one, sunColor), SkyCorner(other, sunColor)});
    }
    return mesh;
}

Mesh Sky::MakeClouds() const {
    Mesh mesh;
    for (int32_t cloud = 0; cloud < clouds; ++cloud) {
        // The low ones first: they are further away, smaller and paler.
        const float nearness = std::pow((static_cast<float>(cloud) + 0.5f) / static_cast<float>(clouds), 1.6f);
        // With 10 clouds the elevation runs from about 4 to 32 degrees. Steps of 137.5 degrees put
        // neighbors far apart: 0, 137.5, 275, then 52.5.
        const Quat place = FromEuler(-4 - 30 * nearness, static_cast<float>(cloud) * 137.5f, 0);
        const float size = (0.05f + 0.08f * nearness) * (0.7f + 0.6f * facets::Noise(cloud, 1));
        for (const int32_t puff : {-2, 2, -1, 1, 0}) {
            // Before the noise, the middle puff is 1.5 sizes wide and the outermost are 0.84.
            const float width = size * (1.5f - 0.33f * static_cast<float>(std::abs(puff))) *
                                (0.75f + 0.5f * facets::Noise(cloud, puff, 2));
            Solid ball;
            ball.form = Solid::Form::Ball;
            ball.size = Vec3(1.25f, 0.75f, 1) * width;
            ball.at = {static_cast<float>(puff) * size * 0.55f, width * 0.1f, 1};
            ball.turn = FromEuler(0, 45 * facets::Noise(cloud, puff, 3), 0);
            for (const Solid::Face& face : ball.Faces()) {
                // Faces are sorted out before place is applied, since a turn around the origin
                // does not change which of them can be seen from there.
                const Vec3 normal = facets::NormalOf(face);
                // The camera is always in the middle.
                if (glm::dot(normal, face[0]) > 0) continue;
                // Flattening would squash these into the base; a face that only crosses it is
                // kept.
                if (std::ranges::all_of(face, [](const Vec3& corner) { return corner.y <= 0; })) continue;
                const Vec3 lit = Lerp(Vec3(0.84f, 0.89f, 0.96f), Vec3(1), 0.65f + normal.y * 0.6f - normal.x * 0.15f);
                // The lowest clouds are about a third horizon color, as if seen through haze.
                const Vec3 color = Lerp(horizon.Rgb(), lit, 0.65f + nearness);
                // Clouds are flat below.
                for (const Vec3& corner : face) {
                    mesh.vertices.push_back(
                        SkyCorner(place * Vec3(corner.x, std::max(corner.y, 0.0f), corner.z), color));
                }
                facets::Close(mesh, face.size());
            }
        }
    }
    return mesh;
}

} // namespace engine
