/*
 * Keeps all scenes and runs the life of what stands in them: placing, waking, per-frame callbacks
 * and destruction. A placed or switched tree goes through SettleTrees, which marks who is active
 * before it settles any component. Components that Join wait for RunFirstFrames, which gives them
 * OnFirstFrame once and enters them into the lists that RunSteps, RunFrames and RunLateFrames
 * walk. Doom takes components out of those lists at once, but memory is given back only in
 * DestroyDoomed, after the last callbacks. All of it shares one World.
 */
#include "engine/object/Objects.h"

#include "engine/base/Faults.h"
#include "engine/time/Calls.h"
#include "engine/time/Routine.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/pointer/Pointers.h"

#include <algorithm>

namespace engine {

// The components that have one kind of per-frame callback, in the order in which they were shown.
class Objects::CallList {
public:
    CallList(size_t place, Class::Callbacks kind, std::string_view name, void (Component::*callback)())
        : place(place), kind(kind), name(name), callback(callback) {}

    void Add(Component& component) {
        if (!component.GetClass().Has(kind)) return;
        component.places[place] = static_cast<int32_t>(components.size());
        components.push_back(&component);
    }

    // Leaves a hole until the next walk begins, because one may be under way.
    void Remove(Component& component) {
        // -1 means not in the list, so removing twice does nothing.
        const int32_t index = std::exchange(component.places[place], -1);
        if (index < 0) return;
        components[static_cast<size_t>(index)] = nullptr;
        holes = true;
    }

    void Walk() {
        if (holes) CloseHoles();
        // Who joins during the walk waits for the next one: the first frame comes before.
        const size_t count = components.size();
        // Both loops share i. If entry 2 of 5 throws, i is still 2 in the handler, the outer loop
        // steps to 3 and the inner one goes on from there under a new guard.
        for (size_t i = 0; i < count; ++i) {
            // One guard around as many calls as go well. Who fails may have left the list before.
            Component* component = nullptr;
            try {
                for (; i < count; ++i) {
                    component = components[i];
                    if (component) (component->*callback)();
                }
            } catch (...) {
                LogFailure(component, name);
            }
        }
    }

private:
    void CloseHoles() {
        std::erase(components, nullptr);
        // With a hole at 1, who stood at 2 now stands at 1; the old index would make Remove clear
        // somebody else.
        for (size_t i = 0; i < components.size(); ++i) components[i]->places[place] = static_cast<int32_t>(i);
        holes = false;
    }

    size_t place;
    Class::Callbacks kind;
    std::string_view name;
    void (Component::*callback)();
    std::vector<Component*> components;
    bool holes = false;
};

struct Objects::World {
    std::vector<std::unique_ptr<Scene>> scenes;
    Scene* running = nullptr;

    CallList steps{0, Class::Step, "OnStep", &Component::OnStep};
    CallList frames{1, Class::Frame, "OnFrame", &Component::OnFrame};
    CallList lateFrames{2, Class::LateFrame, "OnLateFrame", &Component::OnLateFrame};
    // Shown, but not yet in those lists.
    std::vector<Component*> beforeFirstFrame;

    std::vector<GameObject*> doomedObjects;
    std::vector<Component*> doomedComponents;
    // What the calls of SettleTree under way still have to look at, the innermost call's last.
    std::vector<Component*> settling;

