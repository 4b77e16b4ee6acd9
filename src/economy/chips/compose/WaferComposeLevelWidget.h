#pragma once

// Where a chip would get with what is chosen for it: its level now and then, a bar, and how its attributes would
// change.

#include "core/time/StaticLerp.h"
#include "ui/UIComponent.h"

namespace varno {

class CountWidget;
class WaferAttrWidget;
class WaferInfo;

class WaferComposeLevelWidget final : public UIComponent {
public:
    enum class EWidget { Fill, CurLevelText, TarLevelText, ExpText, AttrScroll };

    // As it is now.
    void SetInfo(const Shared<WaferInfo>& chip);
    // Counts up or down to so much experience.
    void StartLerp(float exp);

    void OnFrame() override;

private:
    bool Init() override;
    void UpdateExp(int32_t exp);

    Ref<CountWidget> expCount;
    Ref<WaferAttrWidget> attrWidget;
    StaticLerpFloat expLerp;
    Shared<WaferInfo> editingWaferInfo;
};

} // namespace varno
