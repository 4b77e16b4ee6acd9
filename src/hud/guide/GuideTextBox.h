#pragma once

// Says what to do, at one of the overlay's places. A text that closes on a touch also does so after a while, for those
// whose mouse is captured; any other stays until the next step.

#include "ui/UIComponent.h"

namespace varno {

class GuideTextBox final : public UIComponent {
public:
    enum class EWidget { Root, Text, ClickRoot };

    void Initialize(const Ref<UIWindow>& window, int32_t position);
    void OnFrame() override;

private:
    static constexpr float interval = 5; // seconds

    bool Init() override;
    void RegisterListener() override;
    void Show(int32_t textId, int32_t posId, bool touchClose);

    int32_t pos = 0;
    float curTime = 0;
    bool isStart = false;
};

} // namespace varno
