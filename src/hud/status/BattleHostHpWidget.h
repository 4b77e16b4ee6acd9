#pragma once

// Health and energy of the host, and how far the supply that he is using will bring him. While he watches somebody
// else it is hidden.

#include "ui/UIComponent.h"

namespace engine {
class Image;
}

namespace varno {

class HealthBar;
class JovAbstractPlayer;

class BattleHostHpWidget final : public UIComponent {
public:
    enum class EWidget { HpBarImage, EpBarImage, FcBarImage, SpeedRoot, RecoverNotify };

    // Nothing changes for somebody who is not in the battle.
    void SetPlayer(int32_t uid);

    void OnFrame() override { RefreshForecast(); }

private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshHp();
    void RefreshEp();
    void RefreshForecast();
    void OnForecast(int32_t add, float addRate, float maxRate);
    void OnSignalDraw(int32_t uid, Vec2 posScale);

    Ref<HealthBar> hpBar;
    Ref<Image> epBarImage, fcBarImage;
    Ref<GameObject> speedRoot;
    Ref<JovAbstractPlayer> player;
    int32_t playerId = 0;
    bool isHostPlayer = false;
    // Of the supply: points, a part of the full health on top, and the part beyond which it does nothing.
    float hpAdd = 0, hpAddRate = 0, maxHpRate = 0;
};

} // namespace varno
