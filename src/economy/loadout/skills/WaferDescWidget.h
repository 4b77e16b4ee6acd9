#pragma once

// Says what a skill of a pilot or titan does, for as long as a finger rests on it. The loadout screens each have one.

#include "ui/UIComponent.h"

namespace varno {

class LocalizationText;
class TFItemSuper;
class TextDisplayWidget;

class WaferDescWidget final : public UIComponent {
public:
    enum class EWidget { NameText, DescText };

    void Show(const Shared<TFItemSuper>& skill, UIEvent* press);
    void Hide() { SetActive(false); }

private:
    bool Init() override;
    void RegisterListener() override;

    Ref<LocalizationText> nameText;
    Ref<TextDisplayWidget> descWidget;
    float initHeight = 0; // without any description
};

} // namespace varno
