#include "ui/widget/ComboCell.h"

#include "ui/UIWindow.h"

namespace varno {

DESCRIBE(ComboCell, UICellTemp) {}

void ComboCell::SetUIObject() {
    toolkitText = Widget<Text>(EWidget::Text);
    localText = Widget(EWidget::Text)->Get<LocalizationText>();
    if (localText) localText->Initialize(m_window);
    OnClick(Object(), &ComboCell::OnCellClicked);
}

void ComboCell::SetCell(const ListItem& item) {
    info = item.Record<ComboCellInfo>();
    const bool isPlain = info->type == EComboTextType::String || info->type == EComboTextType::KvStr;
    // What is written past a localised text is gone with the next change of language.
    if (isPlain && localText)
        localText->SetText(info->textStr);
    else if (isPlain)
        toolkitText->SetString(info->textStr);
    else if (localText)
        localText->SetId(info->textId);
}

void ComboCell::OnCellClicked(UIEvent*) {
    if (info) info->OnCellClicked(info->index);
}

} // namespace varno
