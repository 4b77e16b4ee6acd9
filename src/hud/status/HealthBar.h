#pragma once

// Somebody's health, in the filled image of its object: the less is left, the more alarming its colour. A full bar is a
// calm grey, which by itself passes for an empty one, so it shines.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class JovAbstractPlayer;

class HealthBar final : public UIComponent {
public:
    enum class EWidget { Shine, Points };

    void Show(const JovAbstractPlayer& player);

private:
    bool Init() override;

    Ref<Image> image;
    Ref<GameObject> shine;
    Ref<Text> points; // where there is room for them
};

} // namespace varno
