#pragma once

// What stands in for a rewarded video: it counts down, and then it has been watched.

#include "ui/UIBase.h"

namespace varno {

class LocalizationText;

class VideoCard final : public UIBase<VideoCard> {
public:
    static constexpr std::string_view windowPath = "Services/VideoCard";
    enum class EWidget { CountText, SkipBtn };

    WindowKind KindOfWindow() const override { return WindowKind::Immortal; }

    // False when the player has skipped it.
    Callback<bool> onEnded;

private:
    void SetUIObject() override;
    Routine CountDown();
    void End(bool watched);

    Ref<LocalizationText> countText;
};

} // namespace varno
