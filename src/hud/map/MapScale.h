#pragma once

// The lines of a map's grid along one axis, with their names. They stay at the window's upper and left border while the
// picture moves behind it.

#include "ui/UIComponent.h"

#include <string>
#include <vector>

namespace engine {
class Rectangle;
class Text;
} // namespace engine

namespace varno {

class BattleMapConfig;

enum class EAxis { Horizontal, Vertical };

class MapScale final : public UIComponent {
public:
    enum class EWidget { LineRoot, DynamicLineObj, TextRoot, DynamicText, MapTrans };

    void Initialize(const Ref<UIWindow>& window, EAxis along, const BattleMapConfig& config);
    void OnLateFrame() override;

private:
    struct Tick {
        Ref<Rectangle> line;
        Ref<Text> label;
    };

    bool Init() override;
    float Along(Vec2 vector) const { return axis == EAxis::Horizontal ? vector.x : vector.y; }
    GameObject& AddCopy(EWidget original, EWidget root);

    EAxis axis = EAxis::Horizontal;
    std::vector<std::string> scaleNames;
    std::vector<Tick> ticks;
    Ref<Rectangle> mapTrans;
    float parentSize = 0; // of the window
};

} // namespace varno
