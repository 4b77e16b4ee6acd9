#pragma once

#include "ui/UICell.h"
#include "ui/text/LocalizationText.h"

namespace varno {

enum class EComboTextType { Id, String, Kv, KvStr };

// One choice in the drop-down lists of the settings.
struct ComboCellInfo final : ListRecord {
    int32_t index = 0; // told when it is clicked
    int32_t textId = 0;
    std::string textStr;
    // Which of the two is shown.
    EComboTextType type = EComboTextType::Id;
    Callback<int32_t> OnCellClicked;
};

class ComboCell final : public UICellTemp {
public:
    enum class EWidget { Text };

    void SetCell(const ListItem& item) override;

protected:
    void SetUIObject() override;
    void OnCellClicked(UIEvent*) override;

private:
    Shared<ComboCellInfo> info;
    Ref<Text> toolkitText;
    Ref<LocalizationText> localText;
};

} // namespace varno
