/*
 * Shows an effect from a template on its own object. The first frame finds the template and plans
 * the playing, and Play then treats decals, lasers and other effects differently.
 */
#include "core/pool/ObjectPool.h"
#include "engine/scene/Templates.h"
#include "engine/time/Random.h"
#include "view/effects/DecalManager.h"
#include "view/effects/DecalRemover.h"
#include "view/effects/JovLaserEffector.h"

namespace varno {
namespace {

// Plays an effect on its object, as the battle would: once, or again and again.
class EffectStand : public Component {
public:
    void OnFirstFrame() override {
        original = Templates::Find(what);
        // A period of 0 or less plays the effect once.
        period > 0 ? CallEvery(0, period, [this] { Play(); }) : CallLater(0, [this] { Play(); });
    }

    std::string what;
    float period = 0;

private:
    void Play() {
        GameObject& stand = Object();
        if (original->Get<DecalRemover>()) {
            // Repeated decals are scattered a little, so that they do not all land on one spot,
            // and are lifted 0.02 along the stand's own z axis.
            const Vec2 aside = Random::Shared().InDisc() * 0.5f;
            DecalManager::Add(*original, stand.PointToWorld({aside, 0.02f}), stand.Rotation(), &stand);
            return;
        }
        GameObject& effect = ObjectPool::Instantiate(*original, stand.Position(), stand.Rotation(), &stand);
        // A laser has to be told its source and direction; other effects get no further call.
        if (const auto laser = effect.Get<JovLaserEffector>()) laser->Play(&stand, stand.Forward(), 30);
    }

    Shared<const GameObject> original;
};
DESCRIBE(EffectStand, Component) {
    fields("what", &EffectStand::what);
    fields("period", &EffectStand::period);
}

} // namespace
} // namespace varno
