/*
 * Turns the object it sits on at a steady rate about an axis, both set in its fields.
 */
#include "engine/object/GameObject.h"
#include "engine/time/Time.h"

namespace varno {
namespace {

// Turns its object evenly.
class Spinner : public engine::Component {
public:
    // Scaling by the frame's time keeps the rate even: at 90 degrees a second, a 0.02 s frame
    // turns 1.8.
    void OnFrame() override { Object().Turn(axis * degreesPerSecond * engine::Time::Delta()); }

    engine::Vec3 axis = engine::Up;
    float degreesPerSecond = 90;
};
DESCRIBE(Spinner, engine::Component) {
    fields("axis", &Spinner::axis);
    fields("degreesPerSecond", &Spinner::degreesPerSecond);
}

} // namespace
} // namespace varno
