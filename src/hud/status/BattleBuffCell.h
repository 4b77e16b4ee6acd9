#pragma once

// One buff of the bar: its icon, and the seconds that are left of it.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class UIImage;

class BattleBuffCell final : public UIComponent {
public:
    enum class EWidget { Icon, Mask, Time };

    // Nobody holds it yet.
    void SetBuff(int32_t rid);
    void SetTime(int32_t seconds);
    float TotalTime() const { return totalTime; }

    // So many of this rid are on the host and his titan.
    int32_t referenceCnt = 0;

private:
    bool Init() override;

    Ref<UIImage> iconImage;
    Ref<Image> maskImage;
    Ref<Text> timeText;
    float totalTime = 0;
};

} // namespace varno
