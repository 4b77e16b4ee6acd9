#pragma once

#include "ui/UIComponent.h"

namespace varno {

// The chests of an activity. It makes way for the ring while one of them is looked at.
class GacyaEventWidget final : public UIComponent {
public:
    enum class EWidget { Bg, EnterGameBtn, MaterialCell, GridAdapter, Empty };

    void ShowEvent(int32_t activityRid);

private:
    bool Init() override;
    void RegisterListener() override;

    Ref<UIGridAdapter> grid;
};

} // namespace varno
