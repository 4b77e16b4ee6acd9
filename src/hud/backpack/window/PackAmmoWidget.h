#pragma once

// What a firearm shoots, how much of it is in the magazine, and how much in reserve.

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

class PackAmmoWidget final : public UIComponent {
public:
    enum class EWidget { NameText, CurCountText, MaxCountText };

    void Initialize(const Ref<UIWindow>& window, int32_t slot);
    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshWidget();

    Ref<Text> nameText, curCountText, maxCountText;
    int32_t weaponSlot = 0;
};

} // namespace varno
