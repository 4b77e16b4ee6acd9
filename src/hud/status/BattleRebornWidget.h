#pragma once

// In a titan match, from the host's death to his rebirth: the seconds until then, and who killed him with what. The
// seconds run on while it is hidden.

#include "ui/UIComponent.h"

namespace engine {
class Rectangle;
class Text;
} // namespace engine

namespace varno {

class BattleRebornPlayerWidget;
class BattleRebornTitanWidget;

class BattleRebornWidget final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { NumText, PlayerRoot, TitanRoot, Frame, Content };

    void UpdateFloat(float deltaTime) override;
    void OnShown() override { FitFrame(); }

private:
    bool Init() override;
    void RegisterListener() override;
    void StartCount();
    void OnDetailReport();
    void FitFrame();

    Ref<Text> numText;
    Ref<BattleRebornPlayerWidget> playerWidget;
    Ref<BattleRebornTitanWidget> titanWidget;
    Ref<Rectangle> frameTrans, contentTrans;
    float rebornTime = 0;
    float curTime = 0;
    bool isStart = false;
};

} // namespace varno
