#pragma once

// What could be picked up, as of the last scan. It stands still while the window is hidden.

#include "ui/UIComponent.h"

namespace varno {

class JovColliderCollector;

class PackPickListWidget final : public UIComponent {
public:
    enum class EWidget { Grid, EmptyText };

    void OnFrame() override;

private:
    bool Init() override;
    void RefreshPanel(const JovColliderCollector& collector);

    Ref<UIGridAdapter> gridAdapter;
    Ref<GameObject> emptyText;
    int32_t cachedCheckTime = 0;
};

} // namespace varno
