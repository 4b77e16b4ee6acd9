#pragma once

// All objects of the running game: the scenes that they stand in, searches over them, and the callbacks of their
// components.

#include "engine/object/GameObject.h"

namespace engine {

// What stands at the top of one loaded scene, in order.
class Scene {
public:
    explicit Scene(std::string name) : name(std::move(name)) {}
    const std::string& Name() const { return name; }
    std::span<GameObject* const> Tops() const { return tops; }

private:
    friend class GameObject;
    friend class Objects;
    friend class Transform;
    std::string name;
    std::vector<GameObject*> tops;
};

class Objects {
public:
    // The scene that new objects join.
    static Scene& RunningScene();
    static void SetRunningScene(Scene& scene);
    static Scene& AddScene(std::string name);
    // Destroys all that stands in it, at once. Only between frames.
    static void RemoveScene(Scene& scene);
    // The kept objects stand in the first one.
    static std::span<const std::unique_ptr<Scene>> AllScenes();

    // An object that stands nowhere, with all that is built below it: it never wakes up until it is placed.
    static GameObject& MakeLoose(std::string name);
    static GameObject& MakeLoose(const GameObject& original);
    // Under a destroyed parent is no place: an error, and the end of the loose object.
    static void Place(GameObject& loose, GameObject* parent);
    // Several at once find each other from their creation callbacks on.
    static void Place(std::span<GameObject* const> loose, Scene& scene);
    // For trees that were never placed, such as templates.
    static void DeleteLoose(GameObject& loose) { delete &loose; }

    // Over all loaded scenes, in their order and the order of the tree; what is hidden is passed over.
    template<class T> static std::vector<Ref<T>> FindAll() {
        std::vector<Ref<T>> all;
        for (const auto& scene : AllScenes()) {
            for (GameObject* top : scene->Tops()) {
                for (Ref<T>& found : top->GetAllBelow<T>(false)) all.push_back(std::move(found));
            }
        }
        return all;
    }
    template<class T> static Ref<T> Find() {
        for (const auto& scene : AllScenes()) {
            for (GameObject* top : scene->Tops()) {
                if (Ref<T> found = top->GetBelow<T>(false)) return found;
            }
        }
        return {};
    }
    // An active object by its name, or by its path from the top, "Battle/Ground".
    static Ref<GameObject> Find(std::string_view path);

    // Runs a call out of the game. What it throws ends it, is logged with the component and the callback's name, and
    // goes no further.
    template<class Call> static void Guard(const Component* component, std::string_view callback, const Call& call) {
        try {
            call();
        } catch (...) {
            LogFailure(component, callback);
        }
    }
    // From inside a catch block.
    static void LogFailure(const Component* component, std::string_view callback);

    // Parts of a frame, called by the loop.
    static void RunFirstFrames();
    static void RunSteps();
    static void RunFrames();
    static void RunLateFrames();
    static void DestroyDoomed();
    static void TellPaused(bool paused);
    static void TellFocused(bool focused);
    static void TellQuit();

private:
    friend class Component;
    friend class GameObject;
    friend class Transform;

    class CallList;
    struct World;
    static World& TheWorld();

    // Brings `activeInTree` up to date from here down and tells the components whom it concerns.
    static void SettleTree(GameObject& top);
    static void SettleTrees(std::span<GameObject* const> tops);
    static void MarkActive(GameObject& object, bool activeAbove);
    static void Join(Component& component);
    static void Leave(Component& component);
    static void Doom(GameObject& object);
    static void Doom(Component& component);
    static void TellDestroyed(GameObject& object);
    static void TellDestroyed(Component& component);
    static void Detach(GameObject& object);
};

} // namespace engine
