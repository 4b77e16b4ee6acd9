#pragma once

// A ring of straight bars, whose line is equally thick at every radius.

#include "ui/UIComponent.h"

#include <array>

namespace engine {
class Rectangle;
}

namespace varno {

class LineCircle final : public UIComponent {
public:
    enum class EWidget { DynamicLine };

    void SetRadius(float to);
    void SetWidthScale(float to);

private:
    static constexpr size_t lineCount = 30;
    static constexpr float width = 3, deltaDegree = 360.f / lineCount;

    bool Init() override;
    void UpdateCircle();

    std::array<Ref<Rectangle>, lineCount> lineList;
    float widthScale = 1;
    float radius = 0;
};

} // namespace varno
