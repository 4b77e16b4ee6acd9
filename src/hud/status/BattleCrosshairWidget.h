#pragma once

// What stands around the crosshair, where the eyes are in a fight: the magazine, the reload that takes its place, and
// the wait before a weapon fires by itself. The crosshair itself is the JovCrosshairCtrl's.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class DecimalTextWidget;

class BattleCrosshairWidget final : public UIComponent {
public:
    enum class EWidget { Reload, Ammo, Fill };

private:
    bool Init() override;
};

class BattleCrosshairReloadWidget final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { FillGroup, Time };

    void UpdateFloat(float deltaTime) override;

private:
    bool Init() override;
    void RegisterListener() override;

    std::vector<Ref<Image>> fills;
    Ref<DecimalTextWidget> leftTimeWidget;
    float curTime = 0, totalTime = 0;
};

class BattleCrosshairAmmoWidget final : public UIComponent {
public:
    enum class EWidget { Fill, Count };
    // Down from this part of a magazine the number is red.
    static constexpr float WarnRate = 0.3f;

    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;

    Ref<Image> fillImage;
    Ref<Text> countText;
};

class BattleCrosshairAutoShootWidget final : public UIComponent, public IUpdatable {
public:
    void UpdateFloat(float deltaTime) override;

private:
    bool Init() override;
    void RegisterListener() override;
    void Run(float perSecond);
    void Reset();

    Ref<Image> fillImage;
    float speed = 0, curFill = 0;
};

} // namespace varno
