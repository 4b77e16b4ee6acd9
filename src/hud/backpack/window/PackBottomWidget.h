#pragma once

// The strip below the lists, there while a cell is selected: its description, or the question how many to drop.

#include "engine/ui/Image.h"
#include "ui/UIComponent.h"

namespace varno {

class PackBaseCell;

class PackBottomWidget final : public UIComponent {
public:
    enum class EWidget { DescRoot, DropRoot, IconImage };

private:
    enum class EPanelState { Hide, Desc, Drop };

    bool Init() override;
    void RegisterListener() override;
    void OnItemSelected(const Ref<PackBaseCell>& cell);
    void OnSelectClear();
    void OnDropBtnClicked();
    void ChangeState(EPanelState state);

    Ref<Image> iconImage;
    Ref<UIComponent> descWidget, dropWidget;
    Ref<PackBaseCell> selectedCell;
};

} // namespace varno
