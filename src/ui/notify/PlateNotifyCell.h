#pragma once

// A text on a background that grows with it. It stays for as long as the Animation of its object plays.

#include "ui/notify/NotifyCell.h"

namespace engine {
class Animation;
class Rectangle;
class Text;
} // namespace engine

namespace varno {

class PlateNotifyCell final : public NotifyCell {
public:
    enum class EWidget { NotifyText, Bg };

private:
    bool Init() override;
    void OnInfoUpdate() override;
    void OnStartNotify() override;

    Ref<Text> notifyText;
    Ref<Rectangle> bgTrans;
    Ref<Animation> anim;
    // The margin around the text.
    float deltaWidth = 0;
};

} // namespace varno
