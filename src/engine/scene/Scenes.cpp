/*
 * Keeps a queue of scene changes and works through it in CarryOut. Load, LoadBeside and Unload
 * just add a request and return its number in a SceneChange. Enter and Leave do the work on the
 * scenes that Objects holds, where the first scene is the one for kept objects and is never
 * removed here.
 */
#include "engine/scene/Scenes.h"

#include "engine/base/Faults.h"
#include "engine/platform/Content.h"
#include "engine/scene/ObjectReader.h"

#include <algorithm>

namespace engine {

namespace {

void Enter(const std::string& name, bool beside) {
    const std::string file = fmt::format("scenes/{}.yaml", name);
    const std::optional<std::string> text = Content::ReadText(file);
    if (!text) return Faults::Report("there is no scene '{}'", name);
    std::vector<LooseObject> objects;
    try {
        // All objects are built before any scene is touched, so a mistake in the file leaves the
        // loaded scenes alone.
        objects = ReadObjects(Value::ReadYaml(*text, file));
    } catch (const ContentError& error) {
        return Faults::Report("{}", error.what());
    }

    Scene& scene = Objects::AddScene(name);
    if (!beside) {
        // What the old objects create in their last callbacks joins the new scene.
        Objects::SetRunningScene(scene);
        // The first one holds the kept objects.
        while (Objects::AllScenes().size() > 2) Objects::RemoveScene(*Objects::AllScenes()[1]);
    }
    std::vector<GameObject*> tops;
    for (LooseObject& object : objects) tops.push_back(object.release());
    Objects::Place(tops, scene);
}

void Leave(const std::string& name) {
    // Without the first scene, so that the kept objects can't be unloaded by name.
    const auto others = Objects::AllScenes().subspan(1);
    const auto found = std::ranges::find(others, name, [](const auto& scene) { return scene->Name(); });
    if (found == others.end()) return Faults::Report("there is no scene '{}' to leave", name);
    Scene& scene = **found;
    // Another scene has to be the running one before this one goes. If there is no other, an empty
    // one without a name is added.
    if (&scene == &Objects::RunningScene()) {
        const auto next = std::ranges::find_if(others, [&](const auto& each) { return each.get() != &scene; });
        Objects::SetRunningScene(next == others.end() ? Objects::AddScene("") : **next);
    }
    Objects::RemoveScene(scene);
}

struct Request {
    void (*carryOut)(const std::string& name);
    std::string name;
};

struct State {
    std::vector<Request> requests;
    // Requests are numbered from 1 and carried out in that order, so number 3 is through once
    // `done` is 3. A SceneChange made by default has number 0 and is done from the start.
    int32_t asked = 0, done = 0;
};
State& TheState() {
    static auto* state = new State;
    return *state;
}

int32_t Ask(Request request) {
    TheState().requests.push_back(std::move(request));
    return ++TheState().asked;
}

} // namespace

SceneChange Scenes::Load(std::string name) {
    return SceneChange(Ask({[](const std::string& scene) { Enter(scene, false); }, std::move(name)}));
}

SceneChange Scenes::LoadBeside(std::string name) {
    return SceneChange(Ask({[](const std::string& scene) { Enter(scene, true); }, std::move(name)}));
}

SceneChange Scenes::Unload(std::string name) { return SceneChange(Ask({&Leave, std::move(name)})); }

void Scenes::CarryOut() {
    // What is asked for meanwhile waits for the end of the next frame, so that no two scenes can load each other
    // for ever.
    for (const Request& request : std::exchange(TheState().requests, {})) {
        Objects::Guard(nullptr, "change of scene", [&] { request.carryOut(request.name); });
        // Also counts a change that was reported as a fault and came to nothing, or Done would
        // wait for it for ever.
        ++TheState().done;
    }
}

bool SceneChange::Done() const { return number <= TheState().done; }

} // namespace engine
