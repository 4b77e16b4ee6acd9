/*
 * Takes copies of a template from the object pool at a steady period and gives each back after its
 * own delay. The template is looked up once, on the first frame, so its name must be set by then.
 */
#include "core/pool/ObjectPool.h"
#include "core/time/Scheduler.h"
#include "engine/base/Log.h"
#include "engine/scene/Templates.h"

namespace varno {
namespace {

// Drops copies of a template, one after the other, and has each picked up again after a while.
class Dropper : public Component {
public:
    void OnFirstFrame() override {
        original = Templates::Find(what);
        CallEvery(0, period, [this] { Drop(); });
    }

    std::string what;
    float period = 1;
    // With a period of 1 and a delay of 3, about three copies are out at a time.
    float pickUpAfter = 3;

private:
    void Drop() {
        Ref<GameObject> dropped = &ObjectPool::Instantiate(*original, Object().Position(), {});
        // The instance id tells the copies apart in the log.
        dropped->SetName(fmt::format("{} {}", what, dropped->InstanceId()));
        Scheduler::Schedule(pickUpAfter, {this, [dropped] {
                                              Log::Info("{} is picked up", dropped->Name());
                                              ObjectPool::Destroy(*dropped);
                                          }});
    }

    Shared<const GameObject> original;
};
DESCRIBE(Dropper, Component) {
    fields("what", &Dropper::what);
    fields("period", &Dropper::period);
    fields("pickUpAfter", &Dropper::pickUpAfter);
}

} // namespace
} // namespace varno
