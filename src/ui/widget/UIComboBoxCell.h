#pragma once

#include "ui/UICell.h"
#include "ui/text/LocalizationText.h"

namespace varno {

// An entry of a UIComboBox: in its list, or by itself in the box, where it shows what was chosen.
class UIComboBoxCell : public UICell {
public:
    enum class ECellType { ActiveCell, ListCell };

    virtual void Initialize(const Ref<UIWindow>& window, ECellType type);
    // Who overrides it calls this one.
    void SetCell(const ListItem& item) override { obj = item; }
    const ListItem& Obj() const { return obj; }

    // Of cells in the list.
    Callback<Ref<UIComboBoxCell>> OnClick;

protected:
    bool Init() override;

private:
    using UIComponent::Initialize;
    void OnClicked(UIEvent*) { OnClick(this); }

    ListItem obj;
    ECellType cellType = ECellType::ActiveCell;
};

// Shows a text, or the text of an id. The widget for it stands in the first slot, or on the cell itself where there are
// no slots.
class UITextComboBoxCell final : public UIComboBoxCell {
public:
    void SetCell(const ListItem& item) override;

protected:
    bool Init() override;

private:
    Ref<LocalizationText> text;
};

} // namespace varno
