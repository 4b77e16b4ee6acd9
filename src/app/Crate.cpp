/*
 * Pulls an object down by gravity step by step and logs height and time once it lands. Each
 * OnShown starts a fresh fall from the current place.
 */
#include "core/Engine.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"
#include "engine/time/Time.h"

namespace varno {
namespace {

// Falls from where it is shown until it meets the ground.
class Crate : public Component {
public:
    void OnShown() override {
        height = Object().Position().y;
        shownAt = Time::Now();
        speed = 0;
    }
    void OnStep() override {
        // On the ground it neither falls further nor logs again.
        if (Object().Position().y <= 0) return;
        speed += 9.81f * Time::Step();
        Object().Move({0, -speed * Time::Step(), 0}, false);
        if (Object().Position().y > 0) return;
        Log::Info("{} fell {:.1f} m in {:.2f} s", Object().Name(), height, Time::Now() - shownAt);
    }

private:
    float height = 0;
    float shownAt = 0;
    float speed = 0;
};
DESCRIBE(Crate, Component) {}

} // namespace
} // namespace varno
