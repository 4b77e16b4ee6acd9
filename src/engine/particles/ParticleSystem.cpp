/*
 * Throws out particles from a list of sprays and draws them as small meshes. Play starts the
 * clock, Advance moves it on, drops what has outlived its time and lets Emit add what fell due
 * since the last frame, and Show draws the rest. A particle keeps only its values from birth:
 * place, size and colour are worked out from its age at each drawing, so nothing is stepped from
 * frame to frame. Birth times count from the start of the play, on the same clock as `played`,
 * which is empty until the first Advance.
 */
#include "engine/particles/ParticleSystem.h"

#include "engine/base/Numbers.h"
#include "engine/model/Facets.h"
#include "engine/model/Shape.h"
#include "engine/picture/SceneList.h"
#include "engine/time/Time.h"

#include <glm/ext/matrix_transform.hpp>

#include <algorithm>

namespace engine {

DESCRIBE(ParticleSystem, Renderer) {
    fields("sprays", &ParticleSystem::sprays);
    fields("loop", &ParticleSystem::loop);
    fields("playOnAwake", &ParticleSystem::playOnAwake);
}

namespace {

// For one system, over all its sprays. Add drops what goes beyond it.
constexpr size_t mostParticles = 256;
// Size by distance: less than a pixel, and a fifth of the screen.
constexpr float smallestSeen = 0.001f, largeSeen = 0.2f;

std::shared_ptr<const Mesh> SplashMesh() {
    constexpr int32_t corners = 12;
    const auto rim = [](int32_t i) {
        // The remainder gives corner 12 the same reach as corner 0, which closes the star.
        const float reach = i % 2 ? 0.3f : 0.38f + 0.2f * facets::Noise(i % corners, 1);
        return FromAxisAngle(Forward, 360.0f * static_cast<float>(i) / corners) * Right * reach;
    };
    const auto corner = [](Vec3 place, float shade) {
        return facets::Corner(place, Forward, Vec3(shade), facets::tinted);
    };
    Mesh mesh;
    // Darker in the middle, as a hole is.
    for (const auto& [part, shade] : {std::pair(1.0f, 1.0f), std::pair(0.5f, 0.4f)}) {
        for (int32_t i = 0; i < corners; ++i) {
            facets::Add(mesh, {corner(Vec3(0), shade), corner(rim(i) * part, shade), corner(rim(i + 1) * part, shade)});
        }
    }
    return std::make_shared<Mesh>(std::move(mesh));
}

std::shared_ptr<const Mesh> SpikeMesh() {
    const auto cone = [](float length, float middle, float pitch) {
        return Solid{.form = Solid::Form::Cylinder,
                     .size = {1, length, 1},
                     .at = Forward * middle,
                     .turn = FromEuler(pitch, 0, 0),
                     .top = Vec2(0),
                     .sides = 4,
                     .tinted = true};
    };
    // Two cones base to base: the long one reaches from 0.25 to 1, the short one from 0.25 back to
    // 0, so the spike starts at the particle's place and points forward.
    return Shape({cone(0.75f, 0.625f, 90), cone(0.25f, 0.125f, -90)}).opaque;
}

std::shared_ptr<const Mesh> BallMesh(int32_t sides) {
    return Shape({{.form = Solid::Form::Ball, .sides = sides, .tinted = true}}).opaque;
}

const std::shared_ptr<const Mesh>& ParticleMesh(Spray::Form form, bool large) {
    // The form's number is the index, so the order here must match Spray::Form. Built once, at
    // first use, and shared by all systems.
    static const auto* meshes =
        new std::array{BallMesh(5), Shape({{.tinted = true}}).opaque, SpikeMesh(), SplashMesh()};
    // From near by, a puff of few faces looks like a rock.
    static const auto* round = new std::shared_ptr(BallMesh(10));
    return large && form == Spray::Form::Puff ? *round : meshes->at(static_cast<size_t>(form));
}

} // namespace

void ParticleSystem::OnCreated() {
    // Seeded by the object's own number, so that systems with different numbers don't scatter
    // alike.
    random = Random(InstanceId());
    float most = 0;
    // An estimate of how many live at once: a burst of 10 with a rate of 20 and a life of 1.5
    // makes 10 + 30 + 1 = 41.
    for (const Spray& spray : sprays) most += static_cast<float>(spray.count) + std::ceil(spray.rate * spray.life) + 1;
    particles.reserve(std::min(ToInteger<size_t>(most), mostParticles));
}

void ParticleSystem::OnShown() {
    Renderer::OnShown();
    if (playOnAwake) Play();
}

void ParticleSystem::OnHidden() {
    Renderer::OnHidden();
    Clear();
    // With these cleared, the next Play starts from the beginning instead of resuming.
    begun = emitting = paused = false;
}

void ParticleSystem::Play() {
    if (Playing() || !Object().ActiveInTree()) return;
    // Set when resuming too, so that the pause doesn't count as time played and no trail is drawn
    // from where the object stood before it.
    advancedAt = Time::ExactNow();
    lastPlace = Object().Position();
    if (std::exchange(paused, false) && begun) return;
    // What is left of the last time flies on.
    for (Particle& particle : particles) particle.born -= played.value_or(0);
    played.reset();
    begun = emitting = true;
}

float ParticleSystem::StartLifetime() const {
    float longest = 0;
    // An upper bound, since the random share in Add only shortens a life.
    for (const Spray& spray : sprays) longest = std::max(longest, spray.delay + spray.during + spray.life);
    return longest;
}

void ParticleSystem::Advance() {
    if (paused || !Alive()) return;
    // The object may have moved between Play and the first frame; that stretch must not be filled
    // with particles.
    if (!played) lastPlace = Object().Position();
    // In the first frame -1 stands for "before the start", so that even a spray without delay sees
    // its beginning pass and gives its burst.
    const double before = played.value_or(-1);
    // It begins in the first frame that can show it: however slow the game, no flash is over unseen.
    played = played ? *played + Time::ExactNow() - advancedAt : 0;
    advancedAt = Time::ExactNow();

    std::erase_if(particles, [&](const Particle& each) { return each.born + each.life <= *played + Time::Slack; });
    if (emitting) {
        emitting = loop;
        // Without short-circuit: each spray has to emit, even when an earlier one has already
        // answered true.
        for (size_t i = 0; i < sprays.size(); ++i) emitting |= Emit(i, before);
    }
    lastPlace = Object().Position();
}

// Adds what one spray owes for the time from `before` to `played`, and tells whether more is to
// come. `from` and `now` count from the end of the spray's delay.
bool ParticleSystem::Emit(size_t index, double before) {
    const Spray& spray = sprays[index];
    const double from = before - spray.delay, now = *played - spray.delay;
    if (now < 0) return true;
    // True in just one frame, the one in which the delay ends, so the burst comes once, even in a
    // loop. It is dated to its due moment, not to the frame.
    if (from < 0) {
        for (int32_t i = 0; i < spray.count; ++i) Add(index, spray.delay, Object().Position());
    }
    if (spray.rate <= 0) return false;

    // Each at its own moment and place, so that a missile's smoke has no gaps at any frame rate.
    const double last = (loop ? now : std::min<double>(now, spray.during)) * spray.rate;
    // Particles are numbered from the spray's start, so none is lost or doubled between frames. At
    // rate 10, from 0.25 to 0.45, numbers 3 and 4 are due, at 0.3 and 0.4, a quarter and three
    // quarters into the frame. If no time has passed, the loop doesn't run and the division below
    // never meets zero.
    for (double number = from < 0 ? 0 : std::floor(from * spray.rate) + 1; number <= last; ++number) {
        const double moment = number / spray.rate;
        const auto partOfFrame = static_cast<float>((moment - from) / (now - from));
        Add(index, spray.delay + moment, Lerp(lastPlace, Object().Position(), partOfFrame));
    }
    // Checked after emitting, so the last frame still gives what was due up to `during`.
    return now < spray.during;
}

void ParticleSystem::Add(size_t index, double born, Vec3 objectPlace) {
    const Spray& spray = sprays[index];
    // A lone one is as it was written.
    const bool alone = spray.count == 1 && spray.rate <= 0;
    const auto part = [&](float least) { return alone ? 1 : random.Float(least, 1); };
    const Quat around = FromAxisAngle(Forward, random.Float(0, 360));
    // Tilted away from forward first, then spun around it: a spread of 0 to 30 fills a cone, 90 to
    // 90 gives a flat ring.
    const Quat away = FromAxisAngle(Right, random.Float(spray.spread.x, spray.spread.y));
    Particle particle{.spray = index,
                      .born = born,
                      .life = spray.life * part(0.7f),
                      .from = spray.at + random.InBall() * spray.radius,
                      .heading = FromToRotation(Forward, spray.direction) * around * away,
                      .speed = part(0.5f),
                      .size = part(0.65f),
                      .brightness = part(0.88f)};
    // In a slow frame a particle can be over before it is ever seen.
    if (born + particle.life <= *played || particles.size() >= mostParticles) return;
    if (spray.inWorld) {
        // Fixed in the world at birth, so later moves of the object leave it alone. Only the place
        // is interpolated within the frame; turn and scale are the object's current ones. Other
        // particles stay in local measures and follow the object when drawn.
        particle.from = objectPlace + Object().DirectionToWorld(particle.from) * ObjectScale();
        particle.heading = Object().Rotation() * particle.heading;
    }
    particles.push_back(particle);
}

float ParticleSystem::ObjectScale() const {
    const Vec3 scale = glm::abs(Object().Scale());
    // One number for all axes, so an uneven or mirrored object doesn't distort its particles.
    return std::max({scale.x, scale.y, scale.z});
}

void ParticleSystem::Show(SceneList& list) {
    // It may have begun after the late callbacks.
    if (!played) Advance();
    if (particles.empty()) return;
    const float scale = ObjectScale();
    for (const Particle& particle : particles) ShowParticle(list, particle, scale);
}

void ParticleSystem::ShowParticle(SceneList& list, const Particle& particle, float scale) const {
    const Spray& spray = sprays.at(particle.spray);
    const auto age = static_cast<float>(played.value_or(0) - particle.born);
    const Vec3 way = particle.heading * Forward * spray.WayAfter(age) * particle.speed;
    // `from` of a particle in the world already contains the object's place and scale, so only the
    // way is scaled here.
    Vec3 place = spray.inWorld ? particle.from + way * scale
                               : Object().Position() + Object().DirectionToWorld(particle.from + way) * scale;
    // Steady acceleration along the world's y, however the object is turned: a rise of -10 gives
    // -20 after 2 seconds at scale 1.
    place.y += spray.rise * age * age / 2 * scale;

    const Vec3 size = Vec3(1, 1, spray.stretch) * spray.SizeAt(age, particle.life) * particle.size * scale;
    // Width and height are equal, so the larger of x and z covers all three.
    const float reach = std::max(size.x, size.z), distance = glm::distance(place, list.Eye());
    // The lower limit keeps the division finite close to the eye. The result decides both whether
    // to draw and, below, which ball a puff gets.
    const float seeming = reach / std::max(list.Seeming(distance), 0.01f);
    if (seeming <= smallestSeen || !list.Sees(place, reach)) return;

    Quat turn = spray.inWorld ? particle.heading : Object().Rotation() * particle.heading;
    // The angle follows from the age, so tumbling needs no stored state and looks the same at any
    // frame rate.
    if (spray.form == Spray::Form::Chip) turn *= FromEuler(age * 700, age * 400, 0);
    if (spray.form == Spray::Form::Puff) turn *= FromEuler(age * 35, 0, 0);
    // Scaled first, then turned, then moved, so the stretch runs along the particle's own z axis.
    const glm::mat4 toWorld = glm::scale(glm::translate(glm::mat4(1), place) * glm::mat4_cast(turn), size);
    const Look look{.tint = Vec4(spray.ColorAt(age / particle.life).Rgb() * particle.brightness, 1),
                    .glow = spray.glow};
    const auto pass = spray.form == Spray::Form::Mark ? SceneList::Pass::Paint : SceneList::Pass::Opaque;
    list.AddFacets(pass, ParticleMesh(spray.form, seeming > largeSeen), {&toWorld, 1}, distance, look);
}

} // namespace engine
