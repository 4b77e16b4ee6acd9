#pragma once

// Lists what the player has won, or what a pool holds.

#include "ui/UIComponent.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

struct WaferGacyaItemInfo;

class WaferGacyaGainDialog final : public UIComponent {
public:
    enum class EWidget { Grid, ConfirmBtn, TitleText };

private:
    bool Init() override;
    void RegisterListener() override;
    void Show(const ElementList<WaferGacyaItemInfo>& items);
    void OnConfirmBtnClicked();

    Ref<UIGridAdapter> gridAdapter;
};

} // namespace varno
