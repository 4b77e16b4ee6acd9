#pragma once

// Fire, smoke, sparks and bullet holes. Particles are small solids like all else in the world, and none is see-through:
// what a cloud hides is not painted. They live by the clock, whether anybody draws them or not.
//
//     - ParticleSystem:
//         loop: true
//         sprays: [{ rate: 10, life: 2, direction: [0, 1, 0], speed: 1, size: [0.3, 1], colors: [dark, grey] }]

#include "engine/particles/Spray.h"
#include "engine/picture/Renderer.h"
#include "engine/time/Random.h"

namespace engine {

class ParticleSystem : public Renderer {
public:
    std::vector<Spray> sprays;
    // Once it is switched off, what is in the air lives out its life.
    bool loop = false;
    // Each time that it is shown.
    bool playOnAwake = true;

    // Goes on after a pause, else begins anew unless it is playing. The first particles come later in the frame, so it
    // may still be moved or cleared.
    void Play();
    void Pause() { paused = true; }
    // No more come.
    void Stop() { emitting = false; }
    // Those that have come are gone.
    void Clear() { particles.clear(); }

    // There are particles, or some are still to come.
    bool Alive() const { return emitting || !particles.empty(); }
    bool Playing() const { return emitting && !paused; }
    size_t Count() const { return particles.size(); }
    // Seconds from Play until the last particle is gone, or from the end of a loop.
    float StartLifetime() const;

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;
    void OnLateFrame() override { Advance(); }
    void Show(SceneList& list) override;

private:
    struct Particle {
        size_t spray = 0;
        double born = 0;
        float life = 0;
        Vec3 from{0};
        // Forward is the way it flies.
        Quat heading{1, 0, 0, 0};
        // As parts of what its spray says.
        float speed = 1, size = 1, brightness = 1;
    };

    void Advance();
    // What is due of a spray since the time before. False when that was its last.
    bool Emit(size_t spray, double before);
    void Add(size_t spray, double born, Vec3 objectPlace);
    void ShowParticle(SceneList& list, const Particle& particle, float scale) const;
    float ObjectScale() const;

    std::vector<Particle> particles;
    // Its own, so that a picture more or less leaves the game's random numbers alone.
    Random random;
    bool begun = false, emitting = false, paused = false;
    // Seconds played, none before the first particles; and the game's time and the object's place at that moment.
    std::optional<double> played;
    double advancedAt = 0;
    Vec3 lastPlace{0};
};

} // namespace engine
