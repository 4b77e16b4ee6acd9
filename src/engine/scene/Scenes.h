#pragma once

// Changes of scene. They are asked for now and carried out, one after the other, when the frame is over: code later
// in this frame still runs in the old scene, the next frame's first callback finds the new one.

#include <cstdint>
#include <string>

namespace engine {

// To ask whether a change was carried out, or came to nothing.
class SceneChange {
public:
    SceneChange() = default;
    bool Done() const;

private:
    friend class Scenes;
    explicit SceneChange(int32_t number) : number(number) {}
    int32_t number = 0;
};

class Scenes {
public:
    // Reads content/scenes/NAME.yaml, a list of objects written like templates. It takes the place of all loaded
    // scenes, or stands beside them. When it is missing or has a mistake, all stays as it is and the log says why.
    static SceneChange Load(std::string name);
    static SceneChange LoadBeside(std::string name);
    // Destroys what stands in that scene.
    static SceneChange Unload(std::string name);

private:
    friend class Loop;
    friend class SceneChange;
    static void CarryOut();
};

} // namespace engine
