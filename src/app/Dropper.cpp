#include "engine/base/Log.h"
#include "engine/scene/Templates.h"
#include "engine/time/Time.h"

#include <algorithm>

using namespace engine;

namespace varno {
namespace {

// Drops copies of a template, one at a time. Once there are enough of them, the oldest is picked up and dropped again.
class Dropper : public Component {
public:
    void OnFrame() override {
        if (Time::Now() < next) return;
        next += period;
        Drop();
    }

    std::string what;
    float period = 1;
    int32_t enough = 3;

private:
    void Drop() {
        if (static_cast<int32_t>(dropped.size()) < enough) {
            Ref<GameObject> made = Templates::Clone(what, {.position = Object().Position(), .hidden = true});
            made->SetName(fmt::format("{} {}", what, dropped.size() + 1));
            dropped.push_back(made);
        } else {
            std::rotate(dropped.begin(), dropped.begin() + 1, dropped.end());
            Log::Info("{} is picked up", dropped.back()->Name());
        }
        GameObject& oldest = *dropped.back();
        oldest.SetActive(false);
        oldest.SetPosition(Object().Position());
        oldest.SetActive(true);
    }

    float next = 0;
    std::vector<Ref<GameObject>> dropped;
};
DESCRIBE(Dropper, Component) {
    fields("what", &Dropper::what);
    fields("period", &Dropper::period);
    fields("enough", &Dropper::enough);
}

} // namespace
} // namespace varno
