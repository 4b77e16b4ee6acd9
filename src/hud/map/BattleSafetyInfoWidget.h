#pragma once

// Under the mini-map: how long until the zone shrinks, and the race against it. The bar leads from where the poison set
// out to the next safe zone; its fill is the poison, and the runner on it is the player.

#include "ui/UIComponent.h"

namespace engine {
class Image;
}

namespace varno {

class LocalizationText;

class BattleSafetyInfoWidget final : public UIComponent {
public:
    enum class EWidget { PoiBarImage, Cursor, TimeText };

    // Metres outside of the safe circle, inside of the poison's and inside of the one that it set out from; each is
    // negative on the other side. The rate is how much of its way the poison has come.
    void SetDist(float safeDist, float poiDist, float startDist, float poiRate);
    void StopShrinking(float seconds);
    void StartShrinking();
    void UpdateLogic(float deltaTime);

private:
    bool Init() override;
    void PlaceCursor(float partOfBar, Color color);
    void SetTime(int32_t seconds);

    Ref<Image> poiBar, cursorImage;
    Ref<LocalizationText> timeText;
    bool isStartWait = false;
    float curTime = 0;
    int32_t preLeftTime = -1;
};

} // namespace varno
