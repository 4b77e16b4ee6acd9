// The scene Island: brings the map, says on the screen what the figure does, and gives scripts a step and a fact:
//
//     walk to "Shop 128" 0 5.5     holds W and turns the camera until the figure is there, x and z as that object sees
//     it higher than 33               of the figure's feet
#include "engine/object/Objects.h"
#include "engine/platform/Input.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "samples/src/island/Driver.h"

#include <fmt/core.h>

namespace varno {
namespace {

class Outing : public Component {
public:
    void OnFirstFrame() override { loading = Scenes::LoadBeside(map); }

    void OnLateFrame() override {
        // Until there is ground under them.
        visitors->SetActive(loading.Done());
        if (!loading.Done()) return;
        const Ref<Chassis> vehicle = figure->Get<Driver>()->Vehicle();
        doing->SetString(vehicle ? fmt::format("Driving, {:.0f} km/h", std::abs(vehicle->Speed()) * 3.6f)
                                 : std::string(figure->Get<Rambler>()->Doing()));
        help->SetString(std::string(vehicle ? driving : onFoot) +
                        std::string(Input::MouseCaptured() ? captured : free));
    }

    std::string map;
    Ref<GameObject> visitors, figure;
    Ref<Text> doing, help;

private:
    static constexpr std::string_view
        onFoot =
            "<b>W A S D</b> walk    <b>Shift</b> run    <b>Space</b> jump    <b>C</b> crouch    <b>Z</b> lie down    "
            "<b>F</b> door, vehicle    ",
        driving = "<b>W S</b> ahead, back    <b>A D</b> steer    <b>Space</b> brake    <b>F</b> get out    ",
        captured = "<b>Esc</b> frees the mouse", free = "<b>Click</b> to look around";

    SceneChange loading;
};
DESCRIBE(Outing, Component) {
    fields("map", &Outing::map);
    fields("visitors", &Outing::visitors);
    fields("figure", &Outing::figure);
    fields("doing", &Outing::doing);
    fields("help", &Outing::help);
}

GameObject& OutingFigure() { return *Objects::Find<Outing>()->figure; }

void WalkTo(Words& words) {
    const std::string name = words.Text();
    const Ref<GameObject> mark = Objects::Find(name);
    if (!mark) throw GameError("there is no '" + name + "'");
    const Vec3 goal = mark->PointToWorld({words.SignedNumber(), 0, words.SignedNumber()});
    const GameObject& figure = OutingFigure();
    const auto way = [&] { return ProjectOnPlane(goal - figure.Position(), Up); };
    const float giveUpAt = Time::Now() + 3 + glm::length(way());

    Input::ReportKeyDown('w');
    while (glm::length(way()) > 0.25f) {
        if (Time::Now() > giveUpAt) throw GameError(fmt::format("stuck {:.1f} m before it", glm::length(way())));
        figure.Get<Rambler>()->camera->yaw = SignedAngle(Forward, way(), Up);
        Play::Frame()();
    }
    Input::ReportKeyUp('w');
    Play::Frame()();
}

[[maybe_unused]] const bool outingWordsAdded = [] {
    Script::AddStep("walk to", WalkTo);
    Script::AddFact("higher than", [](Words& words) {
        const float height = OutingFigure().Position().y;
        return Script::Finding(height > words.Number(), fmt::format("the feet are at {:.2f}", height));
    });
    return true;
}();

} // namespace
} // namespace varno
