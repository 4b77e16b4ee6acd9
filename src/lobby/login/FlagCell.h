/*
 * A country as the list keeps it, and the cell that shows it.
 */
#pragma once

#include "engine/ui/Image.h"
#include "ui/UICell.h"

namespace varno {

class LocalizationText;

struct Country final : ListRecord {
    int32_t rid = 0;
    int32_t name = 0; // a text id
    int32_t priority = 0;
    Shared<Sprite> sprite;
    bool seleted = false;
};

class FlagCell final : public UICellTemp {
public:
    enum class EWidget { SeleteBox, Img, NameText };

    void SetCell(const ListItem& item) override;

    // Must be the list's own record: SelectCountry marks the selected one by comparing pointers,
    // not ids.
    Shared<Country> country;

private:
    void SetUIObject() override;
    void OnCellClicked(UIEvent*) override;

    Ref<GameObject> seleteBox;
    Ref<Image> img;
    Ref<LocalizationText> nameText;
};

} // namespace varno
