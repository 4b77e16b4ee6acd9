/*
 * Turns an object by a fixed angle per second, whatever the frame rate: at 90 a full turn takes
 * four seconds.
 */
#include "core/Engine.h"
#include "engine/object/GameObject.h"
#include "engine/time/Time.h"

namespace varno {
namespace {

// Turns its object evenly.
class Spinner : public Component {
public:
    void OnFrame() override { Object().Turn(axis * degreesPerSecond * Time::Delta()); }

    // Not normalised here, so its length scales the speed too.
    Vec3 axis = Up;
    float degreesPerSecond = 90;
};
DESCRIBE(Spinner, Component) {
    fields("axis", &Spinner::axis);
    fields("degreesPerSecond", &Spinner::degreesPerSecond);
}

} // namespace
} // namespace varno