    World() {
        // Must stay the first scene, because KeepAcrossScenes moves objects to the front one.
        scenes.push_back(std::make_unique<Scene>("(kept)"));
        scenes.push_back(std::make_unique<Scene>(""));
        running = scenes.back().get();
    }
};

Objects::World& Objects::TheWorld() {
    static auto* world = new World;
    return *world;
}

Scene& Objects::RunningScene() { return *TheWorld().running; }

void Objects::SetRunningScene(Scene& scene) { TheWorld().running = &scene; }

std::span<const std::unique_ptr<Scene>> Objects::AllScenes() { return TheWorld().scenes; }

Scene& Objects::AddScene(std::string name) {
    return *TheWorld().scenes.emplace_back(std::make_unique<Scene>(std::move(name)));
}

void Objects::RemoveScene(Scene& scene) {
    World& world = TheWorld();
    // The list is taken away first, because Doom detaches each top from its siblings and would
    // change the list during the loop.
    for (GameObject* top : std::exchange(scene.tops, {})) Doom(*top);
    DestroyDoomed();
    if (world.running == &scene) world.running = world.scenes.front().get();
    std::erase_if(world.scenes, [&](const auto& each) { return each.get() == &scene; });
}

GameObject& Objects::MakeLoose(std::string name) { return *new GameObject(std::move(name)); }

GameObject& Objects::MakeLoose(const GameObject& original) {
    // The whole tree first, since fields may refer to any of it.
    Twins twins;
    GameObject& copy = original.Copy(twins);
    original.CopyFields(twins);
    return copy;
}

void Objects::Place(GameObject& loose, GameObject* parent) {
    if (!parent) {
        GameObject* const top = &loose;
        return Place({&top, 1}, RunningScene());
    }
    if (parent->doomed) {
        // Nobody else owns a loose object, so it has to end here before the exception leaves.
        DeleteLoose(loose);
        throw GameError("an object can't be placed under a destroyed one");
    }
    loose.parent = parent;
    parent->children.push_back(&loose);
    loose.MarkMoved();
    Rectangle::OnMoved(loose, false);
    SettleTree(loose);
}

void Objects::Place(std::span<GameObject* const> loose, Scene& scene) {
    // All are entered before any is settled, so callbacks of the first can already find the last.
    for (GameObject* top : loose) {
        top->scene = &scene;
        scene.tops.push_back(top);
    }
    SettleTrees(loose);
}

// "Wheel" searches whole trees, depth first; "Body/Wheel" takes only a top named Body and asks it
// for Wheel. Switched-off objects are never found. When a top has the right name but no such
// child, the next one is tried.
Ref<GameObject> Objects::Find(std::string_view path) {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    std::function<Ref<GameObject>(GameObject&)> search = [&](GameObject& object) -> Ref<GameObject> {
        if (!object.ActiveInTree()) return {};
        if (object.Name() == first) return &object;
        for (GameObject* child : object.Children()) {
            if (Ref<GameObject> found = search(*child)) return found;
        }
        return {};
    };
    for (const auto& scene : AllScenes()) {
        for (GameObject* top : scene->Tops()) {
            if (slash != path.npos) {
                if (top->Name() != first || !top->ActiveInTree()) continue;
                Ref<GameObject> found = top->Child(path.substr(slash + 1));
                if (found && found->ActiveInTree()) return found;
            } else if (Ref<GameObject> found = search(*top)) {
                return found;
            }
        }
    }
    return {};
}

// Call it only inside a catch block: the bare throw below raises the current exception again to
// learn its type, and without one it ends the program. The component may be null.
void Objects::LogFailure(const Component* component, std::string_view callback) {
    std::string where(callback);
    if (component && component->object) {
        where = fmt::format("{}::{} of '{}'", component->GetClass().Name(), callback, component->object->Name());
    }
    try {
        throw;
    } catch (const std::exception& error) {
        Faults::Report("{}: {}", where, error.what());
    } catch (...) {
        Faults::Report("{}: an unknown exception", where);
    }
}

void Objects::SettleTree(GameObject& top) {
    GameObject* const one = &top;
    SettleTrees({&one, 1});
}

void Objects::SettleTrees(std::span<GameObject* const> tops) {
    std::vector<Component*>& settling = TheWorld().settling;
    // The shared list works as a stack. If this call holds entries 0 to 2 and a callback settles
    // another tree, that call begins at 3 and cuts the list back to 3 when done, so ours stay
    // untouched.
    const size_t begin = settling.size();
    // Without a parent or a scene nothing counts as active above, so templates stay asleep.
    for (GameObject* top : tops) MarkActive(*top, top->parent ? top->parent->activeInTree : top->scene != nullptr);
    if (settling.size() > begin) Pointers::LetGoOfHidden();
    // The callbacks may switch and settle again. Nothing is freed before the end of the frame.
    const size_t end = settling.size();
    // By index, since a nested call may grow the list and move its memory.
    for (size_t i = begin; i < end; ++i) settling[i]->Settle();
    settling.resize(begin);
}

void Objects::MarkActive(GameObject& object, bool activeAbove) {
    const bool now = object.active && activeAbove;
    // Activity below depends on this object's, so nothing changes there either and the whole
    // branch is skipped.
    if (now == object.activeInTree) return;
    object.activeInTree = now;
    for (const auto& component : object.components) TheWorld().settling.push_back(component.get());
    for (GameObject* child : object.children) MarkActive(*child, now);
}

// Needed even when the first frame is long past: a component shown again gets back into the call
// lists only through RunFirstFrames.
void Objects::Join(Component& component) {
    constexpr auto any = Class::Callbacks(Class::FirstFrame | Class::Step | Class::Frame | Class::LateFrame);
    if (component.queued || !component.GetClass().Has(any)) return;
    component.queued = true;
    TheWorld().beforeFirstFrame.push_back(&component);
}

void Objects::Leave(Component& component) {
    World& world = TheWorld();
    world.steps.Remove(component);
    world.frames.Remove(component);
    world.lateFrames.Remove(component);
}

void Objects::RunFirstFrames() {
    World& world = TheWorld();
    std::vector<Component*>& waiting = world.beforeFirstFrame;
    // What joins meanwhile is served too.
    for (size_t i = 0; i < waiting.size(); ++i) {
        Component& component = *waiting[i];
        // Cleared before the callback, so that a component hidden and shown again inside it can
        // Join anew. The new entry then does the adding, and the check of queued below keeps this
        // one from entering it twice.
        component.queued = false;
        if (component.shown && !component.doomed && !component.started) {
            // Set before the call, so OnFirstFrame isn't repeated when it throws.
            component.started = true;
            Guard(&component, "OnFirstFrame", [&] { component.OnFirstFrame(); });
        }
        if (!component.shown || component.doomed || component.queued) continue;
        world.steps.Add(component);
        world.frames.Add(component);
        world.lateFrames.Add(component);
    }
    waiting.clear();
}

void Objects::RunSteps() { TheWorld().steps.Walk(); }

void Objects::RunFrames() { TheWorld().frames.Walk(); }

void Objects::RunLateFrames() { TheWorld().lateFrames.Walk(); }

void Objects::Detach(GameObject& object) {
    std::vector<GameObject*>* siblings = object.Siblings();
    object.scene = nullptr;
    if (!siblings) return;
    // Short-lived objects stand at the end.
    auto found = std::find(siblings->rbegin(), siblings->rend(), &object);
    // The search runs backwards, but erase needs a forward iterator: for the last of 5,
    // next(found).base() points to index 4. An object missing from the list is no error, since
    // RemoveScene takes the tops away before dooming them.
    if (found != siblings->rend()) siblings->erase(std::next(found).base());
}

void Objects::Doom(Component& component) {
    if (component.doomed) return;
    component.doomed = true;
    // The flag shown stays true, because TellDestroyed still needs it to send OnHidden.
    if (component.shown) Leave(component);
    if (component.hasRoutines) Routines::Stop(component);
    if (component.hasCalls) Calls::Cancel(component);
    // A component of a doomed object ends with that object and needs no entry. This is why the
    // object's own flag is set before its components are doomed.
    if (!component.object->doomed) TheWorld().doomedComponents.push_back(&component);
}

void Objects::Doom(GameObject& object) {
    if (object.doomed) return;
    const auto doomAll = [](auto&& self, GameObject& each) -> void {
        each.doomed = true;
        for (const auto& component : each.components) Doom(*component);
        for (GameObject* child : each.children) self(self, *child);
    };
    doomAll(doomAll, object);
    Detach(object);
    Rectangle::OnTreeChanged(object.parent);
    // Only the top of the tree is entered, as its destructor deletes those below. A child doomed
    // earlier has its own entry and has left its parent's list.
    TheWorld().doomedObjects.push_back(&object);
}

void Objects::TellDestroyed(Component& component) {
    // A component doomed alone, and then its object too, is reached twice.
    if (component.LifeEnded()) return;
    if (component.shown) {
        component.shown = false;
        Guard(&component, "OnHidden", [&] { component.OnHidden(); });
    }
    if (component.created) Guard(&component, "OnDestroyed", [&] { component.OnDestroyed(); });
    component.EndLife();
}

void Objects::TellDestroyed(GameObject& object) {
    for (size_t i = 0; i < object.components.size(); ++i) {
        TellDestroyed(*object.components[i]);
    }
    for (size_t i = 0; i < object.children.size(); ++i) TellDestroyed(*object.children[i]);
    object.EndLife();
}

void Objects::DestroyDoomed() {
    World& world = TheWorld();
    if (world.doomedObjects.empty() && world.doomedComponents.empty()) return;
    // All callbacks first, those of what they destroy in their turn too, and only then is memory given back.
    size_t componentsTold = 0, objectsTold = 0;
    // Callbacks may doom more and lengthen both lists, so the sizes are read anew each round. New
    // components are told before the next object.
    while (componentsTold < world.doomedComponents.size() || objectsTold < world.doomedObjects.size()) {
        if (componentsTold < world.doomedComponents.size()) {
            TellDestroyed(*world.doomedComponents[componentsTold++]);
        } else {
            Pointers::LetGoOfHidden();
            TellDestroyed(*world.doomedObjects[objectsTold++]);
        }
    }
    // Must come before the deleting, or RunFirstFrames would read freed components.
    std::erase_if(world.beforeFirstFrame, [](const Component* each) { return each->doomed; });
    // What is given up in a destructor waits for the end of the next frame.
    const std::vector<Component*> components = std::exchange(world.doomedComponents, {});
    const std::vector<GameObject*> objects = std::exchange(world.doomedObjects, {});
    // Before the objects, since a component and its object may both be doomed in one frame, and
    // the list searched here belongs to the object.
    for (Component* component : components) {
        auto& siblings = component->object->components;
        const auto place = std::ranges::find(siblings, component, &std::unique_ptr<Component>::get);
        // Out of the list before it ends, because its destructor may add others.
        const std::unique_ptr<Component> gone = std::move(*place);
        siblings.erase(place);
    }
    for (GameObject* object : objects) delete object;
}

namespace {
template<class Call> void TellAll(std::string_view callback, const Call& call) {
    for (const Ref<Component>& component : Objects::FindAll<Component>()) {
        // An earlier callback may have destroyed this one, so its Ref is asked again just before
        // the call.
        if (component) Objects::Guard(component.Get(), callback, [&] { call(*component); });
    }
}
} // namespace

void Objects::TellPaused(bool paused) {
    TellAll("OnPaused", [=](Component& component) { component.OnPaused(paused); });
}

void Objects::TellFocused(bool focused) {
    TellAll("OnFocused", [=](Component& component) { component.OnFocused(focused); });
}

void Objects::TellQuit() {
    TellAll("OnQuit", [](Component& component) { component.OnQuit(); });
}

} // namespace engine
