#pragma once

// The whole land, to be zoomed, dragged and marked. In the plane it also plans the jump.

#include "engine/ui/pointer/PointerEvent.h"
#include "hud/map/BattleMap.h"

#include <optional>

namespace engine {
class Slider;
}

namespace varno {

class AutoParachuteUI;

class BigMap final : public BattleMap, public TakesWheel {
public:
    enum class EWidget {
        ScaleSlider = static_cast<int>(BattleMap::EWidget::Count),
        ReturnBtn,
        AirLine,
        AutoParachutePanel,
        AutoParachuteTexts,
        MapGuide,
        SafeLine
    };

    void OnWheel(PointerEvent& event) override;

private:
    bool Init() override;
    void RegisterListener() override;
    EMapType MapType() const override { return EMapType::BigMap; }
    void UpdateMap(Vec2 followed, float deltaTime) override;

    void OnBigMapOpened();
    void OnBigMapClosed();

    void OnScaleSliderValueChanged(float value);
    void Pinch();
    std::optional<float> DistanceOfTwoFingers() const;
    void OnMapDrag(UIEvent* event);
    void ShowFrom(Vec2 origin);

    void OnMapClick(UIEvent* event);
    void OnSignalTryClick();
    bool MayMark();

    Ref<Slider> scaleSlider;
    Ref<Rectangle> lineTrans;
    Ref<AutoParachuteUI> autoParachute;
    Vec2 curOffset{0.5f, 0.5f}; // the land fraction in the middle of the window
    float curScaleValue = 1;
    std::optional<float> fingerDist; // pixels, during a pinch
    bool wasPinched = false;         // by the fingers that are still down
};

} // namespace varno
