#pragma once

// Blinds the player: the whole screen is of one colour at once, and comes back slowly.

#include "engine/time/Tween.h"
#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

namespace engine {
class Image;
}

namespace varno {

class ScreenFader final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::ScreenFadePath;
    enum E_FadeType : int32_t { E_BLACK, E_WHITE };

    // One that is under way begins anew.
    void Fade(E_FadeType ee, float time);

private:
    bool Init() override;
    void SetAlpha(float alpha);
    void Hide();

    Ref<Image> mFadeImg;
    Ref<Tween> mTweener;
};

} // namespace varno
