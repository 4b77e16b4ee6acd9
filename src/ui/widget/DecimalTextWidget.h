#pragma once

#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

// A number in three texts, so that its decimals can be smaller: "7", ".", "25". What doesn't fit is cut off, and zeros
// at the end are left out together with the dot.
class DecimalTextWidget final : public UIComponent {
public:
    enum class EWidget { Whole, Decimals, Dot };

    using UIComponent::Initialize;
    void Initialize(const Ref<UIWindow>& window, int32_t decimals);

    float Value() const { return value; }
    void SetValue(float to);

protected:
    bool Init() override;

private:
    void Refresh();

    Ref<Text> intText;
    Ref<Text> decText;
    Ref<Text> dotText;
    int32_t decimals = 0;
    float value = 0;
};

} // namespace varno
