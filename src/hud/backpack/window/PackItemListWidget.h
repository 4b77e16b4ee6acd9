/*
 * Rebuilds its list from the model but must itself remember the weight between events.
 */
#pragma once

// What is in the backpack, and what it weighs.

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/UIComponent.h"

namespace varno {

class PackItemListWidget final : public UIComponent {
public:
    enum class EWidget { Grid, CurWeight, MaxWeight, WeightFillImage, EmptyText };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnEndOfInit() override;
    void RefreshPanel();
    void ShowWeight(float cur, float max);

    Ref<UIGridAdapter> gridAdapter;
    Ref<Text> curWeightText, maxWeightText;
    Ref<Image> weightFillImage;
    Ref<GameObject> emptyText;
    // The figures last shown. An event replaces one and reuses the other, so until both have come
    // a 1 stands for the missing one.
    float curWeight = 1, maxWeight = 1;
};

} // namespace varno
