/*
 * Measures a fall: showing the crate records time and height and starts a random spin, and the
 * first contact logs the difference.
 */
#include "core/Engine.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "engine/physics/ContactReceiver.h"
#include "engine/physics/RigidBody.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"

namespace varno {
namespace {

// Tumbles down from where it is shown, and says how far it fell.
class Crate : public Component, public ContactReceiver {
public:
    void OnShown() override {
        shownAt = Time::Now();
        height = Object().Position().y;
        falling = true;
        RigidBody& body = *Object().Get<RigidBody>();
        // A crate can be shown again, and would otherwise keep the motion of its last fall. The
        // object needs a RigidBody.
        body.SetVelocity({});
        body.SetAngularVelocity(Random::Shared().InBall() * 4.0f);
    }
    void OnCollisionBegin(Collider&) override {
        // Only the first contact after each showing counts; later bounces find the flag already
        // cleared.
        if (!std::exchange(falling, false)) return;
        Log::Info("{} fell {:.1f} m in {:.2f} s", Object().Name(), height - Object().Position().y,
                  Time::Now() - shownAt);
    }

private:
    float shownAt = 0;
    float height = 0;
    bool falling = false;
};
DESCRIBE(Crate, Component) {}

} // namespace
} // namespace varno
